import type { TrainingLanguage } from "@/core";
import { getTargetForms, type TargetForms } from "../nameForms";
import { inSameWords } from "../sentences";
import { cutAnswer } from "./answerWords";
import { isOneOf, pattern, spell } from "./roles";

/** "Oh no", "that's wrong, it's", "no, it isn't, it's": whatever small words stand around a denial after a pause. */
const TAKES_BACK =
  "{hesitation}*(({fillers mind}*{wrong}{closers}*)+ | {no}{is}({closing hesitation}+ | (?={beside}+{!of} | {fillers}+{is})) | {doubt}{is}?{closing hesitation}+(?={is}) | {hesitation}+{no}{is}? | {no}{is}(?={end}))({end}{hesitation}*)*({fillers}*{is})?";
/** Nobody who was given the words to say tells what they aren't: "not …" then begins them anew. */
const TAKES_BACK_GIVEN = `(${TAKES_BACK} | {no}{is})`;
/** An answer, and no comment: "I said it wrong, don't laugh". */
const ANSWER = "{!end closers self denying doubt forgot mind}{!end self denying doubt forgot mind}*({end}|$)";
const ANSWER_GIVEN = "{!end closers}";

const SOUGHT = pattern(`{end}${TAKES_BACK}(?=${ANSWER})`, "g");
const GIVEN = pattern(
  `({end}${TAKES_BACK_GIVEN} | {wrong}{closing hesitation}*{is}?)(?=${ANSWER_GIVEN})`,
  "g",
);

const BACK = "，不对，";

const isClauseEnd = isOneOf("end is");

/**
 * What somebody says last, after a pause and a denial, is their answer. Recognizers join the denial to it, as in 飞机，哎不对火箭, so
 * it is set apart here, in one form for all rules: 飞机，不对，火箭.
 */
export function partTakenBack(
  heard: string,
  forms: TargetForms,
  lang: TrainingLanguage,
  isGiven: boolean,
): string {
  const words = cutAnswer(heard, forms, lang);
  const target = inSameWords(forms.comparable);
  let parted = "";
  let from = 0;
  for (const { index, 0: found } of spell(words).matchAll(isGiven ? GIVEN : SOUGHT)) {
    const [start, end] = [words[index]!.start, words[index + found.length]!.start];
    const before = inSameWords(heard.slice(0, start));
    const rest = words.slice(index + found.length);
    const last = rest.findIndex(({ role }, place) => place > 0 && isClauseEnd(role));
    const named = inSameWords(heard.slice(end, rest[last]?.start));
    // The sentence's own words take nothing back, and "not a dog" may only name what was wrong.
    if (target.includes(inSameWords(heard.slice(start, end))) || before.includes(named)) continue;
    parted += `${heard.slice(from, start)}${BACK}`;
    from = end;
  }
  return parted + heard.slice(from);
}

/** What was said after all that was taken back. */
export const findLastAnswer = (heard: string, target: string, lang: TrainingLanguage): string =>
  partTakenBack(heard, getTargetForms(target, lang), lang, false).split(BACK).at(-1)!;
