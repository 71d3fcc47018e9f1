import type { LegalDocumentKey } from "../consent/legalVersions";
import { LegalDocumentLink } from "./LegalDocumentLink";

type ConsentBoxProps = {
  isAccepted: boolean;
  onChange: (isAccepted: boolean) => void;
  /** What the box stands for; the document's title, if it has one, comes between the two parts. */
  before: string;
  document?: { key: LegalDocumentKey; title: string };
  after?: string;
};

/** One thing to agree to. Its document opens without ticking the box. */
export function ConsentBox({ isAccepted, onChange, before, document, after = "" }: ConsentBoxProps) {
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
        {document && (
          // The sign after the title must not open the next line.
          <span className="inline-block">
            <LegalDocumentLink
              documentKey={document.key}
              className="-my-3 py-3 font-bold text-brand underline underline-offset-4"
            >
              {document.title}
            </LegalDocumentLink>
            {after.slice(0, 1)}
          </span>
        )}
        {after.slice(document ? 1 : 0)}
      </span>
    </label>
  );
}
