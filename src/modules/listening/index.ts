export { pickFunctionalListeningItemIds } from "./functional/items";
export { pickSemanticItemIds } from "./semantic/items";
export { pickSentenceItemIds } from "./sentence/items";
export { pickWordComprehensionItemIds } from "./word/items";
export { getWordSceneItems, isSceneItemAllowed } from "./word/scenes";
