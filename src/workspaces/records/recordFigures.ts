import {
  type ErrorDimensions,
  formatDuration,
  getLanguagePreference,
  type TrainingHistoryRecord,
  type TrainingRecordItem,
} from "@/core";
import type { Paper } from "@/core/ui";

type Scores = Pick<TrainingHistoryRecord, "accuracy" | "fluency" | "completeness">;

/** Older copies on a device hold the AI's own scores beside the record's. */
export type ScoredRecord = TrainingHistoryRecord & { aiScores?: Partial<Scores> };

/** A dash where nobody measured how fluent it was. */
export const formatScore = (record: ScoredRecord, score: keyof Scores): string =>
  score === "fluency" && !record.fluency && !isScoredByGuide(record)
    ? "–"
    : `${Math.round(record.aiScores?.[score] ?? record[score])}%`;

export type ScoreBand = "good" | "fair" | "low";

export function getScoreBand(score: number): ScoreBand {
  if (score >= 80) return "good";
  return score >= 60 ? "fair" : "low";
}

const BAND_PAPERS: Readonly<Record<ScoreBand, Paper>> = { good: "teal", fair: "amber", low: "red" };

export const getScorePaper = (score: number): Paper => BAND_PAPERS[getScoreBand(score)];

/** As learners read it: "2:05", or "45s" below a minute; empty when the time wasn't taken. */
export function formatRecordDuration(seconds = 0): string {
  const whole = Math.round(seconds);
  return whole > 0 ? formatDuration(whole) : "";
}

/** As guides and families read it: "12分" or "45秒"; empty when the time wasn't taken. */
export function formatRoundedDuration(seconds = 0): string {
  const whole = Math.round(seconds);
  if (whole <= 0) return "";
  return whole < 60 ? `${whole}秒` : `${Math.round(whole / 60)}分`;
}

export function formatRecordDateTime(date: string): string {
  try {
    return new Intl.DateTimeFormat(getLanguagePreference().uiLanguage, {
      year: "numeric",
      month: "2-digit",
      day: "2-digit",
      hour: "2-digit",
      minute: "2-digit",
    }).format(new Date(date));
  } catch {
    return date;
  }
}

const HALF_A_YEAR_MS = 182 * 24 * 3600 * 1000;

/** As guides and families read it: "3月5日 09:00", the same in both scripts. An older date names its year: without it, it would pass for a recent one. */
export function formatShortDateTime(date: string, now: Date): string {
  const time = new Date(date);
  if (Number.isNaN(time.getTime())) return date;
  const isRecent = now.getTime() - time.getTime() < HALF_A_YEAR_MS;
  const year = isRecent ? "" : `${time.getFullYear()}年`;
  const [hours, minutes] = [time.getHours(), time.getMinutes()].map((part) => String(part).padStart(2, "0"));
  return `${year}${time.getMonth() + 1}月${time.getDate()}日 ${hours}:${minutes}`;
}

const ERROR_GROUPS = [
  { label: "pronunciationLabel", share: "pronunciationErrors", types: ["phonemic"] },
  {
    label: "wordUsageLabel",
    share: "lexicalErrors",
    types: ["semantic", "neologism", "agrammatism", "circumlocution"],
  },
  {
    label: "attentionLabel",
    share: "attentionErrors",
    types: ["no_response", "perseveration", "partial_response"],
  },
] as const satisfies readonly { label: string; share: keyof ErrorDimensions; types: readonly string[] }[];

/** In a cloud room: the guide scores whole groups there, and nobody counts errors. */
export const isScoredByGuide = ({ trainingMode }: TrainingHistoryRecord): boolean =>
  trainingMode === "cloud_room";

/** What the guide wrote about a training in a cloud room. */
export function getGuideRemark({ metadata }: TrainingHistoryRecord): string {
  const remark = metadata?.sessionComment;
  return typeof remark === "string" ? remark.trim() : "";
}

const NO_ERRORS: readonly unknown[] = ["correct", "dialect_accent"];

/** Not every training can name the kind of an error, such as those in which pictures are chosen: the score tells then. */
const wentWrong = ({ errorType, score }: TrainingRecordItem): boolean =>
  errorType ? !NO_ERRORS.includes(errorType) : score !== undefined && getScoreBand(score) === "low";

/** The answers were looked at, all of them, and nothing went wrong. */
export function isPerfect({ items, enhancedErrorDimensions }: TrainingHistoryRecord): boolean {
  const answers = items ?? [];
  if (answers.some(({ score }) => score === undefined)) return false;
  const wasChecked = Boolean(enhancedErrorDimensions) || answers.some(({ errorType }) => errorType);
  return wasChecked && !answers.some(wentWrong);
}

type ErrorGroup = { label: (typeof ERROR_GROUPS)[number]["label"]; count: number };

/** What went wrong in a training, by kind; "perfect" when it was looked at and nothing did, null when nobody can say. */
export function summarizeErrors(record: TrainingHistoryRecord): readonly ErrorGroup[] | "perfect" | null {
  if (isScoredByGuide(record)) return null;
  const items = record.items ?? [];
  const groups = ERROR_GROUPS.flatMap(({ label, share, types }) => {
    const count = items.filter(({ errorType }) => (types as readonly unknown[]).includes(errorType)).length;
    return count > 0 || (record.enhancedErrorDimensions?.[share] ?? 0) > 0 ? [{ label, count }] : [];
  });
  if (groups.length > 0) return groups;
  return isPerfect(record) ? "perfect" : null;
}
