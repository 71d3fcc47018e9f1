import { useEffect, useLayoutEffect, useRef } from "react";
import { openStep } from "../views/steps";

/**
 * For what opens in a page's place or over it: while `isOpen`, the browser's and the phone's back button, and the page's own
 * entry in the menu, lead back from there. `close` answers false when the user may rather stay.
 */
export function useStep(isOpen: boolean, close: () => unknown): void {
  const latest = useRef(close);
  useLayoutEffect(() => {
    latest.current = close;
  });
  useEffect(() => (isOpen ? openStep(() => latest.current() !== false) : undefined), [isOpen]);
}
