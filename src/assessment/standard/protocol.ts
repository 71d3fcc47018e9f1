import type { AssessmentSubtest } from "./types";

export const ASSESSMENT_PROTOCOL_VERSION = "v1.1";

export interface AssessmentOption {
  id: string;
  text: string;
  imageUrl?: string;
  isCorrect: boolean;
}

/** One task of the assessment. A field that ends in "Hant" is the Cantonese form of the one without. */
export interface AssessmentProtocolItem {
  id: string;
  subtest: AssessmentSubtest;
  /** From 1, within the subtest. */
  order: number;
  level: 1 | 2 | 3 | 4 | 5;
  conceptId?: string;
  semanticCategory?: "food" | "animal" | "tool" | "place" | "body_part";
  syllableCount?: number;
  wordFrequency?: "high" | "mid" | "low";
  maxScore: number;
  distractorPrinciple?:
    | "semantic_similar"
    | "phonetic_similar"
    | "action_reversal"
    | "subject_swap"
    | "detail_confusion";
  stimulusType: "image" | "audio";
  /** Spoken, or the words for a picture. */
  stimulusContent: string;
  stimulusContentHant?: string;
  stimulusImageUrl?: string;
  targetResponse: string;
  targetResponseHant?: string;
  acceptableVariants?: readonly string[];
  acceptableVariantsHant?: readonly string[];
  /** Of a phrase: words in simplified script that sound nearly like a part of it and mean something else. */
  otherWords?: readonly string[];
  timeoutMs: number;
  responseType: "speech" | "selection";
  options?: readonly AssessmentOption[];
  optionsHant?: readonly AssessmentOption[];
  instruction: string;
  instructionHant: string;
}

/** An item as one learner gets it. */
export interface AssessmentItemTexts {
  stimulus: string;
  target: string;
  instruction: string;
  options: readonly AssessmentOption[];
}

export function getItemTexts(item: AssessmentProtocolItem, isCantonese: boolean): AssessmentItemTexts {
  const choose = <T>(simplified: T, traditional: T | undefined): T =>
    isCantonese ? (traditional ?? simplified) : simplified;
  return {
    stimulus: choose(item.stimulusContent, item.stimulusContentHant),
    target: choose(item.targetResponse, item.targetResponseHant),
    instruction: choose(item.instruction, item.instructionHant),
    options: choose(item.options, item.optionsHant) ?? [],
  };
}
