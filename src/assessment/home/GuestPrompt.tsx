/*
 * Asks a guest who chose a locked card to sign in or stay, unless the view would be empty even
 * with an account. Then the dialog names that reason and leaves only the way back.
 */
import { useLanguage, type ViewState } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { useEmptyViews } from "@/engine/screens/WithoutTexts";
import { homeText } from "./homeTexts";

type GuestPromptProps = { view: ViewState; onStay: () => void; onSignIn: () => void };

/** Tells a guest what an account opens; going on without one is always possible. */
export function GuestPrompt({ view, onStay, onSignIn }: GuestPromptProps) {
  const language = useLanguage();
  // The text for an empty view doubles as the flag: it replaces the title and removes both the
  // explanation and the sign-in button.
  const emptyView = useEmptyViews(language.isCantonese)(view);
  return (
    <Dialog
      title={emptyView ?? homeText("guestPromptTitle", language)}
      onClose={onStay}
      closeButton={false}
      footer={
        <>
          <Button look="quiet" wide onClick={onStay}>
            {homeText("guestPromptStay", language)}
          </Button>
          {!emptyView && (
            <Button wide onClick={onSignIn}>
              {homeText("guestPromptSignIn", language)}
            </Button>
          )}
        </>
      }
    >
      {!emptyView && <p>{homeText("guestPrompt", language)}</p>}
    </Dialog>
  );
}
