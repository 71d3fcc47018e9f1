import { useEffect } from "react";
import { listen } from "./shellEvents";

const PAGE = "aphasia-page";

/**
 * A browser's back button, or the gesture for it, leads from a page to the home page. The pages share one address, so
 * it would lead out of the application otherwise, in the middle of a practice.
 */
export function useBrowserBack(isHome: boolean, goHome: () => void): void {
  useEffect(() => {
    if (!isHome && history.state !== PAGE) history.pushState(PAGE, "");
    const onMove = (event: Event) => {
      // Forward again: the page that was left is gone.
      if ((event as PopStateEvent).state === PAGE) return;
      // Somebody who went home by other ways is leaving the application.
      if (isHome) history.back();
      else goHome();
    };
    return listen([[window, "popstate", onMove]]);
  }, [isHome, goHome]);
}
