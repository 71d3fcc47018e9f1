/**
 * What of an exercise can't be seen as it appears, before anybody scrolls. Runs inside the browser, so everything that it
 * needs stands within it.
 *
 * At normal letter size each answer is in view, or cut off so that one sees that more follows. With large letters it's
 * what is asked and the first answer. Only a text to read may be longer than that, if something shows that it goes on and
 * enough of its lines are in view. No picture is too small to be made out.
 */
export function findUnseen(hasLargeLetters: boolean): string[] {
  /** A thinner strip of something tells nobody that there is more of it. */
  const VISIBLE_STRIP = 8;
  const STEP = 2;
  /** Of a text, so that one can read on from line to line. */
  const LINES = 4;
  const SMALLEST_PICTURE = 46;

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

  /** Whether each line of the text can be seen, from the first to the last. */
  function readLines(text: HTMLElement): boolean[] {
    const lines: { middle: number; isSeen: boolean }[] = [];
    const range = document.createRange();
    const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const holder = words.currentNode.parentElement!;
      if (!words.currentNode.textContent!.trim() || !holder.checkVisibility({ visibilityProperty: true }))
        continue;
      range.selectNodeContents(words.currentNode);
      for (const { left, right, top, bottom, height } of range.getClientRects()) {
        const middle = (top + bottom) / 2;
        const hit = document.elementFromPoint((left + right) / 2, middle);
        const isSeen = hit !== null && text.contains(hit);
        const line = lines.find((other) => Math.abs(other.middle - middle) < height / 2);
        if (line) line.isSeen ||= isSeen;
        else lines.push({ middle, isSeen });
      }
    }
    return lines.map(({ isSeen }) => isSeen);
  }

  const name = (element: HTMLElement) => {
    const words = element.getAttribute("aria-label") || element.getAttribute("alt") || element.textContent;
    return `“${words.replace(/\s+/g, " ").slice(0, 20)}”`;
  };

  const asked = find("[data-asked]");
  const answers = find("[data-answers] :is(button, textarea, canvas), [data-dock] button");
  if (!asked[0] || !answers[0]) return ["nothing is marked as what is asked, or as an answer"];
  const isOutOfSight = (element: Element) => measure(element).seen < VISIBLE_STRIP;
  const report = (elements: HTMLElement[], fault: string) =>
    elements.map((element) => `${name(element)} ${fault}`);

  const faults = report(
    find("main img").filter(
      (picture) => Math.min(picture.offsetWidth, picture.offsetHeight) < SMALLEST_PICTURE,
    ),
    "is a picture too small to be made out",
  );
  const texts = asked.filter(({ dataset }) => dataset.asked === "text");
  if (texts.length > 0) {
    const unread = texts.filter((text) => {
      const lines = readLines(text);
      return lines.filter(Boolean).length < Math.min(LINES, lines.length);
    });
    if (!hasLargeLetters) faults.push(...report(unread, `shows fewer than ${LINES} of its lines`));
    const isContinued = [...asked, ...answers].some((element) => !isOutOfSight(element) && !isWhole(element));
    if (isContinued) return faults;
    return [...faults, ...report(answers.filter(isOutOfSight), "is out of sight, and nothing tells of it")];
  }
  if (!hasLargeLetters) return [...faults, ...report(answers.filter(isOutOfSight), "is out of sight")];
  // A field or a pad may go on below.
  const first = answers[0].matches("button") ? [answers[0]] : [];
  return [
    ...faults,
    ...report(
      [...asked, ...first].filter((element) => !isWhole(element)),
      "isn't wholly in view",
    ),
  ];
}
