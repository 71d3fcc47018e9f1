import { useLayoutEffect, useRef, useState } from "react";

/** So many lines of a text have to be in view, or nobody can read on from one to the next. */
const LINES = 4;

/** From the top of its holder to where the fourth line of the text ends, or the last of fewer. */
function measureLines(holder: HTMLElement): number {
  const { top } = holder.getBoundingClientRect();
  const text = holder.querySelector("[data-asked]") ?? holder;
  const range = document.createRange();
  const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  let [end, count] = [top, 0];
  while (words.nextNode()) {
    range.selectNodeContents(words.currentNode);
    for (const line of range.getClientRects()) {
      // The words of one line may stand in several elements.
      if (line.top + line.height / 2 < end) continue;
      if (count === LINES) return end - top;
      end = line.bottom;
      count++;
    }
  }
  return end - top;
}

/** What scrolls the element, as far as it can be seen. */
function findScroller(element: HTMLElement): HTMLElement {
  const { parentElement } = element;
  if (!parentElement) return element;
  return /auto|scroll/.test(getComputedStyle(parentElement).overflowY)
    ? parentElement
    : findScroller(parentElement);
}

/**
 * Whether a `foot` that sticks to the lower edge of the screen leaves enough of the `text` above it in view, from the
 * start on. Letters, words and screens are of any size, so it is measured.
 */
export function useRoomAbove() {
  const text = useRef<HTMLDivElement>(null);
  const foot = useRef<HTMLDivElement>(null);
  const [hasRoom, setRoom] = useState(false);
  useLayoutEffect(() => {
    const [above, below] = [text.current!, foot.current!];
    const scroller = findScroller(above);
    const measure = () => {
      const start = above.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
      const end = Number.parseFloat(getComputedStyle(below).bottom) || 0;
      const room = scroller.clientHeight - start - scroller.scrollTop - below.offsetHeight - end;
      setRoom(room >= measureLines(above));
    };
    const observer = new ResizeObserver(measure);
    for (const element of [above, below, scroller]) observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return { text, foot, hasRoom };
}
