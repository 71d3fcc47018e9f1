/*
 * Asks the service to score how a text was pronounced, and gives the caller a complete score
 * object whatever happens. The request runs under a deadline; a reply that is refused, malformed,
 * late or lost is logged and replaced by a zero score with the same layout. The validity test
 * stands between the service and the caller, so both kinds of score have the fields that the rest
 * of the program reads.
 */
import { type TrainingLanguage, withDeadline } from "@/core";
import type { ServiceAccess } from "./cloudAsr";
import type { PronunciationLanguage, PronunciationOptions, PronunciationScore } from "./types";

/** A learner waits for the score together with the transcript, so it may not take longer than that. */
const SCORING_TIMEOUT_MS = 20_000;

/**
 * The validity test requires a number in each of these, so a field added here makes replies
 * without it count as failures.
 */
const SCORE_FIELDS = [
  "totalScore",
  "toneScore",
  "initialScore",
  "finalScore",
  "fluencyScore",
  "completenessScore",
] as const;

/**
 * Covers Chinese and Latin marks and all white space. The hyphen stands last so that it means
 * itself and not a range.
 */
const UNSPOKEN = /[\uFEFF\s，。、！？,.!?-]/g;

export const toPronunciationLanguage = (language: TrainingLanguage): PronunciationLanguage =>
  language === "cantonese" ? "zh_hk" : "zh_cn";

/** The same score for everything, laid out character by character like a real one. */
export function zeroPronunciationScore(targetText: string, value = 0): PronunciationScore {
  // Array.from splits by code point, so a rare character made of two UTF-16 units stays one entry.
  // A value of 60 is the first that counts as correct.
  return {
    totalScore: value,
    toneScore: value,
    initialScore: value,
    finalScore: value,
    fluencyScore: value,
    completenessScore: value,
    perCharScores: Array.from(targetText.replace(UNSPOKEN, ""), (char) => ({
      char,
      score: value,
      isCorrect: value >= 60,
      toneType: 0,
    })),
  };
}

export function isValidPronunciationScore(value: unknown): value is PronunciationScore {
  if (!value || typeof value !== "object") return false;
  const score = value as Record<string, unknown>;
  return (
    SCORE_FIELDS.every((field) => typeof score[field] === "number") && Array.isArray(score.perCharScores)
  );
}

interface ScoreReply {
  score?: unknown;
  providerStatus?: unknown;
  attempts?: unknown;
  message?: unknown;
  error?: unknown;
}

function readProviderInfo({ providerStatus, attempts }: ScoreReply) {
  // Used for log lines only. "3" becomes 3 and "x" becomes undefined; null is ruled out first
  // because Number(null) is 0.
  return {
    providerStatus: typeof providerStatus === "string" ? providerStatus : undefined,
    attempts: attempts != null && Number.isFinite(Number(attempts)) ? Number(attempts) : undefined,
  };
}

export function createPronunciationScoring({ fetch, getHeaders }: ServiceAccess) {
  async function requestScore(body: object, signal: AbortSignal): Promise<unknown> {
    const response = await fetch("/api/ai/pronunciation-score", {
      method: "POST",
      headers: await getHeaders({ "Content-Type": "application/json" }),
      body: JSON.stringify(body),
      signal,
    });
    // An unreadable body and a JSON null both become an empty object, so the property reads below
    // cannot throw.
    const reply: ScoreReply = (await response.json().catch(() => null)) ?? {};
    // The undefined returned here fails the caller's validity test and so turns into a zero score.
    if (!response.ok) {
      console.warn("[pronunciationScore] BFF request failed:", response.status, reply.message || reply.error);
      return undefined;
    }
    // Both branches only warn. An invalid score is returned as well and refused by the caller,
    // while a genuine zero is passed on unchanged.
    if (!isValidPronunciationScore(reply.score)) {
      console.warn("[pronunciationScore] BFF returned invalid score payload", readProviderInfo(reply));
    } else if (reply.score.totalScore <= 0) {
      console.warn("[pronunciationScore] BFF returned zero score", readProviderInfo(reply));
    }
    return reply.score;
  }

  /** Scores how the target was pronounced. Every failure is an all-zero score, never an error. */
  return async function scorePronunciation(
    targetText: string,
    pcmBase64: string,
    options: PronunciationOptions = {},
  ): Promise<PronunciationScore> {
    // The length includes punctuation, so "苹果。" counts as three and is a word. A category given in
    // the options takes precedence.
    const { language = "zh_cn", category = targetText.length <= 4 ? "read_word" : "read_sentence" } = options;
    // Without a text or a recording there is nothing to judge, so no request is made.
    if (!targetText || !pcmBase64) return zeroPronunciationScore(targetText);
    try {
      const body = { targetText, audioBase64: pcmBase64, language, category };
      // A missed deadline, a network error and a failure to get headers all end in the catch
      // below.
      const score = await withDeadline(SCORING_TIMEOUT_MS, (signal) => requestScore(body, signal));
      if (isValidPronunciationScore(score)) return score;
    } catch (error) {
      console.warn("[pronunciationScore] BFF request error:", error);
    }
    return zeroPronunciationScore(targetText);
  };
}
