export { DescriptionResults } from "./DescriptionResults";
export { DescriptionScene } from "./DescriptionScene";
export { DESCRIPTION_ERROR_ADVICE, DESCRIPTION_ERROR_LABELS } from "./errorKinds";
export * from "./levels";
export { pickSceneItemIds, resolveScenes } from "./picker";
export * from "./scenes";
export { useDescriptionSet } from "./useDescriptionSet";
