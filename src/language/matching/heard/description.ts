import type { TrainingLanguage } from "@/core";
import { getLexicon, getLexiconEntry, type LexiconEntry } from "../../lexicon";
import { getTargetForms, toComparable } from "../nameForms";
import { cutAnswer } from "./answerWords";
import { isOneOf } from "./roles";

/** "It's for …", "it says …", "the one that …" */
const isDescribing = isOneOf("of is mind beside");

/** Words that any description may have: only the others tell one thing from another. */
const COMMON = /[的嘅会识能可以有很好用来嚟一个個这那呢嗰是系子儿]/g;

const describe = ({ hints: { feature, color = "", shape = "" }, categoryName }: LexiconEntry) =>
  toComparable(feature + color + shape + categoryName);

/** How much of what was said is also said of this thing. */
const countShared = (said: readonly string[], description: string) =>
  said.filter((character) => description.includes(character)).length;

/** Whether something of what was said is also said of this thing. */
export function isToldOf(conceptId: string | undefined, said: string, lang: TrainingLanguage): boolean {
  const entry = conceptId ? getLexiconEntry(conceptId, lang) : undefined;
  return entry !== undefined && countShared([...toComparable(said).replace(COMMON, "")], describe(entry)) > 0;
}

/**
 * Whether an answer tells in other words what is asked for: "the one that barks" for a dog. It must fit this thing as well as
 * any other.
 */
export function describesThing(answer: string, conceptId: string, lang: TrainingLanguage): boolean {
  const entry = getLexiconEntry(conceptId, lang);
  if (!entry) return false;
  const words = cutAnswer(answer, getTargetForms(entry.word, lang), lang);
  if (!words.some(({ role }) => isDescribing(role))) return false;
  const said = [...new Set(toComparable(answer).replace(COMMON, ""))];
  const own = countShared(said, describe(entry));
  return own > 0 && getLexicon(lang).every((other) => countShared(said, describe(other)) <= own);
}
