/*
 * Chooses what the window shows from the path it was opened with: the legal or registration page
 * alone, AccessRoot, or the whole shell. Root creates one shell, renders from its state and passes
 * both down. Its effects connect and restore the shell on mounting, and run the upkeep and the
 * status check while a user is signed in. A standalone page has a boundary inside App's own, so
 * its crash is caught there first.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { tickPlansWith, useLanguage } from "@/core";
import type { LazyPage } from "@/core/ui";
import { useWayBack } from "@/platform/back/useWayBack";
import { useUpdateGateDashboardSignal } from "@/platform/gates";
import { AccessRoot } from "./AccessRoot";
import { watchMissingParts } from "./missingParts";
import { PageBoundary } from "./PageArea";
import { PageGuard } from "./PageGuard";
import { PressForSound } from "./PressForSound";
import { legal, registration } from "./pages";
import { schedulePreload } from "./preload";
import { ShellLayout } from "./ShellLayout";
import { createShell } from "./shell";
import { connectShell, startSignedInUpkeep, startStatusRecheck } from "./shellEvents";

export { home } from "./pages";

/** Paths with a page of their own; everything else is the shell. */
const STANDALONE_PATHS = ["/legal", "/register", "/access"] as const;

/**
 * A full load, not a change of view: the path is then "/", which matches no standalone path, so
 * Root shows the shell.
 */
const openHome = () => window.location.assign("/");

function StandalonePage({ path, page }: { path: string; page: LazyPage }) {
  const Content = page.getComponent();
  useWayBack();
  return (
    <PageBoundary page={path} onBack={openHome}>
      <Content />
    </PageBoundary>
  );
}

export default function App() {
  return (
    <PageBoundary page="APP">
      <Root />
    </PageBoundary>
  );
}

function Root() {
  // Matched by prefix, so "/register/done" counts as "/register"; the view doesn't change the
  // path.
  const path = STANDALONE_PATHS.find((start) => window.location.pathname.startsWith(start));
  // The function form builds the shell for the first render alone; the effects below depend on its
  // staying the same object.
  const [shell] = useState(() =>
    createShell(path !== undefined, path === "/access" ? "ACCESS_CENTER" : "DASHBOARD"),
  );
  const state = useSyncExternalStore(shell.subscribe, shell.getState);
  const { view, authenticated } = state;
  const { strings } = useLanguage();

  useUpdateGateDashboardSignal(path === undefined && view === "DASHBOARD");

  useEffect(() => {
    document.title = strings.appTitle;
  }, [strings]);

  useEffect(() => {
    tickPlansWith(() => import("@/assessment/trainingPlanService"));
    const disconnect = connectShell(shell);
    const stopWatch = watchMissingParts(shell);
    const cancelPreload = schedulePreload();
    // Started last, once the connection and the watch are in place.
    void shell.restore();
    return () => {
      disconnect();
      stopWatch();
      cancelPreload();
    };
  }, [shell]);

  useEffect(() => (authenticated ? startSignedInUpkeep(shell) : undefined), [shell, authenticated]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of view starts the wait anew
  useEffect(() => (authenticated ? startStatusRecheck(shell) : undefined), [shell, authenticated, view]);

  // These returns stand below the hooks, which React needs in the same order in each render.
  if (path === "/legal") return <StandalonePage path={path} page={legal} />;
  if (path === "/register") return <StandalonePage path={path} page={registration} />;
  return (
    <PageGuard currentView={view}>
      <PressForSound />
      {path === "/access" ? (
        <AccessRoot shell={shell} state={state} />
      ) : (
        <ShellLayout shell={shell} state={state} />
      )}
    </PageGuard>
  );
}
