/**
 * What of an exercise can't be seen as it appears, before anybody scrolls. Runs inside the browser, so everything that it
 * needs stands within it.
 *
 * What is asked, the answers and the buttons that lead on are wholly in view. Where there is no room for all, the edge
 * behind which they go on cuts through a line, a picture or a button, so that one sees that more follows; the buttons that
 * lead on stay in view all the same. No picture is too small to be made out.
 *
 * `isAnswered`: praise may have made way for the next item, which takes no presses yet and can't be hit.
 */
export function findUnseen(isAnswered: boolean): string[] {
  /** A thinner strip of something tells nobody that there is more of it; of small letters a third does. */
  const VISIBLE_STRIP = 8;
  const getStrip = (height: number) => Math.min(VISIBLE_STRIP, height / 3);
  const STEP = 2;
  /** Of a text, so that one can read on from line to line. Very large letters, or an open keyboard, leave room for fewer. */
  const hasLargeLetters = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) > 20;
  const LINES = hasLargeLetters || Math.max(innerWidth, innerHeight) < 500 ? 2 : 4;
  const SMALLEST_PICTURE = 46;

  type Box = Pick<DOMRect, "left" | "right" | "top" | "bottom">;
  interface Part {
    name: string;
    /** What holds it, and is hit where it can be seen. */
    element: Element;
    middle: number;
    seen: number;
    hidden: number;
  }

  const find = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter((element) =>
      element.checkVisibility({ visibilityProperty: true }),
    );

  function measure(name: string, element: Element, { left, right, top, bottom }: Box): Part {
    let seen = 0;
    for (let y = top + STEP / 2; y < bottom; y += STEP) {
      const hit = document.elementFromPoint((left + right) / 2, y);
      if (hit && element.contains(hit)) seen += STEP;
    }
    return {
      name: `“${name.replace(/\s+/g, " ").trim().slice(0, 20)}”`,
      element,
      middle: (top + bottom) / 2,
      seen,
      hidden: bottom - top - seen,
    };
  }
  const measureElement = (element: HTMLElement) =>
    measure(
      element.getAttribute("aria-label") || element.getAttribute("alt") || element.textContent,
      element,
      element.getBoundingClientRect(),
    );
  const isWhole = ({ seen, hidden }: Part) => hidden < getStrip(seen + hidden);
  const isLegible = ({ seen, hidden }: Part) => seen > hidden;
  const isCut = ({ seen, hidden }: Part) => Math.min(seen, hidden) >= getStrip(seen + hidden);

  /** The lines of a text, in parts where their words stand in several elements. */
  function measureLines(text: HTMLElement): Part[] {
    const lines: (Box & { words: string; holder: Element })[] = [];
    const range = document.createRange();
    const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const { textContent, parentElement } = words.currentNode;
      const holder = parentElement!;
      // These are looked at as a whole.
      const isPart = holder.closest("button, [role=img]") !== null && !text.closest("button");
      if (!textContent!.trim() || isPart || !holder.checkVisibility({ visibilityProperty: true })) continue;
      range.selectNodeContents(words.currentNode);
      const letters = Number.parseFloat(getComputedStyle(holder).fontSize);
      for (const { left, right, top, bottom, width, height } of range.getClientRects()) {
        // A line's box is higher than its letters, and to see its blank edge is to see nothing.
        const blank = Math.max(0, height - letters) / 2;
        // Words for screen readers alone stand in a box of one pixel.
        if (width > 1)
          lines.push({ left, right, top: top + blank, bottom: bottom - blank, words: textContent!, holder });
      }
    }
    return lines.map((line) => measure(line.words, line.holder, line));
  }

  const countLines = (parts: readonly Part[]) =>
    parts
      .map(({ middle }) => middle)
      .sort((one, other) => one - other)
      .filter((middle, place, all) => place === 0 || middle - all[place - 1]! > VISIBLE_STRIP).length;

  const asked = find("[data-asked]");
  const onward = find("[data-dock] button").map(measureElement);
  const answers = find("[data-answers] :is(button, label, textarea, canvas)").map(measureElement);
  const isReady =
    asked[0] && (answers[0] || onward[0]) && getComputedStyle(asked[0]).pointerEvents !== "none";
  if (!isReady) return isAnswered ? [] : ["nothing is marked as what is asked, or as an answer"];

  const lines = asked.map((element) => ({ element, lines: measureLines(element) }));
  const pictures = find("[data-asked] :is(img, [role=img]), [data-asked]:is(img, [role=img])").map(
    measureElement,
  );
  const parts = [...lines.flatMap((text) => text.lines), ...pictures, ...answers];

  /** What scrolls the part, and so hides it. */
  const findScroller = (element: Element | null): Element | null =>
    element &&
    !element.matches("textarea") &&
    /auto|scroll/.test(getComputedStyle(element).overflowY) &&
    element.scrollHeight > element.clientHeight + 1
      ? element
      : element && findScroller(element.parentElement);
  const others = measureLines(document.querySelector("main")!);
  const cutIn = new Set([...parts, ...others].filter(isCut).map(({ element }) => findScroller(element)));

  const report = (found: readonly Part[], fault: string) => found.map(({ name }) => `${name} ${fault}`);
  return [
    ...report(
      onward.filter((part) => !isWhole(part)),
      "leads on, but isn't wholly in view",
    ),
    ...report(
      parts.filter((part) => !isWhole(part) && !cutIn.has(findScroller(part.element))),
      "isn't wholly in view, and nothing tells of it",
    ),
    ...lines
      .filter(({ element }) => element.dataset.asked === "text" && !isAnswered)
      .filter((text) => countLines(text.lines.filter(isLegible)) < Math.min(LINES, countLines(text.lines)))
      .map((text) => `${text.lines[0]!.name} shows fewer than ${LINES} of its lines`),
    ...find("main img")
      .filter((picture) => Math.min(picture.offsetWidth, picture.offsetHeight) < SMALLEST_PICTURE)
      .map(measureElement)
      .map(({ name }) => `${name} is a picture too small to be made out`),
  ];
}
