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

/** So much of something is cut off at the screen's edge where it is to tell that more follows. */
const CUT = 16;

/**
 * How far the foot has to move down, or up, so that the edge of the screen cuts through one of its parts. `edge`: as far
 * below the top of the foot. Where it runs between two parts, all would seem to be there.
 */
function findShift(foot: HTMLElement, edge: number): number {
  const { top, bottom } = foot.getBoundingClientRect();
  if (edge >= bottom - top || edge < -CUT) return 0;
  const ends = [...foot.querySelectorAll("section, button")]
    .map((part) => part.getBoundingClientRect())
    .filter((part) => part.top - top <= edge - CUT)
    .map((part) => part.bottom - top);
  return ends.length > 0 ? Math.max(0, edge + CUT - Math.max(...ends)) : edge - CUT;
}

const BESIDE = { hasRoom: false, shift: 0 };

/**
 * Whether a `foot` that sticks to the lower edge of the screen leaves enough of the `text` above it in view, from the
 * start on; if not, it follows the text, shifted so that one sees it go on. Letters, words and screens are of any size,
 * so it is measured.
 */
export function useRoomAbove() {
  const text = useRef<HTMLDivElement>(null);
  const foot = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState(BESIDE);
  useLayoutEffect(() => {
    const [above, below] = [text.current!, foot.current!];
    const scroller = findScroller(above);
    const measure = () => {
      // On a phone held sideways they stand side by side.
      if (below.offsetLeft > above.offsetLeft + above.offsetWidth / 2) return setPlace(BESIDE);
      const start =
        above.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
      const edge = scroller.clientHeight - start - (Number.parseFloat(getComputedStyle(below).bottom) || 0);
      const hasRoom = edge - below.offsetHeight >= measureLines(above);
      const gap = Number.parseFloat(getComputedStyle(above.parentElement!).rowGap) || 0;
      setPlace({ hasRoom, shift: hasRoom ? 0 : findShift(below, edge - above.offsetHeight - gap) });
    };
    const observer = new ResizeObserver(measure);
    for (const element of [above, below, scroller]) observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return { text, foot, ...place };
}
