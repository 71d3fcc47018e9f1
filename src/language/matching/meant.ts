import type { TrainingLanguage } from "@/core";
import { computeTextSimilarity, inOneScript, withoutPunctuation } from "../text";
import { cutAnswer, type Token } from "./meantTokens";
import { getTargetForms, isNoun, type TargetForms, toComparable } from "./nameForms";

export interface Meant {
  /** What is to be judged. The word in the target's own spelling and script, where it was said. */
  text: string;
  /**
   * - `target`: the word itself, or a form of it that the matcher knows
   * - `other`: another thing was named, or the word was denied or taken back
   * - `nothing`: hesitations, or that the learner doesn't know
   * - `unclear`: no name that is known; the matcher and the other judges decide
   */
  kind: "target" | "other" | "nothing" | "unclear";
}

interface NameUse {
  token: Token;
  at: number;
  kind: string;
  /** Neither denied nor taken back. */
  stands: boolean;
  /** An answer of its own, not a word within a description. */
  isAnswer: boolean;
  /** Said to be something, or to be so instead: "it's a …", "no, a …". */
  isStated: boolean;
  /** Only likened to what is meant. */
  isCompared: boolean;
}

const isName = ({ letter }: Token) => letter === "T" || letter === "L" || letter === "R";

/** Small words that may stand anywhere, in patterns over the letters of `meantWords.table.ts`. */
const ANY = "[aehlvijmtb]*";
/** Those between "isn't" and what it denies: "this isn't really a …". */
const FILLED = "[aehlvij]*";

/** "This isn't a …", "there's no …". A thing's name straight after "no" is the correction itself. */
const THING_DENIED = new RegExp(`(na*(t${FILLED})?[cs]|na*t|o[ap]*t?c?)${FILLED}$`);
const QUALITY_DENIED = new RegExp(`[no][ap]*([cst]${FILLED})?$`);
/** "How could this be a …?" */
const DOUBTED = new RegExp(`j(a+|a*(na*)?c)${FILLED}$`);
const GUESSED = new RegExp(`g${FILLED}$`);

function isDenied(before: string, after: string, kind: string): boolean {
  // "Isn't this a …?", "what is it if not a …?"
  if (before.includes("k") || /^[^.?]*(\?|q|c[ae]*[ij])/.test(after)) return false;
  if (GUESSED.test(before)) return !/^[^.?]*b/.test(after);
  return DOUBTED.test(before) !== (isNoun(kind) ? THING_DENIED : QUALITY_DENIED).test(before);
}

/** "Bigger than a …", "if it were a …"; "what one puts … in" says what a thing is for. */
const isOnlyMentioned = (before: string, after: string, kind: string): boolean =>
  /(z[heva]*|y[^now]*)$/.test(before) || (isNoun(kind) && /[xp][heva]*$/.test(before) && /^r*d/.test(after));

/** A clause that takes back the name before it: "no", "that's wrong", "it doesn't look like it". */
const TAKES_BACK = /^[haeblvmtd]*((w|[no]a*[cs])[heblwnocsd]*|[no][hblwno]*)$/;
/** The same within a clause that goes on with another name: "a cup no a bowl". "It isn't" denies that other name. */
const CORRECTS = /w|n[he]*$|na*c[he]*c/;

/** `after` reaches up to `next`, the name that follows. */
function isTakenBack(after: string, next: string | undefined): boolean {
  const clauses = after.match(/[^.?]*[.?]?/g)!.filter(Boolean);
  return clauses.some((clause) => {
    if (/[.?]$/.test(clause)) return !/[q?]/.test(clause) && TAKES_BACK.test(clause.slice(0, -1));
    return next === undefined ? TAKES_BACK.test(clause) : isNoun(next) && CORRECTS.test(clause);
  });
}

const STATED = new RegExp(`[cwnt]${ANY}$`);
const LED = new RegExp(`(^|d)${ANY}$`);

function readUses(tokens: readonly Token[], { kind: targetKind }: TargetForms): NameUse[] {
  const letters = tokens
    .map(({ letter }) => letter)
    .join("")
    // "I'm not wrong".
    .replace(/[no]a*w/g, (words) => "e".repeat(words.length));
  const kindOf = ({ letter, name }: Token) => (letter === "R" ? name!.kind : targetKind);
  return tokens.flatMap((token, at) => {
    if (!isName(token)) return [];
    const kind = kindOf(token);
    const before = letters.slice(0, at).replace(/^.*[.?]/, "");
    const after = letters.slice(at + 1);
    const previous = tokens[at - 1];
    const next = tokens.slice(at + 1).find(isName);
    const isListed = previous !== undefined && isName(previous) && kindOf(previous) === kind;
    const isStated = STATED.test(before);
    const isRefused =
      !before.includes("k") && isTakenBack(after.replace(/[TLR].*$/, ""), next && kindOf(next));
    const use: NameUse = {
      token,
      at,
      kind,
      stands:
        !isRefused &&
        !isDenied(before, after, token.letter === "L" ? "" : kind) &&
        !isOnlyMentioned(before, after, kind),
      isAnswer:
        (isStated || isListed || LED.test(before)) &&
        (isStated ? /^[hlbqd]*([.?wn]|$)/ : /^[hlbq]*([.?wn]|$)/).test(after),
      isStated,
      isCompared: /[ps][heva]*$/.test(before),
    };
    // What merely looks like the word counts only where an answer is expected.
    return token.letter === "L" && !use.isAnswer ? [] : [use];
  });
}

/** The last name that stands; a description before or after it takes nothing back. */
function chooseName(uses: readonly NameUse[], { kind, thing }: TargetForms): Meant | undefined {
  const standing = uses.filter(({ stands }) => stands);
  const rivals = standing.filter(({ token }) => token.letter === "R");
  const target = standing.findLast(({ token }) => token.letter !== "R");
  if (target) {
    const isReplaced = rivals.some((rival) => {
      if (!rival.isAnswer) return false;
      const isAlike = rival.kind === kind || kind === "number";
      return rival.at > target.at ? isAlike || rival.isStated : isAlike && target.isCompared;
    });
    if (!isReplaced) return { text: target.token.text, kind: "target" };
  }
  const other =
    rivals.findLast(({ isAnswer }) => isAnswer) ?? rivals.findLast((rival) => rival.kind === kind);
  if (other && thing !== undefined) return { text: other.token.text, kind: "other" };
  const wasNamed = uses.some(({ token }) => token.letter !== "R");
  return wasNamed ? { text: "", kind: "other" } : undefined;
}

/** "I don't know", "I forgot", or nothing but small words. */
const SAYS_NOTHING = /^[^TLR]*([no][ae]*[mt]|f)[^TLR]*$|^[^TLRx]*$/;

function listClauses(tokens: readonly Token[]): Token[][] {
  const clauses: Token[][] = [[]];
  for (const token of tokens) {
    if (token.letter === "." || token.letter === "?") clauses.push([]);
    else clauses.at(-1)!.push(token);
  }
  return clauses.filter((clause) => clause.length > 0);
}

/** What is left of a clause without the small words around it. */
function findCore(clause: readonly Token[], heard: string): string {
  const isCore = ({ letter }: Token) => letter === "x" || isName({ letter } as Token);
  const first = clause.find(isCore);
  const last = clause.findLast(isCore);
  if (!first || !last) return "";
  return heard.slice(first.word?.[0] ?? first.start, last.word?.[1] ?? last.end);
}

/** Longer texts are repeated or read aloud: every word counts, and only hesitations don't. */
const LONGEST_WORD = 4;

/** A number may stand in a sentence, too; nothing within it is left out. */
function findRepeated(tokens: readonly Token[], heard: string, target: string): Meant {
  const clauses = listClauses(tokens);
  const isSilent = clauses.every((clause) => clause.every(({ letter }) => letter === "h"));
  const saysNothing = clauses.every((clause) =>
    SAYS_NOTHING.test(clause.map(({ letter }) => letter).join("")),
  );
  const wanted = toComparable(target);
  const isWanted = ({ text }: Token) => wanted.includes(toComparable(text));
  if (
    isSilent ||
    (saysNothing && !tokens.some((token) => !".?he".includes(token.letter) && isWanted(token)))
  ) {
    return { text: "", kind: "nothing" };
  }
  let text = "";
  let rest = 0;
  for (const token of tokens) {
    if (token.letter !== "h" || isWanted(token)) continue;
    text += heard.slice(rest, token.start);
    rest = token.end;
  }
  text += heard.slice(rest);
  // In the target's own script, so that no comparison takes the other one for other words.
  const spelling = new Map([...target].map((character) => [inOneScript(character), character]));
  const spelled = [...text].map((character) => spelling.get(inOneScript(character)) ?? character).join("");
  return { text: spelled, kind: "unclear" };
}

/**
 * Finds what was meant in what was heard: people with aphasia seldom say the bare word. It looks for names, and the
 * last one that is neither denied nor taken back counts. Give `text` to whatever compares the answer with the target;
 * what was heard stays what is stored and shown.
 */
export function findMeant(
  heardText: string,
  target: string,
  lang: TrainingLanguage,
  dialect?: string | null,
): Meant {
  const heard = heardText.normalize("NFC");
  const forms = getTargetForms(target, lang, dialect);
  const tokens = cutAnswer(heard, forms, lang);
  if (forms.thing === undefined && withoutPunctuation(target).length > LONGEST_WORD) {
    return findRepeated(tokens, heard, target);
  }
  const named = chooseName(readUses(tokens, forms), forms);
  if (named) return named.text ? named : { ...named, text: heard };

  const spoken = listClauses(tokens).filter(
    (clause) => !SAYS_NOTHING.test(clause.map(({ letter }) => letter).join("")),
  );
  if (spoken.length === 0) return { text: "", kind: "nothing" };
  const cores = spoken.map((clause) => findCore(clause, heard));
  const likeness = (core: string) => computeTextSimilarity(toComparable(core), forms.comparable);
  const text = cores.reduce((best, core) => (likeness(core) > likeness(best) ? core : best));
  return { text, kind: "unclear" };
}
