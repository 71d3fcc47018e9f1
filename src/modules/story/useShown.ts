import { useEffect, useRef } from "react";

/** For an element that must be seen when the step changes, wherever the learner has scrolled. */
export function useShown<Shown extends HTMLElement>(step: unknown) {
  const element = useRef<Shown>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new step is to be seen
  useEffect(() => {
    element.current?.scrollIntoView({ block: "nearest" });
  }, [step]);
  return element;
}
