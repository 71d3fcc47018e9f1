import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "./characterSounds";
import { getNameIndex, type Name, type TargetForms, toComparable } from "./nameForms";
import { createLongerWordFinder } from "./ownWords";
import { findSmallWords } from "./smallWords";
import { isOneOf, type Role } from "./speechPattern";

/** A piece of an answer. */
export interface Token {
  role: Role;
  start: number;
  end: number;
  /** Of the target or its lookalike: the form that the matcher knows. Else as it was heard. */
  text: string;
  name?: Name;
  /** Of a syllable that is a name elsewhere: the longer word that it is a part of here. */
  word?: readonly [first: number, end: number];
}

const LONGEST_NAME = 7;
/** What may stand before a small word that is the answer itself. */
const isOpening = isOneOf("end hesitation being manners relating of");
/** What a name is expected after. */
const isStating = isOneOf("being saying");
const QUESTION = /[?？]/;

/** "碗碗碗" is 碗. */
const isRepeated = (piece: string, { comparable }: TargetForms) =>
  comparable.length === 1 && piece === comparable.repeat(piece.length);

/** Where the target's names of several syllables stand. */
function findPlaces(text: string, { names }: TargetForms): [first: number, end: number][] {
  const places: [number, number][] = [];
  for (const name of names.keys()) {
    let at = name.length > 1 ? text.indexOf(name) : -1;
    for (; at >= 0; at = text.indexOf(name, at + 1)) places.push([at, at + name.length]);
  }
  return places;
}

/** Cuts an answer into its names and what stands around them; the longest piece wins. */
export function cutAnswer(heard: string, target: TargetForms, lang: TrainingLanguage): Token[] {
  const text = toComparable(heard);
  const withoutAccent = target.withoutAccent(heard);
  const names = getNameIndex(lang);
  const small = findSmallWords(text, lang);
  const findLongerWord = createLongerWordFinder(heard, text, small);
  const targetPlaces = findPlaces(text, target);
  const tokens: Token[] = [];
  const previous = () => tokens.at(-1)?.role ?? "pause";

  const add = (role: Role, start: number, end: number, more: Partial<Token> = {}): number => {
    tokens.push({ role, start, end, text: heard.slice(start, end), ...more });
    return end;
  };

  /** 係咪高峰 is 係 and 咪高峰, not 係咪 and 高峰. */
  const cutsName = (at: number, end: number) => {
    for (let first = at + 1; first < end; first++) {
      const longest = Math.min(text.length, first + LONGEST_NAME);
      for (let last = Math.max(end + 1, first + 3); last <= longest; last++) {
        if (names.has(text.slice(first, last))) return true;
      }
    }
    return false;
  };
  const cutsTarget = (at: number, end: number) =>
    targetPlaces.some(([first, last]) => at < first && first < end && end < last);

  const findLookalike = (at: number, end: number): string | undefined => {
    const piece = text.slice(at, end);
    // In an accent two things may sound alike: the name of either then counts for both.
    const meant = withoutAccent.slice(at, end);
    if (meant !== piece && target.names.has(meant)) return heard.slice(at, end);
    if (names.has(piece)) {
      const soundsAlike = end - at === 1 && soundAlikeButForTone(piece, target.comparable, lang);
      return soundsAlike ? heard.slice(at, end) : undefined;
    }
    const { sounds, lookalikes, word } = target;
    const isSound = sounds.length === end - at && sounds.every((alike, place) => alike.has(piece[place]!));
    return lookalikes.get(piece) ?? (isSound ? word : undefined);
  };

  /** The end of the small word or name that fills exactly this place, if one does. */
  const readPiece = (at: number, end: number): number | undefined => {
    const piece = text.slice(at, end);
    const isWord = piece === target.comparable || isRepeated(piece, target);
    const own = isWord ? target.word : target.names.get(piece);
    const name = names.get(piece);

    const kind = small.kindOf(at, end);
    if (kind && !isWord) {
      // 听 and 选 are small words, but not in "it's 听", nor as the whole answer.
      const isStated = name && isStating(previous());
      const isAlone = own && (end - at > 1 || isOpening(previous()));
      if (!(isStated || isAlone) || !small.isClosed(end)) {
        return cutsName(at, end) ? undefined : add(kind, at, end);
      }
    }
    const lookalike = own === undefined ? findLookalike(at, end) : undefined;
    if (own === undefined && !name && lookalike === undefined) return undefined;

    const thing = own === undefined ? name?.kind : target.kind;
    const longerWord = end - at === 1 ? findLongerWord(at, thing, previous() !== "unknown") : undefined;
    if (longerWord) return add("unknown", at, end, { word: longerWord });
    if (own !== undefined) return add("target", at, end, { text: own });
    if (lookalike !== undefined) return add("lookalike", at, end, { text: lookalike });
    // "One apple" names no number.
    if (thing === "number" && target.kind !== "number" && !small.isClosed(end)) return add("filler", at, end);
    return add("rival", at, end, { name });
  };

  const readAt = (at: number): number => {
    if (small.isEnd(at)) return add(QUESTION.test(text[at]!) ? "question" : "pause", at, at + 1);
    const longest = Math.min(text.length, at + Math.max(target.longest, LONGEST_NAME));
    for (let end = longest; end > at; end--) {
      const next = cutsTarget(at, end) ? undefined : readPiece(at, end);
      if (next !== undefined) return next;
    }
    return add("unknown", at, at + 1);
  };
  for (let at = 0; at < text.length; ) at = readAt(at);
  return tokens;
}
