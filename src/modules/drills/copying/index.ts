/*
 * Builds the items in which a group of three words from one category is copied. The index chooses
 * the category and the pass, and from these pickCategoryCopyWords takes the words. The joined
 * words are prompt and answer at once, and are also accepted without separators.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder } from "../items/makeItem";
import { CATEGORY_COPY_WORDS } from "./words.bank";

const CATEGORY_COPY_SUBTYPES = ["常见概念名词", "不常见概念名词", "动词", "形容词", "抽象词汇"];

/** How each simplified word is said. */
export const CATEGORY_COPY_PINYIN: Readonly<Record<string, string>> = Object.fromEntries(
  Object.values(CATEGORY_COPY_WORDS)
    .flat()
    .flatMap(({ words }) => words.map(([word, , pinyin]) => [word, pinyin])),
);

/** Three words for the item at a place. Each pass through the categories begins elsewhere, so no group comes twice. */
function pickCategoryCopyWords<Word>(words: readonly Word[], index: number, pass: number): Word[] {
  // Within a category the index grows by 5 each pass, so the start moves by 13, which is 3 places
  // in a list of ten. Item 1 takes places 2, 3 and 4; item 6, in pass 1, starts at 15 with step 3
  // and takes 5, 8 and 1.
  const start = 2 * index + 3 * pass;
  const step = pass % 2 === 0 ? 1 : 3;
  return [0, 1, 2].map((place) => words[(start + place * step) % words.length]!);
}

export const buildCategoryCopyItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Items 1 to 5 take one category each; item 6 is back at the first, in pass 1.
  const categories = CATEGORY_COPY_WORDS[level]!;
  const { category, categoryHant, words } = categories[(index - 1) % categories.length]!;
  const pass = Math.floor((index - 1) / categories.length);
  const picked = pickCategoryCopyWords(words, index, pass);
  const simplified = picked.map(([word]) => word);
  const traditional = picked.map(([, wordHant]) => wordHant);
  const answer = simplified.join("、");
  const answerHant = traditional.join("、");
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype: CATEGORY_COPY_SUBTYPES[level - 1]!,
    prompt: answer,
    promptHant: answerHant,
    answer,
    answerHant,
    acceptableAnswers: [answer, simplified.join("")],
    acceptableAnswersHant: [answerHant, traditional.join("")],
    options: [],
    instruction: "按同一类别抄写整组词语。",
    instructionHant: "按同一分類抄寫成組詞語。",
    hints: { category, categoryHant, feature: answer, firstSound: answer[0]! },
    scoringTags: ["writing", "category_copy", "category_concept_copy"],
  });
};
