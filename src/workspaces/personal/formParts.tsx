import type { ChangeEvent, ComponentProps, ReactNode } from "react";
import { Choice } from "@/core/ui";
import type { CenterForms } from "./centerState";
import type { PersonalCenter } from "./personalCenter";

/** Connects the fields of one form by their names. */
export function bindForm<Name extends keyof CenterForms>(center: PersonalCenter, name: Name) {
  const { forms, faultyField } = center.getState();
  return (field: keyof CenterForms[Name] & string) => ({
    value: forms[name][field] as string,
    invalid: faultyField === field,
    onChange: (event: ChangeEvent<HTMLInputElement | HTMLSelectElement>) =>
      center.setForm(name, { [field]: event.target.value } as Partial<CenterForms[Name]>),
  });
}

/** Segments under a label that everybody sees, as the boxes beside them have one. */
export function ChoiceField<Value extends string>({
  required = false,
  ...choice
}: ComponentProps<typeof Choice<Value>> & { label: string; required?: boolean }) {
  return (
    <div className="grid content-start gap-1.5">
      <span aria-hidden className="font-bold">
        {choice.label}
        {required && <span className="text-wrong"> *</span>}
      </span>
      <Choice {...choice} className="justify-self-start" />
    </div>
  );
}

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
