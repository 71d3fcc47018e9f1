import { useEffect } from "react";
import { askBeforeLeaving } from "../views";

/** While something typed on a page isn't saved, nobody leaves it without this question. */
export function useUnsaved(isUnsaved: boolean, question: string): void {
  useEffect(
    () => (isUnsaved ? askBeforeLeaving(() => window.confirm(question)) : undefined),
    [isUnsaved, question],
  );
}
