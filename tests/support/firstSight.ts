/**
 * What of an exercise can't be seen as it appears, before anybody scrolls. Runs inside the browser, so everything that it
 * needs stands within it.
 *
 * At normal letter size all answers are in view; or else something is cut off by the edge of the view, which shows that
 * more follows. With large letters it's what is asked and the first answer. Only a text to read may be longer than that.
 */
export function findUnseen(hasLargeLetters: boolean): string[] {
  /** A thinner strip of something tells nobody that there is more of it. */
  const VISIBLE_STRIP = 8;
  const STEP = 2;

  const find = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter((element) =>
      element.checkVisibility({ visibilityProperty: true }),
    );

  /** How much of the element's height can be seen, and how much there is of it. */
  function measure(element: Element): { seen: number; height: number } {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    let seen = 0;
    for (let y = top + STEP / 2; y < bottom; y += STEP) {
      const hit = document.elementFromPoint((left + right) / 2, y);
      if (hit && element.contains(hit)) seen += STEP;
    }
    return { seen, height: bottom - top };
  }
  const isWhole = ({ seen, height }: ReturnType<typeof measure>) => seen > height - VISIBLE_STRIP;
  const isCut = (size: ReturnType<typeof measure>) => size.seen >= VISIBLE_STRIP && !isWhole(size);

  const name = (element: HTMLElement) =>
    `“${(element.getAttribute("aria-label") ?? element.textContent).replace(/\s+/g, " ").slice(0, 20)}”`;

  const asked = find("[data-asked]");
  const answers = find("[data-answers] :is(button, textarea, canvas), [data-dock] button");
  if (asked.length === 0) return [];
  if (answers.length === 0) return ["nothing to answer with is in view"];
  const sizes = [...asked, ...answers].map(measure);
  const isText = asked.some((element) => element.dataset.asked === "text");
  if (!hasLargeLetters || isText) {
    const hidden = answers.filter((answer) => measure(answer).seen < VISIBLE_STRIP);
    return sizes.some(isCut) ? [] : hidden.map((answer) => `${name(answer)} is out of sight`);
  }
  return [...asked, answers[0]!]
    .filter((element) => !isWhole(measure(element)))
    .map((element) => `${name(element)} isn't in view`);
}
