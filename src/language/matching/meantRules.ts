import { findMention, findRestart } from "./meantMentions";
import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";

/** Small words that may stand anywhere, in patterns over the letters of `meantWords.table.ts`. */
const ANY = "[aehlvijmtbu]*";
/** Those between "isn't" and what it denies: "this isn't really a …". */
const FILLED = "[aehlvij]*";

/** "This isn't a …", "there's no …". A thing's name straight after "no" is the correction itself. */
const THING_DENIED = new RegExp(`(na*(t${FILLED})?[cs]|na*t|o[ap]*t?c?)${FILLED}$`);
const QUALITY_DENIED = new RegExp(`[no][ap]*(t${FILLED})?([cs]${FILLED})?$`);
/** "How could this be a …?", "what …?" */
const DOUBTED = new RegExp(`(j(a+|a*(na*)?[cs])${FILLED}|^[hea]*i)$`);
const GUESSED = new RegExp(`g${FILLED}$`);

/** `before` and `after` are the letters of a name's clause up to it, and of everything after it. */
function isDenied(before: string, after: string, kind: string): boolean {
  // "Isn't this a …?", "what is it if not a …?"
  if (before.includes("k") || /^([^.?]*(\?|q|c[ae]*[ij])|a+[ij])/.test(after)) return false;
  if (GUESSED.test(before)) return !/^[^.?]*b/.test(after);
  return DOUBTED.test(before) !== (isNoun(kind) ? THING_DENIED : QUALITY_DENIED).test(before);
}

/** A clause that takes back the name before it: "no", "that's wrong", "it doesn't look like it". */
const TAKES_BACK = /^[haeblvmtd]*(w[hblwnocsd]*|[no]a*[cs][heblwnocsd]*|[no][hblwno]*)$/;
/** The same within a clause that goes on with another name: "a cup no a bowl". "It isn't" denies that other name. */
const CORRECTS = /w|n[he]*$|na*c[he]*c/;

/** `after` reaches up to the next name, whose kind is `next`. */
const isTakenBack = (after: string, next: string | undefined): boolean =>
  after
    .match(/[^.?]*[.?]?/g)!
    .filter(Boolean)
    .some((clause) => {
      if (/[.?]$/.test(clause)) return !/[q?]/.test(clause) && TAKES_BACK.test(clause.slice(0, -1));
      return next === undefined ? TAKES_BACK.test(clause) : isNoun(next) && CORRECTS.test(clause);
    });

/** "Bigger than a …", "if it were a …", "the last one was a …"; "what one puts … in" says what a thing is for. */
const isOnlyMentioned = (before: string, after: string, kind: string): boolean =>
  /(z[heva]*|y[^now]*|u([^nowk]*c[aehl]*)?)$/.test(before) ||
  after.startsWith("Y") ||
  (isNoun(kind) && /[xp][heva]*$/.test(before) && /^r*d/.test(after));

const SELF = /^(我|咱)/;
const ELSEWHERE = /^(那个|那张|嗰個|嗰張|另)/;
/** "That other one is the …." */
const isOfAnother = (lead: readonly Token[]): boolean =>
  lead.some(({ text }) => ELSEWHERE.test(text)) && lead.some(({ text }) => /^(才|先至?)$/.test(text));

/** "Or I'm a …" */
const isSelfDescribed = (lead: readonly Token[]): boolean => {
  const [before, last] = lead.slice(-2);
  return last?.letter === "c" && SELF.test(before?.text ?? "");
};

/** "My wife says it's a …", "the one beside it is a …", "I'm tired": not the learner's word for the picture. */
const isAside = (lead: readonly Token[], before: string): boolean =>
  /[xRO][aehl]*t[aehl]*c?[aehl]*$/.test(before) ||
  lead.some(({ letter, text }) => letter === "r" || ELSEWHERE.test(text)) ||
  (lead.some(({ text }) => SELF.test(text)) && (!/[cnt]/.test(before) || isSelfDescribed(lead)));

/** "I haven't got a … at home" denies nothing of the picture. */
const isOwned = (lead: readonly Token[]): boolean =>
  /^(没有?|冇)$/.test(lead.at(-1)?.text ?? "") && lead.some(({ text }) => SELF.test(text));

const STATED = new RegExp(`[cwnt]${ANY}$`);
const LED = new RegExp(`(^|d)${ANY}$`);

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

const lettersOf = (tokens: readonly Token[]) => tokens.map(({ letter }) => letter).join("");

/** "If I'm wrong, I'll eat my hat." */
function isOath(tokens: readonly Token[], at: number): boolean {
  const [word, subject, verb] = tokens.slice(at, at + 3);
  return (
    word?.letter === "w" &&
    /^[我咱你您]/.test(subject?.text ?? "") &&
    !!verb &&
    !"ctmno.?".includes(verb.letter)
  );
}

/** `targetKind`: the kind of thing that is asked for. */
export function readUses(tokens: readonly Token[], targetKind: string): NameUse[] {
  // "I'm not wrong" takes nothing back.
  const letters = lettersOf(
    tokens.map((token, at) => (isOath(tokens, at) ? { ...token, letter: "e" } : token)),
  )
    .replace(/[no]a*w/g, (words) => "e".repeat(words.length))
    // "No no no" takes back what was said.
    .replace(/n(?=n)/g, "w");
  const kindOf = ({ letter, name }: Token) => (letter === "R" ? name!.kind : targetKind);
  let sentence = 0;
  return tokens.flatMap((token, at) => {
    if (token.letter === "." || token.letter === "?") sentence = at + 1;
    if (!isName(token)) return [];
    const clause = findRestart(tokens, sentence, at);
    const kind = kindOf(token);
    const isLookalike = token.letter === "L";
    const lead = tokens.slice(clause, at);
    const spoken = letters.slice(clause, at);
    const before = spoken.replace(/O/g, "e");
    const after = letters.slice(at + 1);

    const next = tokens.slice(at + 1).find(isName);
    const isRefused =
      !before.includes("k") && isTakenBack(after.replace(/[TLR].*$/, ""), next && kindOf(next));
    // Straight after 不 stands the rest of another word, not what only looks like the target.
    const isRejected = isDenied(before, after, isLookalike ? "" : kind) && !(isNoun(kind) && isOwned(lead));

    const mention = token.letter === "T" ? findMention(tokens, clause, at) : undefined;

    const isBeside = isAside(lead, spoken);
    const isStated = STATED.test(before) && !isBeside;
    const previous = lead.at(-1);
    const isListed = previous !== undefined && isName(previous) && kindOf(previous) === kind;
    const isLed = isStated || isListed || (LED.test(before) && !isBeside);
    // "Or is it a …?" asks for no answer where one was given before.
    const isDoubtful = token.letter === "R" && before.includes("k");
    const isAnswer =
      isLed && !isDoubtful && (isStated ? /^[hlbqd]*([.?wn]|$)/ : /^[hlbq]*([.?wn]|$)/).test(after);
    // What merely looks like the word counts only where an answer is expected.
    if (isLookalike && !isAnswer) return [];
    return {
      token,
      at,
      kind,
      // Denied twice: "it would be odd if it weren't a …", "one can't do without a …".
      stands:
        (isRejected && /^[hael]*(w|ne)/.test(after)) ||
        (!isRefused &&
          (mention === "denied twice" ||
            !(isRejected || mention || isOnlyMentioned(before, after, kind) || isOfAnother(lead)))),
      isAnswer,
      isStated,
      isDistant: isBeside || /[ps][heva]*$/.test(before),
    };
  });
}

/** "I don't know", "I forgot", or nothing but small words. */
const SAYS_NOTHING = /^[^TLR]*([no][ae]*[mt]|f)[^TLR]*$|^[^TLRx]*$/;

export const saysNothing = (clause: readonly Token[]): boolean => SAYS_NOTHING.test(lettersOf(clause));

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
  const letters = lettersOf(tokens);
  let start = 0;
  for (const { index, 0: words } of letters.matchAll(/w|[no]a*c+(?=[.?]|$)/g)) {
    if (!/[no]a*$/.test(letters.slice(0, index))) start = index + words.length;
  }
  return start;
}
