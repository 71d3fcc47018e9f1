import { type RefObject, useLayoutEffect } from "react";

/** While the element covers the window, the keyboard and screen readers don't get behind it either. */
export function useCoverWindow(cover: RefObject<HTMLElement | null>, isCovering: boolean): void {
  useLayoutEffect(() => {
    if (!isCovering) return;
    const covered: HTMLElement[] = [];
    for (let node = cover.current; node?.parentElement; node = node.parentElement) {
      // Beside the application stand the dialogs that open over everything.
      if (node.parentElement === document.body) break;
      for (const sibling of node.parentElement.children) {
        if (sibling === node || !(sibling instanceof HTMLElement) || sibling.inert) continue;
        sibling.inert = true;
        covered.push(sibling);
      }
    }
    return () => {
      for (const element of covered) element.inert = false;
    };
  }, [cover, isCovering]);
}
