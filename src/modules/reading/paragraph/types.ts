/** A short text to read, with one question that only the text answers. */
export interface ParagraphPassage {
  id: number;
  /** 1-5 */
  level: number;
  /** The topic, in words that a learner reads. */
  category: string;
  categoryHant: string;
  paragraph: string;
  paragraphHant: string;
  question: string;
  questionHant: string;
  /** Offered in this order; the right one stands at the same place in both languages. */
  options: readonly string[];
  optionsHant: readonly string[];
  correctAnswer: string;
  correctAnswerHant: string;
  /** Where in the passage the answer stands, never the answer itself. */
  hint?: string;
  hintHant?: string;
}
