/*
 * Turns content items into a training session for the engine and judges what the learner answers.
 * Items go out in one language, chosen when the session is made; answers come back through the
 * evaluator, which branches by kind of input and then by module. An engine item holds texts of one
 * language, so where judging needs both, the content item is looked up again by its id. The same
 * language must therefore go to the items and to the evaluator.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import {
  buildGEFSelectionItem,
  buildGEFSpeechItem,
  createSpeechEvaluator,
  type GEFAdapter,
  type GEFEvaluationResult,
  type GEFInput,
  type GEFItem,
} from "@/engine";
import { getWrongChoiceType } from "@/language";
import { judgeSpokenItem, type TrainingSession } from "@/modules/shared";
import { getNewAphasiaModuleDescriptor, type NewAphasiaModuleId } from "./catalogue";
import { localizeNewAphasiaHints } from "./hints";
import { findNewAphasiaItem } from "./items";
import type { NewAphasiaContentItem } from "./items/types";
import {
  applyAcceptableSpeechVariant,
  applyPhrasePracticeSemanticTolerance,
  evaluateWritingResponse,
  judgeSpokenNumbers,
  refuseOtherLine,
} from "./judging";

/** Writing takes longest; easy choices wait for as long as the learner needs. */
const ITEM_SECONDS: Partial<Record<NewAphasiaModuleId, number>> = {
  writing_category_copy: 180,
  writing_cloze: 120,
  writing_sentence_imitation: 120,
  expression_phrase_practice: 90,
  expression_number_practice: 90,
  special_poem_reading: 90,
};
/**
 * Seconds by level, from level 1 up, for modules without an entry above. The zeros are the levels
 * that wait.
 */
const CHOICE_SECONDS: readonly number[] = [0, 0, 45, 60, 60];

/**
 * A module's own time beats the level: writing_cloze gets 120000 ms at any level, while a module
 * without one gets 45 * 1000 = 45000 ms at level 3. A level beyond the list gives 0.
 */
export const getNewAphasiaItemTimeoutMs = (module: NewAphasiaModuleId, level: number): number =>
  (ITEM_SECONDS[module] ?? CHOICE_SECONDS[level - 1] ?? 0) * 1000;

/** Who copies has the whole answer before them. */
const shouldDisableNewAphasiaHints = (module: NewAphasiaModuleId) => module === "writing_category_copy";

/** The engine's items, in the language of the session. */
export function buildGEFItems(items: readonly NewAphasiaContentItem[], lang: TrainingLanguage): GEFItem[] {
  const isCantonese = lang === "cantonese";
  return items.map((item) => {
    const { id, module, level, stimulusImageUrl } = item;
    const answer = isCantonese ? item.answerHant : item.answer;
    const prompt = isCantonese ? item.promptHant : item.prompt;
    // Shared by both builders below, so choices and spoken items carry the same texts and hints.
    const spec = {
      id,
      module,
      difficulty: level,
      // What is only heard can't be answered by somebody who heard nothing: the engine then holds the item.
      stimulusType: module.startsWith("listening_") ? ("audio" as const) : ("text" as const),
      stimulusContent: prompt,
      stimulusImageUrl,
      targetText: answer,
      acceptableVariants: [...(isCantonese ? item.acceptableAnswersHant : item.acceptableAnswers)],
      hints: localizeNewAphasiaHints(item, isCantonese),
      instruction: isCantonese ? item.instructionHant : item.instruction,
    };
    // Having options is what makes an item a choice; the module isn't asked.
    if (item.options.length > 0) {
      const options = item.options.map(({ text, textHant, imageUrl }, place) => {
        const shown = isCantonese ? textHant : text;
        // The right option is known by its text, not its place, so the order may be any. Two
        // options with the answer's text would both count as right. judgeChoice finds the option
        // again by this id.
        return { id: `${id}_opt_${place}`, text: shown, imageUrl, isCorrect: shown === answer };
      });
      return buildGEFSelectionItem({ ...spec, options });
    }
    // Written items are built as spoken ones and then given another response type, which keeps the
    // rest of the item the same.
    const spoken = buildGEFSpeechItem(spec);
    const isWritten = getNewAphasiaModuleDescriptor(module).responseType === "writing";
    return isWritten ? { ...spoken, responseType: "writing" } : spoken;
  });
}

function judgeChoice({ module, target, options = [] }: GEFItem, { value }: GEFInput): GEFEvaluationResult {
  // The value is an option's id. If none matches, the answer counts as wrong and the raw value is
  // reported as what was chosen.
  const chosen = options.find(({ id }) => id === value);
  const isCorrect = chosen?.isCorrect ?? false;
  // Two words that sound alike are mixed up by their sound, not by what they mean.
  const isMisheard = module === "listening_speech_discrimination";
  const wrong = isMisheard ? "phonemic" : getWrongChoiceType(target.text, chosen?.text ?? value);
  return {
    target: target.text,
    actual: chosen?.text ?? value,
    isCorrect,
    matchType: isCorrect ? "exact" : "no_match",
    confidence: isCorrect ? 1 : 0,
    errorType: isCorrect ? "correct" : wrong,
  };
}

/** A poem is known by heart, and has no small words. */
const judgePoem = createSpeechEvaluator({ isExact: true });

const createEvaluation =
  (lang: TrainingLanguage): NonNullable<GEFAdapter["evaluation"]>["evaluate"] =>
  async (item, input, context) => {
    if (input.type === "writing") return evaluateWritingResponse(item, input.value, lang);
    // Writing has left by now, so whatever isn't speech is taken for a choice.
    if (input.type !== "speech") return judgeChoice(item, input);
    const isNumber = item.module === "expression_number_practice";
    const judge = item.module === "special_poem_reading" ? judgePoem : undefined;
    const judged = await judgeSpokenItem(item, input, context, {
      lang,
      strict: isNumber,
      judge,
      words: isNumber ? "given" : "sought",
    });
    if (isNumber) {
      // Both scripts are passed on, in a fixed order. If the id isn't found, the session's own
      // target text stands in for both.
      const { answer, answerHant } = findNewAphasiaItem(item.id) ?? {};
      return judgeSpokenNumbers([answer ?? item.target.text, answerHant ?? item.target.text], judged, lang);
    }
    const { poemSegments = [], poemSegmentsHant = [] } = findNewAphasiaItem(item.id) ?? {};
    const lines = [...poemSegments, ...poemSegmentsHant];
    // Variants are applied first, so refuseOtherLine gets the last word and sees the result with
    // them. It is given the lines of both scripts, whatever the session's language.
    if (judge) return refuseOtherLine(lines, applyAcceptableSpeechVariant(item, judged));
    return item.module === "expression_phrase_practice"
      ? applyPhrasePracticeSemanticTolerance(item, judged, lang)
      : applyAcceptableSpeechVariant(item, judged);
  };

export function createNewAphasiaSession(
  module: NewAphasiaModuleId,
  items: readonly NewAphasiaContentItem[],
  level: Level,
  lang: TrainingLanguage,
  title: string,
): TrainingSession {
  // The descriptor's response type also settles the ambient mode further down: choices have none.
  const { responseType, welcome, welcomeHant } = getNewAphasiaModuleDescriptor(module);
  const disablesHints = shouldDisableNewAphasiaHints(module);
  return {
    module,
    items: buildGEFItems(items, lang),
    itemTimeoutMs: getNewAphasiaItemTimeoutMs(module, level),
    welcomeConfig: { title, instruction: lang === "cantonese" ? welcomeHant : welcome, autoSpeak: true },
    adapter: {
      taskType: responseType,
      timing: {
        // Uses the level that the engine passes in, which may differ from the one that
        // itemTimeoutMs was worked out for.
        getTimeoutMs: (_item, startLevel) => getNewAphasiaItemTimeoutMs(module, startLevel),
        // With hints disabled there is nothing to step up to, so copying moves on to the next item
        // instead.
        onTimeout: () => (disablesHints ? "gentle_skip" : "hint_escalate"),
        disableHints: () => disablesHints,
        ambientMode: responseType === "selection" ? "none" : "breathing_glow",
      },
      evaluation: { evaluate: createEvaluation(lang) },
    },
  };
}
