import { KeyRound } from "lucide-react";
import { type FormEvent, useEffect, useRef } from "react";
import { useLanguage } from "@/core";
import { Button, Card, Field } from "@/core/ui";
import { bindForm } from "./formParts";
import type { PersonalCenter } from "./personalCenter";

export function PasswordPanel({ center }: { center: PersonalCenter }) {
  const { strings } = useLanguage();
  const field = bindForm(center, "passwords");
  const form = useRef<HTMLFormElement>(null);
  useEffect(() => form.current?.querySelector("input")?.focus(), []);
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
          minLength={6}
          {...field("next")}
        />
        <Field
          label={strings.confirmNewPassword}
          placeholder={strings.confirmNewPassword}
          type="password"
          autoComplete="new-password"
          minLength={6}
          {...field("nextAgain")}
        />
        <div className="grid gap-3 md:grid-cols-2">
          <Button type="submit" busy={center.getState().isBusy} className="md:order-1">
            {strings.confirmChange}
          </Button>
          <Button look="quiet" onClick={center.closePasswordPanel}>
            {strings.cancel}
          </Button>
        </div>
      </form>
    </Card>
  );
}
