import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "./characterSounds";
import { listSpeechWords, type SpeechLetter } from "./meantWords.table";
import { getNameIndex, type Name, type TargetForms, toComparable } from "./nameForms";
import { findWords } from "./wordBoundaries";

/**
 * A piece of an answer: a small word under its letter, or
 * - `T` a name of the target, `L` what only looks like one, `R` a rival: the name of another thing;
 * - `.` and `?` the end of a clause, `x` anything else.
 */
export interface Token {
  letter: SpeechLetter | "T" | "L" | "R" | "." | "?";
  start: number;
  end: number;
  /** Of a `T` or `L`: the form that the matcher knows. Else as it was heard. */
  text: string;
  name?: Name;
  /** Of a syllable that is a name elsewhere: the longer word that it is a part of here. */
  word?: readonly [first: number, end: number];
}

const LONGEST_SMALL_WORD = 6;
const LONGEST_NAME = 7;

const smallWords = new Map<TrainingLanguage, ReadonlyMap<string, SpeechLetter>>();

function getSmallWords(lang: TrainingLanguage): ReadonlyMap<string, SpeechLetter> {
  const known = smallWords.get(lang);
  if (known) return known;
  const words = new Map(listSpeechWords(lang).map(([word, letter]) => [toComparable(word), letter]));
  smallWords.set(lang, words);
  return words;
}

/** Small words that close an answer: "a bowl, I think". */
const CLOSING = "hlbqd";
const OPENING = ".?hcapd";
/** Those that browsers leave joined to a name after them, as in "係船", or before them, as in "矮的". */
const JOINED_BEFORE = "hcnopatv";
const JOINED_AFTER = `${CLOSING}a`;
/** Words for what a thing looks like, which are joined to its name: "红花". */
const LOOKS = "大小老红黄白黑绿蓝青花新旧高细";
/** Those that set a name apart where the browser can't tell. */
const APART_AFTER = `${JOINED_AFTER}cnowps`;

const PUNCTUATION = /[\p{P}\s]/u;
const QUESTION = /[?？]/;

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
  const small = getSmallWords(lang);
  const targetPlaces = findPlaces(text, target);
  const tokens: Token[] = [];
  let words: ReturnType<typeof findWords> | null = null;

  const isEnd = (place: number) => !text[place] || PUNCTUATION.test(text[place]);
  /** The letter of the longest small word from here on. */
  const letterAt = (place: number) => {
    for (let length = 3; length > 0; length--) {
      const letter = small.get(text.slice(place, place + length));
      if (letter) return letter;
    }
    return "x";
  };
  const isClosed = (place: number) => isEnd(place) || CLOSING.includes(letterAt(place));
  const kindAt = (place: number) =>
    target.names.has(text[place]!) ? target.kind : names.get(text[place]!)?.kind;

  /** 手 is a word in 我的手, but not in 手机. Gives the word that it is only a part of. */
  const findLongerWord = (at: number): [first: number, end: number] | undefined => {
    if (words === null) words = findWords(heard);
    const kind = kindAt(at);
    const measured = kind === "number" ? "e" : "";
    const isDescribed = (place: number) => kind === "thing" && LOOKS.includes(text[place]!);
    const isSame = (place: number) => text[place] === text[at];
    if (!words) {
      const isLed = at === 0 || isSame(at - 1) || tokens.at(-1)?.letter !== "x";
      const letters = APART_AFTER + measured;
      const isApart = isLed && (isEnd(at + 1) || isSame(at + 1) || letters.includes(letterAt(at + 1)));
      return isApart ? undefined : [Math.max(0, isLed ? at : at - 1), at + (isEnd(at + 1) ? 1 : 2)];
    }
    const word = words(at);
    for (let place = word[0]; place < word[1]; place++) {
      const isJoined =
        place < at
          ? isDescribed(place) || JOINED_BEFORE.includes(small.get(text[place]!) ?? "x")
          : (JOINED_AFTER + measured).includes(letterAt(place));
      if (!isSame(place) && !isJoined) return word;
    }
    return undefined;
  };

  const soundsLikeTarget = (at: number) =>
    target.sounds.length > 0 && target.sounds.every((alike, place) => alike.has(text[at + place]!));

  /** 係咪高峰 is 係 and 咪高峰, not 係咪 and 高峰. */
  const cutsName = (at: number, end: number) => {
    for (let first = at + 1; first < end; first++) {
      for (let last = Math.max(end + 1, first + 3); last <= first + LONGEST_NAME; last++) {
        if (names.has(text.slice(first, last))) return true;
      }
    }
    return false;
  };
  const cutsTarget = (at: number, end: number) =>
    targetPlaces.some(([first, last]) => at < first && first < end && end < last);

  /** 选 may be a small word, but it is an answer by itself. */
  const isAlone = (at: number, end: number) =>
    isClosed(end) && (end - at > 1 || OPENING.includes(tokens.at(-1)?.letter ?? "."));

  const add = (letter: Token["letter"], start: number, end: number, form?: string, name?: Name): number => {
    tokens.push({ letter, start, end, text: form ?? heard.slice(start, end), name });
    return end;
  };

  const readName = (at: number, end: number): number | undefined => {
    const piece = text.slice(at, end);
    const isDoubled = target.comparable.length === 1 && piece === target.comparable.repeat(end - at);
    const own = isDoubled ? target.word : target.names.get(piece);
    const letter = end - at <= LONGEST_SMALL_WORD ? small.get(piece) : undefined;
    const name = names.get(piece);
    // In an accent two things may sound alike: the name of either then counts for both.
    const meant = withoutAccent.slice(at, end);
    const hasAccent = meant !== piece && target.names.has(meant);
    // 听 is a small word, but not in "it's 听".
    const isStated = name && "ct".includes(tokens.at(-1)?.letter ?? "x") && isClosed(end);
    const isSmall =
      letter && !isStated && !isDoubled && piece !== target.comparable && !(own && isAlone(at, end));
    if (isSmall) return cutsName(at, end) ? undefined : add(letter, at, end);

    const lookalike =
      target.lookalikes.get(piece) ??
      (end - at === target.sounds.length && soundsLikeTarget(at) ? target.word : undefined);
    if (own === undefined && !name && !hasAccent && lookalike === undefined) return undefined;
    const longer = end - at === 1 ? findLongerWord(at) : undefined;
    if (longer) {
      add("x", at, end);
      tokens.at(-1)!.word = longer;
      return end;
    }
    if (own !== undefined) return add("T", at, end, own);
    if (hasAccent) return add("L", at, end);
    if (!name) return add("L", at, end, lookalike);
    // "One apple" names no number.
    if (name.kind === "number" && target.kind !== "number" && !isClosed(end)) return add("e", at, end);
    const isAlike = end - at === 1 && soundAlikeButForTone(piece, target.comparable, lang);
    return add(isAlike ? "L" : "R", at, end, undefined, name);
  };

  const readAt = (at: number): number => {
    if (isEnd(at)) return add(QUESTION.test(text[at]!) ? "?" : ".", at, at + 1);
    const longest = Math.min(text.length, at + Math.max(target.longest, LONGEST_NAME));
    for (let end = longest; end > at; end--) {
      const next = cutsTarget(at, end) ? undefined : readName(at, end);
      if (next !== undefined) return next;
    }
    return add("x", at, at + 1);
  };
  for (let at = 0; at < text.length; ) at = readAt(at);
  return tokens;
}
