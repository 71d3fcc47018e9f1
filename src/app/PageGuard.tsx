import { type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { cancelViewTimers, type ViewState } from "@/core";
import { installPageGuards } from "./pageGuards";

/** Ends what a page has left running when the user moves on, before the next page starts anything. */
export function PageGuard({ currentView, children }: { currentView: ViewState; children: ReactNode }) {
  const shownView = useRef(currentView);
  useLayoutEffect(() => {
    if (shownView.current !== currentView) cancelViewTimers();
    shownView.current = currentView;
  }, [currentView]);
  useEffect(installPageGuards, []);
  return children;
}
