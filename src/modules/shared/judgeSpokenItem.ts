import type { TrainingLanguage } from "@/core";
import {
  evaluateRepeatedSpeech,
  evaluateSpeechResponse,
  type GEFEvaluationResult,
  type GEFInput,
  type GEFItem,
  noAnswer,
} from "@/engine";
import { isTalk } from "@/language";

interface SpokenItemOptions {
  lang: TrainingLanguage;
  /** What should have been said, where it isn't the item's target. */
  target?: string;
  /** Pinyin or Jyutping, where the lexicon doesn't know the item. */
  romanization?: string;
  /** The words themselves, not their meaning. */
  strict?: boolean;
  /** A good pronunciation score is enough where recognition heard nothing. */
  trustsPronunciation?: boolean;
  /** The learner heard the words to say. */
  hasModel?: boolean;
  /**
   * Where the words to say come from: they were heard or stand on the screen, the learner has to find them, or any fitting ones
   * will do.
   */
  words?: "given" | "sought" | "own";
  judge?: typeof evaluateSpeechResponse;
}

/** Has the recording of an item judged. Rejects when no service could do it. Talk beside the task is no answer. */
export async function judgeSpokenItem(
  item: Pick<GEFItem, "id" | "target">,
  { value, source }: GEFInput,
  { previousOutputs }: { previousOutputs: string[] },
  options: SpokenItemOptions,
): Promise<GEFEvaluationResult> {
  const { lang, target = item.target.text, strict = false, romanization } = options;
  const { judge = options.hasModel ? evaluateRepeatedSpeech : evaluateSpeechResponse } = options;
  const answer = [
    target,
    value,
    source || "audio/webm",
    lang,
    "phonemic",
    previousOutputs,
    item.id,
    strict,
    romanization,
  ] as const;
  const judged = await (options.trustsPronunciation ? judge(...answer, undefined, true) : judge(...answer));
  const { actual, isCorrect, errorType } = judged;
  const { words = options.hasModel ? "given" : "sought" } = options;
  if (isCorrect || !actual || words === "own") return judged;
  // Whoever says the sentence before once more is stuck at it, unless it speaks to somebody.
  const isGiven = words === "given" && errorType !== "perseveration";
  return isTalk(actual, target, lang, { isGiven, conceptId: item.id })
    ? noAnswer(target, actual, lang)
    : judged;
}
