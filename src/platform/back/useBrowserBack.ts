import { useEffect } from "react";

const PAGE = "aphasia-page";

/**
 * A browser's back button, or the gesture for it, leads from a page to the home page. The pages share one address, so
 * it would lead out of the application otherwise, in the middle of a practice. `page`: what is open, null at home;
 * `goBack` answers false when the user would rather stay.
 */
export function useBrowserBack(page: string | null, goBack: () => boolean): void {
  useEffect(() => {
    if (page && history.state !== PAGE) history.pushState(PAGE, "");
    const onMove = ({ state }: PopStateEvent) => {
      // Forward again: the page that was left is gone.
      if (state === PAGE) return;
      // Somebody who went home by other ways is leaving the application.
      if (!page) history.back();
      // Whoever would rather stay needs the way back once more.
      else if (!goBack()) history.pushState(PAGE, "");
    };
    window.addEventListener("popstate", onMove);
    return () => window.removeEventListener("popstate", onMove);
  }, [page, goBack]);
}
