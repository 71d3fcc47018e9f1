import { useLanguage, type ViewState } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { useEmptyViews } from "./WithoutTexts";

type GuestPromptProps = {
  /** What the guest has chosen, though it needs an account. */
  view: ViewState;
  say(text: "guestPromptTitle" | "guestPrompt" | "guestPromptStay" | "guestPromptSignIn"): string;
  closeButton?: boolean;
  onStay(): void;
  onSignIn(): void;
};

/** Tells a guest what an account opens; going on without one is always possible. */
export function GuestPrompt({ view, say, closeButton, onStay, onSignIn }: GuestPromptProps) {
  const emptyView = useEmptyViews(useLanguage().isCantonese)(view);
  return (
    <Dialog
      title={emptyView ?? say("guestPromptTitle")}
      onClose={onStay}
      closeButton={closeButton}
      footer={
        <>
          <Button look="quiet" wide onClick={onStay}>
            {say("guestPromptStay")}
          </Button>
          {!emptyView && (
            <Button wide onClick={onSignIn}>
              {say("guestPromptSignIn")}
            </Button>
          )}
        </>
      }
    >
      {!emptyView && <p>{say("guestPrompt")}</p>}
    </Dialog>
  );
}
