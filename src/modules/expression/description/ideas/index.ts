import type { TrainingLanguage } from "@/core";
import { LEVEL_1_IDEAS } from "./level1";
import { LEVEL_2_IDEAS } from "./level2";
import { LEVEL_3_IDEAS } from "./level3";
import { LEVEL_4_IDEAS } from "./level4";
import { LEVEL_5_IDEAS } from "./level5";
import { tellsOtherAction } from "./otherAction";
import { getShareTold } from "./shareTold";
import type { SceneIdeas } from "./types";

/** What there is to tell about each scene: an account in the learner's own words is judged by it. */
export const SCENE_IDEAS: SceneIdeas = {
  ...LEVEL_1_IDEAS,
  ...LEVEL_2_IDEAS,
  ...LEVEL_3_IDEAS,
  ...LEVEL_4_IDEAS,
  ...LEVEL_5_IDEAS,
};

/** How much of a scene an account tells, from 0 to 1, and whether people do something else in it. */
export function readAccount(
  sceneId: number,
  account: string,
  language: TrainingLanguage,
): { told: number; isOther: boolean } {
  const ideas = SCENE_IDEAS[sceneId]!;
  if (!tellsOtherAction(sceneId, ideas, account, language)) {
    return { told: getShareTold(ideas, account, language), isOther: false };
  }
  // The bed of 起床 is none in which somebody sleeps: of such an account only the people are right.
  const who = ideas.filter(([, , kind]) => kind === "who");
  const share = who.length > 0 ? getShareTold(who, account, language) : 0;
  return { told: (share * who.length) / ideas.length, isOther: true };
}
