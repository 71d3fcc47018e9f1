/*
 * Turns a level and a language into one complete session for building sentences. The level's
 * settings feed both the item builder and the time limit. The metas that come back with the items
 * go into the session and into the evaluation function, so display and judging read the same map.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { CloudSession } from "@/engine";
import type { TrainingSession } from "@/modules/shared";
import { createSentenceEvaluation } from "./evaluation";
import { inLanguage, STRUCTURE_ITEM_COUNT, STRUCTURE_LEVELS } from "./levels";
import { buildExpressionStructureItems, SENTENCE_MODULE, type SentenceItems } from "./sessionItems";
import { SENTENCE_TEXTS } from "./texts";

export type SentenceSession = TrainingSession & Pick<SentenceItems, "metas">;

export function createSentenceSession(
  level: Level,
  lang: TrainingLanguage,
  cloudSession?: Pick<CloudSession, "itemIds" | "randomSeed">,
): SentenceSession {
  const settings = STRUCTURE_LEVELS[level];
  const { items, metas } = buildExpressionStructureItems(
    level,
    lang,
    STRUCTURE_ITEM_COUNT,
    settings,
    cloudSession?.itemIds,
    cloudSession?.randomSeed,
  );
  // The level's limit is in seconds and the session wants milliseconds, so a limit of 20 becomes
  // 20000.
  return {
    module: SENTENCE_MODULE,
    items,
    metas,
    itemTimeoutMs: settings.timeLimit * 1000,
    welcomeConfig: {
      title: SENTENCE_TEXTS[lang].welcome,
      instruction: inLanguage(lang, settings.instruction, settings.instructionHant),
    },
    adapter: {
      // In one's own words nothing is built.
      taskType: level === 5 ? "speech" : "selection",
      evaluation: { evaluate: createSentenceEvaluation(level, lang, metas) },
    },
  };
}
