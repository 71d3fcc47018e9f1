import { SMALL_WORD_KINDS, type SmallWordKind } from "./smallWords.table";

/**
 * What a word does in an answer: a small word of some kind, or
 * - `target` names what is asked for, `lookalike` only looks like it, `rival` names another thing;
 * - `pause` and `question` end a clause. Whatever else is said is `unknown`.
 */
export type Role = SmallWordKind | "target" | "lookalike" | "rival" | "pause" | "question";

const OTHERS: readonly Role[] = ["target", "lookalike", "rival", "pause", "question"];
const ROLES: readonly Role[] = [...SMALL_WORD_KINDS, ...OTHERS];

/** Kinds that most rules treat alike. */
const GROUPS: Readonly<Record<string, string>> = {
  name: "target lookalike rival",
  end: "pause question",
  denying: "no none hardly",
  fillers: "filler self",
  /** Those that may follow a name without changing it. */
  closers: "hesitation closing affirms guess asks greets",
};

const expand = (names: string): Role[] =>
  names.split(" ").flatMap((name) => {
    const group = GROUPS[name];
    if (group) return expand(group);
    if (!ROLES.includes(name as Role)) throw new Error(`No role is called "${name}"`);
    return [name as Role];
  });

/** A character for each role, so that regular expressions can search an answer. */
const characterOf = (role: Role) => String.fromCharCode(0x100 + ROLES.indexOf(role));
const characters = new Map(ROLES.map((role) => [role, characterOf(role)]));

/** The roles of an answer's words, one character each, for patterns to search. */
export const spell = (words: readonly { role: Role }[]): string =>
  words.map(({ role }) => characters.get(role)).join("");

/**
 * A regular expression over roles in place of characters: `{no none}` is one word of either role or group, `{!name}` one of any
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

/** Tells whether a role is one of these roles or groups. */
export function isOneOf(names: string): (role: Role) => boolean {
  const roles = new Set(expand(names));
  return (role) => roles.has(role);
}
