import { EXCLUDED_CONCEPT_IDS } from "@/content";
import type { WordSceneItem } from "@/engine";
import { WORD_SCENE_ITEMS_L4, WORD_SCENE_ITEMS_L5 } from "./scenes.bank";

export function isSceneItemAllowed({ targetConceptIds, distractorConceptIds }: WordSceneItem): boolean {
  return ![...targetConceptIds, ...distractorConceptIds].some((id) => EXCLUDED_CONCEPT_IDS.has(id));
}

/** The items of level 4 or 5 without those that show illness or death. */
export function getWordSceneItems(level: number): WordSceneItem[] {
  return (level === 4 ? WORD_SCENE_ITEMS_L4 : WORD_SCENE_ITEMS_L5).filter(isSceneItemAllowed);
}
