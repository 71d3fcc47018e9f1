import type { AnswerWord } from "./answerWords";
import { isOneOf, pattern, spell } from "./roles";

const isNameRole = isOneOf("name");
const isEnd = isOneOf("end");

export const isName = ({ role }: { role: AnswerWord["role"] }): boolean => isNameRole(role);

export function listClauses(words: readonly AnswerWord[]): AnswerWord[][] {
  const clauses: AnswerWord[][] = [[]];
  for (const word of words) {
    if (isEnd(word.role)) clauses.push([]);
    else clauses.at(-1)!.push(word);
  }
  return clauses.filter((clause) => clause.length > 0);
}

/** Whether a thing is named there. A single syllable may belong to another word, unless it comes last. */
export function namesThingAt(words: readonly AnswerWord[], place: number, isLast = isEnd): boolean {
  const { role, kind, text } = words[place]!;
  return (
    role === "rival" && kind === "thing" && (text.length > 1 || isLast(words[place + 1]?.role ?? "pause"))
  );
}

const SAYS_NOTHING = pattern(
  "^{!name}*({denying}{fillers closing}*{mind} | {forgot}){!name}*$ | ^(?!.*{is mind beside}{fillers}*{of}(?!{doubt})){!name unknown}*$",
);

/** "I don't know", "I forgot", or nothing but small words. "The one for drinking" describes something. */
export const saysNothing = (clause: readonly AnswerWord[]): boolean => SAYS_NOTHING.test(spell(clause));

const TRY_AGAIN = pattern("{wrong} | {denying}{fillers}*{is}+(?={end}|$)", "g");
const DENIES = pattern("{denying}{fillers}*$");

/** Where the last try begins, after whatever was taken back. */
export function findLastTry(words: readonly AnswerWord[]): number {
  const spelled = spell(words);
  let start = 0;
  for (const { index, 0: found } of spelled.matchAll(TRY_AGAIN)) {
    if (!DENIES.test(spelled.slice(0, index))) start = index + found.length;
  }
  return start;
}
