import type { TrainingLanguage } from "@/core";
import { getNameIndex, type TargetForms, toComparable } from "../nameForms";
import type { AnswerWord } from "./answerWords";
import { isName } from "./clauses";
import { findMentions } from "./mentions";
import { isOneOf, pattern, spell } from "./roles";

const isDenying = isOneOf("denying");

/** Letters are said one by one, too: V R 眼镜. */
const syllablesOf = (text: string): string[] => text.match(/[\p{L}\p{N}]/gu) ?? [];

/** What may stand between a verb and its object, which may also be a name: 看着书, 洗了个澡, 發緊燒. */
const DONE = /^[了着过完好紧住咗起一两二三几半大小多个下张本场首次遍点条件杯碗顿口]{1,5}$/;
const WITH_OBJECT = ["action", "weather", "state"];

/** What may lead to a piece that stands by itself, and what may follow it. */
const LEAD = "{!end unknown name closing beside apart}*";
const REST = "({closers}*|{hesitation fillers}*)";
const STANDS_FROM = pattern(`(^|{end of})${LEAD}$`);
const STANDS_UNTIL = pattern(`^${REST}({end}|$)`);
const AFTER_PAUSE = pattern("(^|{end hesitation mind}){hesitation is}*$");
/** Marks and small words: "er, that one, let me think". */
const THINKING = pattern("^{end hesitation fillers is mind doubt greets forgot}*$");
/** Whatever is said between two pieces that stand by themselves. */
const ASIDE = pattern(`^${REST}{end}(.*{end})?${LEAD}$`);
/** "No, …", but not "I don't know". */
const TURNS = pattern("{wrong or apart} | {denying}{closers fillers is}*({end}|$)");

const TAKEN_BACK = pattern("{wrong}");

/** How much lies between two pieces. The more, the clearer must they stand by themselves. */
const NOTHING = 0;
const THOUGHT = 1;
const TALK = 2;

/** What of a name was said up to a word. */
interface Said {
  first: number;
  last: number;
  /** How many of its syllables. */
  count: number;
  widestGap: number;
  isWhole: boolean;
  /** Whole, with nothing beside it that it could belong to. */
  isAlone: boolean;
}

/** More pieces than anybody needs for a name. */
const LOOKS_BACK = 12;

/** Finds where the syllables of a name were said in their order, whatever stands between them that names no other thing. */
function findSaid(
  words: readonly AnswerWord[],
  name: readonly string[],
  sounds: TargetForms["sounds"],
  kind: string,
): Said[] {
  const spelled = spell(words);
  const standsFrom = (at: number) => STANDS_FROM.test(spelled.slice(0, at));
  const standsUntil = (at: number) => STANDS_UNTIL.test(spelled.slice(at + 1));

  /** The width of a gap that a name may have. */
  const measureGap = (last: number, at: number): number | undefined => {
    const others = words.slice(last + 1, at);
    const text = others.flatMap((word) => syllablesOf(toComparable(word.text))).join("");
    // 唔係唔明 denies twice, and doesn't begin 唔明 again.
    if (isDenying(words[last]!.role) && text !== "") return undefined;
    if (others.length === 0 || (WITH_OBJECT.includes(kind) && DONE.test(text))) return NOTHING;
    const between = spelled.slice(last + 1, at);
    if (TAKEN_BACK.test(between)) return undefined;
    if (isName(words[at]!) && (TURNS.test(between) || !AFTER_PAUSE.test(between))) return undefined;
    if (THINKING.test(between)) return THOUGHT;
    if (!ASIDE.test(between)) return undefined;
    const isNamed = findMentions(others).some(({ word, isAnswer }) => isAnswer && word.kind === kind);
    return isNamed ? undefined : TALK;
  };

  const tries: Said[] = [];
  for (const [at, { text }] of words.entries()) {
    const piece = syllablesOf(toComparable(text));
    if (piece.length === 0) continue;
    // A recognizer that hears a syllable by itself can't tell which character of that sound it is.
    const isAlone = piece.length === 1 && AFTER_PAUSE.test(spelled.slice(0, at)) && standsUntil(at);
    /** How much of the name is said with this piece, which takes up what was said before. */
    const sayOn = (count: number): number => {
      for (let from = count; from >= 0; from--) {
        const fits = (one: string, place: number) =>
          name[from + place] === one || (isAlone && sounds[from]?.has(one));
        if (piece.every(fits)) return from + piece.length;
      }
      return 0;
    };
    const goOn = (before: Said): Said[] => {
      const count = sayOn(before.count);
      const gap = count > 0 ? measureGap(before.last, at) : undefined;
      if (gap === undefined) return [];
      const widestGap = Math.max(before.widestGap, gap);
      return [{ ...before, last: at, count: Math.max(before.count, count), widestGap }];
    };
    const anew: Said = {
      first: at,
      last: at,
      count: sayOn(0),
      widestGap: NOTHING,
      isWhole: false,
      isAlone: false,
    };
    // Who says the whole name needs no piece of another word before it: the 薯 of 番薯 is none of 薯仔.
    const isWhole = anew.count === name.length && words[at]!.role === "target";
    const earlier = tries
      .slice(-LOOKS_BACK)
      .filter(({ first }) => !isWhole || words[first]!.role !== "unknown");
    const [best] = [...earlier.flatMap(goOn), anew].sort((a, b) => b.count - a.count);
    if (!best || best.count === 0) continue;
    if (best.count === name.length) {
      const { first, widestGap, isWhole } = best;
      const ends = [isWhole || standsFrom(first), standsUntil(at)];
      best.isWhole =
        widestGap === NOTHING ||
        (widestGap === THOUGHT && !isWhole ? ends.some(Boolean) : ends.every(Boolean));
      best.isAlone = ends.every(Boolean);
    }
    tries.push(best);
  }
  return tries.filter(({ isWhole }) => isWhole);
}

/** Puts a word where a name was said in pieces. */
function join(heard: string, words: readonly AnswerWord[], said: readonly Said[], word: string): string {
  let joined = "";
  let rest = heard.length;
  for (const { first, last } of [...said].reverse()) {
    const [{ start }, { end }] = [words[first]!, words[last]!];
    if (end > rest) continue;
    joined = (first === last ? heard.slice(start, end) : word) + heard.slice(end, rest) + joined;
    rest = start;
  }
  return heard.slice(0, rest) + joined;
}

interface OtherName {
  name: string;
  syllables: readonly string[];
  kind: string;
  word: string;
}

const namesByCharacter = new Map<TrainingLanguage, ReadonlyMap<string, readonly OtherName[]>>();

/** Every word of several syllables, under each of its characters. */
function getNamesByCharacter(lang: TrainingLanguage): ReadonlyMap<string, readonly OtherName[]> {
  const known = namesByCharacter.get(lang);
  if (known) return known;
  const index = new Map<string, OtherName[]>();
  for (const [name, { kind, word }] of getNameIndex(lang)) {
    const syllables = syllablesOf(name);
    if (!word || syllables.length < 2) continue;
    for (const one of new Set(syllables)) {
      index.set(one, [...(index.get(one) ?? []), { name, syllables, kind, word }]);
    }
  }
  namesByCharacter.set(lang, index);
  return index;
}

const isTarget = isOneOf("target lookalike");

/** The name of another thing that was said in pieces, one of which is the target's: 手……机 is no hand. */
function findOther(
  words: readonly AnswerWord[],
  text: string,
  { names: own, kind: ownKind }: TargetForms,
  lang: TrainingLanguage,
) {
  const taken = new Set(words.filter(({ role }) => isTarget(role)).map((word) => toComparable(word.text)));
  for (const piece of taken) {
    for (const { name, syllables, kind, word } of getNamesByCharacter(lang).get(piece.charAt(0)) ?? []) {
      if (kind !== ownKind || name === piece || own.has(name) || !name.includes(piece)) continue;
      const [said] = syllables.every((one) => text.includes(one)) ? findSaid(words, syllables, [], kind) : [];
      // Said whole, it is judged like any other name.
      const isInPieces = said && toComparable(words[said.last]!.text) !== name;
      if (isInPieces && said.isAlone && said.first < said.last) return { said, word };
    }
  }
  return undefined;
}

/**
 * The answer with each name in one piece, wherever it was said in several: 苹，果 and 苹……苹果，苹 are 苹果. Everything else stays
 * as it was heard.
 */
export function makeWhole(
  heard: string,
  words: readonly AnswerWord[],
  forms: TargetForms,
  lang: TrainingLanguage,
): string {
  const text = toComparable(heard);
  const other = findOther(words, text, forms, lang);
  if (other) return join(heard, words, [other.said], other.word);
  // Who says 猫 has said what 猫猫 says.
  const needsMore = (name: string) => name === forms.comparable || !name.startsWith(forms.comparable);
  const names = [...forms.names.keys()]
    .filter(needsMore)
    .map(syllablesOf)
    .filter(({ length }) => length > 1);
  for (const name of names.sort((a, b) => b.length - a.length)) {
    const sounds = name.join("") === forms.comparable ? forms.sounds : [];
    const isHeard = (one: string, place: number) =>
      text.includes(one) || [...(sounds[place] ?? [])].some((alike) => text.includes(alike));
    const said = name.every(isHeard) ? findSaid(words, name, sounds, forms.kind) : [];
    if (said.length > 0) return join(heard, words, said, forms.word);
  }
  return heard;
}
