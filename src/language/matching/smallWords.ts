import type { TrainingLanguage } from "@/core";
import { listSmallWords, type SmallWordKind } from "./meantWords.table";
import { toComparable } from "./nameForms";
import { isOneOf } from "./speechPattern";

const LONGEST = 6;
/** "A bowl, I think." */
const isClosing = isOneOf("closers of");

const PUNCTUATION = /[\p{P}\s]/u;

const tables = new Map<TrainingLanguage, ReadonlyMap<string, SmallWordKind>>();

function getTable(lang: TrainingLanguage): ReadonlyMap<string, SmallWordKind> {
  const known = tables.get(lang);
  if (known) return known;
  const words = new Map(listSmallWords(lang).map(([word, kind]) => [toComparable(word), kind]));
  tables.set(lang, words);
  return words;
}

/** Where small words stand in a comparable text. */
export function findSmallWords(text: string, lang: TrainingLanguage) {
  const table = getTable(lang);
  const isEnd = (place: number) => !text[place] || PUNCTUATION.test(text[place]);
  const kindOf = (start: number, end: number) =>
    end - start <= LONGEST ? table.get(text.slice(start, end)) : undefined;
  /** The kind of the longest small word from here on. */
  const kindAt = (place: number): SmallWordKind => {
    for (let end = place + LONGEST; end > place; end--) {
      const kind = kindOf(place, end);
      if (kind) return kind;
    }
    return "unknown";
  };
  /** Whether an answer may end here: nothing but particles follow. */
  const isClosed = (place: number) => isEnd(place) || isClosing(kindAt(place));
  return { isEnd, kindOf, kindAt, isClosed };
}

export type SmallWords = ReturnType<typeof findSmallWords>;
