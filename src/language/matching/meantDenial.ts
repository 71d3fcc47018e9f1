import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";
import { isOneOf, pattern, spell, splitClauses } from "./speechPattern";

/** "This isn't a …", "there's no …". A thing's name straight after "no" is the correction itself. */
const THING_DENIED = pattern(
  `({no}{manners}*(({saying}{light}*)?{being like} | {saying}) |
    {none mistaken}{manners relating}*{saying}?{being}?){light}*$`,
);
const QUALITY_DENIED = pattern("{denying}{manners relating}*({saying}{light}*)?({being like}{light}*)?$");
/** "How could this be a …?", "what …?" */
const DOUBTED = pattern(
  `({doubting}({manners}+ | {manners}*({no}{manners}*)?{being like}){light}* |
    ^{hesitation fillers others manners}*{what})$`,
);
const GUESSED = pattern("{hardly}{light}*$");
const WITH_A_GUESS = pattern("^{!end}*{guess}");
const ASSURED = pattern("{assuring}");
/** "Isn't this a …?", "what is it if not a …?" */
const CONFIRMED = pattern(
  `^({!end}*{question asking} | {!end name}*{being}{manners fillers}*{what doubting} | {manners}+{what doubting})`,
);

/** `before` and `after` are what was spelled of a name's clause up to it, and of everything after it. */
export function isDenied(before: string, after: string, kind: string): boolean {
  if (ASSURED.test(before) || CONFIRMED.test(after)) return false;
  if (GUESSED.test(before)) return !WITH_A_GUESS.test(after);
  return DOUBTED.test(before) !== (isNoun(kind) ? THING_DENIED : QUALITY_DENIED).test(before);
}

/** A clause that takes back the name before it: "no", "that's wrong", "it doesn't look like it". */
const TAKES_BACK = pattern(
  `^{hesitation manners fillers guess closing aspect minding saying of}*(
    {wrong}{closers wrong denying being like of}* |
    {denying}{manners}*{being like}{closers fillers wrong denying being like of}* |
    {denying}{closers wrong denying}*
  )$`,
);
/** The same within a clause that goes on with another name: "a cup no a bowl". "It isn't" denies that other name. */
const CORRECTS = pattern(
  "{wrong} | {no}{hesitation fillers}*$ | {no}{manners}*{being}{hesitation fillers}*{being}",
);
const FIRST_NAME = pattern("{name}.*$");
const END = pattern("{end}$");
/** "Isn't it?", "got it or not?" */
const ASKS = pattern("{question asking} | {you}{!name}*{minding}{none}{hesitation closing}*{end}?$");

/** `next` is the kind of the next name. */
export const isTakenBack = (after: string, next: string | undefined): boolean =>
  splitClauses(after.replace(FIRST_NAME, "")).some((clause) => {
    if (ASKS.test(clause)) return false;
    if (END.test(clause)) return TAKES_BACK.test(clause.replace(END, ""));
    return next === undefined ? TAKES_BACK.test(clause) : isNoun(next) && CORRECTS.test(clause);
  });

const isPerson = isOneOf("self you");
const isStatement = isOneOf("being saying minding denying end");

/** "If I'm wrong, I'll eat my hat." */
function isOath(tokens: readonly Token[], at: number): boolean {
  const [word, subject, verb] = tokens.slice(at, at + 3);
  return word?.role === "wrong" && !!verb && isPerson(subject!.role) && !isStatement(verb.role);
}

const NOT_WRONG = pattern("{denying}{manners}*{wrong}", "g");
const NO_NO = pattern("{no}{no}+", "g");
const [NOTHING, WRONG] = [spell([{ role: "filler" }]), spell([{ role: "wrong" }])];

/** An answer's roles. "I'm not wrong" takes nothing back, "no no no" does. */
export const spellDenials = (tokens: readonly Token[]): string =>
  spell(tokens.map((token, at) => (isOath(tokens, at) ? { role: "filler" } : token)))
    .replace(NOT_WRONG, (words) => NOTHING.repeat(words.length))
    .replace(NO_NO, (words) => WRONG.repeat(words.length));

const TRY_AGAIN = pattern("{wrong} | {denying}{manners}*{being}+(?={end}|$)", "g");
const DENIES = pattern("{denying}{manners}*$");

/** Where the last try begins, after whatever was taken back. */
export function findLastTry(tokens: readonly Token[]): number {
  const spelled = spell(tokens);
  let start = 0;
  for (const { index, 0: words } of spelled.matchAll(TRY_AGAIN)) {
    if (!DENIES.test(spelled.slice(0, index))) start = index + words.length;
  }
  return start;
}
