import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";

/** Small words that may stand anywhere, in patterns over the letters of `meantWords.table.ts`. */
const ANY = "[aehlvijmtbu]*";
/** Those between "isn't" and what it denies: "this isn't really a …". */
const FILLED = "[aehlvij]*";

/** "This isn't a …", "there's no …". A thing's name straight after "no" is the correction itself. */
const THING_DENIED = new RegExp(`(na*(t${FILLED})?[cs]|na*t|o[ap]*t?c?)${FILLED}$`);
const QUALITY_DENIED = new RegExp(`[no][ap]*([cst]${FILLED})?$`);
/** "How could this be a …?" */
const DOUBTED = new RegExp(`j(a+|a*(na*)?c)${FILLED}$`);
const GUESSED = new RegExp(`g${FILLED}$`);

const isDenied = (before: string, after: string, kind: string): boolean => {
  // "Isn't this a …?", "what is it if not a …?"
  if (before.includes("k") || /^[^.?]*(\?|q|c[ae]*[ij])/.test(after)) return false;
  if (GUESSED.test(before)) return !/^[^.?]*b/.test(after);
  return DOUBTED.test(before) !== (isNoun(kind) ? THING_DENIED : QUALITY_DENIED).test(before);
};

/** "Bigger than a …", "if it were a …", "the last one was a …"; "what one puts … in" says what a thing is for. */
const isOnlyMentioned = (before: string, after: string, kind: string): boolean =>
  /(z[heva]*|y[^now]*|u[^nowk]*c[aehl]*)$/.test(before) ||
  (isNoun(kind) && /[xp][heva]*$/.test(before) && /^r*d/.test(after));

/** A clause that takes back the name before it: "no", "that's wrong", "it doesn't look like it". */
const TAKES_BACK = /^[haeblvmtd]*((w|[no]a*[cs])[heblwnocsd]*|[no][hblwno]*)$/;
/** The same within a clause that goes on with another name: "a cup no a bowl". "It isn't" denies that other name. */
const CORRECTS = /w|n[he]*$|na*c[he]*c/;

/** `after` reaches up to `next`, the kind of the name that follows. */
const isTakenBack = (after: string, next: string | undefined): boolean =>
  after
    .match(/[^.?]*[.?]?/g)!
    .filter(Boolean)
    .some((clause) => {
      if (/[.?]$/.test(clause)) return !/[q?]/.test(clause) && TAKES_BACK.test(clause.slice(0, -1));
      return next === undefined ? TAKES_BACK.test(clause) : isNoun(next) && CORRECTS.test(clause);
    });

const STATED = new RegExp(`[cwnt]${ANY}$`);
const LED = new RegExp(`(^|d)${ANY}$`);
/** "My wife says it's a …". */
const REPORTED = /[xRO][aehl]*t[aehl]*c?[aehl]*$/;
/** Talk about the learner, and about what stands elsewhere: "I'm tired", "the one beside it is a …". */
const OWN_TALK = /^(我|咱)/;
const ELSEWHERE = /^(那个|那张|嗰個|嗰張|另)/;

/** How a name is used in an answer. */
export interface NameUse {
  token: Token;
  at: number;
  kind: string;
  /** Neither denied nor taken back. */
  stands: boolean;
  /** An answer of its own, not a word within a description. */
  isAnswer: boolean;
  /** Said to be something, or to be so instead: "it's a …", "no, a …". */
  isStated: boolean;
  /** Only likened to what is meant, or somebody else's answer. */
  isDistant: boolean;
}

export const isName = ({ letter }: Token) => letter === "T" || letter === "L" || letter === "R";

/** `targetKind`: the kind of thing that is asked for. */
export function readUses(tokens: readonly Token[], targetKind: string): NameUse[] {
  const spoken = tokens.map(({ letter }) => letter).join("");
  const letters = spoken
    .replace(/O/g, "e")
    .replace(/Y/g, "l")
    // "I'm not wrong".
    .replace(/[no]a*w/g, (words) => "e".repeat(words.length));
  const kindOf = ({ letter, name }: Token) => (letter === "R" ? name!.kind : targetKind);
  let clause = 0;
  return tokens.flatMap((token, at) => {
    if (token.letter === "." || token.letter === "?") clause = at + 1;
    if (!isName(token)) return [];
    const kind = kindOf(token);
    const before = letters.slice(clause, at);
    const after = letters.slice(at + 1);
    const previous = tokens[at - 1];
    const next = tokens.slice(at + 1).find(isName);
    const isListed = previous !== undefined && isName(previous) && kindOf(previous) === kind;
    const led = tokens.slice(clause, at);
    const isAside =
      REPORTED.test(spoken.slice(clause, at)) ||
      led.some(({ letter, text }) => letter === "r" || ELSEWHERE.test(text)) ||
      (led.some(({ text }) => OWN_TALK.test(text)) && !/[cnt]/.test(before));
    // "I haven't got a … at home."
    const isMissed =
      isNoun(kind) && /(^|[^nt])oa*$/.test(before) && led.some(({ text }) => OWN_TALK.test(text));
    const isStated = STATED.test(before) && !isAside;
    const isRefused =
      !before.includes("k") && isTakenBack(after.replace(/[TLR].*$/, ""), next && kindOf(next));
    const use: NameUse = {
      token,
      at,
      kind,
      stands:
        !isRefused &&
        // 不 before what only looks like the word belongs to another one.
        !(isDenied(before, after, token.letter === "L" ? "" : kind) && !isMissed) &&
        !isOnlyMentioned(before, after, kind) &&
        tokens[at + 1]?.letter !== "Y",
      isAnswer:
        (isStated || isListed || (LED.test(before) && !isAside)) &&
        (isStated ? /^[hlbqd]*([.?wn]|$)/ : /^[hlbq]*([.?wn]|$)/).test(after),
      isStated,
      isDistant: isAside || /[ps][heva]*$/.test(before),
    };
    // What merely looks like the word counts only where an answer is expected.
    return token.letter === "L" && !use.isAnswer ? [] : [use];
  });
}

/** "I don't know", "I forgot", or nothing but small words. */
const SAYS_NOTHING = /^[^TLR]*([no][ae]*[mt]|f)[^TLR]*$|^[^TLRx]*$/;

export const saysNothing = (clause: readonly Token[]): boolean =>
  SAYS_NOTHING.test(clause.map(({ letter }) => letter).join(""));

export function listClauses(tokens: readonly Token[]): Token[][] {
  const clauses: Token[][] = [[]];
  for (const token of tokens) {
    if (token.letter === "." || token.letter === "?") clauses.push([]);
    else clauses.at(-1)!.push(token);
  }
  return clauses.filter((clause) => clause.length > 0);
}

/** Where the last try begins, after whatever was taken back. */
export function findLastTry(tokens: readonly Token[]): number {
  const letters = tokens.map(({ letter }) => letter).join("");
  let start = 0;
  for (const { index, 0: words } of letters.matchAll(/w|[no]a*c+(?=[.?]|$)/g)) {
    if (!/[no]a*$/.test(letters.slice(0, index))) start = index + words.length;
  }
  return start;
}
