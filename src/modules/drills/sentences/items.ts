/*
 * Builds the questions about a single quoted sentence. The builder takes the rows of the level,
 * picks one by index, sets the sentence in the quotation marks of each script and puts the
 * question behind it. Level 1 rows come without a question and are given a shared one, so that the
 * builder can treat the rows of every level alike.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import { askQuestion, readAnswers, type TextPair } from "../items/question";
import { SENTENCE_CORE_ROWS } from "./core.bank";
import { SENTENCE_DETAIL_ROWS } from "./details.bank";
import { SENTENCE_LINK_ROWS } from "./links.bank";
import { SENTENCE_LOGIC_ROWS } from "./logic.bank";
import { SENTENCE_ROLE_ROWS } from "./roles.bank";
import type { SentenceRow } from "./rows";

const CORE_QUESTION: TextPair = ["句子里的人在做什么？", "句入面嘅人做緊咩？"];

/** One kind of question for each level, from level 1 up. */
const SENTENCE_PRACTICE_BANK: readonly { subtype: string; rows: readonly SentenceRow[] }[] = [
  { subtype: "核心句义", rows: SENTENCE_CORE_ROWS.map((row) => ({ ...row, question: CORE_QUESTION })) },
  { subtype: "角色关系", rows: SENTENCE_ROLE_ROWS },
  { subtype: "句内细节", rows: SENTENCE_DETAIL_ROWS },
  { subtype: "多动作与连接", rows: SENTENCE_LINK_ROWS },
  { subtype: "复杂逻辑与错误监测", rows: SENTENCE_LOGIC_ROWS },
];

export const buildSentencePracticeItem: NewAphasiaItemBuilder = (module, level, index) => {
  const { subtype, rows } = SENTENCE_PRACTICE_BANK[level - 1]!;
  const { sentence, question, answers } = pickFromNewAphasiaPool(rows, index);
  // The sentence brings its own full stop, so only the marks are added: 爸爸在看书。 becomes “爸爸在看书。” in
  // Simplified and takes 「」 in Cantonese.
  const passage = [`“${sentence[0]}”`, `「${sentence[1]}」`] as const;
  // Kept by itself because it serves twice, as the question and as the sentence hint.
  const prompt = passage[0] + question[0];
  // Read once, so that the first-character hint and the options come from the same list, with the
  // right answer first.
  const options = readAnswers(answers);
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype,
    ...askQuestion([prompt, passage[1] + question[1]], options),
    passage,
    instruction: "阅读句子，完成理解判断。",
    instructionHant: "閱讀句子，完成理解判斷。",
    // The Cantonese hints are found by these texts: the whole prompt, and the answer's first character.
    hints: { category: subtype, sentenceFrame: prompt, firstSound: options[0]!.text[0]! },
    scoringTags: ["reading", "sentence_comprehension"],
  });
};
