import { useEffect, useLayoutEffect, useRef } from "react";

/**
 * Runs when the learner leaves the page, in whatever way: back, by the menu, or by closing the browser. A browser may
 * bring a closed page back, so it can run more than once.
 */
export function useOnLeave(leave: () => void): void {
  const latest = useRef(leave);
  useLayoutEffect(() => {
    latest.current = leave;
  });
  useEffect(() => {
    const run = () => latest.current();
    window.addEventListener("pagehide", run);
    return () => {
      window.removeEventListener("pagehide", run);
      run();
    };
  }, []);
}
