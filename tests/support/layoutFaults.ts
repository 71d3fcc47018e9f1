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
  // Behind an open dialog nothing has to be in reach, nor behind a panel that the next press closes.
  const OPENED =
    "dialog:modal, .training-header:has([data-expand][aria-expanded=true]), .aphasia-native-drawer-open .aphasia-native-sidebar-panel";
  const scope = [...document.querySelectorAll(OPENED)].at(-1) ?? document.body;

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
      if (!isOwn && !(hit instanceof HTMLCanvasElement)) return `is covered by ${describe(hit)}`;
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

  function checkText(text: Text): void {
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
    const getTop = (place: number) => {
      range.setStart(text, place);
      range.setEnd(text, place + 1);
      return range.getClientRects()[0]?.top ?? Number.NaN;
    };
    const startsLine = (place: number) => getTop(place) > getTop(place - 1) + slack;
    const count = new Set(getLines().map(({ top }) => Math.round(top))).size;
    if (count > 1) {
      for (const { 0: kept, index } of text.data.matchAll(/(?<=\S)[，。、；：？！》]|\d{2,}/g)) {
        const places = [...kept].map((_, place) => index + place).slice(/\d/.test(kept) ? 1 : 0);
        if (places.some(startsLine)) report(element, `breaks a line before or within “${kept}”`);
      }
      range.selectNodeContents(text);
    }
    if (count > 3 && words.length / count < SHORT_LINE)
      report(element, `stands in ${count} very short lines`);
    for (const line of [0, -1]) checkCover(element, () => [getMiddle(getLines().at(line)!)]);
  }

  /** Whoever cries for help sees at once whom to call, without a press or a scroll. */
  function checkEmergencyNumber(text: Text): void {
    const element = text.parentElement!;
    const notice = element.closest("[role=status], [role=alert]");
    if (!/120|999/.test(text.data) || !/120.*999/s.test(notice?.textContent ?? "")) return;
    const range = document.createRange();
    for (const { 0: number, index } of text.data.matchAll(/120|999/g)) {
      range.setStart(text, index);
      range.setEnd(text, index + number.length);
      const { left, right, top, bottom } = range.getBoundingClientRect();
      const height = (bottom - top) / 4;
      const cover = findCover(element, [
        [(left + right) / 2, top + height],
        [(left + right) / 2, bottom - height],
      ]);
      if (cover) report(element, `hides ${number} at first: it ${cover}`);
    }
  }

  const walkTexts = (check: (text: Text) => void) => {
    const texts = document.createTreeWalker(scope, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) check(texts.currentNode as Text);
  };
  walkTexts(checkEmergencyNumber);
  checkWidth(screen);
  for (const element of scope.querySelectorAll("*")) checkWidth(element);
  for (const element of scope.querySelectorAll(`${CONTROLS}, ${PICTURES}`)) checkPart(element);
  walkTexts(checkText);

  for (const element of document.querySelectorAll("*")) {
    if (element.scrollTop > 0) element.scrollTop = 0;
    if (getStrip(element) === element) element.scrollLeft = 0;
  }
  return [...faults];
}
