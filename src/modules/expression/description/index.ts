export { DescriptionResults } from "./DescriptionResults";
export { DescriptionScene } from "./DescriptionScene";
export { DESCRIPTION_LEVELS, DESCRIPTION_SCORE_WEIGHTS, DESCRIPTION_TITLE } from "./levels";
export { pickSceneItemIds, resolveScenes } from "./picker";
export { getSceneTexts, PICTURE_SCENE_BANK, type PictureScene } from "./scenes";
export { useDescriptionSet } from "./useDescriptionSet";
