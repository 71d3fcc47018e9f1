import { useEffect, useRef } from "react";

/**
 * For the element that holds the controls of a step. When the step changes, a pressed button has made way for others:
 * whoever works by keyboard goes on from the one marked `data-next`.
 */
export function useFocusOnward(step: unknown) {
  const controls = useRef<HTMLDivElement>(null);
  const shownStep = useRef(step);
  useEffect(() => {
    if (shownStep.current === step) return;
    shownStep.current = step;
    if (document.activeElement === document.body) {
      controls.current?.querySelector<HTMLElement>("[data-next]")?.focus();
    }
  }, [step]);
  return controls;
}
