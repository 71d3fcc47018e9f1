import type { ToneItem } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSpeechItem, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { TONE_HINTS } from "./display";
import { CANTONESE_TONE_BANK, MANDARIN_TONE_BANK } from "./tones.bank";

const SESSION_SIZE = 5;

const listOfLevel = (level: Level, language: TrainingLanguage): ToneItem[] =>
  (language === "cantonese" ? CANTONESE_TONE_BANK : MANDARIN_TONE_BANK).filter((one) => one.level === level);

/** Many words begin with the same character; one session asks for it once. */
const withoutRepeats = (entries: readonly ToneItem[]): ToneItem[] => [
  ...new Map(entries.map((entry) => [entry.char, entry])).values(),
];

/** The characters of one session; in a cloud room those that the guide has chosen. */
export function drawTones(level: Level, language: TrainingLanguage, cloudItemIds?: readonly string[]) {
  const { inRoom, pick } = createDraw(cloudItemIds);
  const candidates = listOfLevel(level, language);
  return pick(inRoom ? candidates : withoutRepeats(candidates), SESSION_SIZE);
}

/** A guide's choice of characters for a cloud room: new ones at every call. */
export const pickToneItemIds = (level: Level, language: TrainingLanguage): string[] =>
  drawItemIds(withoutRepeats(listOfLevel(level, language)), SESSION_SIZE);

export function buildToneItem(entry: ToneItem, place: number, language: TrainingLanguage): GEFItem {
  const { id, char, pinyin, tone, level } = entry;
  return buildGEFSpeechItem({
    id: `tone_${id}_${place}`,
    module: "articulation",
    difficulty: level,
    stimulusType: "text",
    stimulusContent: char,
    targetText: char,
    acceptableVariants: [char],
    hints: {
      category: `第${tone}${language === "cantonese" ? "聲" : "声"}`,
      feature: TONE_HINTS[language][tone],
      firstSound: char,
    },
    instruction: pinyin,
  });
}
