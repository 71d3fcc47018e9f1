export { pickWordComprehensionItemIds } from "./word/items";
export { getWordSceneItems, isSceneItemAllowed } from "./word/scenes";
