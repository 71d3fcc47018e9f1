import { createListeners } from "../listeners";

/** The ways back out of what is open, the innermost last. */
const waysBack: (() => boolean)[] = [];
const { subscribe, tellListeners } = createListeners();

/** Until the returned function is called. `goBack` answers false when the user may rather stay. */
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
