import type { TrainingLanguage } from "@/core";
import type { GEFErrorType, GEFScores } from "@/engine";
import type { ErrorDimensions, PerCharScore } from "@/speech";

/** Always in this order. */
export const ASSESSMENT_SUBTEST_ORDER = ["naming", "repetition", "comprehension", "description"] as const;

export type AssessmentSubtest = (typeof ASSESSMENT_SUBTEST_ORDER)[number];

export type AssessmentResponseStatus = "correct" | "incorrect" | "no_response";

/** How much of a picture was told. Each list holds the ideas' simplified wordings. */
export interface DescriptionKiuScore {
  score: number;
  maxScore: number;
  matchedKIUs: string[];
  missedKIUs: string[];
}

/** What became of one item. The optional fields are absent where they don't apply. */
export interface AssessmentItemResult {
  protocolItemId: string;
  subtest: AssessmentSubtest;
  /** 1-5 */
  level: number;
  responseStatus: AssessmentResponseStatus;
  /** Missing where nobody could judge. */
  errorType?: GEFErrorType;
  /** What was heard; of a choice the option's id. */
  asrTranscript: string;
  responseTimeMs: number;
  score: number;
  /** 0 where nobody could judge. */
  maxScore: number;
  /** Not asked, because its subtest had ended early. */
  skippedByRule: boolean;
  /** Cries for help before the answer, as they were said. */
  cries?: string[];
  aiScores?: GEFScores;
  matchType?: string;
  confidence?: number;
  pronunciationDetail?: {
    toneScore: number;
    initialScore: number;
    finalScore: number;
    perCharScores: Pick<PerCharScore, "char" | "score" | "isCorrect">[];
  };
  embeddingScore?: number;
  errorDimensions?: ErrorDimensions;
  errorAnalysis?: { primaryType: string; confidence: number; similarity: number; feedback: string };
  descriptionKIU?: DescriptionKiuScore;
}

export interface SubtestScore {
  subtest: AssessmentSubtest;
  totalScore: number;
  maxScore: number;
  /** Rounded half up; 0 where nothing could be reached. */
  percentage: number;
  itemCount: number;
  completedCount: number;
  stoppedByRule: boolean;
}

export interface AssessmentErrorPattern {
  type: GEFErrorType;
  count: number;
}

/** A finished assessment, as every store keeps it. */
export interface AssessmentResult {
  assessmentId: string;
  subtestScores: SubtestScore[];
  totalScore: number;
  maxScore: number;
  percentage: number;
  completedAt: string;
  protocolVersion: string;
  itemResults: AssessmentItemResult[];
  errorPatterns: AssessmentErrorPattern[];
  avgAiScores?: GEFScores;
  totalErrorDimensions: ErrorDimensions;
  language: TrainingLanguage;
}
