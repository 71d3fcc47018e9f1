let question: (() => boolean) | null = null;
const holds = new Set<unknown>();

/** While held, the page isn't closed or reloaded without a question. Whoever holds it has a hold of their own. */
export function createPageHold(): (isHeld: boolean) => void {
  const askFirst = (event: Event) => event.preventDefault();
  return (isHeld) => {
    if (isHeld) window.addEventListener("beforeunload", askFirst);
    else window.removeEventListener("beforeunload", askFirst);
    if (isHeld) holds.add(askFirst);
    else holds.delete(askFirst);
  };
}

export const isPageHeld = (): boolean => holds.size > 0;

const holdPage = /* @__PURE__ */ createPageHold();

/**
 * For a view whose work would be lost. Until the returned function is called, the learner is asked before another view
 * takes its place, and by the browser before the page is closed. `ask` tells whether the view may go.
 */
export function askBeforeLeaving(ask: () => boolean): () => void {
  question = ask;
  holdPage(true);
  return () => {
    question = null;
    holdPage(false);
  };
}

export const mayLeaveView = (): boolean => question?.() ?? true;
