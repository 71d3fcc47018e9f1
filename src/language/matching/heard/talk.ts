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
const isTalking = isOneOf("asks doubt question greets forgot mind");
const isOneself = isOneOf("self");
const TO_SOMEBODY = /^[你您]/;
/** "It's a …", "the one that …": an answer, whatever it names. But not "the one you mean is which?" */
const ANSWERS = pattern(
  "{is}{hesitation fillers}*{unknown} | (^|{end}){!doubt end}*{of}{!doubt end}*({end}|$)",
);
const IS_THAT_ONE = /[那嗰]\p{L}$/u;

/** Whether a text has a word of the sentence to say, or two syllables in a row that sound like two of its own. */
function sharesAnything(target: string, said: string, lang: TrainingLanguage): boolean {
  const [whole, spoken] = [inSameWords(toComparable(target)), inSameWords(said)];
  const isShared = ({ text, isSmall }: { text: string; isSmall: boolean }) =>
    !isSmall && whole.includes(text);
  if (cutSentence(said).some(isShared)) return true;
  const length = Math.min(2, whole.length);
  const cut = (text: string) =>
    Array.from({ length: text.length - length + 1 }, (_, at) => text.slice(at, at + length));
  return cut(whole).some((wanted) => cut(spoken).some((given) => soundAlikeButForTone(wanted, given, lang)));
}

const NUMERAL = /[零二三四五六七八九十百廿]/;

const isThing = ({ role, kind }: AnswerWord) => role === "rival" && kind === "thing";
const isEnding = isOneOf("end closers");

/** Whether a sentence names anything. A single syllable may belong to another word, unless it comes last. */
const names = (words: readonly AnswerWord[]): boolean =>
  words.some(
    (word, place) =>
      word.role === "target" ||
      (isThing(word) && (word.text.length > 1 || isEnding(words[place + 1]?.role ?? "pause"))),
  ) || findMentions(words).some(({ isAnswer, word }) => isAnswer && word.kind !== "person");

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
  const forms = getTargetForms(target, lang);
  const words = cutAnswer(heard, forms, lang);
  const said = words
    .filter(({ role }) => !isSound(role))
    .map(({ text }) => text)
    .join("");
  if (said.length < SHORTEST_SENTENCE) return false;
  const isTold = words.some(({ role }) => isTalking(role));
  const isPersonal = words.some(({ role, text }) => isOneself(role) || TO_SOMEBODY.test(text));
  if (isGiven) {
    const isNumber = /\d/.test(target);
    if (isNumber ? NUMERAL.test(toComparable(said)) : said.length === SHORTEST_SENTENCE && !isTold)
      return false;
    // Another sentence, with things of its own, is an answer.
    return !sharesAnything(target, said, lang) && (isNumber || isTold || isPersonal || !words.some(isThing));
  }
  return (
    // Of what somebody does, people may say "I" and "you".
    (isTold || (isPersonal && forms.kind === "thing")) &&
    !names(words) &&
    !ANSWERS.test(spell(words)) &&
    !IS_THAT_ONE.test(said) &&
    !isToldOf(conceptId, said, lang)
  );
}
