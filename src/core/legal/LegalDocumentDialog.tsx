/*
 * Shows one legal document in a dialog and fetches the texts by a dynamic import once the dialog
 * is mounted. An effect runs for each pair of document key and attempt, and its outcome goes into
 * state. From that state the render picks the sections, an offline card with a retry button, or a
 * loading card. Retrying raises the attempt number, which makes the effect run again.
 */
import { FileText, RotateCw } from "lucide-react";
import { type ReactNode, useEffect, useState } from "react";
import type { LegalDocumentKey } from "../consent/legalVersions";
import { useLanguage } from "../locale";
import { Button } from "../ui/Button";
import { Dialog } from "../ui/Dialog";
import { StateCard } from "../ui/StateCard";
import { LegalSections } from "./LegalSections";
import type { LegalDocument } from "./types";

type LegalDocumentDialogProps = {
  documentKey: LegalDocumentKey;
  /** Heads the dialog until the document has come. */
  name: ReactNode;
  onClose: () => void;
};

/** The texts are long and seldom read, so they are loaded when somebody opens one. */
export function LegalDocumentDialog({ documentKey, name, onClose }: LegalDocumentDialogProps) {
  const [document, setDocument] = useState<LegalDocument>();
  const [attempt, setAttempt] = useState(1);
  // The number of the attempt that failed, not a flag: when a retry raises `attempt` from 1 to 2,
  // this is still 1, so the loading card returns without a reset.
  const [failedAttempt, setFailedAttempt] = useState(0);
  const { strings, isCantonese } = useLanguage();

  useEffect(() => {
    // The cleanup clears this, so an import that settles after closing, or after a newer key or
    // attempt, changes no state.
    let isCurrent = true;
    import("./documents").then(
      ({ getLegalDocument }) => isCurrent && setDocument(getLegalDocument(documentKey)),
      () => isCurrent && setFailedAttempt(attempt),
    );
    return () => {
      isCurrent = false;
    };
  }, [documentKey, attempt]);

  return (
    <Dialog
      wide
      onClose={onClose}
      title={
        <span className="flex items-center gap-3" lang="zh-CN">
          <FileText aria-hidden className="size-7 shrink-0 text-brand enlarged:hidden" />
          {document?.title ?? name}
        </span>
      }
      footer={
        <Button look="quiet" onClick={onClose}>
          {strings.close}
        </Button>
      }
    >
      {document ? (
        <LegalSections sections={document.sections} headingLevel={3} />
      ) : failedAttempt === attempt ? (
        <StateCard
          state="offline"
          className="shadow-none"
          title={
            isCantonese ? "開唔到呢份文件。請檢查網絡，再試一次。" : "打不开这份文件。请检查网络，再试一次。"
          }
          action={
            <Button icon={RotateCw} onClick={() => setAttempt(attempt + 1)}>
              {strings.retry}
            </Button>
          }
        />
      ) : (
        <StateCard state="loading" className="shadow-none" title={strings.loading} />
      )}
    </Dialog>
  );
}
