import { type ReactNode, useState } from "react";
import type { LegalDocumentKey } from "../consent";
import { Button } from "../ui/Button";
import { Dialog } from "../ui/Dialog";
import { getLegalDocument } from "./documents";

type LegalDocumentLinkProps = { documentKey: LegalDocumentKey; children: ReactNode; className?: string };

/** Opens a legal document over the page, so that nothing typed there is lost. */
export function LegalDocumentLink({ documentKey, children, className = "" }: LegalDocumentLinkProps) {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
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
        {children}
      </button>
      {open && <LegalDocumentDialog documentKey={documentKey} onClose={close} />}
    </>
  );
}

function LegalDocumentDialog({
  documentKey,
  onClose,
}: {
  documentKey: LegalDocumentKey;
  onClose: () => void;
}) {
  const { title, sections } = getLegalDocument(documentKey);
  return (
    <Dialog
      wide
      title={title}
      onClose={onClose}
      footer={
        <Button look="quiet" onClick={onClose}>
          关闭
        </Button>
      }
    >
      <div className="grid gap-5">
        {sections.map((section, index) => (
          <section key={index} className="grid gap-2">
            {section.heading && <h3 className="text-lead">{section.heading}</h3>}
            {section.body.map((paragraph, line) => (
              <p key={line}>{paragraph}</p>
            ))}
          </section>
        ))}
      </div>
    </Dialog>
  );
}
