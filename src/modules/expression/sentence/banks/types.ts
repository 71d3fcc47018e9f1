/** Two words under a picture, or a whole sentence: its words stand between single spaces, without punctuation. */
export interface SpacedSentence {
  id: number;
  text: string;
  image: string;
  level: number;
}

/** A short sentence of `SPACED_SENTENCES` with blanks, written "___", for some of its words. */
export interface SentenceFrame {
  sentenceId: number;
  template: string;
  templateHant: string;
  answers: string[];
  answersHant: string[];
  distractors: string[];
  distractorsHant: string[];
}

/** A sentence to build around two keywords. The word bank holds all its words, and some others. */
export interface KeywordSentence {
  sentenceId: number;
  keywords: string[];
  keywordsHant: string[];
  wordBank: string[];
  wordBankHant: string[];
  /** Words between single spaces. */
  targetSentence: string;
  targetSentenceHant: string;
  image: string;
}

/** What to say in a situation. `targetSentence` is one good answer, without spaces; any with a keyword will do. */
export interface ContextSentence extends KeywordSentence {
  context: string;
  contextHant: string;
}
