import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "../characterSounds";
import { getTargetForms, toComparable } from "../nameForms";
import { cutSentence, inSameWords } from "../sentences";
import { type AnswerWord, cutAnswer } from "./answerWords";
import { isToldOf } from "./description";
import { findMentions } from "./mentions";
import { isOneOf, pattern, spell } from "./roles";

/** In syllables. Less than a sentence may be any word that came out instead of another. */
const SHORTEST_SENTENCE = 4;

const isSound = isOneOf("end hesitation");
const isSmallTalk = isOneOf("asks doubt question greets forgot mind");
const isOneself = isOneOf("self");
/** "It's a …", "the one that …": an answer, whatever it names. */
const ANSWERS = pattern("{is}{hesitation fillers}*{unknown} | {of}");
const TO_SOMEBODY = /^[你您]/;

/** Whether a text has a word of the sentence to say, or two syllables in a row that sound like two of its own. */
function sharesAnything(target: string, said: string, lang: TrainingLanguage): boolean {
  const [whole, spoken] = [inSameWords(toComparable(target)), inSameWords(said)];
  const isShared = ({ text, isSmall }: { text: string; isSmall: boolean }) => !isSmall && whole.includes(text);
  if (cutSentence(said).some(isShared)) return true;
  const length = Math.min(2, whole.length);
  const cut = (text: string) => Array.from({ length: text.length - length + 1 }, (_, at) => text.slice(at, at + length));
  return cut(whole).some((wanted) => cut(spoken).some((given) => soundAlikeButForTone(wanted, given, lang)));
}

/** Whether a sentence speaks to somebody, or of its speaker where a thing is asked for, and names nothing. */
function speaks(words: readonly AnswerWord[], isThing: boolean): boolean {
  const isSpeaking = ({ role, text }: AnswerWord) =>
    isSmallTalk(role) || TO_SOMEBODY.test(text) || (isThing && isOneself(role));
  const names = findMentions(words).some(
    ({ isAnswer, word: { kind, text } }) =>
      kind !== "person" && (isAnswer || (kind === "thing" && text.length > 1)),
  );
  return !names && !ANSWERS.test(spell(words)) && words.some(isSpeaking);
}

const NUMERAL = /[零二三四五六七八九十百廿]/;

/**
 * Whether a sentence is only talk beside the task: "play it again, will you?", "my eyes are bad". Nobody can list what people say. But
 * who was given the words (`isGiven`) and uses no word and no sound of them hasn't tried to say them; and who speaks to somebody, or of
 * themselves, and neither names nor describes a thing, hasn't named any.
 */
export function isTalk(
  heard: string,
  target: string,
  lang: TrainingLanguage,
  { isGiven = false, conceptId }: { isGiven?: boolean; conceptId?: string } = {},
): boolean {
  const { kind } = getTargetForms(target, lang);
  const words = cutAnswer(heard, getTargetForms(target, lang), lang);
  const said = words
    .filter(({ role }) => !isSound(role))
    .map(({ text }) => text)
    .join("");
  if (said.length < SHORTEST_SENTENCE) return false;
  if (!isGiven) return speaks(words, kind === "thing") && !isToldOf(conceptId, said, lang);
  const isNumber = /\d/.test(target);
  if (isNumber && NUMERAL.test(toComparable(said))) return false;
  return (
    !sharesAnything(target, said, lang) &&
    (isNumber || said.length > SHORTEST_SENTENCE || speaks(words, false))
  );
}
