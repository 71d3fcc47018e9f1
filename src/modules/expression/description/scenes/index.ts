/*
 * Joins the scene lists of all levels into one bank ordered by id, and passes on the scene types
 * and getSceneTexts.
 */
import { LEVEL_1_SCENES } from "./level1";
import { LEVEL_2_SCENES } from "./level2";
import { LEVEL_2_MORE_SCENES } from "./level2b";
import { LEVEL_3_SCENES } from "./level3";
import { LEVEL_4_SCENES } from "./level4";
import { LEVEL_5_SCENES } from "./level5";
import type { PictureScene } from "./types";

/**
 * Spreading makes a new array, so the in-place sort leaves the level lists untouched.
 */
export const PICTURE_SCENE_BANK: readonly PictureScene[] = [
  ...LEVEL_1_SCENES,
  ...LEVEL_2_SCENES,
  ...LEVEL_2_MORE_SCENES,
  ...LEVEL_3_SCENES,
  ...LEVEL_4_SCENES,
  ...LEVEL_5_SCENES,
].sort((a, b) => a.id - b.id);
export { getSceneTexts } from "./sceneTexts";
export {
  DESCRIPTION_PROMPT_KEYS,
  type DescriptionPromptKey,
  type DescriptionPrompts,
  type PictureScene,
} from "./types";
