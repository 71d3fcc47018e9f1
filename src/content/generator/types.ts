/** An answer to choose, in simplified Mandarin and traditional Cantonese. */
export interface WordOption {
  text: string;
  textHant: string;
  isCorrect: boolean;
}

/** A heard word whose meaning, category or use is to be chosen. */
export interface SemanticItem {
  id: string;
  word: string;
  wordHant: string;
  level: number;
  options: WordOption[];
}

/** A heard sentence with its task: choose its word, put its steps in order, or say whether it is true. */
export interface SentenceComprehensionItem {
  id: string;
  sentence: string;
  sentenceHant: string;
  type: "match" | "sequence" | "judgment";
  level: number;
  /** For "match": exactly one is right. */
  options?: WordOption[];
  /** For "sequence": the steps in their right order. */
  correctSequence?: string[];
  correctSequenceHant?: string[];
  /** For "judgment". */
  isTrue?: boolean;
}

/** A sentence with a blank, written "___", for each of its answers. */
export interface FillBlankItem {
  id: number;
  level: number;
  template: string;
  templateHant: string;
  answers: string[];
  answersHant: string[];
  distractors: string[];
  distractorsHant: string[];
  fullSentence: string;
  fullSentenceHant: string;
  image?: string;
}

/** Words to copy or to write from dictation that take about the same effort. */
export interface WordLevelGroup {
  level: number;
  items: { zh: string; zhHant: string; pinyin: string }[];
}

export interface ToneItem {
  id: number;
  char: string;
  /** Pinyin with its tone mark, or Jyutping with its tone digit. */
  pinyin: string;
  /** 0 for a syllable without a tone of its own. */
  tone: number;
  level: number;
}

export interface ArticulationItem {
  text: string;
  pinyin: string;
  guide: string;
  guideHant?: string;
  /** What speech synthesis says in place of the text. */
  audioText?: string;
  audioTextHant?: string;
  level?: number;
}
