import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "./characterSounds";
import { listSpeechWords, type SpeechLetter } from "./meantWords.table";
import { getNameIndex, type Name, type TargetForms, toComparable } from "./nameForms";

/**
 * A piece of an answer: a small word under its letter, or
 * - `T` a name of the target, `L` what only looks like one, `R` a rival: the name of another thing;
 * - `.` and `?` the end of a clause, `x` anything else.
 */
export interface Token {
  letter: SpeechLetter | "T" | "L" | "R" | "x" | "." | "?";
  start: number;
  end: number;
  /** Of a `T` or `L`: the form that the matcher knows. Of an `R`: as it was heard. */
  text: string;
  name?: Name;
}

const smallWords = new Map<TrainingLanguage, ReadonlyMap<string, SpeechLetter>>();
const LONGEST_SMALL_WORD = 6;
const LONGEST_NAME = 7;

function getSmallWords(lang: TrainingLanguage): ReadonlyMap<string, SpeechLetter> {
  const known = smallWords.get(lang);
  if (known) return known;
  const words = new Map(listSpeechWords(lang).map(([word, letter]) => [toComparable(word), letter]));
  smallWords.set(lang, words);
  return words;
}

let segmenter: Intl.Segmenter | undefined;

/** Where words begin, as the browser knows them. Older ones don't: then only small words set a name apart. */
function listWords(text: string): Intl.SegmentData[] | undefined {
  if (!Intl.Segmenter) return undefined;
  segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
  return [...segmenter.segment(text)];
}

/** Particles and the like, which segmenters leave joined to a name: "矮的". */
const JOINED = "hbqdcnoepa";

const PUNCTUATION = /[\p{P}\s]/u;
const QUESTION = /[?？]/;

function findPlaces(text: string, { names }: TargetForms): [first: number, last: number][] {
  const places: [number, number][] = [];
  for (const name of names.keys()) {
    if (name.length < 2) continue;
    for (let at = text.indexOf(name); at >= 0; at = text.indexOf(name, at + 1))
      places.push([at, at + name.length]);
  }
  return places;
}

/** Cuts an answer into its names and what stands around them; the longest piece wins. */
export function cutAnswer(heard: string, target: TargetForms, lang: TrainingLanguage): Token[] {
  const text = toComparable(heard);
  const withoutAccent = target.withoutAccent(heard);
  const names = getNameIndex(lang);
  const small = getSmallWords(lang);
  let words: Intl.SegmentData[] | undefined | null = null;

  const isEnd = (place: number) => !text[place] || PUNCTUATION.test(text[place]);
  const isSmall = (from: number, to: number) => {
    for (let at = from; at < to; at++) {
      const letter = small.get(text[at]!);
      if (!letter || !JOINED.includes(letter)) return false;
    }
    return true;
  };
  /** 手 is a word in 我的手, but not in 手机. */
  const isWordOfItsOwn = (at: number): boolean => {
    if (words === null) words = listWords(heard);
    const rest = (from: number, to: number) => {
      let [first, last] = [from, to];
      while (first < at && text[first] === text[at]) first++;
      while (last > at + 1 && text[last - 1] === text[at]) last--;
      return isSmall(first, at) && isSmall(at + 1, last);
    };
    if (words) {
      const word = words.find(({ index, segment }) => index <= at && at < index + segment.length)!;
      return rest(word.index, word.index + word.segment.length);
    }
    const isEdge = (place: number) =>
      !text[place] || PUNCTUATION.test(text[place]!) || text[place] === text[at];
    return (isEdge(at - 1) || isSmall(at - 1, at)) && (isEdge(at + 1) || isSmall(at + 1, at + 2));
  };
  const soundsLikeTarget = (at: number) =>
    target.sounds.length > 0 && target.sounds.every((alike, place) => alike.has(text[at + place]!));

  const targetPlaces = findPlaces(text, target);
  /** 係咪高峰 is 係 and 咪高峰, not 係咪 and 高峰. */
  const cutsTarget = (at: number, end: number) =>
    targetPlaces.some(([first, last]) => at < first && first < end && end < last);

  const tokens: Token[] = [];
  const add = (letter: Token["letter"], start: number, length: number, form = "", name?: Name) => {
    tokens.push({
      letter,
      start,
      end: start + length,
      text: form || heard.slice(start, start + length),
      name,
    });
    return start + length;
  };
  const readAt = (at: number): number => {
    const character = text[at]!;
    if (PUNCTUATION.test(character)) return add(QUESTION.test(character) ? "?" : ".", at, 1);
    const longest = Math.min(text.length - at, Math.max(target.longest, LONGEST_NAME));
    for (let length = longest; length > 0; length--) {
      const piece = text.slice(at, at + length);
      if (cutsTarget(at, at + length)) continue;
      const isName = length > 1 || isWordOfItsOwn(at);
      const isRepeated = target.comparable.length === 1 && piece === target.comparable.repeat(length);
      const own = isRepeated ? target.word : target.names.get(piece);
      const letter = length <= LONGEST_SMALL_WORD ? small.get(piece) : undefined;
      if (own !== undefined && isName && (!letter || isRepeated || piece === target.comparable)) {
        return add("T", at, length, own);
      }
      const name = names.get(piece);
      // 听 is a small word, but not in "it's 听".
      const isStated = name && tokens.at(-1)?.letter === "c" && isEnd(at + length);
      if (letter && !isStated) return add(letter, at, length);
      // In an accent two things may sound alike: the name of either then counts for both.
      const meant = withoutAccent.slice(at, at + length);
      if (meant !== piece && target.names.has(meant) && isName) return add("L", at, length);
      if (name && isName && !(target.thing && name.things.has(target.thing))) {
        // "One apple" names no number.
        const isCounted = name.kind === "number" && !isEnd(at + length);
        if (isCounted && target.kind !== "number") return add("e", at, length);
        const isAlike = length === 1 && soundAlikeButForTone(piece, target.comparable, lang);
        return add(isAlike ? "L" : "R", at, length, "", name);
      }
      const alike = target.lookalikes.get(piece);
      if (alike !== undefined && isName) return add("L", at, length, alike);
      if (length === target.sounds.length && soundsLikeTarget(at)) {
        return add("L", at, length, target.word);
      }
    }
    return add("x", at, 1);
  };
  for (let at = 0; at < text.length; ) at = readAt(at);
  return tokens;
}
