import type { TrainingLanguage } from "@/core";
import type { GEFErrorType } from "@/engine";
import { getHomophones, hasOtherMeaning, inOneScript, soundNearlyAlike } from "@/language";
import { IS_TAKEN_BACK, PAUSE, withoutPauses } from "./pauses";

/** Syllables that were said as they stand in the phrase, one after the other. */
interface Run {
  /** Where it begins, in the phrase and in what was said. */
  at: number;
  saidAt: number;
  length: number;
  /** How many were said rightly; the others nearly so. */
  right: number;
}

type Likeness = "right" | "nearly" | undefined;

/** Takes the longest run first, wherever it stands, then the longest of what is left. */
function findRuns(likeness: readonly (readonly Likeness[])[]): Run[] {
  const runs: Run[] = [];
  const isTaken = (at: number, saidAt: number) =>
    runs.some((run) => at - run.at < run.length && at >= run.at) ||
    runs.some((run) => saidAt - run.saidAt < run.length && saidAt >= run.saidAt);
  const follow = (at: number, saidAt: number): Run => {
    const run = { at, saidAt, length: 0, right: 0 };
    for (
      let found = likeness[at]?.[saidAt];
      found;
      found = likeness[at + run.length]?.[saidAt + run.length]
    ) {
      if (isTaken(at + run.length, saidAt + run.length)) break;
      run.length++;
      if (found === "right") run.right++;
    }
    return run;
  };
  for (;;) {
    const found = likeness.flatMap((row, at) => row.map((_, saidAt) => follow(at, saidAt)));
    const longest = found.sort((a, b) => b.right - a.right || b.length - a.length)[0];
    // Any two texts have syllables that sound a little alike: those count only beside right ones.
    if (!longest?.right) return runs;
    runs.push(longest);
  }
}

const sum = (runs: readonly Run[]) => runs.reduce((total, { length }) => total + length, 0);

/** Syllables that any talk may have. */
const SMALL = "我你他佢在喺去来嚟了着看睇上下都还";

/** One syllable in common means something in "hot tea" for "hot milk", and nothing in two sentences. */
const CHANCE = 12;

/**
 * How much of a phrase was repeated, from 0 to 1 and wherever it stood, and what was wrong with it. `otherWords`: those that
 * sound nearly like a part of it, and are no slips.
 */
export function compareRepetition(
  target: string,
  answer: string,
  lang: TrainingLanguage,
  otherWords: readonly string[] = [],
): { share: number; errorType: GEFErrorType } {
  const [phrase, said] = [[...withoutPauses(target)], [...withoutPauses(answer)]];
  const isOther = (given: string, at: number) =>
    !phrase.includes(given) &&
    otherWords.some(
      (word) => word.includes(given) && said.join("").startsWith(word, at - word.indexOf(given)),
    );
  const compare = (wanted: string, given: string, at: number): Likeness => {
    if (wanted === given || getHomophones(wanted, lang).includes(given)) return "right";
    return !isOther(given, at) && soundNearlyAlike(wanted, given, lang) ? "nearly" : undefined;
  };
  const found = findRuns(phrase.map((wanted) => said.map((given, at) => compare(wanted, given, at))));
  const telling = found.filter(({ at }) => !SMALL.includes(phrase[at]!)).length;
  const isChance =
    found.every(({ right }) => right < 2) &&
    sum(found) < said.length &&
    CHANCE * telling < said.length * phrase.length;
  if (isChance) return { share: 0, errorType: "unclassified" };

  const inOrder = found.sort((a, b) => a.at - b.at);
  const isMixedUp = inOrder.some(({ saidAt }, place) => saidAt < (inOrder[place - 1]?.saidAt ?? 0));
  const isAllOfIt = sum(found) === phrase.length;
  // Who begins again says a syllable twice; in a phrase of full length it stands in another's place.
  const isOnlyPart =
    sum(found) === said.length ||
    (said.length !== phrase.length && said.every((one) => phrase.includes(one)));
  const slips = found.reduce((count, { right, length }) => count + length - right, 0);
  // "I say: hot milk", "hot milk, isn't it?"
  const isSaidAtOnce = new RegExp(`${phrase.join(PAUSE)}(?=[吧呀啊嘛啩]|\\P{L}|$)`, "u").test(
    inOneScript(answer),
  );
  const isMended = isAllOfIt && !isMixedUp && slips === 0 && IS_TAKEN_BACK.test(said.join(""));
  const findError = (): GEFErrorType => {
    if (isSaidAtOnce || isMended) return "correct";
    if (isMixedUp) return "agrammatism";
    // One syllable that comes out nearly right is understood by everybody.
    if (slips === 1 && sum(found) === said.length && isAllOfIt) return "correct";
    if (slips > 0 && (isAllOfIt || isOnlyPart)) return "phonemic";
    if (isOnlyPart) return "partial_response";
    return hasOtherMeaning(target, answer, lang) ? "semantic" : "unclassified";
  };
  return { share: sum(found) / phrase.length, errorType: findError() };
}
