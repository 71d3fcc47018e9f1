/*
 * Supplies the gallery with items, timer states, feedback and a finished session in the shapes the
 * training engine expects. The language is read from the address once, at load, and `t` then picks
 * the wording while the constants below are built. Small factories fill in a full object from the
 * few values that differ. The session's figures are written by hand and not computed, so the list
 * of results and its `rollup` have to be changed together.
 */
import type {
  GEFDirective,
  GEFDirectiveAction,
  GEFFeedbackConfig,
  GEFItem,
  GEFItemResult,
  GEFSessionConfig,
  GEFSessionRollup,
  GEFTimerState,
} from "@/engine/types";

/**
 * Must stand above the constants that call `t`, since they are evaluated in order while the module
 * loads. Any value but exactly `zh-HK`, or none, gives the simplified texts.
 */
export const isCantonese = new URLSearchParams(location.search).get("lang") === "zh-HK";
export const t = (simplified: string, traditional: string) => (isCantonese ? traditional : simplified);

/**
 * The drawing is encoded because its colours contain `#`, which would otherwise begin a fragment
 * and cut the data address short.
 */
const APPLE =
  "data:image/svg+xml," +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240"><path d="M120 78c-14-12-34-15-51-6-22 12-31 38-26 68 5 33 26 64 50 66 11 1 17-5 27-5s16 6 27 5c24-2 45-33 50-66 5-30-4-56-26-68-17-9-37-6-51 6z" fill="#cf3b32"/><path d="M119 86c-1-16 2-32 13-45l7 4c-9 12-12 26-11 41z" fill="#6b4423"/><path d="M133 58c8-22 32-32 58-26-4 25-32 39-58 26z" fill="#7cb860"/></svg>',
  );

export const apple: GEFItem = {
  id: "fruit_apple",
  module: "expression_naming",
  stimulus: { type: "image", content: "", imageUrl: APPLE },
  target: { text: t("苹果", "蘋果"), acceptableVariants: [] },
  responseType: "speech",
  hints: {
    category: t("水果", "生果"),
    feature: t("红红的，圆圆的", "紅紅哋，圓圓哋"),
    sentenceFrame: t("我想吃一个___", "我想食一個___"),
    firstSound: t("苹", "蘋"),
    audioModelUrl: "model.mp3",
  },
  difficulty: 2,
  instruction: "",
};

/**
 * Keeps the apple's id, target and hints and replaces what makes it a question with options; the
 * order matters, as later keys win over the spread. The options mix an inline picture, a picture
 * by path and plain text, and a single one is correct.
 */
export const choice: GEFItem = {
  ...apple,
  responseType: "selection",
  stimulus: { type: "text", content: t("哪一个是水果？", "邊個係生果？") },
  options: [
    { id: "a", text: t("苹果", "蘋果"), imageUrl: APPLE, isCorrect: true },
    { id: "b", text: t("雨伞", "雨傘"), isCorrect: false },
    { id: "c", text: t("钥匙", "鎖匙"), isCorrect: false },
    { id: "d", text: t("杯子", "杯"), imageUrl: "/images/missing-cup.jpg", isCorrect: false },
  ],
};

/**
 * `changes` comes last, so it overrides the defaults, but only at the top level: whoever passes
 * `thresholdsTriggered` must give the whole object.
 */
export const timer = (changes: Partial<GEFTimerState> = {}): GEFTimerState => ({
  stimulusOnsetMs: 0,
  elapsedMs: 0,
  firstInteractionMs: null,
  breathingPhase: "warm",
  thresholdsTriggered: {
    silentWait: true,
    gentlePrompt: false,
    autoHint: false,
    therapistIntervention: false,
    finalGrace: false,
  },
  companionText: "",
  inGracePeriod: false,
  isPaused: false,
  ...changes,
});

export const directive = (action: GEFDirectiveAction): GEFDirective => ({
  action,
  feedback: "",
  feedbackZhHant: "",
  shouldRecordToAdaptive: false,
});

export const right: GEFFeedbackConfig = {
  visual: "success_burst",
  sound: null,
  durationMs: 0,
  text: "很棒！说得真好！",
  textZhHant: "好叻！講得好好！",
};

/**
 * One syllable fails with 68 and the other passes with 92, so the card has both kinds to show.
 * `result` below reuses these scores.
 */
export const almost: GEFFeedbackConfig = {
  visual: "encourage_retry",
  sound: null,
  durationMs: 800,
  text: '差一点！提示：第一个字读"苹"',
  textZhHant: "差啲啲！提示：第一個字讀「蘋」",
  perCharScores: [
    { char: t("苹", "蘋"), score: 68, isCorrect: false, toneType: 2 },
    { char: "果", score: 92, isCorrect: true, toneType: 3 },
  ],
};

/**
 * Derives the error fields from two values. With 2 attempts and `passed` true, `clean` is false:
 * `errorType` is "correct", but `firstErrorType` is "phonemic" and the pronunciation detail is
 * filled in. With 1 attempt and `passed` true, the last two stay undefined.
 */
function result(target: string, attempts: number, passed: boolean): GEFItemResult {
  const clean = passed && attempts === 1;
  return {
    itemId: target,
    target,
    finalInput: target,
    attempts,
    passed,
    firstAttemptPass: clean,
    errorType: passed ? "correct" : "phonemic",
    firstErrorType: clean ? undefined : "phonemic",
    hintLevelsUsed: [0],
    responseTimeMs: 3000,
    adaptiveScore: 80,
    finalAction: "encourage_advance",
    timestamp: 0,
    timing: {
      stimulusOnsetMs: 0,
      firstInteractionMs: null,
      firstSubmitMs: null,
      totalDurationMs: 0,
      thresholdsTriggered: timer().thresholdsTriggered,
    },
    pronunciationDetail: clean
      ? undefined
      : { perCharScores: almost.perCharScores ?? [], toneScore: 81, initialScore: 64, finalScore: 90 },
  };
}

/**
 * Covers the three outcomes: three items passed at once, one passed at the second attempt and one
 * still failed after three.
 */
export const results: GEFItemResult[] = [
  result(t("苹果", "蘋果"), 1, true),
  result("香蕉", 1, true),
  result(t("雨伞", "雨傘"), 2, true),
  result(t("钥匙", "鎖匙"), 3, false),
  result(t("杯子", "杯"), 1, true),
];

/**
 * These counts follow from `results`: 3 first passes and 1 retried pass make 4 of 5, and the item
 * left over is the one under `skippedItems`. The two phonemic errors belong to the retried item
 * and the failed one.
 */
export const rollup: GEFSessionRollup = {
  module: "expression_naming",
  totalItems: 5,
  passedItems: 4,
  firstAttemptPasses: 3,
  retriedPasses: 1,
  skippedItems: 1,
  errorPatterns: [{ type: "phonemic", count: 2 }],
  errorDimensions: { pronunciationErrors: 2, lexicalErrors: 0, attentionErrors: 0 },
  avgResponseTimeMs: 3000,
  aiScores: { accuracy: 84, fluency: 78, completeness: 90 },
  adaptiveScore: 86,
  summaryFeedback: "",
  summaryFeedbackZhHant: "",
  encouragement: "",
  encouragementZhHant: "",
  clinicalNote: "",
};

/**
 * `lang` follows the same flag as `t`, so that what the components word themselves matches the
 * sample texts.
 */
export const session: GEFSessionConfig = {
  sessionId: "sample",
  module: "expression_naming",
  lang: isCantonese ? "cantonese" : "mandarin",
  initialLevel: 2,
  items: [apple],
  itemTimeoutMs: 20_000,
  soundEnabled: false,
  animationEnabled: true,
};
