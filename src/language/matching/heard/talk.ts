import type { TrainingLanguage } from "@/core";
import { getLexiconEntry } from "../../lexicon";
import { soundAlikeButForTone } from "../characterSounds";
import { getTargetForms, toComparable } from "../nameForms";
import { cutSentence, inSameWords } from "../sentences";
import { type AnswerWord, cutAnswer } from "./answerWords";
import { namesThingAt } from "./clauses";
import { isToldOf } from "./description";
import { findMentions, type Mention } from "./mentions";
import { isOneOf, pattern, spell } from "./roles";

/** In syllables. Less than a sentence may be any word that came out instead of another. */
const SHORTEST_SENTENCE = 4;

const isSound = isOneOf("end hesitation");
const isTelling = isOneOf("asks doubt question greets forgot mind");
const isOneself = isOneOf("self");
const TO_SOMEBODY = /^[你您]/;
/** "It's a …", "the one that …": an answer, whatever it names. But not "the one you mean is which?" */
const ANSWERS = pattern(
  "(^|{end}){!doubt end}*({is}{hesitation fillers}*{unknown} | {of}){!doubt end}*({end}|$)",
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

/** "Wait", "I'll just …", "I can't see it": whoever says so doesn't answer yet. */
const WAITS = /^稍?等|^先$/;
const CANT = pattern("{denying}{fillers}*{mind} | {forgot}");
const isPutOff = (words: readonly AnswerWord[]) =>
  words.some(({ text }) => WAITS.test(text)) || CANT.test(spell(words));
/** "My glasses", "I'll have some water", but not "I think …" or "I'd say it's …" */
const OF_ONESELF = pattern("{self}{!end is mind forgot}*$");
/** "Do you mean the one …?" */
const ASKS_WHAT = /^[你您]?(是不是|是|[係系]咪)?[说說講讲指问問]/;

const isEnding = isOneOf("end closers");

/**
 * Whether a sentence names anything. What is only said to be black, or to hurt, has no name. Nor has what somebody does while the
 * others wait.
 */
function names(words: readonly AnswerWord[], kind: string): boolean {
  const isAside = (place: number) => isPutOff(words) && OF_ONESELF.test(spell(words.slice(0, place)));
  const isNamed = (word: AnswerWord, place: number) =>
    word.role === "target" || (namesThingAt(words, place, isEnding) && !isAside(place));
  const isWanted = ({ isAnswer, word }: Mention) =>
    isAnswer && (word.kind === kind || word.kind === "action" || word.kind === "thing");
  return words.some(isNamed) || findMentions(words).some(isWanted);
}

interface Spoken {
  words: readonly AnswerWord[];
  /** Without hesitations and pauses. */
  said: string;
  target: string;
  /** Of what was asked for. */
  kind: string;
  lang: TrainingLanguage;
}

/** Whether a sentence asks something, or tells of knowing, seeing or saying. Who would like to drink tea thinks of tea. */
const tells = ({ words }: Spoken): boolean =>
  words.some(
    ({ role, text }, place) => isTelling(role) && !(text === "想" && words[place + 1]?.role === "unknown"),
  );
const isOfOneself = ({ words }: Spoken): boolean => words.some(({ role }) => isOneself(role));
const isToSomebody = ({ words }: Spoken): boolean => words.some(({ text }) => TO_SOMEBODY.test(text));

const NUMERAL = /[零二三四五六七八九十百廿]/;

/** Who was given the words and uses no word and no sound of them hasn't tried to say them. */
function isNoTry(spoken: Spoken): boolean {
  const { words, said, target, kind, lang } = spoken;
  if (/\d/.test(target)) return !NUMERAL.test(toComparable(said)) && !sharesAnything(target, said, lang);
  if (said.length === SHORTEST_SENTENCE && !tells(spoken)) return false;
  // Another sentence, with things of its own, is an answer.
  const isTalking = tells(spoken) || isOfOneself(spoken) || isToSomebody(spoken) || !names(words, kind);
  return isTalking && !sharesAnything(target, said, lang);
}

/** Who speaks to somebody, or of themselves, and neither names nor describes a thing, hasn't named any. */
function namesNothing(spoken: Spoken, conceptId: string | undefined): boolean {
  const { words, said, kind, lang } = spoken;
  // Of what somebody does, people may say "I" and "you", and many phrases begin with "I".
  const isPictured = !!conceptId && !!getLexiconEntry(conceptId, lang);
  const isPersonal = kind === "thing" && (isToSomebody(spoken) || (isOfOneself(spoken) && isPictured));
  const isTold = !(isOfOneself(spoken) && isPutOff(words)) && isToldOf(conceptId, said, lang);
  return (
    (tells(spoken) || isPersonal) &&
    !names(words, kind) &&
    (ASKS_WHAT.test(said) || !(ANSWERS.test(spell(words)) || IS_THAT_ONE.test(said) || isTold))
  );
}

/**
 * Whether a sentence is only talk beside the task: "play it again, will you?", "my eyes are bad". Nobody can list what people say, so
 * it is known by what it lacks. `isGiven`: the learner heard or saw the words to say; else they are to be found.
 */
export function isTalk(
  heard: string,
  target: string,
  lang: TrainingLanguage,
  { isGiven = false, conceptId }: { isGiven?: boolean; conceptId?: string } = {},
): boolean {
  const forms = getTargetForms(target, lang);
  const words = cutAnswer(heard, forms, lang);
  const said = words.flatMap(({ role, text }) => (isSound(role) ? [] : text)).join("");
  const spoken = { words, said, target, kind: forms.kind, lang };
  if (said.length < SHORTEST_SENTENCE) return false;
  return isGiven ? isNoTry(spoken) : namesNothing(spoken, conceptId);
}
