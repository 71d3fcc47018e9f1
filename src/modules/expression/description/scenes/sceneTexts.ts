/*
 * Picks one language's fields of a scene, so that callers needn't know the paired names.
 */
import type { TrainingLanguage } from "@/core";
import type { PictureScene } from "./types";

/** A scene's texts in one language. */
export function getSceneTexts(scene: PictureScene, language: TrainingLanguage) {
  const { title, titleHant, description, descriptionHant, referenceKeywords, referenceKeywordsHant } = scene;
  // Any language but "cantonese" gets the Mandarin texts. Scene 78 has no key words, so its
  // reference is its description.
  return language === "cantonese"
    ? {
        title: titleHant,
        description: descriptionHant,
        prompts: scene.promptsHant,
        reference: referenceKeywordsHant ?? descriptionHant,
      }
    : { title, description, prompts: scene.prompts, reference: referenceKeywords ?? description };
}
