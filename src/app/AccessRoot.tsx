/*
 * Switches one page between the access center and a sign-in, by a single local flag. Asking to log
 * in first ends the current session through the shell and then raises the flag; it falls again on
 * the back button or once the shell's state reports a signed-in administrator. Administrators also
 * get a button that leads to the home page.
 */
import { ChevronLeft } from "lucide-react";
import { useEffect, useState } from "react";
import { Button, useStep } from "@/core/ui";
import { useWayBack } from "@/platform/back/useWayBack";
import { PageBoundary } from "./PageArea";
import { accessCenter, personalInfo } from "./pages";
import type { Shell, ShellState } from "./shell";
import { shellText } from "./shellTexts";

/** The access center on a page of its own, with a sign-in for administrators. */
export function AccessRoot({ shell, state }: { shell: Shell; state: ShellState }) {
  const [isSignInShown, setSignInShown] = useState(false);
  const isAdmin = state.authenticated && state.role === "admin";
  // The sign-in page does not close itself here: the change of role does it, and the access center
  // comes back with the administrator's button.
  useEffect(() => {
    if (isAdmin) setSignInShown(false);
  }, [isAdmin]);
  useWayBack();
  useStep(isSignInShown, () => setSignInShown(false));

  // Must return the same component on each render; React would otherwise mount the page anew and
  // lose what was typed.
  const SignIn = personalInfo.getComponent();
  const AccessCenter = accessCenter.getComponent();
  async function openSignIn() {
    // Awaited first, so the sign-in appears only after the shell has finished; if this fails, the
    // access center stays.
    await shell.signOutToView("PERSONAL_INFO");
    setSignInShown(true);
  }

  return (
    <PageBoundary page={isSignInShown ? "PERSONAL_INFO" : "ACCESS_CENTER"}>
      {isSignInShown ? (
        <main className="min-h-screen pt-[env(safe-area-inset-top)]">
          <Button
            look="quiet"
            size="guide"
            icon={ChevronLeft}
            onClick={() => setSignInShown(false)}
            className="m-4"
          >
            {shellText("backToAccess")}
          </Button>
          <SignIn />
        </main>
      ) : (
        <main className="min-h-screen pt-[env(safe-area-inset-top)]">
          {isAdmin && (
            // On a home screen the application has no browser's Back around it.
            <div className="mx-auto max-w-7xl px-4 pt-4 md:px-10">
              <Button
                look="quiet"
                size="guide"
                icon={ChevronLeft}
                onClick={() => window.location.assign("/")}
              >
                {shellText("backToHome")}
              </Button>
            </div>
          )}
          <AccessCenter onOpenLogin={openSignIn} />
        </main>
      )}
    </PageBoundary>
  );
}
