import type { TrainingLanguage } from "@/core";
import { computeTextSimilarity } from "../../text";
import { getTargetForms } from "../nameForms";
import { inSameWords, type Likeness } from "../sentences";
import { startsWord } from "../wholeWords";
import { type AnswerWord, cutAnswer } from "./answerWords";
import { listClauses, namesThingAt } from "./clauses";
import { findMentions } from "./mentions";
import { isOneOf, pattern, spell } from "./roles";

const MARKS = /[\s\p{P}]/u;

/** Where a text stands in what was heard, whatever pauses are in it. */
function findWhole(heard: string, whole: string): [start: number, end: number] | undefined {
  if (!inSameWords(heard).includes(whole)) return undefined;
  for (let start = 0; start < heard.length; start++) {
    if (MARKS.test(heard[start]!)) continue;
    for (let end = start + 1; end <= heard.length; end++) {
      const said = inSameWords(heard.slice(start, end));
      if (said === whole) return [start, end];
      if (!whole.startsWith(said)) break;
    }
  }
  return undefined;
}

/** "She and …", "yesterday …" */
const JOINED = pattern("{beside}{fillers}*$");
const isEnd = isOneOf("end");

/** Whether a thing is named that the sentence doesn't name. */
const namesThing = (words: readonly AnswerWord[], whole: string): boolean =>
  words.some(({ text }, place) => namesThingAt(words, place) && !whole.includes(inSameWords(text)));

/**
 * Whether somebody has said the whole sentence, word for word, with a comment before or behind it: "… I learnt that at school". It
 * counts for nothing if the rest takes the sentence back, names something else, or says it in another way.
 */
export function saysWhole(
  heard: string,
  target: string,
  lang: TrainingLanguage,
  compare: (said: string) => Likeness,
): boolean {
  const whole = inSameWords(target);
  const [start, end] = findWhole(heard, whole) ?? [0, 0];
  if (end === 0 || !startsWord(heard, start) || !startsWord(heard, end)) return false;
  const forms = getTargetForms(target, lang);
  const cut = (text: string) => cutAnswer(text, forms, lang);
  const [before, after] = [cut(heard.slice(0, start)), cut(heard.slice(end))];
  const sentence: AnswerWord = { role: "target", start, end, text: target, kind: "state" };
  const stands = findMentions([...before, sentence, ...after]).some(({ word }) => word === sentence);
  if (!stands || JOINED.test(spell(before)) || [before, after].some((words) => namesThing(words, whole)))
    return false;
  const isParted = isEnd(after[0]?.role ?? "pause");
  // A single syllable behind it belongs to another sentence: 早上好冷 is no 早上好.
  if (!isParted && listClauses(after)[0]!.at(-1)!.end === 1) return false;
  return listClauses(after).every((clause, place) => {
    const said = inSameWords(clause.map(({ text }) => text).join(""));
    // "… cold, hot"
    const isReplaced = (place > 0 || isParted) && compare(whole.slice(0, -said.length) + said) === "opposed";
    return !isReplaced && computeTextSimilarity(said, whole) < 0.5;
  });
}
