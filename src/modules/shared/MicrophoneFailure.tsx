/*
 * Puts a recorder's error into words in a dialog, in Mandarin or Cantonese. It holds no state:
 * both the button and the dialog only call `onClose`, and the parent must then stop rendering it.
 */
import { Button, Dialog } from "@/core/ui";
import { getRecorderErrorMessage } from "@/speech";

type MicrophoneFailureProps = { title: string; error: unknown; isCantonese: boolean; onClose: () => void };

/** Tells the learner why nothing is being recorded. */
export function MicrophoneFailure({ title, error, isCantonese, onClose }: MicrophoneFailureProps) {
  return (
    <Dialog
      title={title}
      onClose={onClose}
      closeButton={false}
      footer={
        <Button wide onClick={onClose}>
          {isCantonese ? "知道喇" : "知道了"}
        </Button>
      }
    >
      <p>{getRecorderErrorMessage(error, isCantonese)}</p>
    </Dialog>
  );
}
