/*
 * Judges an answer by plain equality, with no partial credit: the verdict comes from the options
 * or the target's text, and the kind of error from the text behind the chosen value.
 */
import { getWrongChoiceType } from "@/language";
import type { GEFEvaluationResult, GEFInput, GEFItem } from "../types";

/** The judge for pages that bring none: the chosen option, or the target's own text. */
export function evaluateByDefault(
  item: GEFItem,
  input: GEFInput,
  previousOutputs: readonly string[],
): GEFEvaluationResult {
  const { value, confidence } = input;
  const isCorrect = item.options
    ? item.options.some((option) => option.isCorrect && option.id === value)
    : value === item.target.text;
  const chosen = item.options?.find(({ id }) => id === value)?.text ?? value;
  // Giving the last output again counts as perseveration, whatever was chosen. For a correct
  // answer this is worked out and then dropped.
  const errorType =
    previousOutputs.at(-1) === value ? "perseveration" : getWrongChoiceType(item.target.text, chosen);
  return {
    target: item.target.text,
    actual: value,
    isCorrect,
    ...(confidence !== undefined && { confidence }),
    matchType: isCorrect ? "exact" : "no_match",
    errorType: isCorrect ? "correct" : errorType,
  };
}
