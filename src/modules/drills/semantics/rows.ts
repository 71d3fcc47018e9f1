/*
 * Shape of a bank row: a question and its answers, right one first.
 */
import type { AnswerRow, TextPair } from "../items/question";

export interface SemanticQuestionRow {
  question: TextPair;
  answers: AnswerRow;
}
