import { type RefObject, useLayoutEffect } from "react";

type Span = Pick<DOMRect, "top" | "bottom">;

/**
 * So much of something has to be seen, and as much of it hidden, before an edge tells anybody that more follows. Of small
 * letters it is less.
 */
const getCut = ({ top, bottom }: Span) => Math.min(12, (bottom - top) * 0.4);
/** Of a button or a line, so much may be hidden. */
const SLACK = 4;
/** So many lines of a text stay in view, or nobody can read on from one to the next. */
const LINES = { usual: 4, least: 2 };
/** Very large letters, an open keyboard or a cloud room's messages leave room for fewer. */
const countLeastLines = (scroller: HTMLElement) => {
  const letters = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
  const { clientWidth, clientHeight } = scroller;
  return letters > 20 || Math.max(clientWidth, clientHeight) < 500 ? LINES.least : LINES.usual;
};

/** What scrolls the element, as far as it can be seen. */
function findScroller(element: HTMLElement): HTMLElement {
  const { parentElement } = element;
  if (!parentElement) return element;
  return /auto|scroll/.test(getComputedStyle(parentElement).overflowY)
    ? parentElement
    : findScroller(parentElement);
}

/** The lines of a text, in parts where their words stand in several elements. `without`: what isn't read. */
function readLines(text: Element, without = "button"): DOMRect[] {
  const lines: DOMRect[] = [];
  const range = document.createRange();
  const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  while (words.nextNode()) {
    const holder = words.currentNode.parentElement!;
    if (holder.closest(without) || getComputedStyle(holder).visibility === "hidden") continue;
    range.selectNodeContents(words.currentNode);
    const letters = Number.parseFloat(getComputedStyle(holder).fontSize);
    for (const { left, top, width, height } of range.getClientRects()) {
      // A line's box is higher than its letters: an edge in what is blank cuts nothing.
      const blank = Math.max(0, height - letters) / 2;
      // Words for screen readers alone stand in a box of one pixel.
      if (width > 1) lines.push(new DOMRect(left, top + blank, width, height - 2 * blank));
    }
  }
  return lines;
}

/** One of the parts that stand side by side is enough. */
const joinLines = (parts: readonly Span[]): Span[] =>
  parts.filter(({ top, bottom }, place) => {
    const middle = (top + bottom) / 2;
    return !parts.slice(0, place).some((other) => other.top < middle && middle < other.bottom);
  });

const isCutAt = (edge: number, part: Span) =>
  part.top + getCut(part) <= edge && edge <= part.bottom - getCut(part);

/** The lowest place down to `edge` at which a frame's end cuts through one of the lines. */
function findCut(lines: readonly Span[], edge: number): number {
  if (lines.some((line) => isCutAt(edge, line))) return edge;
  const ends = lines.map((line) => line.bottom - getCut(line)).filter((end) => end < edge);
  return ends.length > 0 ? Math.max(...ends) : edge;
}

/** Where the screen ends for what stands at a place: at its foot, or at what sticks to that. */
type FindEdge = (box: DOMRect) => number;

function createEdge(frame: HTMLElement, scroller: HTMLElement): FindEdge {
  const { bottom } = scroller.getBoundingClientRect();
  const covers = [...frame.querySelectorAll("[data-dock], [data-foot]")].map((cover) =>
    cover.getBoundingClientRect(),
  );
  return ({ left, right }) => {
    const middle = (left + right) / 2;
    const below = covers.filter((cover) => cover.left < middle && middle < cover.right);
    return Math.min(bottom, ...below.map(({ top }) => top));
  };
}

/** Gives a text's frame the height that is left for it, down to a few lines. The rest of them scrolls within it. */
function shorten(text: HTMLElement, count: number, getExcess: () => number, findEdge: FindEdge): void {
  text.style.maxHeight = "";
  const box = text.getBoundingClientRect();
  const lines = joinLines(readLines(text));
  const [last, next] = lines.slice(count - 1);
  if (!last || !next) return;
  const setEnd = (end: number) => {
    text.style.maxHeight = `${end - box.top}px`;
  };
  const edge = findEdge(box);
  let [least, most] = [next.top + getCut(next), box.bottom];
  // No room for a part of the next line: then the last one tells that more follow.
  if (least > edge) least = last.bottom - getCut(last);
  // Not even for that one: a low screen shows fewer, and all of them scroll.
  if (least > edge) least = Math.max(findCut(lines, edge), lines[LINES.least - 1]!.bottom);
  if (least >= most) return;
  text.dataset.scrolls = "";
  setEnd(least);
  const rest = getExcess();
  while (most - least > 2) {
    const middle = (least + most) / 2;
    setEnd(middle);
    if (getExcess() > rest || middle > edge) most = middle;
    else least = middle;
  }
  setEnd(findCut(lines, least));
}

const PARTS = "button, label, textarea, canvas, img, [role=img]";

/** What there is to see in a part of an exercise. */
const readWithin = (holder: Element, without: string): DOMRect[] => [
  ...[...holder.querySelectorAll(PARTS)]
    .filter((part) => !part.closest(without) && getComputedStyle(part).visibility !== "hidden")
    .map((part) => part.getBoundingClientRect())
    // A label for screen readers alone has none, and no edge can cut through it.
    .filter(({ height }) => height > 0),
  ...readLines(holder, `button, ${without}`),
];

/** But for what sticks to the exercise's foot, and for the rest of a text that scrolls by itself. */
const readParts = (frame: HTMLElement): DOMRect[] => [
  ...readWithin(frame, "[data-dock], [data-foot], [data-scrolls]"),
  ...[...frame.querySelectorAll("[data-scrolls]")].flatMap((text) => {
    const { bottom } = text.getBoundingClientRect();
    return readWithin(text, "[data-dock]").filter((part) => part.bottom <= bottom);
  }),
];

/** Side by side, as on a phone held sideways, one column tells nothing of the other. */
const isInColumn = (part: DOMRect, other: DOMRect) => part.left < other.right && other.left < part.right;

/** How far things have to move down so that the edge of the screen cuts through one of them. */
function findShift(frame: HTMLElement, findEdge: FindEdge): number {
  const parts = readParts(frame).map((part) => ({ part, edge: findEdge(part) }));
  const cut = parts.filter(({ part, edge }) => isCutAt(edge, part));
  const untold = parts.filter(
    ({ part, edge }) => part.bottom > edge + SLACK && !cut.some((other) => isInColumn(part, other.part)),
  );
  const missing = parts
    .filter(({ part }) => untold.some((other) => isInColumn(part, other.part)))
    .map(({ part, edge }) => getCut(part) - (part.bottom - edge));
  const above = missing.filter((way) => way > 0);
  return above.length === 0 || above.length === missing.length ? 0 : Math.min(...above);
}

function makeRoom(frame: HTMLElement, scroller: HTMLElement): void {
  const texts = [...frame.querySelectorAll<HTMLElement>("[data-asked=text]")];
  const places = [scroller, ...texts].map((element) => [element, element.scrollTop] as const);
  const getShift = () => Number.parseFloat(frame.style.marginTop) || 0;
  const shiftBefore = getShift();
  frame.style.marginTop = "";
  for (const text of texts) {
    text.style.maxHeight = "";
    delete text.dataset.scrolls;
  }
  const getExcess = () => scroller.scrollHeight - scroller.clientHeight;
  const isShort = () => {
    const findEdge = createEdge(frame, scroller);
    return getExcess() > 0 && readParts(frame).some((part) => part.bottom > findEdge(part) + SLACK);
  };
  if (getExcess() > 0) scroller.scrollTop = 0;
  // A summary is a page like others, which one scrolls.
  if (frame.querySelector("[data-asked]") && isShort()) {
    const leastLines = countLeastLines(scroller);
    const shortenAll = () => {
      for (const text of texts) shorten(text, leastLines, getExcess, createEdge(frame, scroller));
    };
    shortenAll();
    const shift = isShort() ? findShift(frame, createEdge(frame, scroller)) : 0;
    if (shift > 0) {
      frame.style.marginTop = `${shift}px`;
      shortenAll();
    }
  }
  for (const [element, place] of places) {
    // Whoever has scrolled goes on seeing the same.
    const moved = element === scroller && place > 0 ? getShift() - shiftBefore : 0;
    if (element.scrollTop !== place + moved) element.scrollTop = place + moved;
  }
}

/**
 * Makes room for all that an exercise shows: where the screen is too small, long texts scroll within their own frames.
 * Where even that isn't enough, the screen's edge cuts through something, so that one sees that more follows. Letters,
 * words and screens are of any size, so it is measured.
 */
export function useFit(frame: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const element = frame.current;
    if (!element) return;
    const scroller = findScroller(element);
    const refit = () => makeRoom(element, scroller);
    const resized = new ResizeObserver(() => {
      refit();
      // A keyboard has opened: whoever writes has to see it.
      element.querySelector("textarea:focus")?.scrollIntoView({ block: "nearest" });
    });
    resized.observe(scroller);
    const changed = new MutationObserver(refit);
    changed.observe(element, { childList: true, characterData: true, subtree: true });
    return () => {
      resized.disconnect();
      changed.disconnect();
    };
  }, [frame]);
}
