import { type ErrorDimensions, mean } from "@/core";
import { averagePracticeScores, type PracticeScores, weighPracticeScores } from "@/language";
import { addErrorDimensions, type ProsodyEvaluation } from "@/speech";

/** How one scored attempt went. Scores run from 0 to 100, errors are counted. */
export type MITAttemptDimensions = ErrorDimensions & PracticeScores;

export interface MITAttempt {
  score: number;
  feedback: string;
  dimensions: MITAttemptDimensions;
}

/** A phrase that was worked through. */
export type MITLine = MITAttemptDimensions & { score: number };

type Judged = Omit<ProsodyEvaluation, "errorAnalysis" | "evaluationSource" | "articulation">;

/** Singing is harder to recognise than speech, so the score is a little kinder. */
export function rateSinging(judged: Judged): MITAttempt {
  const dimensions = {
    accuracy: judged.accuracy || judged.score,
    fluency: judged.fluency || judged.rhythm,
    completeness: judged.completeness || judged.intonation,
    pronunciationErrors: judged.pronunciationErrors,
    lexicalErrors: judged.lexicalErrors,
    attentionErrors: judged.attentionErrors,
  };
  const weighted = Math.round(weighPracticeScores(dimensions));
  return {
    score: Math.min(100, Math.round((weighted * 105) / 100)) || 60,
    feedback: judged.feedback || "节奏感不错，继续加油！",
    dimensions,
  };
}

/** Every attempt counts in the dimensions, but only what the learner accepted in the score; null when nothing was. */
export function closeLine(
  stepScores: readonly number[],
  attempts: readonly MITAttemptDimensions[],
): MITLine | null {
  if (stepScores.length === 0) return null;
  return {
    score: Math.round(mean(stepScores)),
    ...averagePracticeScores(attempts),
    ...attempts
      .map(({ pronunciationErrors, lexicalErrors, attentionErrors }) => ({
        pronunciationErrors,
        lexicalErrors,
        attentionErrors,
      }))
      .reduce(addErrorDimensions),
  };
}

/** Whether another level would suit the learner better, if there is one. It only advises. */
export function adviseLevel(line: MITLine, level: number): "up" | "down" | null {
  const errors = line.pronunciationErrors + line.lexicalErrors + line.attentionErrors;
  if (line.score >= 90 && errors < 2) return level < 5 ? "up" : null;
  return line.score < 60 && level > 1 ? "down" : null;
}
