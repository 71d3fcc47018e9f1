import { SMALL_WORD_KINDS, type SmallWordKind } from "./meantWords.table";

/**
 * What a piece of an answer is: a small word of some kind, or
 * - `target` a name of what is asked for, `lookalike` what only looks like one, `rival` the name of another thing;
 * - `pause` and `question` the end of a clause.
 */
export type Role = SmallWordKind | "target" | "lookalike" | "rival" | "pause" | "question";

const ROLES: readonly Role[] = [...SMALL_WORD_KINDS, "target", "lookalike", "rival", "pause", "question"];

/** Kinds that most patterns treat alike. */
const GROUPS: Readonly<Record<string, string>> = {
  name: "target lookalike rival",
  end: "pause question",
  fillers: "filler self you this earlier unrelated takes",
  manners: "manner also thus wants",
  asking: "asks known",
  being: "is alsoIs",
  saying: "thinks says believes",
  doubting: "doubt whoSays",
  minding: "mind lets knows wishes",
  relating: "with compared even",
  assuring: "surely apart",
  denying: "no none mistaken",
  /** Those that may stand between "isn't" and what it denies: "this isn't really a …". */
  light: "hesitation closing aspect what doubting fillers others manners",
  /** Those that may stand anywhere. */
  small: "light minding saying guess elsewhere",
  /** Those that may stand between "like" and a name. */
  scant: "hesitation aspect fillers others manners",
  /** Those that close a clause. */
  closers: "hesitation closing guess asking",
};

const expand = (names: string): Role[] =>
  names.split(" ").flatMap((name) => {
    const group = GROUPS[name];
    if (group) return expand(group);
    if (!ROLES.includes(name as Role)) throw new Error(`No kind of word is called "${name}"`);
    return [name as Role];
  });

/** A character for each role, so that regular expressions can search an answer. */
const characterOf = (role: Role) => String.fromCharCode(0x100 + ROLES.indexOf(role));
const characters = new Map(ROLES.map((role) => [role, characterOf(role)]));

/** The roles of an answer's pieces, for patterns to search. */
export const spell = (tokens: readonly { role: Role }[]): string =>
  tokens.map(({ role }) => characters.get(role)).join("");

/**
 * A regular expression over roles in place of characters: `{no none}` is one piece of either kind or group, `{!name}` one of any
 * other. Spaces don't count. Safari before 16.4 stops at a lookbehind, so use none.
 */
export function pattern(text: string, flags?: string): RegExp {
  const source = text
    .replace(
      /\{(!?)([^}]+)\}/g,
      (_, not, names) => `[${not && "^"}${expand(names).map(characterOf).join("")}]`,
    )
    .replace(/\s+/g, "");
  return new RegExp(source, flags);
}

/** Tells whether a role is one of these kinds or groups. */
export function isOneOf(names: string): (role: Role) => boolean {
  const roles = new Set(expand(names));
  return (role) => roles.has(role);
}

const CLAUSE = pattern("{!end}*{end}?", "g");

/** The clauses of what was spelled, each with its end. */
export const splitClauses = (spelled: string): string[] => spelled.match(CLAUSE)!.filter(Boolean);
