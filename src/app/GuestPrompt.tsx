import { Button, Dialog } from "@/core/ui";
import { shellText } from "./shellTexts";

/** Tells a guest what an account opens; going on without one is always possible. */
export function GuestPrompt({ onStay, onSignIn }: { onStay(): void; onSignIn(): void }) {
  return (
    <Dialog
      title={shellText("guestPromptTitle")}
      onClose={onStay}
      footer={
        <>
          <Button look="quiet" wide onClick={onStay}>
            {shellText("guestPromptStay")}
          </Button>
          <Button wide onClick={onSignIn}>
            {shellText("guestPromptSignIn")}
          </Button>
        </>
      }
    >
      <p>{shellText("guestPrompt")}</p>
    </Dialog>
  );
}
