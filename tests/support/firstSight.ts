/**
 * What of an exercise can't be seen as it appears, before anybody scrolls. Runs inside the browser, so everything that it
 * needs stands within it.
 *
 * At normal letter size each answer is in view, or cut off so that one sees that more follows. With large letters it's
 * what is asked and the first answer. Only a text to read may be longer than that, if something shows that it goes on.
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
  const isWhole = (element: Element) => {
    const { seen, height } = measure(element);
    return seen > height - VISIBLE_STRIP;
  };

  const name = (element: HTMLElement) =>
    `“${(element.getAttribute("aria-label") ?? element.textContent).replace(/\s+/g, " ").slice(0, 20)}”`;

  const asked = find("[data-asked]");
  const answers = find("[data-answers] :is(button, textarea, canvas), [data-dock] button");
  if (!asked[0] || !answers[0]) return ["nothing is marked as what is asked, or as an answer"];
  const isOutOfSight = (element: Element) => measure(element).seen < VISIBLE_STRIP;
  const report = (elements: HTMLElement[], fault: string) =>
    elements.map((element) => `${name(element)} ${fault}`);

  if (asked.some(({ dataset }) => dataset.asked === "text")) {
    const isContinued = [...asked, ...answers].some((element) => !isOutOfSight(element) && !isWhole(element));
    return isContinued
      ? []
      : report(answers.filter(isOutOfSight), "is out of sight, and nothing tells of it");
  }
  if (!hasLargeLetters) return report(answers.filter(isOutOfSight), "is out of sight");
  // A field or a pad may go on below.
  const first = answers[0].matches("button") ? [answers[0]] : [];
  return report(
    [...asked, ...first].filter((element) => !isWhole(element)),
    "isn't wholly in view",
  );
}
