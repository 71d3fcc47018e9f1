let question: (() => boolean) | null = null;

const holdPage = (event: Event) => event.preventDefault();

/**
 * For a view whose work would be lost. Until the returned function is called, the learner is asked before another view
 * takes its place, and by the browser before the page is closed. `ask` tells whether the view may go.
 */
export function askBeforeLeaving(ask: () => boolean): () => void {
  question = ask;
  window.addEventListener("beforeunload", holdPage);
  return () => {
    question = null;
    window.removeEventListener("beforeunload", holdPage);
  };
}

export const mayLeaveView = (): boolean => question?.() ?? true;
