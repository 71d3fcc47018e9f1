import { toUtcIso } from "../accounts/profileRows";
import { TRAININGS } from "../trainings";
import type {
  ErrorDimensions,
  TrainingHistoryRecord,
  TrainingRecordInput,
  TrainingRecordItem,
} from "./types";

/** One row of the backend's training history. It has its id from the start, so that it can be sent again. */
export type HistoryRow = {
  id: string;
  user_id: string;
  module: string;
  total_score: number;
  accuracy: number;
  fluency: number;
  completeness: number;
  details: unknown;
  date: string;
  difficulty_level?: number | null;
  duration_seconds?: number | null;
  language?: string | null;
  adaptive_decision?: unknown;
  session_id?: string | null;
  error_dimensions?: ErrorDimensions | null;
};

const BASIC_COLUMNS = [
  "id",
  "user_id",
  "module",
  "total_score",
  "accuracy",
  "fluency",
  "completeness",
  "details",
  "date",
] as const satisfies (keyof HistoryRow)[];

const NOT_AN_ERROR = new Set(["correct", "dialect_accent"]);

/** What a backend that lacks the newer columns still takes. */
export const toBasicRow = (row: HistoryRow) =>
  Object.fromEntries(BASIC_COLUMNS.map((column) => [column, row[column]]));

/** The short form of the items that the device keeps; the backend gets them whole. */
export function toStoredHistoryItems(items: unknown): TrainingRecordItem[] {
  if (!Array.isArray(items)) return items as TrainingRecordItem[];
  return items.map((item: Partial<TrainingRecordItem>) => ({
    word: typeof item.word === "string" ? item.word.slice(0, 30) : "",
    pinyin: item.pinyin || "",
    // What has no score has nothing else to say for itself.
    ...(item.score === undefined ? { userResponse: item.userResponse } : { score: item.score || 0 }),
    ...(item.fluency ? { fluency: item.fluency } : {}),
    ...(item.errorType ? { errorType: item.errorType } : {}),
    ...(item.pronunciationDetail ? { pronunciationDetail: item.pronunciationDetail } : {}),
  }));
}

/** Nothing in it was scored: it is in the history for what was written, and counts in no figure. */
export const isUnscored = ({ items = [] }: Partial<Pick<TrainingHistoryRecord, "items">>): boolean =>
  items.length > 0 && items.every(({ score }) => score === undefined);

const TALKS: readonly string[] = TRAININGS.AAC_SCENARIO.name;

/**
 * How fluent somebody was, or 0 where nobody measured it. Former versions filled the gap with the speed of the server, or with
 * the share of right answers. Who measures is a guide in a cloud room, the judge of a talk, or a service that scores the
 * sound of an answer, which stands with its item.
 */
export function getMeasuredFluency({
  module,
  fluency,
  trainingMode,
  items,
}: Pick<TrainingHistoryRecord, "module" | "fluency" | "trainingMode" | "items">): number {
  const isMeasured =
    trainingMode === "cloud_room" ||
    TALKS.includes(module) ||
    (Array.isArray(items) && items.some((item) => item.fluency || item.pronunciationDetail));
  return isMeasured ? fluency : 0;
}

export function countErrors(items: TrainingRecordItem[]): Record<string, number> | undefined {
  const counts: Record<string, number> = {};
  for (const { errorType } of items) {
    if (errorType && !NOT_AN_ERROR.has(errorType)) counts[errorType] = (counts[errorType] ?? 0) + 1;
  }
  return Object.keys(counts).length > 0 ? counts : undefined;
}

function buildHistoryDetails(input: TrainingRecordInput): unknown {
  if (input.trainingMode !== "cloud_room") return input.items;
  const { items, trainingMode, sourceLabel, metadata = {} } = input;
  return { items, trainingMode, sourceLabel, metadata };
}

type HistoryDetails = Pick<TrainingHistoryRecord, "items" | "trainingMode" | "sourceLabel" | "metadata">;

function parseHistoryDetails(details: unknown): HistoryDetails {
  const room = details as Partial<HistoryDetails> | null;
  if (room?.trainingMode !== "cloud_room") return { items: Array.isArray(details) ? details : [] };
  return {
    items: Array.isArray(room.items) ? room.items : [],
    trainingMode: room.trainingMode,
    sourceLabel: room.sourceLabel,
    metadata: room.metadata,
  };
}

export function toHistoryRow(
  input: TrainingRecordInput,
  identity: { id: string; userId: string; date: string },
): HistoryRow {
  const { errorDimensions } = input;
  return {
    id: identity.id,
    user_id: identity.userId,
    module: input.module,
    total_score: input.totalScore,
    accuracy: input.accuracy,
    fluency: input.fluency,
    completeness: input.completeness,
    details: buildHistoryDetails(input),
    date: identity.date,
    ...(input.difficultyLevel !== undefined ? { difficulty_level: input.difficultyLevel } : {}),
    ...(input.durationSeconds !== undefined ? { duration_seconds: input.durationSeconds } : {}),
    ...(input.language ? { language: input.language } : {}),
    ...(input.adaptiveDecision ? { adaptive_decision: input.adaptiveDecision } : {}),
    ...(input.sessionId ? { session_id: input.sessionId } : {}),
    ...(errorDimensions
      ? {
          error_dimensions: {
            pronunciationErrors: errorDimensions.pronunciationErrors,
            lexicalErrors: errorDimensions.lexicalErrors,
            attentionErrors: errorDimensions.attentionErrors,
          },
        }
      : {}),
  };
}

export function toHistoryRecord(row: HistoryRow, owner: string): TrainingHistoryRecord {
  const details = parseHistoryDetails(row.details);
  return {
    id: String(row.id),
    date: toUtcIso(row.date),
    module: row.module,
    totalScore: row.total_score,
    accuracy: row.accuracy,
    fluency: getMeasuredFluency({ ...row, ...details }),
    completeness: row.completeness,
    ...details,
    userId: owner,
    durationSeconds: row.duration_seconds ?? undefined,
    difficultyLevel: row.difficulty_level ?? undefined,
    errorDimensions: row.error_dimensions ?? undefined,
  };
}
