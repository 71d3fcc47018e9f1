import type { TrainingLanguage } from "@/core";

/** To somebody whose words were understood, though nobody could judge them. Nothing has failed. */
export const UNJUDGED_ANSWER: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: "听到你说的了。这句没有评分，不影响成绩。",
  cantonese: "聽到你講嘅嘢喇。呢句冇評分，唔影響成績。",
};

export const UNJUDGED_SESSION: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: "你说的都听到了。这次没有评分，不影响成绩。",
  cantonese: "你講嘅嘢都聽到喇。今次冇評分，唔影響成績。",
};

/** Beside the figures of a session, which leave these items out. */
export const nameUnjudged = (count: number, isCantonese: boolean): string =>
  isCantonese ? `另外${count}題冇評分` : `另外${count}题没有评分`;
