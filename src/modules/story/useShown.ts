import { useEffect, useRef } from "react";

/** For an element that must be seen when one of the steps changes, wherever the learner has scrolled. */
export function useShown<Shown extends HTMLElement>(...steps: unknown[]) {
  const element = useRef<Shown>(null);
  useEffect(() => {
    element.current?.scrollIntoView({ block: "nearest" });
    // biome-ignore lint/correctness/useExhaustiveDependencies: each new step is to be seen
  }, steps);
  return element;
}
