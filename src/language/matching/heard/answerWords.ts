import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "../characterSounds";
import { getNameIndex, type TargetForms, toComparable } from "../nameForms";
import { isNoWord } from "../wholeWords";
import { createCompoundFinder, isDescribedBy, isEnding, isOfSameHead, isWithinWord } from "./compounds";
import { isOneOf, type Role } from "./roles";
import { listSmallWords, type SmallWordKind } from "./smallWords.table";

/** A word of an answer: a name, a small word or a mark. */
export interface AnswerWord {
  role: Role;
  start: number;
  end: number;
  /** Of the target or its lookalike: the form that the matcher knows. Else as it was heard. */
  text: string;
  /** What a name stands for. */
  kind?: string;
}

const LONGEST = 7;
const PUNCTUATION = /[\p{P}\p{S}\s]/u;
const QUESTION = /[?？]/;
/** An English word, with the space before another one: no pause. */
const LATIN = /[a-z]+(\s+(?=[a-z]))?/y;

/** "Is it or isn't it?": 对不对, 清唔清楚, but not 不像不像 */
const A_NOT_A = /^([^不唔])[不唔]\1$/;

const smallWords = new Map<TrainingLanguage, ReadonlyMap<string, SmallWordKind>>();

function getSmallWords(lang: TrainingLanguage): ReadonlyMap<string, SmallWordKind> {
  const known = smallWords.get(lang);
  if (known) return known;
  const words = new Map(listSmallWords(lang).map(([word, kind]) => [toComparable(word), kind]));
  smallWords.set(lang, words);
  return words;
}

/** What may stand before a small word that is the answer itself: 听 in "it's 听". */
const isOpening = isOneOf("end hesitation is beside of fillers denying");
/** What another thing's name is expected after, though it is a small word. */
const isStating = isOneOf("is or");
const isCloser = isOneOf("closers of is");
const isDenying = isOneOf("denying");

/** Cuts an answer into its words; the longest that fits wins. */
export function cutAnswer(heard: string, target: TargetForms, lang: TrainingLanguage): AnswerWord[] {
  const text = toComparable(heard);
  const withoutAccent = target.withoutAccent(heard);
  const names = getNameIndex(lang);
  const small = getSmallWords(lang);
  const words: AnswerWord[] = [];
  const previous = () => words.at(-1)?.role ?? "pause";
  const isQuestion = (piece: string) => A_NOT_A.test(piece) && !isDenying(previous());
  const kindOf = (piece: string) => small.get(piece) ?? (isQuestion(piece) ? "asks" : undefined);

  const add = (role: Role, start: number, end: number, more: Partial<AnswerWord> = {}): number => {
    words.push({ role, start, end, text: heard.slice(start, end), ...more });
    return end;
  };
  const isMark = (at: number) => !text[at] || PUNCTUATION.test(text[at]!);
  /** 碗碗碗 is 碗. */
  const isRepeated = (piece: string) =>
    target.comparable.length === 1 && piece === target.comparable.repeat(piece.length);
  const isName = (piece: string) => names.has(piece) || target.names.has(piece);
  const smallAt = (at: number): SmallWordKind | undefined => {
    for (let end = at + LONGEST; end > at; end--) {
      const kind = kindOf(text.slice(at, end));
      if (kind) return kind;
    }
    return undefined;
  };
  /** Whether an answer may end here: particles follow, or what it is said to be. */
  const isClosed = (at: number) => isMark(at) || isCloser(smallAt(at) ?? "unknown");
  const findCompound = createCompoundFinder(heard, text, (at) => smallAt(at) !== undefined);

  /** 係咪高峰 is 係 and 咪高峰, not 係咪 and 高峰. */
  const cutsName = (at: number, end: number, isKnown: (piece: string) => boolean) => {
    for (let first = at + 1; first < end; first++) {
      for (let last = Math.max(end + 1, first + 2); last <= Math.min(text.length, first + LONGEST); last++) {
        if (isKnown(text.slice(first, last))) return true;
      }
    }
    return false;
  };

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
    const isSound =
      sounds.length === end - at &&
      (sounds.every((alike, place) => alike.has(piece[place]!)) ||
        // A recognizer may miss the tones, too; but what it writes as a word is that word.
        (soundAlikeButForTone(piece, word, lang) && isNoWord(piece)));
    return lookalikes.get(piece) ?? (isSound ? word : undefined);
  };

  /** The end of the word that fills exactly this place, if one does. */
  const readWord = (at: number, end: number): number | undefined => {
    const piece = text.slice(at, end);
    if (cutsName(at, end, (one) => target.names.has(one))) return undefined;
    const own = isRepeated(piece) ? target.word : target.names.get(piece);
    const name = names.get(piece);
    // 出太阳 is a kind of weather, and names the sun.
    const namesTarget = target.comparable.length > 1 && piece.endsWith(target.comparable);
    if (own === undefined && name?.kind === "weather" && namesTarget) return undefined;
    const kind = kindOf(piece);
    if (kind) {
      const isAnswer =
        own === undefined ? name && isStating(previous()) : end - at > 1 || isOpening(previous());
      if (!isAnswer || !isClosed(end)) return cutsName(at, end, isName) ? undefined : add(kind, at, end);
    }
    // The 酒 of 白酒 is no 九.
    const soundsAlike = own === undefined && soundAlikeButForTone(piece, target.comparable, lang);
    if (soundsAlike && isWithinWord(heard, at, end)) return undefined;
    const lookalike = own === undefined ? findLookalike(at, end) : undefined;
    if (own === undefined && !name && lookalike === undefined) {
      const isAnswer = (isOpening(previous()) || isStating(previous())) && isClosed(end);
      const isOther = target.thing && target.kind === "thing" && isAnswer;
      return isOther && isOfSameHead(piece, target.comparable)
        ? add("rival", at, end, { kind: "thing" })
        : undefined;
    }

    const thing = own === undefined ? (name?.kind ?? target.kind) : target.kind;
    const longer = findCompound(at, end, thing, own !== undefined);
    const compound = longer && !cutsName(at, longer, (one) => target.names.has(one)) ? longer : undefined;
    // 茶杯 is a kind of 杯.
    const isKindOfTarget = compound && thing !== "number" && target.names.has(text.slice(end, compound));
    if (compound && !isKindOfTarget) return add("rival", at, compound, { kind: thing });
    if (own !== undefined) {
      const before = words.at(-1);
      if (before?.end === at && target.shortNames.has(piece) && !isDescribedBy(before)) {
        words.pop();
        return add("rival", before.start, end, { kind: target.kind });
      }
      return add("target", at, isEnding(text[end]) ? end + 1 : end, { text: own, kind: target.kind });
    }
    if (lookalike !== undefined) return add("lookalike", at, end, { text: lookalike, kind: target.kind });
    // "One apple" names no number, nor does "one more".
    const isCounting = thing === "number" && target.kind !== "number" && (end - at > 1 || !isClosed(end));
    if (isCounting) return add("filler", at, end);
    // 洗碗 names no bowl, and who eats an apple says more than a verb.
    const goesOn = thing === "action" && !isMark(end) && smallAt(end) !== "is";
    const isPart = end - at === 1 && (previous() === "unknown" || goesOn);
    return add(isPart ? "unknown" : "rival", at, end, { kind: thing });
  };

  const readAt = (at: number): number => {
    if (isMark(at)) return add(QUESTION.test(text[at]!) ? "question" : "pause", at, at + 1);
    LATIN.lastIndex = at;
    const [latin = "", space = ""] = LATIN.exec(text) ?? [];
    const shortest = at + Math.max(1, latin.length - space.length);
    for (let end = Math.min(text.length, at + Math.max(target.longest, LONGEST)); end >= shortest; end--) {
      const next = readWord(at, end);
      if (next !== undefined) return next;
    }
    return add("unknown", at, shortest + space.length);
  };
  for (let at = 0; at < text.length; ) at = readAt(at);
  return words;
}
