/*
 * Puts a question with a cancel button and a danger button that carries it out. It keeps no state:
 * the parent decides when it is on screen.
 */
import type { ReactNode } from "react";
import { useLanguage } from "@/core";
import { Button, Dialog } from "@/core/ui";

type ConfirmDialogProps = {
  question: string;
  children?: ReactNode;
  /** What the button says that does it. */
  answer: string;
  onConfirm: () => void;
  onClose: () => void;
};

/** Asks before something is taken away for good. */
export function ConfirmDialog({ question, children, answer, onConfirm, onClose }: ConfirmDialogProps) {
  const { strings } = useLanguage();
  // Closes first, so that whatever `onConfirm` opens or changes isn't undone by the closing.
  const confirm = () => {
    onClose();
    onConfirm();
  };
  return (
    <Dialog
      title={question}
      onClose={onClose}
      closeButton={false}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {strings.cancel}
          </Button>
          <Button look="danger" onClick={confirm}>
            {answer}
          </Button>
        </>
      }
    >
      {children}
    </Dialog>
  );
}
