export {
  DESCRIPTION_LEVELS,
  DESCRIPTION_SCORE_WEIGHTS,
  PICTURE_SCENE_BANK,
  type PictureScene,
  pickSceneItemIds,
  resolveScenes,
} from "./description";
export { NAMING_HINTS, NAMING_LEVELS, pickNamingItemIds } from "./naming";
export {
  pickRepetitionItemIds,
  REPETITION_BANK,
  REPETITION_LEVELS,
  type RepetitionEntry,
} from "./repetition";
export {
  getStructureItemsForLevel,
  pickStructureItemIds,
  STRUCTURE_ITEM_COUNT,
  STRUCTURE_LEVELS,
} from "./sentence";
