import { useEffect, useRef } from "react";

/**
 * For the element that holds what a step shows. When the step changes, a pressed button has made way for others:
 * whoever works by keyboard goes on from the one marked `data-next`, or from the element itself when there is something
 * new to take in first. Focus on a control that stayed is left alone.
 */
export function useFocusOnward<Holder extends HTMLElement = HTMLDivElement>(
  step: unknown,
  from: "next" | "top" = "next",
) {
  const holder = useRef<Holder>(null);
  const shownStep = useRef(step);
  useEffect(() => {
    if (shownStep.current === step) return;
    shownStep.current = step;
    const element = holder.current;
    // Around the element, but on no control.
    if (!document.activeElement?.contains(element)) return;
    const next = from === "next" && element?.querySelector<HTMLElement>("[data-next]");
    (next || element)?.focus({ preventScroll: true });
  }, [step, from]);
  return holder;
}
