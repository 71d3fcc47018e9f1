import type { GEFItem } from "@/engine";
import { isSameAnswer } from "@/language";
import { judgeSemanticPlausibility, normalizeAnswerText } from "./plausibility";
import { CONTEXT_PAIRS } from "./vocabulary";

export interface Completion {
  containsTargetMeaning: boolean;
  contextualAlternative: boolean;
  semanticPlausible: boolean;
  semanticReason: string;
  completedPhrase: string;
}

const BLANK = /_{2,}/g;

/** The prompt with the learner's words in its gap, or their words alone where they gave the whole phrase. */
export function fillClozeBlank(prompt: string, text: string): string {
  const filling = text.trim();
  const fixed = normalizeAnswerText(prompt.replace(BLANK, ""));
  if (fixed === normalizeAnswerText(prompt) || filling.includes(fixed)) return filling;
  return prompt.replace(BLANK, () => filling);
}

/**
 * Whether the answer makes sense in the situation that the prompt tells of. Its own words don't count for that
 * situation: having a meal would otherwise be right everywhere.
 */
export function hasContextualAlternative(prompt: string, text: string): boolean {
  const context = normalizeAnswerText(prompt);
  const answer = normalizeAnswerText(text);
  return CONTEXT_PAIRS.some(
    ([contexts, answers]) =>
      contexts.some((word) => context.includes(word)) && answers.some((word) => answer.includes(word)),
  );
}

/** The target and everything else that counts as it, as compared. */
export const getTargets = ({ target }: Pick<GEFItem, "target">): string[] =>
  [...new Set([target.text, ...target.acceptableVariants].map(normalizeAnswerText))].filter(Boolean);

/** Keyboards, and whoever reads handwriting or hears speech, may write the other script. */
export const isExactAnswer = (item: Pick<GEFItem, "target">, text: string): boolean =>
  getTargets(item).some((target) => isSameAnswer(target, normalizeAnswerText(text)));

export function judgeCompletion(item: GEFItem, text: string): Completion {
  const completedPhrase = fillClozeBlank(item.stimulus.content, text);
  const { ok, reason } = judgeSemanticPlausibility(completedPhrase);
  const said = [text, completedPhrase].map(normalizeAnswerText);
  return {
    containsTargetMeaning: getTargets(item).some((target) => said.some((one) => one.includes(target))),
    contextualAlternative: hasContextualAlternative(item.stimulus.content, text),
    semanticPlausible: ok,
    semanticReason: reason,
    completedPhrase,
  };
}
