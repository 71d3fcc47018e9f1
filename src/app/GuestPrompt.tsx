/*
 * Asks a guest to sign in or to go on without an account. Where useEmptyViews has a text for the
 * view, that text becomes the title, and the explanation and the sign-in button are left out.
 */
import { useLanguage, type ViewState } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { useEmptyViews } from "@/engine/screens/WithoutTexts";
import { shellText } from "./shellTexts";

/**
 * The dialog keeps no state: the caller must take it away in both callbacks. Closing it counts as
 * staying.
 */
type GuestPromptProps = { view: ViewState; onStay(): void; onSignIn(): void };

/** Tells a guest what an account opens; going on without one is always possible. */
export function GuestPrompt({ view, onStay, onSignIn }: GuestPromptProps) {
  const emptyView = useEmptyViews(useLanguage().isCantonese)(view);
  return (
    <Dialog
      title={emptyView ?? shellText("guestPromptTitle")}
      onClose={onStay}
      footer={
        <>
          <Button look="quiet" wide onClick={onStay}>
            {shellText("guestPromptStay")}
          </Button>
          {!emptyView && (
            <Button wide onClick={onSignIn}>
              {shellText("guestPromptSignIn")}
            </Button>
          )}
        </>
      }
    >
      {!emptyView && <p>{shellText("guestPrompt")}</p>}
    </Dialog>
  );
}
