import { type ReactNode, useState } from "react";
import type { LegalDocumentKey } from "../consent/legalVersions";
import { LegalDocumentDialog } from "./LegalDocumentDialog";

type LegalDocumentLinkProps = {
  documentKey: LegalDocumentKey;
  /** Heads the document until it has come, and stands on the button where that has no other words. */
  title: ReactNode;
  children?: ReactNode;
  className?: string;
};

/** Opens a legal document over the page, so that nothing typed there is lost. */
export function LegalDocumentLink({ documentKey, title, children, className = "" }: LegalDocumentLinkProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        className={className}
        onClick={(event) => {
          // Inside a check box's label the press would tick the box as well.
          event.preventDefault();
          event.stopPropagation();
          setOpen(true);
        }}
      >
        {children ?? title}
      </button>
      {isOpen && (
        <LegalDocumentDialog documentKey={documentKey} name={title} onClose={() => setOpen(false)} />
      )}
    </>
  );
}
