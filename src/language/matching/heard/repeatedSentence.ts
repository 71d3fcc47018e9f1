import { computeTextSimilarity, inOneScript, withoutRestarts, withoutSlips } from "../../text";
import { inSameWords, type Likeness, listWithoutTalk } from "../sentences";
import type { AnswerWord } from "./answerWords";
import { findLastTry, listClauses, saysNothing } from "./clauses";
import { findNumbers } from "./numbers";
import { isOneOf, pattern, spell } from "./roles";
import type { Meant } from "./types";

const isEmpty = isOneOf("end hesitation fillers");
const isNoWord = isOneOf("end hesitation");
const isThought = isOneOf("denying mind forgot");

/** What leads to the right words after wrong ones: "no, it's …", "wrong, it should be …" */
const LEAD = pattern("^({end filler hesitation closing}*{is} | {end hesitation closing}*)");

const CLAUSE_BEGINNING = /(?:^|[\s\p{P}])(?=[^\s\p{P}])/gu;

const isFiller = isOneOf("filler hesitation closing mind is doubt greets");

/** "I'd like, what's it called, noodles": what is said while looking for the next word. */
function findFillers(
  words: readonly AnswerWord[],
  isWanted: (word: AnswerWord) => boolean,
): ReadonlySet<AnswerWord> {
  const clauses = listClauses(words).filter(
    (clause) => clause.every(({ role }) => isFiller(role)) && !clause.every(isWanted),
  );
  return new Set(clauses.flat());
}

/** From each clause on: who begins anew has said what comes last. */
const listEndings = (said: string): string[] =>
  [...said.matchAll(CLAUSE_BEGINNING)].map(({ index }) => said.slice(index));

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
  compare: (said: string) => Likeness,
): Meant {
  const whole = inSameWords(target);
  const isWanted = ({ text }: AnswerWord) => whole.includes(withoutRestarts(inSameWords(text), whole));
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
  const withAndWithout = (text: string) => [text, withoutRestarts(inSameWords(text), whole)];
  const readings = [said, withoutSlips(said)].flatMap(withAndWithout);
  // The sentence's own words take nothing back.
  const tryAt = findLastTry(words.map((word) => (isWanted(word) ? { ...word, role: "unknown" } : word)));
  const lead = tryAt === 0 ? "" : LEAD.exec(spell(words.slice(tryAt)))![0];
  const start = words[tryAt + lead.length]?.start ?? heard.length;
  const endings = [heard, said].flatMap(listEndings);
  const others = [...endings, ...listWithoutTalk(heard.slice(start), target, heard.slice(0, start))].flatMap(
    withAndWithout,
  );
  for (const text of new Set([...readings, ...others])) {
    if (compare(text) === "same") return { text: target, kind: "target" };
  }

  const clauses = listClauses(words);
  const isSilent = clauses.every((clause) => clause.every(({ role }) => role === "hesitation"));
  // "I …" begins many sentences; "I don't know" begins none.
  const isSilence = words.some(({ role }) => isThought(role)) ? isEmpty : isNoWord;
  const repeatsWords = words.some((word) => !isSilence(word.role) && isWanted(word));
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
