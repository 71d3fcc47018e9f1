/*
 * Turns a level and an item number into a finished item for the practice of phrases with a gap.
 * The level chooses a list of rows and a name for the kind of exercise, the number chooses the
 * row, and describeGap makes answers, hints and picture from them. The instructions and scoring
 * tags added at the end are the same at all levels.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import type { TextPair } from "../items/question";
import { PHRASE_CLOZE_BANK } from "./bank";
import { describeGap, type GapRow } from "./gap";

/**
 * Stands in step with PHRASE_CLOZE_BANK: the entry at level - 1 names the rows at the same place
 * there. A level added to the bank needs its pair here too, or describeGap fails when it takes the
 * pair apart. The text becomes the item's subtype and its category hint.
 */
const PHRASE_PRACTICE_SUBTYPES: readonly TextPair[] = [
  ["高频双字短语", "高頻雙字短語"],
  ["动宾短语", "動賓短語"],
  ["生活短句缺词", "生活短句缺詞"],
  ["情景短语完形", "情景短語完形"],
  ["补全并朗读完整短句", "補全並朗讀完整短句"],
];

function getPhraseClozeRow(level: number, index: number): GapRow {
  // Levels count from 1, so level 1 reads place 0. Level 0 or 6 finds nothing and ends in the
  // error below.
  const rows = PHRASE_CLOZE_BANK[level - 1];
  if (!rows) throw new Error(`Unsupported phrase practice level: ${level}`);
  // Item numbers count from 1 as well, so they go to the pool as they are.
  return pickFromNewAphasiaPool(rows, index);
}

export const buildPhrasePracticeItem: NewAphasiaItemBuilder = (module, level, index) => {
  // This comes first on purpose: it throws for an unknown level, which is what lets the lookup of
  // the subtype below do without a check of its own.
  const row = getPhraseClozeRow(level, index);
  return makeNewAphasiaItem({
    module,
    level,
    index,
    ...describeGap(row, PHRASE_PRACTICE_SUBTYPES[level - 1]!, level, index),
    instruction: "看清短语空格，说出合适的词。",
    instructionHant: "睇清短語空格，講出合適嘅詞。",
    scoringTags: ["speech", "phrase_cloze", "closed_response", "closed_cloze"],
  });
};
