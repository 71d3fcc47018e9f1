import type { TrainingLanguage } from "@/core";
import { getTargetForms, type TargetForms, toComparable } from "../nameForms";
import { inSameWords } from "../sentences";
import { isOneWord } from "../wholeWords";
import { type AnswerWord, cutAnswer } from "./answerWords";
import { isName, listClauses } from "./clauses";
import { isOneOf, pattern, spell } from "./roles";

/** What turns the words before it down, by itself or with what follows: "that's wrong", "no, it isn't, it's", "how could it, it's". */
const DENIAL = `
  ({fillers mind}*{wrong}{closing hesitation}*)+ |
  {no}{is}({closing hesitation}+ | (?={end}) | (?={beside}+{!of} | {fillers}+{is})) |
  {doubt}{is}?{closing hesitation}+(?={is}) |
  {hesitation}+{no}({is} | (?={name end}))`;
/** What may lead on to the new answer, which is no mere sound or particle, as in "that's wrong, isn't it?" */
const THEN =
  "({end}+({fillers}*{is})?(?={!end}) | ({fillers}*{is})?(?={!end hesitation closing affirms guess asks}))";

/** Where nobody pauses, "no" takes back only what the whole target follows at the very end, or what is said to be right. */
const JOINED = "{no}{is}(?={is}?({target}{affirms}? | {!end}+{affirms}){end}*$)";
/** "That's wrong" needs no pause before it. */
const find = (denial: string) =>
  pattern(`({end}{hesitation}*(${denial}) | ({wrong}{closing hesitation}*)+ | ${JOINED})${THEN}`, "g");
const SOUGHT = find(DENIAL);
/** Nobody who was given the words to say tells what they aren't, so "not …" begins them anew. */
const GIVEN = find(`${DENIAL} | {no}{is}`);

const isClaiming = isOneOf("is");
const isSmall = isOneOf("hesitation fillers closing is beside");
const isTelling = isOneOf("self denying doubt forgot mind asks question");

const isOwnWord = (target: string) => {
  const whole = inSameWords(target);
  return ({ text }: AnswerWord): boolean => whole.includes(inSameWords(text));
};

/** Whether words are an answer, right or wrong, and no comment: "if that's wrong, tell me", "it wasn't very hard". */
function isAnswer(words: readonly AnswerWord[], { comparable, kind }: TargetForms): boolean {
  const target = inSameWords(comparable);
  const isOwn = isOwnWord(comparable);
  const isSaid = (word: AnswerWord) =>
    (word.kind !== "quality" || kind === "quality") &&
    (word.role === "unknown" || isName(word) || (isOwn(word) && !isSmall(word.role)));
  const isComment = words.some((word) => isTelling(word.role) && !isOwn(word));
  // 认字 is another answer to 写字, though it is made of small words.
  const text = inSameWords(words.map((word) => word.text).join(""));
  const isAlike = text.length === target.length && (text[0] === target[0] || text.at(-1) === target.at(-1));
  return isAlike || (words.some(isSaid) && !isComment);
}

const isNo = isOneOf("no");
const isHesitation = isOneOf("hesitation");
const NUMERAL = /^[一二两三四五六七八九十]/;
const isTurning = isOneOf("is denying doubt beside apart mind");

/**
 * Whether "no" comes after an answer: "it's a basketball, not a football" and "this isn't a football" take nothing back. Of a thing
 * only its name is one: "short ears, no rabbit". But what is said to be right takes back whatever was said.
 */
function followsAnswer(
  words: readonly AnswerWord[],
  at: number,
  forms: TargetForms,
  isGiven: boolean,
): boolean {
  const said = (listClauses(words.slice(0, at)).at(-1) ?? []).filter(({ role }) => !isHesitation(role));
  const isSaid = ({ role, text }: AnswerWord) =>
    role === "unknown" || isName({ role }) || (isGiven && NUMERAL.test(toComparable(text)));
  const isOwn = isOwnWord(forms.comparable);
  if (!said.some(isSaid)) return false;
  if (words.slice(at).some(({ role }) => role === "affirms")) return true;
  if (isGiven) return said.every((word) => !isTurning(word.role) || isOwn(word));
  const isThing = said.every((word) => isSaid(word) && (word.kind !== "quality" || forms.kind === "quality"));
  return isThing && (said.length === 1 ? isName(said[0]!) : isOneWord(said.map(({ text }) => text).join("")));
}

const PAUSED = /[\s\p{P}]$/u;
const BACK = "，不对，";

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
    if (isNo(words[index]!.role) && !followsAnswer(words, index, forms, isGiven)) continue;
    const rest = words.slice(index + found.length);
    const [clause = []] = listClauses(rest);
    const [start, end] = [words[index]!.start, rest[0]!.start];
    const next = clause.findIndex(({ role }, place) => place > 0 && isClaiming(role));
    const denied = inSameWords(heard.slice(end, clause.at(next < 0 ? -1 : next - 1)!.end));
    // The sentence's own words take nothing back, and "not a dog" may only name what was wrong.
    const isOwn = target.includes(inSameWords(heard.slice(start, end)));
    // A denial between pauses stands by itself, whatever follows.
    const takesBack = PAUSED.test(heard.slice(start, end)) || isAnswer(clause, forms);
    if (isOwn || !takesBack || inSameWords(heard.slice(0, start)).includes(denied)) continue;
    parted += heard.slice(from, start) + BACK;
    from = end;
  }
  return parted + heard.slice(from);
}

/** What was said after all that was taken back. */
export const findLastAnswer = (heard: string, target: string, lang: TrainingLanguage): string =>
  partTakenBack(heard, getTargetForms(target, lang), lang, false).split(BACK).at(-1)!;
