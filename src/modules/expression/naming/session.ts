import { type ContentEntry, getTrainingContent } from "@/content";
import { getTrainingName, type TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFConceptSpeechItems } from "@/engine";
import { createSpokenWordAdapter, type TrainingSession } from "@/modules/shared";
import { NAMING_LEVELS } from "./levels";

const MODULE = "expression_naming";

const WELCOME = { mandarin: "看图片，说出物品的名称。", cantonese: "睇圖片，講出物品嘅名稱。" };

/** The pictures of one session, together with everything known about their words. */
export interface NamingSession extends TrainingSession {
  entries: ReadonlyMap<string, ContentEntry>;
}

/** `conceptIds`: the pictures that a guide has chosen, in their order. */
export function createNamingSession(
  level: Level,
  lang: TrainingLanguage,
  conceptIds: readonly string[] = [],
): NamingSession {
  const content = getTrainingContent(MODULE, level, lang);
  const entries = new Map(content.map((entry) => [entry.concept.id, entry]));
  const chosen = conceptIds.flatMap((id) => entries.get(id) ?? []);
  const { itemCount, timeLimit } = NAMING_LEVELS[level];
  return {
    module: MODULE,
    entries,
    items: conceptIds.length
      ? buildGEFConceptSpeechItems(chosen, MODULE, level, itemCount, true)
      : buildGEFConceptSpeechItems(content, MODULE, level, itemCount),
    itemTimeoutMs: timeLimit * 1000,
    welcomeConfig: { title: getTrainingName("EXPRESSION_NAMING", lang), instruction: WELCOME[lang] },
    adapter: createSpokenWordAdapter({
      taskType: "speech",
      lang,
      levels: NAMING_LEVELS,
      getRomanization: (conceptId) => entries.get(conceptId)?.lexical.romanization,
    }),
  };
}

/** A guide's choice of pictures for a cloud room: new ones at every call. */
export function pickNamingItemIds(level: Level, lang: TrainingLanguage): string[] {
  return getTrainingContent(MODULE, level, lang)
    .slice(0, NAMING_LEVELS[level].itemCount)
    .map(({ concept }) => concept.id);
}
