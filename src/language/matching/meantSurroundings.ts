import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";
import { pattern, spell, splitClauses } from "./speechPattern";

/** An answer around one name, in the roles of its words. */
export interface Surroundings {
  /** The name's clause up to it. */
  lead: string;
  /** What follows in the same clause. */
  rest: string;
  /** Whether the clause is a question. */
  isAsked: boolean;
  /** Each later clause. */
  later: readonly string[];
}

/** "Maybe", "OK": a little English changes nothing. */
const LATIN = /^[a-z]+$/i;
const END = pattern("{end}$");
const ASKED = pattern("{question asks} | {is}{manner filler}*{what doubt} | ^{manner}+{what doubt}");

/** As these rules read an answer: a quality or a number is no rival of a thing. */
const read = (tokens: readonly Token[]): string =>
  spell(
    tokens.map((token) => {
      if (LATIN.test(token.text)) return { role: "hesitation" };
      return token.name && !isNoun(token.name.kind) ? { role: "unknown" } : token;
    }),
  );

export function look(tokens: readonly Token[], clause: number, at: number): Surroundings {
  const [rest = "", ...later] = splitClauses(read(tokens.slice(at + 1)));
  return {
    lead: read(tokens.slice(clause, at)),
    rest: rest.replace(END, ""),
    isAsked: ASKED.test(rest),
    later,
  };
}

const RESTART = pattern(
  `^((.*{!says thinks none})?{closing}$ | .*{wrong}$ | .*{rival}{closers}*$ |
    .*({says thinks closing mind knows unknown}(?={self}.) |
      ({being saying like mistaken}{light}*{name}|{what forgot wrong}){closers}*(?={this filler self manner}*{being}+{manner filler}*$)))`,
);

/** Where a clause begins anew for people who speak without a pause: with themselves, or after what is finished. */
export const findRestart = (tokens: readonly Token[], clause: number, at: number): number =>
  clause + (RESTART.exec(read(tokens.slice(clause, at)))?.[0].length ?? 0);
