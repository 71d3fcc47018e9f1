import { LEVEL_1_IDEAS } from "./level1";
import { LEVEL_2_IDEAS } from "./level2";
import { LEVEL_3_IDEAS } from "./level3";
import { LEVEL_4_IDEAS } from "./level4";
import { LEVEL_5_IDEAS } from "./level5";
import type { SceneIdeas } from "./types";

export { getShareTold } from "./shareTold";

/** What there is to tell about each scene: an account in the learner's own words is judged by it. */
export const SCENE_IDEAS: SceneIdeas = {
  ...LEVEL_1_IDEAS,
  ...LEVEL_2_IDEAS,
  ...LEVEL_3_IDEAS,
  ...LEVEL_4_IDEAS,
  ...LEVEL_5_IDEAS,
};
