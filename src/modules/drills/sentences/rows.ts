import type { AnswerRow, TextPair } from "../items/question";

/** A sentence whose question stands for all rows of its level. */
export interface PlainSentenceRow {
  sentence: TextPair;
  answers: AnswerRow;
}

export interface SentenceRow extends PlainSentenceRow {
  question: TextPair;
}
