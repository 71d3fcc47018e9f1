import type { TrainingLanguage } from "@/core";
import {
  evaluateRepeatedSpeech,
  evaluateSpeechResponse,
  type GEFEvaluationResult,
  type GEFInput,
  type GEFItem,
} from "@/engine";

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
  /** The learner was given the words to say. */
  hasModel?: boolean;
  judge?: typeof evaluateSpeechResponse;
}

/** Has the recording of an item judged. Rejects when no service could do it. */
export function judgeSpokenItem(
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
  return options.trustsPronunciation ? judge(...answer, undefined, true) : judge(...answer);
}
