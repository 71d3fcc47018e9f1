/*
 * Form pieces shared by the pages of the personal center. They hold no state: values and the
 * faulty field are read from the center at each render, and every change of a field goes back
 * through its setForm, so a page must render again when the center's state changes.
 */
import type { ChangeEvent, ReactNode } from "react";
import { useLanguage } from "@/core";
import { Button, ChoiceField, Field } from "@/core/ui";
import type { CenterForms } from "./centerState";
import type { PersonalCenter } from "./personalCenter";

/** Connects the fields of one form by their names. */
export function bindForm<Name extends keyof CenterForms>(center: PersonalCenter, name: Name) {
  const { forms, faultyField } = center.getState();
  // The result is spread into a field. The faulty field is known by its name alone, without its
  // form.
  return (field: keyof CenterForms[Name] & string) => ({
    value: forms[name][field] as string,
    invalid: faultyField === field,
    // Hands over just the one field that changed, under its own name.
    onChange: (event: ChangeEvent<HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement>) =>
      center.setForm(name, { [field]: event.target.value } as Partial<CenterForms[Name]>),
  });
}

export function UsernameField({ center, form }: { center: PersonalCenter; form: "account" | "reset" }) {
  const { strings } = useLanguage();
  return (
    <Field
      label={strings.usernameLabel}
      required
      autoComplete="username"
      autoCapitalize="none"
      {...bindForm(center, form)("username")}
    />
  );
}

type GenderFieldProps = { center: PersonalCenter; form: "account" | "profile"; required?: boolean };

/**
 * Wired by hand, since its onChange gets the chosen value itself and not an event, as bindForm
 * expects.
 */
export function GenderField({ center, form, required }: GenderFieldProps) {
  const { strings } = useLanguage();
  return (
    <ChoiceField
      label={strings.genderLabel}
      required={required}
      value={center.getState().forms[form].gender}
      invalid={center.getState().faultyField === "gender"}
      options={[
        { value: "male", label: strings.male },
        { value: "female", label: strings.female },
      ]}
      onChange={(gender) => center.setForm(form, { gender })}
    />
  );
}

type FormButtonsProps = { center: PersonalCenter; submitLabel: string; onCancel: () => void };

/** Ends a form that can be left unsent. */
export function FormButtons({ center, submitLabel, onCancel }: FormButtonsProps) {
  // The submit button comes first in the markup and stands on top on a narrow screen; from the md
  // width on, order-1 moves it behind the cancel button.
  const { strings } = useLanguage();
  return (
    <div className="grid gap-3 md:col-span-full md:grid-cols-2">
      <Button type="submit" busy={center.getState().isBusy} className="md:order-1">
        {submitLabel}
      </Button>
      <Button look="quiet" onClick={onCancel}>
        {strings.cancel}
      </Button>
    </div>
  );
}

/**
 * Looks like a link but is a button; its type keeps a click inside a form from submitting it.
 */
export function TextLink({ onClick, children }: { onClick: () => void; children: ReactNode }) {
  return (
    <button
      type="button"
      onClick={onClick}
      className="min-h-touch rounded-chip px-2 font-bold text-brand underline decoration-2 underline-offset-6"
    >
      {children}
    </button>
  );
}
