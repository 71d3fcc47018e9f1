import { useEffect, useRef } from "react";

/** Leads the eye, the keyboard and the screen reader to an element whenever something else is shown in it. */
export function useFocusWhenNew<Holder extends HTMLElement>(shown: unknown) {
  const holder = useRef<Holder>(null);
  const last = useRef(shown);
  useEffect(() => {
    if (last.current === shown) return;
    last.current = shown;
    holder.current?.scrollIntoView({ block: "start" });
    holder.current?.focus({ preventScroll: true });
  }, [shown]);
  return holder;
}
