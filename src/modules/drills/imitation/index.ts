/*
 * Builds the items in which a learner writes a new sentence after a model: the level picks the
 * bank's rows and the subtype, the index picks the row and helps to pick the picture.
 */
import { selectCueImage } from "../cues";
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import { SENTENCE_IMITATION_BANK } from "./sentences.bank";

const SENTENCE_IMITATION_SUBTYPES = [
  "基础主谓宾",
  "动宾搭配扩展",
  "时间地点方式状语",
  "顺序并列连接",
  "逻辑复句",
];

export const buildSentenceImitationItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Indexes count from 1 and wrap around, so with 30 rows item 31 shows row 1 again.
  const row = pickFromNewAphasiaPool(SENTENCE_IMITATION_BANK[level]!, index);
  const { model, modelHant, frame, frameHant } = row;
  const subtype = SENTENCE_IMITATION_SUBTYPES[level - 1]!;
  const { url, quality } = selectCueImage(model, `${model} ${frame}`, level, index);
  // The model's first character as firstSound lets localizeNewAphasiaHints recognize it and show
  // that of the traditional answer.
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype,
    prompt: model,
    promptHant: modelHant,
    answer: model,
    answerHant: modelHant,
    options: [],
    instruction: "照着句子的结构写一句新的话。",
    instructionHant: "照住句子結構寫一句新說話。",
    hints: { category: subtype, sentenceFrame: frame, sentenceFrameHant: frameHant, firstSound: model[0]! },
    stimulusImageUrl: url,
    stimulusImageQuality: quality,
    scoringTags: ["writing", "sentence_imitation", "structure_match"],
  });
};
