import { createContext, useContext, useState } from "react";

/** Whether the item was shown before and has been answered: what it says has been heard. */
export const HeardItemContext = createContext(false);

/** For an answer view, which then says nothing by itself. It holds for as long as the view is there. */
export function useIsItemHeard(): boolean {
  const isHeard = useContext(HeardItemContext);
  return useState(isHeard)[0];
}

/** The hint that is being said as an item comes back for another try. */
export const SpokenHintContext = createContext<string | undefined>(undefined);

/** For an answer view that says something by itself: there is one voice, so it waits until the hint has been said. */
export function useSpokenHint(): string | undefined {
  const hint = useContext(SpokenHintContext);
  return useState(hint)[0];
}
