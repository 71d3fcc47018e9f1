/*
 * Steps in only at the edges of a panel and leaves every other Tab press to the browser.
 */
import type { KeyboardEvent } from "react";

const CONTROLS = "button:enabled, a[href], summary";

/** The Tab key goes round within the element that handles it. */
export function keepFocusInside(event: KeyboardEvent<HTMLElement>): void {
  const panel = event.currentTarget;
  // Controls that are not rendered have no boxes and could not take the focus.
  const controls = [...panel.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) => control.getClientRects().length > 0,
  );
  const [first, last] = [controls[0], controls.at(-1)];
  const { activeElement } = document;
  // The panel itself counts as the start, as it holds the focus when the dialog opens: Shift+Tab
  // from there goes to the last control.
  const isAtStart = activeElement === first || activeElement === panel;
  // With three buttons, Tab on the third leads to the first; on the second, target is false and
  // the browser moves on.
  const target = event.shiftKey ? isAtStart && last : activeElement === last && first;
  if (!target) return;
  event.preventDefault();
  target.focus();
}
