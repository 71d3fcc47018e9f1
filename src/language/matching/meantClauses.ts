/*
 * Cuts an answer into clauses at its end tokens and judges by roles alone whether a clause says
 * nothing.
 */
import type { Token } from "./meantTokens";
import { isOneOf, pattern, spell } from "./speechPattern";

const isNameRole = isOneOf("name");
const isEnd = isOneOf("end");

export const isName = ({ role }: Token): boolean => isNameRole(role);

export function listClauses(tokens: readonly Token[]): Token[][] {
  const clauses: Token[][] = [[]];
  for (const token of tokens) {
    if (isEnd(token.role)) clauses.push([]);
    else clauses.at(-1)!.push(token);
  }
  // Doubled or trailing ends leave empty clauses behind.
  return clauses.filter((clause) => clause.length > 0);
}

/**
 * A name rules out both branches; an unknown word passes only in the first, beside a denial or
 * {forgot}.
 */
const SAYS_NOTHING = pattern(
  "^{!name}*({denying}{manners fillers}*{minding saying}|{forgot}){!name}*$ | ^{!name unknown}*$",
);

/** "I don't know", "I forgot", or nothing but small words. */
export const saysNothing = (clause: readonly Token[]): boolean => SAYS_NOTHING.test(spell(clause));
