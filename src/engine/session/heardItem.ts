import { createContext, useContext, useState } from "react";

/** Whether the item was shown before and has been answered: what it says has been heard. */
export const HeardItemContext = createContext(false);

/** For an answer view, which then says nothing by itself. It holds for as long as the view is there. */
export function useIsItemHeard(): boolean {
  const isHeard = useContext(HeardItemContext);
  return useState(isHeard)[0];
}
