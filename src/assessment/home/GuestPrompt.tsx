import { useLanguage } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { homeText } from "./homeTexts";

/** Tells a guest what an account opens; going on without one is always possible. */
export function GuestPrompt({ onStay, onSignIn }: { onStay: () => void; onSignIn: () => void }) {
  const language = useLanguage();
  return (
    <Dialog
      title={homeText("guestPromptTitle", language)}
      onClose={onStay}
      closeButton={false}
      footer={
        <>
          <Button look="quiet" wide onClick={onStay}>
            {homeText("guestPromptStay", language)}
          </Button>
          <Button wide onClick={onSignIn}>
            {homeText("guestPromptSignIn", language)}
          </Button>
        </>
      }
    >
      <p>{homeText("guestPrompt", language)}</p>
    </Dialog>
  );
}
