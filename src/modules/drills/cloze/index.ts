/*
 * Builds the writing items in which a word is missing from a sentence. Level and index pick a row
 * from WRITING_CLOZE_BANK, describeGap turns it into the parts of a question, and
 * makeNewAphasiaItem completes the item. Where the level asks for it, a picture of the answer is
 * added.
 */
import { getConceptById } from "@/content";
import { MANDARIN_ASR_MAP } from "@/language";
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import type { TextPair } from "../items/question";
import { describeGap } from "../phrases";
import { WRITING_CLOZE_BANK } from "./bank";

interface WritingClozeLevel {
  subtype: TextPair;
  scoringTag: string;
  /** The learner is told to look: so the picture shows the missing thing itself, where there is one of it. */
  showsAnswer?: boolean;
}

/**
 * The place is the level minus one, as in WRITING_CLOZE_BANK, so the two must keep the same order
 * and length.
 */
const WRITING_CLOZE_LEVELS: readonly WritingClozeLevel[] = [
  {
    subtype: ["图片提示补常见名词", "圖片提示補常見名詞"],
    scoringTag: "cloze_image_direct",
    showsAnswer: true,
  },
  { subtype: ["动词约束补宾语", "動詞約束補賓語"], scoringTag: "cloze_verb_object" },
  { subtype: ["动作场景补动词或搭配", "動作場景補動詞或搭配"], scoringTag: "cloze_action_context" },
  { subtype: ["生活语义补关键词", "生活語義補關鍵詞"], scoringTag: "cloze_sentence_semantic" },
  { subtype: ["复句语境补关键成分", "複句語境補關鍵成分"], scoringTag: "cloze_cross_clause" },
];

/**
 * The word must equal one of the listed variants. Without such an entry, or without a concept for
 * it, the result is undefined.
 */
function findPictureOf(word: string): string | undefined {
  const named = MANDARIN_ASR_MAP.find(({ asrVariants }) => asrVariants.includes(word));
  return named && getConceptById(named.conceptId)?.imageUrl;
}

export const buildWritingClozeItem: NewAphasiaItemBuilder = (module, level, index) => {
  const { subtype, scoringTag, showsAnswer } = WRITING_CLOZE_LEVELS[level - 1]!;
  const row = pickFromNewAphasiaPool(WRITING_CLOZE_BANK[level - 1]!, index);
  const [, , answer] = row;
  // Only level 1 looks for one. A picture that is found is spread after describeGap and so
  // replaces any that came from there; otherwise that result stands.
  const picture = showsAnswer && findPictureOf(answer);
  return makeNewAphasiaItem({
    module,
    level,
    index,
    ...describeGap(row, subtype, level, index),
    ...(picture && { stimulusImageUrl: picture, stimulusImageQuality: "exact_object" as const }),
    instruction: "写出空格里缺少的固定词。",
    instructionHant: "寫出空格入面缺少嘅固定詞。",
    scoringTags: ["writing", "cloze", "closed_cloze", scoringTag],
  });
};
