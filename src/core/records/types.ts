import type { UserProfile } from "../accounts";
import type { TrainingLanguage } from "../locale";

/** Whoever started a training. Somebody else may be signed in by the time it ends, or nobody. */
export type TrainingOwner = Pick<UserProfile, "id" | "username">;

/** How many answers showed each kind of difficulty. */
export type ErrorDimensions = {
  pronunciationErrors: number;
  lexicalErrors: number;
  attentionErrors: number;
};

export type TrainingRecordItem = {
  /** The target text. */
  word: string;
  pinyin: string;
  /** Missing for what is kept and never scored, such as a cry for help: no figure counts it. */
  score?: number;
  /** Missing where nobody measured it. */
  fluency?: number;
  errorType?: string;
  userResponse?: string;
  responseTimeMs?: number;
  pronunciationDetail?: {
    perCharScores?: { char: string; score: number }[];
    toneScore?: number;
    initialScore?: number;
    finalScore?: number;
  };
};

/** What a finished training hands to `saveRecord`. Scores run from 0 to 100. */
export type TrainingRecordInput = {
  /** A UUID, where several devices may save the same training: the backend then keeps the first. */
  id?: string;
  /** ISO time, where the training is saved later than it ended: it counts for that day. */
  endedAt?: string;
  /** The training's display name in the session's script; the plan catalogue knows it by this name. */
  module: string;
  totalScore: number;
  accuracy: number;
  /** 0 where nobody measured it. */
  fluency: number;
  completeness: number;
  items: TrainingRecordItem[];
  durationSeconds?: number;
  difficultyLevel?: number;
  errorDimensions?: ErrorDimensions;
  language?: TrainingLanguage;
  adaptiveDecision?: unknown;
  sessionId?: string;
  /** "cloud_room" for a session driven from a cloud training room. */
  trainingMode?: string;
  sourceLabel?: string;
  metadata?: Record<string, unknown>;
};

/** A training as read back. */
export type TrainingHistoryRecord = {
  id: string;
  /** ISO time of the save, in UTC. */
  date: string;
  module: string;
  totalScore: number;
  accuracy: number;
  /** 0 where nobody measured it. */
  fluency: number;
  completeness: number;
  items: TrainingRecordItem[];
  /** The owner's user name; in a learner's history as others see it, the learner's user id. */
  userId: string;
  durationSeconds?: number;
  difficultyLevel?: number;
  /** Rows of the backend only. */
  errorDimensions?: ErrorDimensions;
  trainingMode?: string;
  sourceLabel?: string;
  metadata?: Record<string, unknown>;
  /** Copies on this device only: the input's `errorDimensions`. */
  enhancedErrorDimensions?: ErrorDimensions;
  /** Copies on this device only: how many items had each type of error. */
  errorCounts?: Record<string, number>;
};

export type HistoryQueryOptions = {
  moduleFilter?: string;
  dateFrom?: string;
  dateTo?: string;
  limit?: number;
  offset?: number;
};

export type SaveMedicalRecordResult = { success: boolean; cloudSaved: boolean; error?: string };
