/**
 * What nobody can see whole, read or press on the page as it is. Runs inside the browser, so everything that it needs
 * stands within it.
 */
export function findLayoutFaults(): string[] {
  const CONTROLS = "button, a[href], input:not([type=hidden]), select, textarea, summary, [role=button]";
  const PICTURES = "img, canvas, video, svg[role=img]";
  /** Rounding, and the soft edges of letters. */
  const SLACK = 1.5;
  /** A line of fewer characters is hard to read when there are many of them. */
  const SHORT_LINE = 3;

  type Box = Pick<DOMRect, "left" | "right" | "top" | "bottom">;
  type Point = readonly [x: number, y: number];

  const faults = new Set<string>();
  const screen = document.documentElement;
  // Behind an open dialog nothing has to be in reach.
  const scope = [...document.querySelectorAll("dialog:modal")].at(-1) ?? document.body;

  const describe = (element: Element) => {
    const words = element.getAttribute("aria-label") || element.textContent || element.getAttribute("alt");
    const name = (words || element.getAttribute("class") || "").replace(/\s+/g, " ").trim();
    return `${element.tagName.toLowerCase()} “${name.slice(0, 24)}”`;
  };
  const report = (element: Element, fault: string) => faults.add(`${describe(element)} ${fault}`);

  /** What holds the element and may cut it off: nothing beyond a part that is fixed to the screen. */
  const getAncestors = (element: Element): Element[] =>
    element.parentElement && getComputedStyle(element).position !== "fixed"
      ? [element.parentElement, ...getAncestors(element.parentElement)]
      : [];
  /** A message lies over the page until it is read, and can be closed; so does what a training's header opens with. */
  const isMessage = (hit: Element) =>
    hit.closest(".training-panel") !== null ||
    (hit.closest("[role=status], [role=alert]") !== null &&
      getAncestors(hit).some((holder) => getComputedStyle(holder).position === "fixed"));
  /** One that was opened may lie over what can be pressed, but not over the picture. */
  const isOpenPanel = (hit: Element, element: Element) =>
    !element.matches(PICTURES) && hit.closest("aside")?.querySelector("[aria-expanded=true]") != null;
  /** A bar of one line, which is pushed along where it is longer than the screen. */
  const getStrip = (element: Element) => element.closest("[data-strip]");
  const canScroll = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowY);

  const isSeen = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest("[inert]") &&
    // Words for screen readers alone stand in a box of one pixel.
    ![element, ...getAncestors(element)].some((box) => box.clientWidth === 1 && box.clientHeight === 1);

  const isOutside = (box: Box, frame: Box, slack: number) => ({
    across: box.left < frame.left - slack || box.right > frame.right + slack,
    down: box.top < frame.top - slack || box.bottom > frame.bottom + slack,
  });

  /** Reports what ends at an edge beyond which nobody can scroll. */
  function isCutOff(element: Element, box: Box, slack: number): boolean {
    if (getStrip(element)) return false;
    if (box.left < -SLACK || box.right > screen.clientWidth + SLACK) {
      report(element, "reaches beyond the screen's edge");
      return true;
    }
    let scrolls = false;
    const holder = getAncestors(element).find((ancestor) => {
      const { overflowX, overflowY } = getComputedStyle(ancestor);
      scrolls ||= canScroll(ancestor);
      const { across, down } = isOutside(box, ancestor.getBoundingClientRect(), slack);
      return (across && overflowX !== "visible") || (down && !scrolls && overflowY !== "visible");
    });
    if (holder) report(element, `is cut off by ${describe(holder)}`);
    return holder !== undefined;
  }

  /** What lies over one of the points. */
  function findCover(element: Element, points: readonly Point[]): string | undefined {
    for (const [x, y] of points) {
      const hit = document.elementFromPoint(x, y);
      if (!hit) return "can't be scrolled into view";
      const isOwn =
        element.contains(hit) || hit.contains(element) || hit.closest("label")?.control === element;
      // A pad to write on is clear.
      if (!isOwn && !(hit instanceof HTMLCanvasElement) && !isMessage(hit) && !isOpenPanel(hit, element))
        return `is covered by ${describe(hit)}`;
    }
    return undefined;
  }

  /** Brings the points to the middle of the strip, or as near to it as a hand can push them. */
  function pushStrip(strip: Element, getPoints: () => readonly Point[]): void {
    const { left, right } = strip.getBoundingClientRect();
    const places = getPoints().map(([x]) => x);
    strip.scrollLeft += (Math.min(...places) + Math.max(...places) - left - right) / 2;
  }

  /** Reports what no scroll position shows free: high up, low down or in the middle. */
  function checkCover(element: Element, getPoints: () => readonly Point[]): void {
    const strip = getStrip(element);
    if (strip) pushStrip(strip, getPoints);
    let cover = findCover(element, getPoints());
    for (const place of [0, 1, 0.5]) {
      if (!cover) return;
      // A long text may scroll within its own frame.
      for (const scroller of [...[element, ...getAncestors(element)].filter(canScroll), screen]) {
        const heights = getPoints().map(([, y]) => y);
        const [top, bottom] = [Math.min(...heights) - 4, Math.max(...heights) + 4];
        const frameTop = scroller === screen ? 0 : scroller.getBoundingClientRect().top;
        scroller.scrollTop += top - frameTop - place * (scroller.clientHeight - (bottom - top));
      }
      cover = findCover(element, getPoints());
    }
    if (cover) report(element, cover);
  }

  const getMiddle = ({ left, right, top, bottom }: Box): Point => [(left + right) / 2, (top + bottom) / 2];

  function checkWidth(element: Element): void {
    const isWider = element.scrollWidth > element.clientWidth + SLACK && element.clientWidth > 1;
    if (!isWider || !isSeen(element) || getStrip(element)) return;
    if (element.matches("input, textarea")) report(element, "cuts off what is written in it");
    else if (canScroll(element)) report(element, "scrolls sideways");
  }

  function checkPart(element: Element): void {
    if (!isSeen(element) || getComputedStyle(element).pointerEvents === "none") return;
    const box = element.getBoundingClientRect();
    if (box.width < 2 || box.height < 2 || isCutOff(element, box, SLACK)) return;
    const getPoints = (): Point[] => {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      const [x, y] = getMiddle({ left, right, top, bottom });
      const [inLeft, inRight, inTop, inBottom] = [left + 3, right - 3, top + 3, bottom - 3];
      return [...[inTop, y, inBottom].map((height) => [x, height] as const), [inLeft, y], [inRight, y]];
    };
    // A picture is to be seen as a whole; a control may be larger than what the screen shows at once.
    if (element.matches(PICTURES)) checkCover(element, getPoints);
    else for (const place of getPoints().keys()) checkCover(element, () => [getPoints()[place]!]);
  }

  function checkText(text: Node): void {
    const element = text.parentElement!;
    const words = text.textContent!.trim();
    if (!words || element.matches("style, script, option, textarea") || !isSeen(element)) return;
    const range = document.createRange();
    range.selectNodeContents(text);
    const box = range.getBoundingClientRect();
    // Letters may be higher than their line.
    const slack = Number.parseFloat(getComputedStyle(element).fontSize) / 3;
    if (isCutOff(element, box, slack)) return;
    const control = element.closest(CONTROLS);
    const frame = control?.getBoundingClientRect();
    // Half of a sign like 《 or 》 is blank, and browsers may trim that half at a line's ends.
    const trimmed = /^[《（「『“]|[》）」』”，。、；：？！]$/u.test(words) ? slack * 1.5 : SLACK;
    if (frame && (isOutside(box, frame, trimmed).across || isOutside(box, frame, slack).down))
      report(control!, "is too small for its words");
    const getLines = () => [...range.getClientRects()];
    const block = [element, ...getAncestors(element)].find(
      (holder) => getComputedStyle(holder).display !== "inline",
    )!;
    if (
      !block.textContent!.trim().startsWith(words) &&
      /^[，。、；：？！》]/.test(words) &&
      getLines()[0]!.left < block.getBoundingClientRect().left + SLACK
    )
      report(element, "opens a line with a sign that belongs to the one above");
    const count = new Set(getLines().map(({ top }) => Math.round(top))).size;
    if (count > 3 && words.length / count < SHORT_LINE)
      report(element, `stands in ${count} very short lines`);
    for (const line of [0, -1]) checkCover(element, () => [getMiddle(getLines().at(line)!)]);
  }

  checkWidth(screen);
  for (const element of scope.querySelectorAll("*")) checkWidth(element);
  for (const element of scope.querySelectorAll(`${CONTROLS}, ${PICTURES}`)) checkPart(element);
  const texts = document.createTreeWalker(scope, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) checkText(texts.currentNode);

  for (const element of document.querySelectorAll("*")) {
    if (element.scrollTop > 0) element.scrollTop = 0;
    if (getStrip(element) === element) element.scrollLeft = 0;
  }
  return [...faults];
}
