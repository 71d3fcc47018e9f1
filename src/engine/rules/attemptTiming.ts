import type { TrainingLanguage } from "@/core";
import type {
  GEFAdapterTiming,
  GEFItem,
  GEFModuleId,
  GEFSpokenStep,
  GEFTaskType,
  GEFTimeoutPolicy,
  GEFTimerThresholds,
} from "../types";

const GUIDANCE_ONLY_MS = 60000;

export function computeTimerThresholds(timeoutMs: number): GEFTimerThresholds {
  return {
    silentWaitMs: Math.round(0.35 * timeoutMs),
    gentlePromptMs: Math.round(0.5 * timeoutMs),
    autoHintMs: Math.round(0.7 * timeoutMs),
    therapistInterventionMs: timeoutMs,
    finalGraceMs: Math.round(0.75 * timeoutMs),
  };
}

/** What is asked for now, and how long it may take; read from the page once when its timer starts. */
export interface AttemptTiming {
  /** As it is asked now. */
  item: GEFItem;
  module: GEFModuleId;
  lang: TrainingLanguage;
  taskType?: GEFTaskType;
  /** When this step of the answer began: ms since onset. From then on the thresholds count. */
  startMs: number;
  thresholds: GEFTimerThresholds;
  /** Help comes as usual, but the item waits for an answer for ever. */
  guidanceOnly: boolean;
  hintsDisabled: boolean;
  onTimeout?: (item: GEFItem) => GEFTimeoutPolicy;
}

/** Whether the answer is spoken, and not chosen or written. */
export const isSpokenTask = (taskType?: GEFTaskType): boolean =>
  taskType === "speech" || taskType === "repetition";

export interface SessionTiming {
  module: GEFModuleId;
  lang: TrainingLanguage;
  initialLevel: number;
  itemTimeoutMs: number;
  adapter?: { taskType?: GEFTaskType; timing?: GEFAdapterTiming };
}

/** What a sentence was made of no longer matters once it is to be said. */
const asSentence = ({ options: _, ...item }: GEFItem, sentence: string): GEFItem => ({
  ...item,
  stimulus: { type: "text", content: sentence },
  target: { text: sentence, acceptableVariants: [] },
  responseType: "speech",
  hints: { firstSound: [...sentence][0] },
});

export function readAttemptTiming(
  session: SessionTiming,
  item: GEFItem,
  spokenStep?: GEFSpokenStep,
): AttemptTiming {
  const { taskType, timing } = session.adapter ?? {};
  const timeoutMs = timing?.getTimeoutMs?.(item, session.initialLevel) ?? session.itemTimeoutMs;
  const guidanceOnly = !(timeoutMs > 0);
  const base = guidanceOnly ? (timing?.guidanceOnlyMs ?? GUIDANCE_ONLY_MS) : timeoutMs;
  return {
    item: spokenStep ? asSentence(item, spokenStep.sentence) : item,
    module: session.module,
    lang: session.lang === "cantonese" ? "cantonese" : "mandarin",
    taskType: spokenStep ? "speech" : taskType,
    startMs: spokenStep?.startMs ?? 0,
    thresholds: { ...computeTimerThresholds(base), ...timing?.getThresholds?.(item, session.initialLevel) },
    guidanceOnly,
    hintsDisabled: timing?.disableHints?.(item) ?? false,
    onTimeout: timing?.onTimeout,
  };
}
