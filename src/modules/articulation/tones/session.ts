/*
 * Draws the characters of a session, builds a speech item from each and returns them with the
 * adapter that judges their tones. `entries` leads from an item's id back to the character, whose
 * tone the item itself holds only within texts.
 */
import type { ToneItem } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { TrainingSession } from "@/modules/shared";
import { createSoundAdapter } from "../soundAdapter";
import { buildToneItem, drawTones } from "./items";
import { createToneJudge } from "./judgeTone";

const WELCOME = {
  mandarin: { title: "声调训练", instruction: "听声调，跟着练习正确的声调。" },
  cantonese: { title: "聲調訓練", instruction: "聽聲調，跟住練習正確嘅聲調。" },
};

export interface ToneSession extends TrainingSession {
  /** Item id → the character with its tone. */
  entries: ReadonlyMap<string, ToneItem>;
}

export function createToneSession(
  level: Level,
  lang: TrainingLanguage,
  cloudItemIds?: readonly string[],
): ToneSession {
  const drawn = drawTones(level, lang, cloudItemIds);
  // Keeps the order of `drawn`, as `entries` pairs the two lists by index.
  const items = drawn.map((entry, place) => buildToneItem(entry, place, lang));
  return {
    module: "articulation",
    items,
    entries: new Map(items.map(({ id }, place) => [id, drawn[place]!])),
    itemTimeoutMs: 0,
    welcomeConfig: WELCOME[lang],
    adapter: createSoundAdapter(createToneJudge(lang), "articulation_tone"),
  };
}
