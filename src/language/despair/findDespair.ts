import { createWeigher } from "../text";
import * as cries from "./cries.table";
import * as despair from "./despair.table";
import { toSentences } from "./sentences";

/** "care": a cry for help, which is answered and not judged. "quiet": judged as ever, but nobody cheers. */
export type Despair = "care" | "quiet";

/** What holds for all of them together. */
export const findWorst = (found: readonly (Despair | undefined)[]): Despair | undefined =>
  found.includes("care") ? "care" : found.find(Boolean);

const weighCry = createWeigher(cries);
const weighDespair = createWeigher(despair);

/** In doubt there is something: a kind word too many harms nobody, praise in its place may. */
const DOUBT = -3;
/** So few characters say too little for doubts. */
const SHORT = 4;

function judge(sentence: string): Despair | undefined {
  const points = weighDespair(sentence);
  if (points < (sentence.length > SHORT ? DOUBT : 0)) return undefined;
  // The emergency number would alarm whom it isn't meant for.
  return points >= 0 && weighCry(sentence) > 0 ? "care" : "quiet";
}

/**
 * What somebody's own words may say. `given`: the text that they were to copy, repeat or complete, whose words are none.
 */
export function findDespair(text: string, given = ""): Despair | undefined {
  const shown = toSentences(given).join("");
  return findWorst(
    toSentences(text)
      .filter((sentence) => !shown.includes(sentence))
      .map(judge),
  );
}
