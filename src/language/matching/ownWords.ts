import type { SmallWords } from "./smallWords";
import { isOneOf } from "./speechPattern";

/** Small words that browsers leave joined to a name after them, as in "係船", or before them, as in "矮的". */
const isJoinedBefore = isOneOf("hesitation being denying relating manners saying aspect");
const isJoinedAfter = isOneOf("closers of manners");
/** "One apple." */
const isMeasure = isOneOf("fillers");
/** Words for what a thing looks like, which are joined to its name: "红花". */
const LOOKS = "大小老红黄白黑绿蓝青花新旧高细";
/** Those that set a name apart where the browser can't tell words apart. */
const isApartAfter = isOneOf("closers of manners being denying wrong relating like");

type Place = [first: number, end: number];

let segmenter: Intl.Segmenter | undefined;

/** For each place the word that it belongs to. Firefox before 125 and Safari before 14.1 can't tell. */
function findWords(text: string): ((place: number) => Place) | undefined {
  if (!Intl.Segmenter) return undefined;
  segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
  const words = [...segmenter.segment(text)];
  return (place) => {
    const { index, segment } = words.findLast(({ index }) => index <= place)!;
    return [index, index + segment.length];
  };
}

/**
 * A name of one syllable is one only as a word of its own: 手 in 我的手, but not in 手机. Gives the longer word that it is a
 * part of. `kind` is what the name stands for, `isLed` says that a word that is known ends before it.
 */
export function createLongerWordFinder(heard: string, text: string, small: SmallWords) {
  let words: ReturnType<typeof findWords> | null = null;

  return (at: number, kind: string | undefined, isLed: boolean): Place | undefined => {
    if (words === null) words = findWords(heard);
    const isMeasured = (place: number) => kind === "number" && isMeasure(small.kindAt(place));
    const isSame = (place: number) => text[place] === text[at];
    if (!words) {
      const isApart =
        small.isEnd(at + 1) || isSame(at + 1) || isApartAfter(small.kindAt(at + 1)) || isMeasured(at + 1);
      if (isApart && (isLed || isSame(at - 1))) return undefined;
      return [isLed ? at : at - 1, at + (small.isEnd(at + 1) ? 1 : 2)];
    }
    const word = words(at);
    for (let place = word[0]; place < word[1]; place++) {
      const isJoined =
        place > at
          ? isJoinedAfter(small.kindAt(place)) || isMeasured(place)
          : isJoinedBefore(small.kindOf(place, place + 1) ?? "unknown") ||
            (kind === "thing" && LOOKS.includes(text[place]!));
      if (!isSame(place) && !isJoined) return word;
    }
    return undefined;
  };
}
