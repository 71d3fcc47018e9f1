import type { ReactNode } from "react";
import type { DifficultyProfile } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { ErrorClassification, PracticeScores } from "@/language";
import type { ErrorDimensions, PerCharScore } from "@/speech";
import type { GEFModuleId } from "./rules/strategies";
import type {
  GEFDirectiveAction,
  GEFErrorType,
  GEFFeedbackClaim,
  GEFHintType,
  GEFInputType,
  GEFMatchType,
} from "./terms";

export type * from "./terms";
export type { GEFModuleId };

// ── Items ────────────────────────────────────────────────────────────────────

/** 0 nothing, 1 the category, 2 also feature and sentence frame, 3 also first sound and model recording. */
export type GEFHintLevel = 0 | 1 | 2 | 3;

export interface GEFOption {
  id: string;
  text: string;
  imageUrl?: string;
  isCorrect: boolean;
}

export interface GEFItemHints {
  category?: string;
  feature?: string;
  sentenceFrame?: string;
  firstSound?: string;
  audioModelUrl?: string;
}

export type GEFStimulusType = "image" | "audio" | "text";

export interface GEFStimulus {
  type: GEFStimulusType;
  content: string;
  imageUrl?: string;
}

/** One stimulus the learner answers. Never changed once its session has started. */
export interface GEFItem {
  id: string;
  conceptId?: string;
  module: GEFModuleId;
  stimulus: GEFStimulus;
  target: { text: string; acceptableVariants: string[] };
  responseType: GEFInputType;
  options?: GEFOption[];
  hints: GEFItemHints;
  /** 1-5 */
  difficulty: number;
  instruction: string;
  isAnchor?: true;
  stimulusId?: string;
}

/** The flat description from which a page has its items built. */
export interface GEFItemSpec {
  id: string;
  conceptId?: string;
  module: GEFModuleId;
  difficulty: number;
  stimulusType: GEFStimulusType;
  stimulusContent: string;
  stimulusImageUrl?: string;
  targetText: string;
  acceptableVariants?: string[];
  options?: GEFOption[];
  hints?: GEFItemHints;
  instruction?: string;
}

// ── Answers and their judgement ──────────────────────────────────────────────

export interface GEFInput {
  type: GEFInputType;
  /** Speech: the recording as Base64 without a data-URL prefix. Selection: one id, or ids joined with ",". */
  value: string;
  confidence?: number;
  /** Speech: the recording's MIME type. Selection: the chosen label, or the gesture ("tap", "click", "manual"). */
  source?: string;
  /** Wall clock, ms since the epoch. */
  timestamp: number;
}

export type GEFScores = PracticeScores;

export interface GEFPronunciationDetail {
  perCharScores: PerCharScore[];
  toneScore: number;
  initialScore: number;
  finalScore: number;
}

export type GEFEvaluationSource = "local" | "hybrid" | "ai_review";

export interface GEFEvaluationResult {
  target: string;
  /** What was heard, chosen or written; empty when nothing was recognised. */
  actual: string;
  /** What of a spoken answer was judged: no hesitations, and nothing that was taken back. */
  meant?: string;
  isCorrect: boolean;
  confidence?: number;
  matchType: GEFMatchType;
  /** Without one, no rule that asks for an error type applies. */
  errorType?: GEFErrorType;
  errorAnalysis?: ErrorClassification;
  aiScores?: GEFScores;
  errorDimensions?: ErrorDimensions;
  evaluationSource?: GEFEvaluationSource;
  pronunciationDetail?: GEFPronunciationDetail;
  embeddingScore?: number;
  /** What can be said for a right answer, where more than that isn't known. */
  praise?: string;
  /** Shown with the feedback, unless the answer is right: one way to say it. */
  modelSentence?: string;
  /** Nobody who could be asked knows whether it is right: it is no mistake, and no figure counts it. */
  isUnjudged?: true;
}

// ── Timer ────────────────────────────────────────────────────────────────────

export type GEFBreathingPhase = "calm" | "warm" | "gentle_prompt" | "assist";

/** The stages that one attempt's timer has passed. */
export interface GEFThresholdFlags {
  silentWait: boolean;
  gentlePrompt: boolean;
  autoHint: boolean;
  therapistIntervention: boolean;
  finalGrace: boolean;
}

/** Instants are readings of the monotonic clock. */
export interface GEFTimerState {
  stimulusOnsetMs: number;
  elapsedMs: number;
  firstInteractionMs: number | null;
  breathingPhase: GEFBreathingPhase;
  thresholdsTriggered: GEFThresholdFlags;
  companionText: string;
  inGracePeriod: boolean;
  isPaused: boolean;
}

/** Ms since onset, except `finalGraceMs`, which counts from the intervention. */
export interface GEFTimerThresholds {
  silentWaitMs: number;
  gentlePromptMs: number;
  autoHintMs: number;
  therapistInterventionMs: number;
  finalGraceMs: number;
}

/** What a learner has in hand and not yet submitted: a recording, running or finished, or other begun work. */
export type GEFHeldAnswer = "recording" | "work";
export type GEFTimeoutPolicy = "gentle_skip" | "stop_recording" | "hint_escalate";
export type GEFAmbientMode = "breathing_glow" | "none";

// ── Directives and feedback ──────────────────────────────────────────────────

export interface GEFDirective {
  action: GEFDirectiveAction;
  secondaryAction?: GEFDirectiveAction;
  feedback: string;
  feedbackZhHant: string;
  hintType?: GEFHintType;
  /** What the next try goes without. */
  eliminatedOptionIds?: string[];
  shouldRecordToAdaptive: boolean;
  /** Present only when recorded. */
  adaptiveScore?: number;
  clinicalNote?: string;
}

export interface GEFDecisionContext {
  attemptNumber: number;
  consecutiveWrong: number;
  responseTimeMs: number;
  inputType?: GEFInputType;
  /** What the feedback may claim; without it, anything. */
  claims?: ReadonlySet<GEFFeedbackClaim>;
}

export type GEFFeedbackVisual =
  "success_burst" | "success_gentle" | "encourage_retry" | "model_show" | "skip_neutral" | "rest_suggest";

export type GEFToneSoundId =
  | "correct_ding"
  | "correct_chime"
  | "encourage_soft"
  | "hint_appear"
  | "timeout_gentle"
  | "model_play"
  | "session_complete"
  | "streak_3"
  | "streak_5"
  | "level_up";

export interface GEFFeedbackConfig {
  visual: GEFFeedbackVisual;
  sound: GEFToneSoundId | null;
  durationMs: number;
  text: string;
  textZhHant: string;
  errorType?: GEFErrorType;
  errorHint?: string;
  errorHintZhHant?: string;
  perCharScores?: PerCharScore[];
  modelSentence?: string;
}

// ── Item state and results ───────────────────────────────────────────────────

/** The second step of an answer: to say what the first has built. */
export interface GEFSpokenStep {
  /** It counts where nobody can judge what is said. */
  built: GEFInput;
  sentence: string;
  /** Ms since the attempt's onset. */
  startMs: number;
}

export interface GEFItemContext {
  currentIndex: number;
  currentItem: GEFItem;
  /** Once the answer has come so far. */
  spokenStep?: GEFSpokenStep;
  attemptNumber: number;
  hintLevel: GEFHintLevel;
  timerState: GEFTimerState;
  /** Every answer of the session so far, oldest first; a spoken one as its recognised text. */
  previousOutputs: string[];
  consecutiveCorrect: number;
  consecutiveWrong: number;
  eliminatedOptionIds: string[];
}

export interface GEFItemTiming {
  stimulusOnsetMs: number;
  firstInteractionMs: number | null;
  firstSubmitMs: number | null;
  totalDurationMs: number;
  thresholdsTriggered: GEFThresholdFlags;
}

export interface GEFItemResult {
  itemId: string;
  target: string;
  finalInput: string;
  attempts: number;
  passed: boolean;
  firstAttemptPass: boolean;
  errorType: GEFErrorType;
  firstErrorType?: GEFErrorType;
  aiScores?: GEFScores;
  errorDimensions?: ErrorDimensions;
  hintLevelsUsed: GEFHintLevel[];
  responseTimeMs: number;
  adaptiveScore: number;
  finalAction: GEFDirectiveAction | "timeout_skip" | "user_skip";
  clinicalNote?: string;
  timestamp: number;
  timing: GEFItemTiming;
  pronunciationDetail?: GEFPronunciationDetail;
  embeddingScore?: number;
  rawAudioRecordId?: string;
}

// ── Adaptive difficulty ──────────────────────────────────────────────────────

export interface StabilityWindow {
  evaluationSize: number;
  /** 0-1 */
  volatilityIndex: number;
}

export interface AdaptiveState {
  /** 1-5 */
  currentLevel: number;
  currentProfile: DifficultyProfile;
  consecutiveCorrect: number;
  consecutiveWrong: number;
  recentScores: number[];
  recentLatencies: number[];
  errorHistory: { primaryType: GEFErrorType; confidence: number }[];
  stabilityWindow: StabilityWindow;
  hintLevel: GEFHintLevel;
}

export type AdaptiveAction = "upgrade" | "downgrade" | "adjust_hints" | "adjust_profile" | "maintain";

export interface AdaptiveDecision {
  action: AdaptiveAction;
  newLevel?: number;
  newHintLevel?: GEFHintLevel;
  newProfile?: Partial<DifficultyProfile>;
  reason: string;
}

// ── Session summary, event log and record ────────────────────────────────────

export interface GEFItemSummary {
  target?: string;
  actual?: string;
  attempts?: number;
  passed: boolean;
  firstAttemptPass: boolean;
  errorType?: GEFErrorType;
  responseTimeMs: number;
  finalAction?: GEFItemResult["finalAction"];
  adaptiveScore?: number;
  aiScores?: GEFScores;
  errorDimensions?: ErrorDimensions;
}

export interface GEFSessionRollup {
  module: GEFModuleId;
  totalItems: number;
  passedItems: number;
  firstAttemptPasses: number;
  retriedPasses: number;
  skippedItems: number;
  errorPatterns: { type: GEFErrorType; count: number }[];
  errorDimensions: ErrorDimensions;
  dominantError?: GEFErrorType;
  avgResponseTimeMs: number;
  aiScores: GEFScores;
  /** 0-100 */
  adaptiveScore: number;
  summaryFeedback: string;
  summaryFeedbackZhHant: string;
  encouragement: string;
  encouragementZhHant: string;
  clinicalNote: string;
}

export type GEFEventType =
  | "session_start"
  | "item_start"
  | "timer_threshold_reached"
  | "item_hint_escalated"
  | "item_timeout"
  | "item_input_received"
  | "item_evaluated"
  | "item_feedback_shown"
  | "adaptive_decision"
  | "item_completed"
  | "session_paused"
  | "session_resumed"
  | "session_end";

export interface GEFEventMeta {
  userId?: string;
  itemId?: string;
  itemIndex?: number;
  evaluationSource?: GEFEvaluationSource;
}

export interface GEFEvent extends GEFEventMeta {
  id: string;
  sessionId: string;
  type: GEFEventType;
  timestamp: string;
  data: Record<string, unknown>;
}

export interface GEFAdaptiveHistoryEntry {
  timestamp: string;
  action: AdaptiveAction;
  fromLevel: number;
  toLevel?: number;
  reason: string;
}

export interface GEFUnscoredAnswer {
  target: string;
  said: string;
}

export interface GEFSessionRecord {
  sessionId: string;
  userId?: string;
  module: GEFModuleId;
  lang: TrainingLanguage;
  difficultyLevel: number;
  startTime: string;
  endTime: string;
  totalDurationMs: number;
  rollup: GEFSessionRollup;
  itemResults: GEFItemResult[];
  /** Cries for help, and what nobody could judge: kept as they were given, and no figure counts them. */
  unscored?: GEFUnscoredAnswer[];
  auditTrail: GEFEvent[];
  adaptiveHistory: GEFAdaptiveHistoryEntry[];
  integrityHash: string;
  schemaVersion: string;
}

/** What the training history takes from a session. */
export type GEFSessionProgress = Pick<
  GEFSessionRecord,
  "rollup" | "itemResults" | "unscored" | "totalDurationMs" | "difficultyLevel"
>;

// ── The contract between a training page and the session runner ─────────────

export type GEFTaskType = "selection" | "speech" | "reading" | "writing" | "repetition";

/** Read whenever an attempt begins, is answered or times out: keep them cheap and free of side effects. */
export interface GEFAdapterTiming {
  /** Nothing: the session's `itemTimeoutMs`. 0 or less: guidance only, the item never times out. */
  getTimeoutMs?: (item: GEFItem, initialLevel: number) => number | undefined;
  getThresholds?: (item: GEFItem, initialLevel: number) => Partial<GEFTimerThresholds> | undefined;
  disableHints?: (item: GEFItem) => boolean;
  onTimeout?: (item: GEFItem) => GEFTimeoutPolicy;
  guidanceOnlyMs?: number;
  ambientMode?: GEFAmbientMode;
}

export interface GEFAdapter {
  taskType?: GEFTaskType;
  timing?: GEFAdapterTiming;
  evaluation?: {
    /** A rejection means that nobody could judge: the learner keeps the answer and may submit it again. */
    evaluate: (
      item: GEFItem,
      input: GEFInput,
      /** Answers to earlier items: whoever says the same again for this one repeats nothing. */
      context: { previousOutputs: string[] },
    ) => Promise<GEFEvaluationResult>;
  };
  hinting?: { renderHint: (item: GEFItem, hintLevel: GEFHintLevel) => ReactNode };
  reporting?: {
    /** What the summary calls an item that isn't known by its answer. */
    nameItem?: (item: GEFItem) => string;
    /** A part of the module whose errors ask for other advice. */
    practice?: "articulation_tone" | "articulation_vowel";
    renderSummaryExtension?: (rollup: GEFSessionRollup) => ReactNode;
  };
}

export interface GEFSessionConfig {
  sessionId: string;
  userId?: string;
  module: GEFModuleId;
  lang: TrainingLanguage;
  /** 1-5 */
  initialLevel: number;
  items: GEFItem[];
  itemTimeoutMs: number;
  soundEnabled: boolean;
  animationEnabled: boolean;
  adapter?: GEFAdapter;
  welcomeConfig?: { title: string; instruction: string; autoSpeak?: boolean };
  initialAdaptiveState?: AdaptiveState;
}

export interface GEFAwaitingInputProps {
  item: GEFItem;
  hintLevel: GEFHintLevel;
  timerState: GEFTimerState;
  attemptNumber: number;
  /** Rejects when the answer could not be judged; the view then keeps it and offers to submit again. */
  submitInput: (input: GEFInput) => Promise<void>;
  registerInteraction: () => void;
  /** An attempt left nothing to judge. Whoever can't be heard may leave the item after two of them. */
  registerLostAnswer: () => void;
  /** Of an answer in two steps the first is right: what it has built is now to be said. */
  registerFirstStep: (built: GEFInput, sentence: string) => void;
  /** Goes on from an answer that nobody can judge. In a cloud room the learner waits for the guide instead. */
  leaveUnjudged?: () => void;
  isCantonese: boolean;
  lang: TrainingLanguage;
  eliminatedOptionIds: string[];
  muteTTS: () => void;
  unmuteTTS: () => void;
  /** No item ends over what a learner holds. The answer lets go of it. */
  holdAnswer: (what: GEFHeldAnswer) => () => void;
}

export interface GEFFeedbackProps {
  feedbackConfig: GEFFeedbackConfig;
  lastDirective: GEFDirective | null;
  item: GEFItem;
  onDone: (skip?: boolean) => void;
  isCantonese: boolean;
}

export interface GEFSessionCompleteProps {
  completedItems: GEFItemResult[];
  config: GEFSessionConfig;
  onRestart: () => void;
  onBack: () => void;
}

export interface GEFCallbacks {
  onBack?: () => void;
  onSessionStart?: (config: GEFSessionConfig) => void;
  onItemComplete?: (result: GEFItemResult, itemIndex: number) => void;
  /** After each item: what the record would hold if the session ended now. */
  onProgress?: (progress: GEFSessionProgress) => void;
  onAdaptiveDecision?: (decision: { action: AdaptiveAction; reason: string; newLevel?: number }) => void;
  onSessionEnd?: (record: GEFSessionRecord) => void;
  renderAwaitingInput?: (props: GEFAwaitingInputProps) => ReactNode;
  onRenderStimulus?: (item: GEFItem, hintLevel: GEFHintLevel) => ReactNode;
  /** What to read while the answer is being judged. */
  renderEvaluating?: (item: GEFItem) => ReactNode;
  renderFeedback?: (props: GEFFeedbackProps) => ReactNode;
  renderSessionComplete?: (props: GEFSessionCompleteProps) => ReactNode;
}

export type GEFPhase =
  "IDLE" | "AWAITING_INPUT" | "EVALUATING" | "FEEDBACK" | "TRANSITIONING" | "SESSION_COMPLETE";
