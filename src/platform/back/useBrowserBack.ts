import { useEffect, useLayoutEffect, useRef } from "react";

/** How many of the application's own entries lie below the present one in the browser's history. It survives a reload. */
const readPlace = (): number => Number(history.state) || 0;

/**
 * A browser's back button, or the gesture for it, closes what is open, the innermost first, and then leads from a page to
 * the home page. The pages share one address, so it would lead out of the application otherwise, in the middle of a
 * practice. `depth`: how many such steps back there are.
 *
 * Each has an entry of its own from the press that opened it: browsers pass over entries that were added without one.
 */
export function useBrowserBack(depth: number, goBack: () => void): void {
  const latest = useRef({ depth, goBack });
  useLayoutEffect(() => {
    latest.current = { depth, goBack };
  });
  const place = useRef(0);
  useEffect(() => {
    place.current = readPlace();
    while (place.current < depth) history.pushState(++place.current, "");
  }, [depth]);
  useEffect(() => {
    const onMove = () => {
      const isForward = readPlace() > place.current;
      place.current = readPlace();
      // What was left is gone.
      if (isForward) return;
      // Somebody who closed everything by other ways is leaving the application.
      if (latest.current.depth === 0) return history.go(-place.current || -1);
      latest.current.goBack();
      setTimeout(() => {
        // Whoever would rather stay needs the way back once more.
        const missing = latest.current.depth - place.current;
        if (missing > 0) history.go(missing);
      });
    };
    window.addEventListener("popstate", onMove);
    return () => window.removeEventListener("popstate", onMove);
  }, []);
}
