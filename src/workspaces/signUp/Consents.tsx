/*
 * Draws the consent part of a sign-up form: one box per text and a submit button that stays off
 * until allLegalConsentsAccepted agrees. Neither component keeps the ticks. The parent holds them
 * and passes the same consents to both, and a changed box sends a whole new object up through
 * onChange.
 */
import { type ReactNode, useId } from "react";
import { allLegalConsentsAccepted } from "@/core";
import { ConsentBox } from "@/core/legal";
import { Button } from "@/core/ui";
import type { SignUpConsents } from "./form";

export type ConsentText = {
  /**
   * Also serves as the React key of the box, so two texts in one list must not share a flag.
   */
  flag: keyof SignUpConsents;
  before: string;
  /** Opens what is agreed to. */
  link?: (sign: string) => ReactNode;
  after: string;
};

type ConsentBoxesProps = {
  texts: readonly ConsentText[];
  consents: SignUpConsents;
  onChange: (consents: SignUpConsents) => void;
};

/** One box for each consent, since each must be given by itself. */
export function ConsentBoxes({ texts, consents, onChange }: ConsentBoxesProps) {
  return (
    <div lang="zh-CN" className="grid gap-1 rounded-control bg-paper px-4 py-2">
      {texts.map(({ flag, ...text }) => (
        <ConsentBox
          key={flag}
          {...text}
          isAccepted={consents[flag]}
          onChange={(isAccepted) => onChange({ ...consents, [flag]: isAccepted })}
        />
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
  // Ties the button to the paragraph by aria-describedby, so that a screen reader gives the reason
  // along with the button.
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
