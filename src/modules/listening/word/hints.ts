import type { GEFHintLevel, GEFItem } from "@/engine";
import { isSceneLevel } from "./items";

/** The hints in words. Easy levels show the word itself all the time and need none. */
export function getWordHints({ hints }: GEFItem, level: number, hintLevel: GEFHintLevel): string[] {
  if (isSceneLevel(level)) {
    const categories = (hints.category ?? "").split("|").filter(Boolean);
    return categories.slice(0, hintLevel >= 2 ? categories.length : hintLevel);
  }
  if (level < 3) return [];
  const steps = [hints.category, hints.feature, hints.firstSound && `${hints.firstSound}...`];
  return steps.slice(0, hintLevel).filter((hint) => !!hint) as string[];
}
