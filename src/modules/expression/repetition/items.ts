import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSpeechItem, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { REPETITION_LEVELS } from "./levels";
import { REPETITION_BANK, type RepetitionEntry } from "./repetition.bank";

export const REPETITION_MODULE = "expression_repetition";

const getItemId = ({ id }: RepetitionEntry) => `rep_${id}`;

export const getText = (entry: RepetitionEntry, lang: TrainingLanguage): string =>
  lang === "cantonese" ? entry.zhHant : entry.zh;

export const getRomanization = (entry: RepetitionEntry, lang: TrainingLanguage): string =>
  lang === "cantonese" ? entry.pinyinHant : entry.pinyin;

/** The hand-written entry behind an item. Nobody has proofread the romanization of the others, so it isn't used. */
export const getBankEntry = (itemId: string): RepetitionEntry | undefined =>
  REPETITION_BANK.find((entry) => getItemId(entry) === itemId);

/** `cloudItemIds`: the entries that a guide has chosen, all of them in their order. */
export function buildRepetitionItems(
  entries: readonly RepetitionEntry[],
  lang: TrainingLanguage,
  level: Level,
  count: number,
  cloudItemIds?: readonly string[],
): GEFItem[] {
  const candidates = entries.filter((entry) => entry.level === level && getText(entry, lang));
  return createDraw(cloudItemIds)
    .pick(candidates, count)
    .map((entry) => buildItem(entry, lang, level));
}

function buildItem(entry: RepetitionEntry, lang: TrainingLanguage, level: Level): GEFItem {
  const text = getText(entry, lang);
  return buildGEFSpeechItem({
    id: getItemId(entry),
    conceptId: entry.conceptId,
    module: REPETITION_MODULE,
    difficulty: level,
    stimulusType: "text",
    stimulusContent: text,
    targetText: text,
    hints: {
      category: `${entry.category}场景`,
      feature: getRomanization(entry, lang),
      firstSound: [...text][0],
    },
  });
}

/** A guide's choice of texts for a cloud room: new ones at every call, the same in both languages. */
export function pickRepetitionItemIds(level: Level, _lang?: TrainingLanguage): string[] {
  const candidates = REPETITION_BANK.filter((entry) => entry.level === level);
  return drawItemIds(candidates, REPETITION_LEVELS[level].itemCount);
}
