import { inOneScript, withoutPunctuation } from "../text";
import type { AnswerWord } from "./answerWords";
import { findLastTry, listClauses, saysNothing } from "./clauses";
import { toComparable } from "./nameForms";
import { isOneOf } from "./roles";
import type { Meant } from "./types";

const isEmpty = isOneOf("end hesitation fillers");

const NUMERALS = "零〇一二三四五六七八九十百两幺廿半整正钟日号";

/**
 * The numbers in an answer: "it's ten past eleven, I think". Pauses may stand in between; of several tries the last one
 * that is about as long as the target counts. Nothing is left out, and what is said twice isn't said once: both would
 * make another telephone number.
 */
function findNumbers(text: string, target: string): string | undefined {
  const belonging = new Set(NUMERALS + toComparable(target));
  const tries: [first: number, end: number][] = [];
  let isOpen = false;
  const isSeries = target.includes("、");
  for (const [at, character] of [...toComparable(text)].entries()) {
    const isPause = withoutPunctuation(character) === "";
    // Who counts pauses after each number, and a part of what they counted is another series.
    if (isPause && isSeries) continue;
    const belongs = belonging.has(character) && !isPause;
    if (belongs && isOpen) tries.at(-1)![1] = at + 1;
    else if (belongs) tries.push([at, at + 1]);
    isOpen = belongs;
  }
  const lengthOf = (said: string) => said.replace(/[\s\p{P}]/gu, "").length;
  const wanted = lengthOf(target);
  const candidates = tries.flatMap(([first], start) =>
    tries.slice(start).map(([, end]) => text.slice(first, end)),
  );
  const isApart = (said: string) => Math.abs(lengthOf(said) - wanted);
  return candidates.length === 0
    ? undefined
    : candidates.reduce((best, said) => (isApart(said) <= isApart(best) ? said : best));
}

/** What somebody who repeats a sentence, reads it aloud or says numbers has said of it: all but the hesitations. */
export function findSentence(tokens: readonly AnswerWord[], heard: string, target: string): Meant {
  const wanted = toComparable(target);
  const isWanted = ({ text }: AnswerWord) => wanted.includes(toComparable(text));
  const listSaid = (from: number): string => {
    let said = "";
    let rest = tokens[from]?.start ?? heard.length;
    for (const token of tokens.slice(from)) {
      if (token.role !== "hesitation" || isWanted(token)) continue;
      said += heard.slice(rest, token.start);
      rest = token.end;
    }
    return said + heard.slice(rest);
  };
  const numbers = /\d/.test(target) && findNumbers(listSaid(findLastTry(tokens)), target);
  if (numbers) return { text: numbers, kind: "unclear" };

  const compare = (text: string) => withoutPunctuation(toComparable(text));
  const [said, whole] = [compare(listSaid(0)), compare(target)];
  // Whoever says all of it has said it: after a few words of their own, with a particle behind it, or twice.
  if (said.includes(whole) && said.replaceAll(whole, "").length < whole.length) {
    return { text: target, kind: "target" };
  }

  const clauses = listClauses(tokens);
  const isSilent = clauses.every((clause) => clause.every(({ role }) => role === "hesitation"));
  const repeatsWords = tokens.some((token) => !isEmpty(token.role) && isWanted(token));
  if (isSilent || (clauses.every(saysNothing) && !repeatsWords)) return { text: "", kind: "nothing" };
  // In the target's own script, so that no comparison takes the other one for other words.
  const spelling = new Map([...target].map((character) => [inOneScript(character), character]));
  const spelled = [...listSaid(0)].map((character) => spelling.get(inOneScript(character)) ?? character);
  return { text: spelled.join(""), kind: "unclear" };
}
