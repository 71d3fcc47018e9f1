import type { TrainingLanguage } from "@/core";
import { computeTextSimilarity, inOneScript, withoutRestarts } from "../../text";
import { inSameWords, type Likeness, withoutTalk } from "../sentences";
import type { AnswerWord } from "./answerWords";
import { findLastTry, listClauses, saysNothing } from "./clauses";
import { findNumbers } from "./numbers";
import { isOneOf } from "./roles";
import { listTakenBack } from "./takenBack";
import type { Meant } from "./types";
import { saysWhole } from "./wholeSentence";

const isEmpty = isOneOf("end hesitation fillers");
const isNoWord = isOneOf("end hesitation");
const isThought = isOneOf("denying mind forgot");

const CLAUSE_BEGINNING = /(?:^|[\s\p{P}])(?=[^\s\p{P}])/gu;

const isCloser = isOneOf("closers");
const isFiller = isOneOf("filler hesitation closing affirms mind is doubt greets");

/** "I'd like, what's it called, noodles": what is said while looking for the next word. */
function findFillers(
  words: readonly AnswerWord[],
  isWanted: (word: AnswerWord) => boolean,
): ReadonlySet<AnswerWord> {
  const clauses = listClauses(words).filter(
    (clause) =>
      // A single syllable between pauses may be a word of another sentence: 我，听，音乐.
      clause.at(-1)!.end - clause[0]!.start > 1 &&
      clause.every(({ role }) => isFiller(role)) &&
      !clause.every(isWanted),
  );
  return new Set(clauses.flat());
}

/** From each clause on: who begins anew has said what comes last. */
const listEndings = (said: string): string[] =>
  [...said.matchAll(CLAUSE_BEGINNING)].map(({ index }) => inSameWords(said.slice(index))).filter(Boolean);

/** From where the last clause says the sentence's first words, whatever stands before them: "look, it's …" */
function fromBeginning(text: string, whole: string): string {
  const at = text.indexOf(whole.slice(0, 2));
  return at < 0 ? text : text.slice(at);
}

/** Whether a text begins as the sentence does, but for its first syllable perhaps: 他累了 for 我累了. */
const beginsAlike = (text: string, whole: string): boolean =>
  text[0] === whole[0] || text.slice(1, 3) === whole.slice(1, 3);

/** A text without the words that the sentence begins with, too. */
function withoutBeginning(text: string, whole: string): string {
  let at = 0;
  while (at < text.length && text[at] === whole[at]) at++;
  return text.slice(at);
}

/**
 * The last of several tries, if it says something else, though the first was right: "I'm tired. He's tired", "to the park, to the
 * school". `isThing`: whether a piece only names a thing.
 */
function findOtherEnding(
  said: string,
  whole: string,
  compare: (said: string) => Likeness,
  isThing: (piece: string) => boolean,
): string | undefined {
  const tries = listEndings(said)
    .slice(1)
    .map((text) => fromBeginning(text, whole));
  const last = tries.at(-1) ?? "";
  // 奶奶在看书 for 爷爷在看书
  const isAlike = last.length === whole.length && last.slice(-2) === whole.slice(-2);
  const other = isAlike ? last : tries.findLast((text) => beginsAlike(text, whole));
  if (other !== undefined && compare(other) === "opposed") return other;
  const name = withoutBeginning(last, whole);
  return isThing(name) && !whole.includes(name) ? last : undefined;
}

/** The text as the target is written, so that no comparison takes another script for other words. */
function inScriptOf(target: string, text: string): string {
  const spelling = new Map([...target].map((character) => [inOneScript(character), character]));
  return [...text].map((character) => spelling.get(inOneScript(character)) ?? character).join("");
}

/** What somebody who repeats a sentence, reads it aloud or says numbers has said of it: all but the hesitations. */
export function findSentence(
  words: readonly AnswerWord[],
  heard: string,
  target: string,
  lang: TrainingLanguage,
  compare: (said: string) => Likeness,
): Meant {
  const whole = inSameWords(target);
  const wanted = new Set(
    words.filter(({ text }) => whole.includes(withoutRestarts(inSameWords(text), whole))),
  );
  const isWanted = (word: AnswerWord) => wanted.has(word);
  const hasNumbers = /\d/.test(target);
  // "Four of them" is small words all through.
  const fillers = hasNumbers ? new Set<AnswerWord>() : findFillers(words, isWanted);
  const isSaid = (word: AnswerWord) => !fillers.has(word) && (word.role !== "hesitation" || isWanted(word));
  const join = (some: readonly AnswerWord[]) =>
    some
      .filter(isSaid)
      .map(({ start, end }) => heard.slice(start, end))
      .join("");
  const numbers = hasNumbers && findNumbers(join(words.slice(findLastTry(words))), target);
  if (numbers) return { text: numbers, kind: "unclear" };

  const said = join(words);
  // "Is that right?"
  const last = words.findLastIndex((word) => !isCloser(word.role) || isWanted(word));
  const withoutAsking = join(words.slice(0, last + 1));
  const withAndWithout = (text: string) => [text, withoutRestarts(inSameWords(text), whole)];
  const readings = [said, withoutAsking].flatMap(withAndWithout);
  // The sentence's own words take nothing back.
  const tryAt = findLastTry(words.map((word) => (isWanted(word) ? { ...word, role: "unknown" } : word)));
  const start = words[tryAt]?.start ?? heard.length;
  const things = new Set(
    words
      .filter(({ role, kind }) => role === "rival" && kind === "thing")
      .map(({ text }) => inSameWords(text)),
  );
  const isThing = (piece: string) => things.has(piece);
  const lastTry = heard.slice(start);
  const other = findOtherEnding(lastTry, whole, compare, isThing);
  if (other !== undefined) return { text: inScriptOf(target, other), kind: "other" };
  const more = [heard, withoutTalk(lastTry, target, isThing), ...listTakenBack(said, whole)];
  const texts = new Set([...readings, ...more.flatMap(withAndWithout)]);
  const isSaidSo = [...texts].some((text) => compare(text) === "same");
  if (isSaidSo || saysWhole(heard, target, lang, compare)) return { text: target, kind: "target" };

  const clauses = listClauses(words);
  const isSilent = clauses.every((clause) => clause.every(({ role }) => role === "hesitation"));
  // "I …" begins many sentences; "I don't know" begins none.
  const isSilence = words.some(({ role }) => isThought(role)) ? isEmpty : isNoWord;
  const countSaid = (some: readonly AnswerWord[]) =>
    some.reduce((sum, { role, text }) => sum + (isSilence(role) ? 0 : text.length), 0);
  // Who asks for the sentence again may use a word of it.
  const repeatsWords = 2 * countSaid([...wanted]) > countSaid(words);
  if (isSilent || (clauses.every(saysNothing) && !repeatsWords)) return { text: "", kind: "nothing" };
  const similarity = (text: string) => computeTextSimilarity(inSameWords(text), whole);
  const nearest = readings.reduce((best, text) => (similarity(text) > similarity(best) ? text : best));
  const likeness = compare(nearest);
  return {
    text: inScriptOf(target, nearest),
    kind: likeness === "part" ? "unclear" : "other",
    ...(likeness === "changed" && { mayMeanSame: true }),
  };
}
