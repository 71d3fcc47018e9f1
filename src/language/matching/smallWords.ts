import type { TrainingLanguage } from "@/core";
import { listSpeechWords, type SpeechLetter } from "./meantWords.table";
import { toComparable } from "./nameForms";

const LONGEST = 6;
/** Small words that close an answer: "a bowl, I think". */
const CLOSING = "hlbqd";

const PUNCTUATION = /[\p{P}\s]/u;

const tables = new Map<TrainingLanguage, ReadonlyMap<string, SpeechLetter>>();

function getTable(lang: TrainingLanguage): ReadonlyMap<string, SpeechLetter> {
  const known = tables.get(lang);
  if (known) return known;
  const words = new Map(listSpeechWords(lang).map(([word, letter]) => [toComparable(word), letter]));
  tables.set(lang, words);
  return words;
}

/** Where small words stand in a comparable text. */
export function findSmallWords(text: string, lang: TrainingLanguage) {
  const table = getTable(lang);
  const isEnd = (place: number) => !text[place] || PUNCTUATION.test(text[place]);
  const letterOf = (start: number, end: number) =>
    end - start <= LONGEST ? table.get(text.slice(start, end)) : undefined;
  /** The letter of the longest small word from here on, or `x`. */
  const letterAt = (place: number): SpeechLetter => {
    for (let end = place + LONGEST; end > place; end--) {
      const letter = letterOf(place, end);
      if (letter) return letter;
    }
    return "x";
  };
  /** Whether an answer may end here: nothing but particles follow. */
  const isClosed = (place: number) => isEnd(place) || CLOSING.includes(letterAt(place));
  return { isEnd, letterOf, letterAt, isClosed };
}

export type SmallWords = ReturnType<typeof findSmallWords>;
