import type { DialectId, TrainingLanguage } from "@/core";

export interface RecognizeSpeechOptions {
  lang?: TrainingLanguage;
  /** Dialect to allow for in the match; the learner's active one by default. */
  dialect?: DialectId;
  targetWord?: string;
  /** The learner was given that word to say. */
  hasModel?: boolean;
  /** True leaves the cloud service out. */
  skipIflytek?: boolean;
  timeoutMs?: number;
}

export interface SpeechRecognitionResult {
  /** What was heard; empty when the service gave nothing. */
  text: string;
  /** "iflytek": the service gave text; "local": it did not, and there was a target; "failed": neither. */
  tier: "iflytek" | "local" | "failed";
  latencyMs: number;
  success: boolean;
  matchesTarget?: boolean;
  confidence?: number;
  dialectHints?: string[];
  tierErrors: { iflytek?: string };
}

export type PronunciationLanguage = "zh_cn" | "zh_hk";
export type PronunciationCategory = "read_word" | "read_sentence";

export interface PerCharScore {
  char: string;
  score: number;
  isCorrect: boolean;
  toneType: number;
}

/** All scores run from 0 to 100. */
export interface PronunciationScore {
  totalScore: number;
  toneScore: number;
  initialScore: number;
  finalScore: number;
  fluencyScore: number;
  completenessScore: number;
  perCharScores: PerCharScore[];
}

export interface PronunciationOptions {
  language?: PronunciationLanguage;
  category?: PronunciationCategory;
}
