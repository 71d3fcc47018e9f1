import type { ReactNode } from "react";

/** For the buttons among the words of a consent. */
export const CONSENT_LINK_LOOK = "-my-3 py-3 font-bold text-brand underline underline-offset-4";

type ConsentBoxProps = {
  isAccepted: boolean;
  onChange: (isAccepted: boolean) => void;
  before: string;
  /** Opens what is agreed to, without ticking the box. */
  link?: ReactNode;
  after?: string;
};

/** One thing to agree to. */
export function ConsentBox({ isAccepted, onChange, before, link, after = "" }: ConsentBoxProps) {
  return (
    <label className="flex min-h-touch items-start gap-3 py-2.5">
      <input
        type="checkbox"
        checked={isAccepted}
        onChange={(event) => onChange(event.target.checked)}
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
  );
}
