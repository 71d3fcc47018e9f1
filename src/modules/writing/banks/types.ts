export type WritingTrainingType = "COPY" | "DICTATION" | "FREE";

/** Simplified script with Mandarin wording, and what a Cantonese speaker says, in traditional script. */
export interface WritingText {
  zh: string;
  zhHant: string;
}

export interface WritingCopyText extends WritingText {
  /** Of `zh`: one syllable for each character. */
  pinyin: string;
}

export interface WritingPrompt extends WritingText {
  /** How much to write. */
  hint: string;
  hintHant: string;
}

export interface WritingSessionItem {
  /** Names a place in the session, not a text of the bank. */
  id: string;
  type: WritingTrainingType;
  /** The text to copy, the text to write from dictation, or the question to answer. */
  stimulus: string;
  hint: string;
  /** For copying in Mandarin only. */
  pinyin?: string;
}
