import type { NewAphasiaContentItem, NewAphasiaOption } from "./types";

/** A text in simplified Mandarin and in traditional Cantonese. */
export type TextPair = readonly [mandarin: string, cantonese: string];

/** Answers to choose from, parted by spaces: the right one first, then three wrong ones in the same order in both. */
export type AnswerRow = TextPair;

export function readAnswers([mandarin, cantonese]: AnswerRow): NewAphasiaOption[] {
  const cantoneseAnswers = cantonese.split(" ");
  return mandarin.split(" ").map((text, place) => ({ text, textHant: cantoneseAnswers[place] ?? "" }));
}

type QuestionField = "prompt" | "promptHant" | "answer" | "answerHant" | "options";

/** The fields of an item that asks a question with answers to choose from, the right one first. */
export function askQuestion(
  [prompt, promptHant]: TextPair,
  options: readonly NewAphasiaOption[],
): Pick<NewAphasiaContentItem, QuestionField> {
  const { text: answer, textHant: answerHant } = options[0]!;
  return { prompt, promptHant, answer, answerHant, options };
}
