import { type ReactNode, useId } from "react";
import { allLegalConsentsAccepted } from "@/core";
import { Button } from "@/core/ui";
import type { SignUpConsents } from "./form";

export type ConsentText = {
  flag: keyof SignUpConsents;
  before: string;
  /** Opens what is agreed to. */
  link?: ReactNode;
  after: string;
};

/** For the buttons among the words of a consent. */
export const CONSENT_LINK_LOOK = "-my-3 py-3 font-bold text-brand underline underline-offset-4";

type ConsentBoxesProps = {
  texts: readonly ConsentText[];
  consents: SignUpConsents;
  onChange: (consents: SignUpConsents) => void;
};

/** One box for each consent, since each must be given by itself. */
export function ConsentBoxes({ texts, consents, onChange }: ConsentBoxesProps) {
  return (
    <div lang="zh-CN" className="grid gap-1 rounded-control bg-paper px-4 py-2">
      {texts.map(({ flag, before, link, after }) => (
        <label key={flag} className="flex min-h-touch items-start gap-3 py-2.5">
          <input
            type="checkbox"
            checked={consents[flag]}
            onChange={(event) => onChange({ ...consents, [flag]: event.target.checked })}
            className="mt-0.5 size-7 shrink-0 accent-brand"
          />
          <span>
            {before}
            {/* The sign after the link must not open the next line. */}
            {link && (
              <span className="inline-block">
                {link}
                {after.slice(0, 1)}
              </span>
            )}
            {link ? after.slice(1) : after}
          </span>
        </label>
      ))}
    </div>
  );
}

type SignUpButtonProps = {
  consents: SignUpConsents;
  /** Says why the button is off while a consent is missing. */
  missing: string;
  busy: boolean;
  children: ReactNode;
};

export function SignUpButton({ consents, missing, busy, children }: SignUpButtonProps) {
  const reasonId = useId();
  const isComplete = allLegalConsentsAccepted(consents);
  return (
    <>
      {!isComplete && (
        <p id={reasonId} lang="zh-CN" className="text-muted">
          {missing}
        </p>
      )}
      <Button
        type="submit"
        wide
        busy={busy}
        disabled={!isComplete}
        title={isComplete ? undefined : missing}
        aria-describedby={isComplete ? undefined : reasonId}
      >
        {children}
      </Button>
    </>
  );
}
