import type { NewAphasiaModuleId } from "../catalogue";

export interface NewAphasiaOption {
  text: string;
  textHant: string;
  imageUrl?: string;
}

export interface NewAphasiaHints {
  category: string;
  categoryHant?: string;
  feature?: string;
  firstSound: string;
  sentenceFrame?: string;
  sentenceFrameHant?: string;
}

/** Things to count, each with the same picture. */
export interface CountingStimulus {
  objectKey: string;
  objectLabel: string;
  objectLabelHant: string;
  classifier: string;
  classifierHant: string;
  count: number;
  objectImageUrl: string;
}

/** A recording that an item can't do without, with what an operator must know to bring another one. */
export interface NewAphasiaResource {
  id: string;
  filePath: string;
  type: "sound_effect";
  status: "ready";
  requiredByUser: boolean;
  requirement: string;
}

/** One practice item. Built once, the same on every device, and never changed. */
export interface NewAphasiaContentItem {
  id: string;
  module: NewAphasiaModuleId;
  /** 1-5 */
  level: number;
  /** What kind of item its level holds. */
  subtype: string;
  prompt: string;
  promptHant: string;
  /** The beginning of the prompt, where its question is about a text. In simplified Mandarin and traditional Cantonese. */
  passage?: readonly [string, string];
  answer: string;
  answerHant: string;
  acceptableAnswers: readonly string[];
  acceptableAnswersHant: readonly string[];
  /** In the order in which they are shown; none for spoken and written answers. */
  options: readonly NewAphasiaOption[];
  instruction: string;
  instructionHant: string;
  hints: NewAphasiaHints;
  stimulusImageUrl?: string;
  stimulusImageQuality?: "exact_action" | "exact_object";
  countingStimulus?: CountingStimulus;
  stimulusAudio?: string;
  poemTitle?: string;
  poemTitleHant?: string;
  poemAuthor?: string;
  poemSegments?: readonly string[];
  poemSegmentsHant?: readonly string[];
  poemSegmentsPinyin?: readonly string[];
  poemSegmentsJyutping?: readonly string[];
  /** Counts from 0. */
  activeSegmentIndex?: number;
  resourceStatus: string;
  resources: readonly NewAphasiaResource[];
  /** What the item trains. */
  scoringTags: readonly string[];
}
