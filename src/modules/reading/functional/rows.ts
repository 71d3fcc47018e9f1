import type { FunctionalReadingScenario } from "./types";

interface MaterialText {
  /** What kind of text it is, in two to six characters. */
  label: string;
  material: string;
  question: string;
  options: readonly string[];
}

/**
 * A text as its author writes it. The Cantonese one looks as it would in Hong Kong: signs and formal papers in written
 * Chinese, messages and questions as people speak. A line "name amount" is a charge, "name：amount" a total.
 */
export interface MaterialRow {
  scenario: FunctionalReadingScenario;
  /** Place of the right answer, from 0, in both option lists. */
  answer: number;
  mandarin: MaterialText;
  cantonese: MaterialText;
}
