import type { ArticulationItem } from "@/content";

/** Single finals, or whole syllables, words and expressions in five levels. */
export type ArticulationCategory = "VOWEL" | "COMPREHENSIVE";

export type ArticulationBank = Readonly<Record<ArticulationCategory, readonly ArticulationItem[]>>;
