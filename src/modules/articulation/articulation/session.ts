/*
 * Puts a session together from freshly drawn items, the welcome in the learner's language and the
 * adapter that judges what is said. Vowels and words share this path and differ in how the judge
 * is set up.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { TrainingSession } from "@/modules/shared";
import { createSoundAdapter, createSoundJudge } from "../soundAdapter";
import { buildArticulationItems } from "./items";
import type { ArticulationCategory } from "./types";

export const ARTICULATION_TEXTS = {
  mandarin: {
    title: "构音训练",
    welcome: "跟着示范，练习发音。",
    instruction: { VOWEL: "元音训练：听标准音后跟读", COMPREHENSIVE: "综合训练：听标准音后跟读" },
  },
  cantonese: {
    title: "構音訓練",
    welcome: "跟住示範，練習發音。",
    instruction: { VOWEL: "元音訓練：聽標準音後跟讀", COMPREHENSIVE: "綜合訓練：聽標準音後跟讀" },
  },
};

/**
 * Each call draws anew, so the caller has to keep the session instead of making it at every
 * render. The judge reads the item's `instruction`, which holds the reading of the entry, not a
 * sentence for the learner.
 */
export function createArticulationSession(
  category: ArticulationCategory,
  lang: TrainingLanguage,
  level: Level,
): TrainingSession {
  const { title, welcome } = ARTICULATION_TEXTS[lang];
  const isVowel = category === "VOWEL";
  return {
    module: "articulation",
    items: buildArticulationItems(category, lang, level),
    itemTimeoutMs: 0,
    welcomeConfig: { title, instruction: welcome },
    adapter: createSoundAdapter(
      createSoundJudge(lang, ({ instruction }) => instruction, isVowel ? "vowel" : "word"),
      isVowel ? "articulation_vowel" : undefined,
    ),
  };
}
