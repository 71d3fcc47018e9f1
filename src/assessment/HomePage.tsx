/*
 * Puts together the start page, whose content depends on whether there is a user. A user gets the
 * plan, loaded separately and built afresh for another user id; a guest gets a note instead. A
 * locked choice from the module cards is kept in state and opens the prompt to sign in, while open
 * choices go straight to `onNavigate`.
 */
import { type ComponentType, lazy, Suspense, useState } from "react";
import { useLanguage, type ViewState } from "@/core";
import { SiteFooter, StateCard } from "@/core/ui";
import { GuestPrompt } from "@/engine/screens/GuestPrompt";
import { Greeting } from "./home/Greeting";
import { homeText } from "./home/homeTexts";
import { ModuleCards } from "./home/ModuleCards";
import PlanOffline from "./home/PlanOffline";
import { TipCard } from "./home/TipCard";
import type { TodayPlanProps } from "./home/TodayPlan";
import { useHomeUser } from "./home/useHomeUser";

/**
 * A failed import is turned into a module that shows the offline card, so the rest of the page
 * survives it. `PlanOffline` is imported with the page, because it couldn't be fetched at that
 * moment either. React keeps what a lazy component has resolved to, so the card stays until the
 * application is loaded again.
 */
const TodayPlan = lazy<ComponentType<TodayPlanProps>>(() =>
  import("./home/TodayPlan").catch((error) => {
    console.error("[Dashboard] The plan could not be loaded:", error);
    return { default: () => <PlanOffline /> };
  }),
);

/** Where learners and guests start. */
export default function HomePage({ onNavigate }: { onNavigate: (view: ViewState) => void }) {
  const language = useLanguage();
  const user = useHomeUser();
  /** What a guest has chosen, though it needs an account. */
  const [lockedView, setLockedView] = useState<ViewState | null>(null);
  return (
    // The phone app's layer knows this page by "max-w-7xl" and "space-y-10", its panels by "p-6", the modules by
    // "grid-cols-2" and "bg-gradient-to-br"; `paired` and `lens` draw those two.
    <div className="mx-auto max-w-7xl space-y-10 px-4 enlarged:px-2.5 pt-3.5 pb-6 max-md:space-y-4 md:px-11 md:pt-10 lg:pt-15">
      <Greeting name={user?.name} />
      {user && (
        <Suspense fallback={<StateCard state="loading" title={language.strings.loadingPlan} />}>
          <TodayPlan key={user.id} userId={user.id} onOpen={onNavigate} />
        </Suspense>
      )}
      <ModuleCards isGuest={!user} onOpen={onNavigate} onLocked={setLockedView} />
      <TipCard />
      {!user && <p className="text-balance text-center text-muted">{homeText("guestMode", language)}</p>}
      <SiteFooter isCantonese={language.isCantonese} />
      {lockedView && !user && (
        <GuestPrompt
          view={lockedView}
          say={(text) => homeText(text, language)}
          closeButton={false}
          onStay={() => setLockedView(null)}
          onSignIn={() => {
            // Takes the prompt away before the view changes, so that the choice isn't still
            // pending if this page stays mounted.
            setLockedView(null);
            onNavigate("PERSONAL_INFO");
          }}
        />
      )}
    </div>
  );
}
