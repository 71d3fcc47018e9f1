/*
 * Draws the form with which a signed-in user replaces the password. Its three inputs are bound to
 * the center's "passwords" form, so submitting hands over no values: submitPasswordChange takes no
 * arguments. Cancel goes through center.closePasswordPanel.
 */
import { KeyRound } from "lucide-react";
import { type FormEvent, useEffect, useRef } from "react";
import { PASSWORD_MIN_LENGTH, useLanguage } from "@/core";
import { Card, Field } from "@/core/ui";
import { bindForm, FormButtons } from "./formParts";
import type { PersonalCenter } from "./personalCenter";

export function PasswordPanel({ center }: { center: PersonalCenter }) {
  const { strings } = useLanguage();
  const field = bindForm(center, "passwords");
  const form = useRef<HTMLFormElement>(null);
  // Runs once after mounting and puts the cursor into the first input, the current password.
  // ProfileTab mounts this panel only while it is open, so the focus moves at each opening.
  useEffect(() => form.current?.querySelector("input")?.focus(), []);
  // Without preventDefault the browser would load the page anew and drop the state. Because of
  // noValidate, minLength doesn't stop a short password here: it still reaches
  // submitPasswordChange.
  const send = (event: FormEvent) => {
    event.preventDefault();
    void center.submitPasswordChange();
  };
  return (
    <Card>
      <form ref={form} noValidate onSubmit={send} className="grid gap-5">
        <h2 className="flex items-center gap-3 text-lead">
          <KeyRound aria-hidden className="size-7 text-brand" />
          {strings.changePassword}
        </h2>
        <Field
          label={strings.currentPassword}
          placeholder={strings.currentPassword}
          type="password"
          autoComplete="current-password"
          {...field("current")}
        />
        <Field
          label={strings.newPassword}
          placeholder={strings.passwordMinLength}
          type="password"
          autoComplete="new-password"
          minLength={PASSWORD_MIN_LENGTH}
          {...field("next")}
        />
        <Field
          label={strings.confirmNewPassword}
          placeholder={strings.confirmNewPassword}
          type="password"
          autoComplete="new-password"
          minLength={PASSWORD_MIN_LENGTH}
          {...field("nextAgain")}
        />
        <FormButtons
          center={center}
          submitLabel={strings.confirmChange}
          onCancel={center.closePasswordPanel}
        />
      </form>
    </Card>
  );
}
