import type { Level } from "@/core/ui";

/** The kinds of everyday text: "label" covers signs and instructions, "email" letters, "bill" receipts and orders. */
export type FunctionalReadingScenario = "label" | "menu" | "sms" | "email" | "notice" | "bill";

/** One everyday text with its question. Fields that end in Hant hold the Cantonese form. */
export interface FunctionalReadingMaterial {
  level: Level;
  scenario: FunctionalReadingScenario;
  scenarioLabel: string;
  scenarioLabelHant: string;
  material: string;
  materialHant: string;
  question: string;
  questionHant: string;
  /** Shown in this order. */
  options: readonly string[];
  optionsHant: readonly string[];
  correctAnswer: string;
  correctAnswerHant: string;
}

/** A material with its number in the bank. */
export interface FunctionalReadingEntry extends FunctionalReadingMaterial {
  id: number;
  image?: string;
}
