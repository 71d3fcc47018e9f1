/*
 * Builds the semantic reading questions, from sorting words into categories up to finding what
 * three cue words share. The builder takes the bank's entry for the level, picks a question by
 * index and hands both scripts of it on together. Every source of questions has to put the right
 * answer first, because the builder reads the answer from there. In each pair of texts the
 * Simplified one comes before the Cantonese one.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import { askQuestion, readAnswers, type TextPair } from "../items/question";
import { SEMANTIC_ASSOCIATION_ROWS } from "./associations.bank";
import { CATEGORY_QUESTIONS, GROUP_QUESTIONS, type SemanticQuestion } from "./categories";
import { SEMANTIC_NETWORK_ROWS } from "./networks.bank";
import { SEMANTIC_RELATION_ROWS } from "./relations.bank";
import type { SemanticQuestionRow } from "./rows";

interface SemanticLevel {
  /**
   * Shown as the category hint too, not just stored as the item's subtype.
   */
  subtype: string;
  /**
   * Added behind the two tags that the levels share.
   */
  scoringTag: string;
  instruction: TextPair;
  questions: readonly SemanticQuestion[];
}

/** Every question once as it stands, then once more with a few words before it. */
function askTwice(rows: readonly SemanticQuestionRow[], again: TextPair): SemanticQuestion[] {
  // The plain round comes first as a whole, so the two askings of a row lie a full list apart:
  // with 25 rows, the first is at places 0 and 25. Reordering the rows changes which question an
  // index gives.
  return [["", ""], again].flatMap((opening) =>
    rows.map(({ question, answers }) => ({
      question: [opening[0] + question[0], opening[1] + question[1]],
      options: readAnswers(answers),
    })),
  );
}

/**
 * Two ways to ask about the same cues. The bank goes through all rows with the first wording
 * before it starts on the second.
 */
const NETWORK_QUESTIONS: readonly ((cues: TextPair) => TextPair)[] = [
  ([cues, cuesHant]) => [`“${cues}”最相关的是什么？`, `「${cuesHant}」最相關係咩？`],
  ([cues, cuesHant]) => [
    `把这些词放在一起，“${cues}”最合适的是什么？`,
    `將呢啲詞放埋一齊，「${cuesHant}」最合適係咩？`,
  ],
];

/** One kind of question for each level, from level 1 up. */
const SEMANTIC_PRACTICE_BANK: readonly SemanticLevel[] = [
  {
    subtype: "图/词分类",
    scoringTag: "semantic_category_direct",
    instruction: ["看清类别，选择属于这一类的词。", "睇清類別，揀屬於呢一類嘅詞。"],
    questions: CATEGORY_QUESTIONS,
  },
  {
    subtype: "同类归组",
    scoringTag: "semantic_category_induction",
    instruction: ["先看前面的两个词，再选择同一类的词。", "先睇前面兩個詞，再揀同一類嘅詞。"],
    questions: GROUP_QUESTIONS,
  },
  {
    subtype: "语义关联",
    scoringTag: "semantic_association",
    instruction: ["读题目，选择最常用、最合适的关联答案。", "讀題目，揀最常用、最合適嘅關聯答案。"],
    questions: askTwice(SEMANTIC_ASSOCIATION_ROWS, ["想一想，", "諗一諗，"]),
  },
  {
    subtype: "同义/反义/功能关联",
    scoringTag: "semantic_relation_type",
    instruction: ["看清题目要求的关系，再选择答案。", "睇清題目要求嘅關係，再揀答案。"],
    questions: askTwice(SEMANTIC_RELATION_ROWS, ["再看一遍，", "再睇一次，"]),
  },
  {
    subtype: "多词语义网络",
    scoringTag: "semantic_network_integration",
    instruction: ["把几个线索词合在一起想，选择最相关的答案。", "將幾個線索詞合埋一齊諗，揀最相關嘅答案。"],
    questions: NETWORK_QUESTIONS.flatMap((ask) =>
      SEMANTIC_NETWORK_ROWS.map(({ cues, answers }) => ({
        question: ask(cues),
        options: readAnswers(answers),
      })),
    ),
  },
];

export const buildSemanticPracticeItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Levels count from 1 and the bank from 0. A level without an entry would throw here, at the
  // destructuring.
  const { subtype, scoringTag, instruction, questions } = SEMANTIC_PRACTICE_BANK[level - 1]!;
  const { question, options } = pickFromNewAphasiaPool(questions, index);
  // Taken from the question's own list, where the right answer still stands first.
  const answer = options[0]!.text;
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype,
    ...askQuestion(question, options),
    instruction: instruction[0],
    instructionHant: instruction[1],
    // The Cantonese hints are found by these texts: the whole answer, and its first character.
    hints: { category: subtype, feature: answer, firstSound: answer[0]! },
    scoringTags: ["reading", "semantic_category", scoringTag],
  });
};
