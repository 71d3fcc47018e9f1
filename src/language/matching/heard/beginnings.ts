import type { TrainingLanguage } from "@/core";
import type { TargetForms } from "../nameForms";
import { isOneWord } from "../wholeWords";
import type { AnswerWord } from "./answerWords";
import { isToldOf } from "./description";
import { isOneOf, pattern, spell } from "./roles";

const isNoWord = isOneOf("end hesitation");
const isOther = isOneOf("unknown rival");
const RUN = pattern("^{unknown}*");
const RUN_TO_END = pattern("^{unknown}+{hesitation}*({end}|$)");
const ENDS = pattern("^{rival}{closers}*({end}|$)");
const SAID_OF_THINGS = ["action", "state", "quality"];

/** Whether an answer breaks off at its end. */
export const breaksOff = (heard: string): boolean => /(…|\.\.)$/.test(heard);

/**
 * Whether the target's name was only the beginning of another word: 树 of 树熊, 八 of 八达通, or the first 手 of 手……手机. But who says
 * 牛耕田 tells of a cow what its hint tells.
 */
export function isBeginning(
  heard: string,
  words: readonly AnswerWord[],
  at: number,
  forms: TargetForms,
  lang: TrainingLanguage,
): boolean {
  const { kind, comparable, thing } = forms;
  const { text, start, end } = words[at]!;
  const rest = words.slice(at + 1);
  const again = words.findIndex(({ role }, place) => place > at && !isNoWord(role));
  const from = words[again]?.start ?? heard.length;
  if (breaksOff(heard.slice(0, from)) && heard.startsWith(heard.slice(start, end), from)) {
    return words[again]!.role !== "target" || isBeginning(heard, words, again, forms, lang);
  }
  const [next] = rest;
  if (!next || !isOther(next.role)) return false;
  const isJoined = isOneWord(text + next.text);
  if (SAID_OF_THINGS.includes(kind)) return isJoined && text.length < comparable.length;
  const spelled = spell(rest);
  // 兔子耳朵 is no rabbit, but who says 兔子耳朵长长的 tells of one.
  if (next.role === "rival") {
    return (
      isJoined || (next.kind === kind && (next.text.length === 1 || ENDS.test(spelled))) || kind === "number"
    );
  }
  const run = rest.slice(0, RUN.exec(spelled)![0].length).map((word) => word.text);
  const endsSo = RUN_TO_END.test(spelled);
  return isToldOf(thing, run.join(""), lang) ? isJoined && endsSo : isJoined || (endsSo && text.length === 1);
}
