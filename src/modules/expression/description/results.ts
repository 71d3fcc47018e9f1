/*
 * Turns a set into figures: mean scores, a tally of errors, the number of scenes without a score,
 * and the training record. Scored and unscored scenes come in two lists. Scores and error counts
 * go by the scored ones alone, while the record's items hold both.
 */
import { mean, readPracticeClock, type TrainingLanguage, type TrainingRecordInput } from "@/core";
import { averagePracticeScores, clampPracticeScores, weighPractice } from "@/language";
import type { DescriptionSet } from "./descriptionSet";
import type { DescriptionItemResult } from "./evaluation";
import { DESCRIPTION_TITLE } from "./levels";

type Results = readonly DescriptionItemResult[];

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

export const getMeanScore = (results: Results): number => mean(results.map(({ score }) => score));

export const getMeanScores = (results: Results) =>
  averagePracticeScores(results.map(({ evaluation }) => evaluation));

/**
 * From the kind of error to the field of an evaluation that counts it. The other kinds have no
 * counter.
 */
const ERROR_COUNTS = {
  phonemic: "pronunciationErrors",
  lexical: "lexicalErrors",
  attention: "attentionErrors",
} as const;

type CountedError = keyof typeof ERROR_COUNTS;

/** The kinds of error that came up, most frequent first; those equally frequent in the order in which they appeared. */
export function tallyErrors(results: Results): { kind: CountedError; total: number }[] {
  const totals = new Map<CountedError, number>();
  for (const { evaluation } of results) {
    for (const kind of Object.keys(ERROR_COUNTS) as CountedError[]) {
      const count = evaluation[ERROR_COUNTS[kind]] ?? 0;
      // A kind without errors stays out of the tally. Scenes with 1 and 2 lexical errors give one
      // entry with a total of 3.
      if (count > 0) totals.set(kind, (totals.get(kind) ?? 0) + count);
    }
  }
  // The sort is stable, so ties keep the order of insertion; within one scene that is the order of
  // `ERROR_COUNTS`.
  return [...totals].map(([kind, total]) => ({ kind, total })).sort((a, b) => b.total - a.total);
}

export const hasAnswers = ({ results, unscored }: DescriptionSet): boolean =>
  results.length + unscored.length > 0;

/** The scenes that were described, and have no score. */
export function countUnjudged({ results, unscored }: DescriptionSet): number {
  // A title found in both lists counts as scored, and one that went unscored several times counts
  // once.
  const scored = results.map(({ word }) => word);
  return new Set(unscored.map(({ word }) => word).filter((word) => !scored.includes(word))).size;
}

export function buildRecord(set: DescriptionSet, language: TrainingLanguage): TrainingRecordInput {
  // Without a `finishedAt` the duration runs up to the moment of this call.
  const { results, unscored, startedAt, finishedAt = readPracticeClock() } = set;
  const scores = clampPracticeScores(getMeanScores(results), results.length > 0);
  const count = (key: (typeof ERROR_COUNTS)[CountedError]) =>
    sum(results.map(({ evaluation }) => evaluation[key] ?? 0));
  return {
    module: DESCRIPTION_TITLE[language],
    totalScore: Math.round(weighPractice(results.map(({ evaluation }) => evaluation))),
    ...scores,
    durationSeconds: Math.round((finishedAt - startedAt) / 1000),
    errorDimensions: {
      pronunciationErrors: count("pronunciationErrors"),
      lexicalErrors: count("lexicalErrors"),
      attentionErrors: count("attentionErrors"),
    },
    items: [...results, ...unscored],
  };
}
