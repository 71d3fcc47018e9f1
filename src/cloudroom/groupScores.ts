import type { CloudRoomEvent } from "@/engine";
import type { CloudGroupScore } from "./types";

type CloudScoreValidation = { ok: true; score: number; comment: string } | { ok: false; error: string };

const clamp = (score: number): number => Math.min(100, Math.max(0, Math.round(score)));

/** Checks what the guide has typed. */
export function validateGroupScore(scoreText: string, commentText: string): CloudScoreValidation {
  const text = scoreText.trim();
  // Number() also reads "0x1F".
  const score = /^[-+.\de]+$/i.test(text) ? Math.round(Number(text)) : Number.NaN;
  if (!Number.isFinite(score)) return { ok: false, error: "请输入 0-100 的本组评分。" };
  if (score < 0 || score > 100) return { ok: false, error: "评分必须在 0-100 之间。" };
  // Rounding -0.4 gives -0.
  return { ok: true, score: Math.abs(score), comment: commentText.trim() };
}

function readNumber(value: unknown): number {
  const isNumeric = typeof value === "number" || (typeof value === "string" && value.trim() !== "");
  return isNumeric ? Number(value) : Number.NaN;
}

/** Reads a score from what came over the network; null when it is none. */
function parseGroupScore(value: unknown): CloudGroupScore | null {
  const { groupIndex, score, comment, submittedAt, action } = (value ?? {}) as Record<string, unknown>;
  const group = readNumber(groupIndex);
  const points = readNumber(score);
  if (!Number.isFinite(group) || !Number.isFinite(points)) return null;
  return {
    groupIndex: group,
    score: clamp(points),
    comment: typeof comment === "string" ? comment : "",
    ...(typeof submittedAt === "string" && { submittedAt }),
    ...((action === "restart" || action === "complete") && { action }),
  };
}

const inGroupOrder = (scores: CloudGroupScore[]): CloudGroupScore[] =>
  scores.sort((a, b) => a.groupIndex - b.groupIndex);

/** From the "therapist.score" events, the newest first: the newest score of a group counts. */
export function collectGroupScores(scoreEvents: readonly CloudRoomEvent[]): CloudGroupScore[] {
  const groups = new Map<number, CloudGroupScore>();
  for (const { payload, createdAt } of scoreEvents) {
    const score = parseGroupScore(payload);
    if (score && !groups.has(score.groupIndex)) {
      groups.set(score.groupIndex, { submittedAt: createdAt, ...score });
    }
  }
  return inGroupOrder([...groups.values()]);
}

/** From the payload of a "training.end". */
export const parseGroupScores = (values: readonly unknown[]): CloudGroupScore[] =>
  inGroupOrder(values.flatMap((value) => parseGroupScore(value) ?? []));

/** A group has one score: the new one takes the place of an earlier one. */
export function mergeGroupScores(
  scores: readonly CloudGroupScore[],
  score: CloudGroupScore,
): CloudGroupScore[] {
  const groups = new Map([...scores, score].map((entry) => [entry.groupIndex, entry]));
  return inGroupOrder([...groups.values()]);
}
