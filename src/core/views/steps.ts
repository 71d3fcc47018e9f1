import { createListeners } from "../listeners";

/** The ways back out of what is open, the innermost last. */
const waysBack: (() => boolean)[] = [];
const { subscribe, tellListeners } = createListeners();

/**
 * For a page that shows one of its entries in its own place: until the returned function is called, the browser's back
 * button and the page's own entry in the menu lead back from there. `goBack` answers false when the user would rather stay.
 */
export function openStep(goBack: () => boolean): () => void {
  waysBack.push(goBack);
  tellListeners();
  return () => {
    waysBack.splice(waysBack.indexOf(goBack), 1);
    tellListeners();
  };
}

export const subscribeToSteps = subscribe;
export const countSteps = (): number => waysBack.length;

export const leaveStep = (): boolean => waysBack.at(-1)?.() ?? true;

/** Back to where the page begins. */
export const leaveAllSteps = (): boolean => [...waysBack].reverse().every((goBack) => goBack());
