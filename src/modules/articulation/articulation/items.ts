/*
 * Draws the items of a session and puts them into the form that the engine works with. The bank
 * for category and language is narrowed to the level, five entries are drawn from it, and each is
 * built into an item with what is shown, what is said and what is accepted.
 */
import {
  type ArticulationItem,
  generateArticulationInitialItems,
  generateArticulationWordItems,
} from "@/content";
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSpeechItem, type GEFItem } from "@/engine";
import { createDraw } from "@/modules/shared";
import { CANTONESE_ARTICULATION_BANK } from "./cantonese.bank";
import { MANDARIN_ARTICULATION_BANK } from "./mandarin.bank";
import type { ArticulationCategory } from "./types";

const SESSION_SIZE = 5;

/** In Mandarin the first two levels are made from the words of the other trainings. */
function getArticulationBank(
  category: ArticulationCategory,
  language: TrainingLanguage,
): readonly ArticulationItem[] {
  if (language === "cantonese") return CANTONESE_ARTICULATION_BANK[category];
  const entries = MANDARIN_ARTICULATION_BANK[category];
  return category === "VOWEL"
    ? entries
    : [...generateArticulationInitialItems(), ...generateArticulationWordItems(), ...entries];
}

export function buildArticulationItems(
  category: ArticulationCategory,
  language: TrainingLanguage,
  level: Level,
): GEFItem[] {
  // Finals have no level, so the filter lets them all through; compared with the level, none would
  // be left. The text serves as id during the draw.
  const candidates = getArticulationBank(category, language)
    .filter((entry) => category === "VOWEL" || entry.level === level)
    .map((entry) => ({ ...entry, id: entry.text }));
  // The item's id comes from its place, not its text: artic_VOWEL_0 to artic_VOWEL_4.
  return createDraw()
    .pick(candidates, SESSION_SIZE)
    .map((entry, place) => buildItem(entry, `artic_${category}_${place}`, language));
}

function buildItem(entry: ArticulationItem, id: string, language: TrainingLanguage): GEFItem {
  const isCantonese = language === "cantonese";
  const { text, level = 1 } = entry;
  // Nobody can say a letter: a final is said, and listened for, as a character that is read with it alone.
  const spoken = (isCantonese && entry.audioTextHant) || entry.audioText || text;
  // For aa, said as 鴉, both are accepted. For a word the two are equal, and the set leaves one.
  return buildGEFSpeechItem({
    id,
    module: "articulation",
    difficulty: level,
    stimulusType: "text",
    stimulusContent: text,
    targetText: spoken,
    acceptableVariants: [...new Set([text, spoken])],
    hints: { feature: (isCantonese && entry.guideHant) || entry.guide },
    instruction: entry.pinyin,
  });
}
