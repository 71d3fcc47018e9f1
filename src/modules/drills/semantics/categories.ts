import { readAnswers, type TextPair } from "../items/question";
import type { NewAphasiaOption } from "../items/types";
import { SEMANTIC_PRACTICE_CATEGORIES } from "./categories.bank";

export interface SemanticQuestion {
  question: TextPair;
  /** The right one first. */
  options: readonly NewAphasiaOption[];
}

const CATEGORIES = SEMANTIC_PRACTICE_CATEGORIES.map(({ name, words }) => ({
  name,
  words: readAnswers(words),
}));

/** Three words from three other categories. The number moves them on, so that questions of a category differ. */
function pickSemanticDistractors(category: string, start: number): NewAphasiaOption[] {
  const pool = CATEGORIES.filter(({ name }) => name[0] !== category).flatMap(({ words }) => words);
  return [start, start + 7, start + 17].map((place) => pool[place % pool.length]!);
}

/** Which word belongs to the named category? */
export const CATEGORY_QUESTIONS: readonly SemanticQuestion[] = CATEGORIES.flatMap(({ name, words }, place) =>
  words.slice(0, 5).map((word, wordPlace) => ({
    question: [`哪一个属于${name[0]}？`, `邊一個屬於${name[1]}？`],
    options: [word, ...pickSemanticDistractors(name[0], place * 5 + wordPlace)],
  })),
);

/** Which word belongs to the two given ones? The category isn't named. */
export const GROUP_QUESTIONS: readonly SemanticQuestion[] = CATEGORIES.flatMap(({ name, words }, place) =>
  Array.from({ length: 5 }, (_, start): SemanticQuestion => {
    const [first, second, third] = [start, start + 1, start + 2].map((one) => words[one % words.length]!);
    return {
      question: [
        `“${first!.text}、${second!.text}”是一类，哪一个也属于这一类？`,
        `「${first!.textHant}、${second!.textHant}」係同一類，邊一個都屬於呢一類？`,
      ],
      options: [third!, ...pickSemanticDistractors(name[0], place * 6 + start)],
    };
  }),
);
