import type { ReactNode } from "react";
import type { LegalDocumentKey } from "../consent/legalVersions";
import { LegalDocumentLink } from "./LegalDocumentLink";

/** For the buttons among the words of a consent. */
export const CONSENT_LINK_LOOK = "-my-3 py-3 text-left font-bold text-brand";

/** A document's title with the sign that follows it: behind a button the sign could open the next line. */
export const ConsentLinkWords = ({ title, sign }: { title: string; sign: string }) => (
  <>
    <span className="underline underline-offset-4">{title}</span>
    <span className="font-normal text-ink">{sign}</span>
  </>
);

type ConsentDocumentProps = { documentKey: LegalDocumentKey; title: string; sign: string };

export const ConsentDocument = ({ documentKey, ...words }: ConsentDocumentProps) => (
  <LegalDocumentLink documentKey={documentKey} title={words.title} className={CONSENT_LINK_LOOK}>
    <ConsentLinkWords {...words} />
  </LegalDocumentLink>
);

type ConsentBoxProps = {
  isAccepted: boolean;
  onChange: (isAccepted: boolean) => void;
  before: string;
  /** Opens what is agreed to, without ticking the box. Takes the sign that follows it. */
  link?: (sign: string) => ReactNode;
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
        {link?.(after.slice(0, 1))}
        {link ? after.slice(1) : after}
      </span>
    </label>
  );
}
