import type { GEFOption } from "@/engine";
import type { Draw } from "@/modules/shared";

/** How a level of texts with questions is practised. */
export interface TextLevel {
  /** Options shown with one text. */
  optionCount: number;
  /** The text is read aloud as soon as it comes up. */
  autoTTS: boolean;
  /** Seconds for one text; 0: as long as it takes. */
  timeLimit: number;
  instruction: string;
  instructionHant: string;
}

interface Answers {
  texts: readonly string[];
  right: string;
  /** How many of them the level offers. */
  count: number;
  /** Before the place in each option's id. */
  idPrefix: string;
  /** Names the question, so that all devices of a room mix its answers alike. */
  purpose: string;
}

/** The answers to a question about a text. Their author puts the right one first more often than not, so they are mixed. */
export function buildAnswerOptions(
  draw: Draw,
  { texts, right, count, idPrefix, purpose }: Answers,
): GEFOption[] {
  const wrong = texts.filter((text) => text !== right);
  const others = draw.shuffle(wrong, `${purpose}:distractors`).slice(0, Math.max(0, count - 1));
  const offered = draw.shuffle([right, ...others], `${purpose}:options`);
  return offered.map((text, place) => ({
    id: `${idPrefix}_opt_${place}`,
    text,
    isCorrect: text === right,
  }));
}
