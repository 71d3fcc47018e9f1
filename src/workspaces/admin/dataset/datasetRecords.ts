/*
 * Merges speech samples from two sources into one list and turns such a list into the figures of a
 * dataset summary. The summary counts samples by tier, by sync state and by learner, and takes the
 * learners' names from the users handed in. Both functions work on their arguments alone and leave
 * them unchanged.
 */
import type { UserSummary } from "@/core";
import type { DataTier, SpeechRecord } from "@/speech";

export const TIERS: Readonly<Record<DataTier, { label: string; longLabel: string; tile: string }>> = {
  assessment: { label: "评估", longLabel: "评估数据 (L1)", tile: "评估(L1)" },
  anchor: { label: "锚定", longLabel: "锚定数据 (L2)", tile: "锚定(L2)" },
  free: { label: "自由", longLabel: "自由数据 (L3)", tile: "自由(L3)" },
};

/**
 * The order is that in which the tiers are written above; the cast is needed because Object.keys
 * is typed as string[].
 */
export const TIER_IDS = Object.keys(TIERS) as DataTier[];

type TierCounts = Partial<Record<DataTier, number>>;

interface LearnerShare {
  id: string;
  name: string;
  count: number;
  tiers: TierCounts;
}

export type SpeechDatasetStats = Record<
  DataTier | "total" | "synced" | "pending" | "assessmentCount",
  number
> & {
  patients: readonly LearnerShare[];
};

/** A sample that is here and in the backend counts once, as the backend has it. */
export function mergeRecords(
  remote: readonly SpeechRecord[],
  local: readonly SpeechRecord[],
): SpeechRecord[] {
  // A Map keeps the order of insertion: backend samples come first, then the local ones whose id
  // is new.
  const byId = new Map(remote.map((record) => [record.record_id, record]));
  for (const record of local) if (!byId.has(record.record_id)) byId.set(record.record_id, record);
  return [...byId.values()];
}

/**
 * A key that never occurs stays absent instead of being 0, so readers need a default: ["free",
 * "free", "anchor"] gives { free: 2, anchor: 1 }.
 */
const count = <Key extends string>(keys: readonly Key[]): Partial<Record<Key, number>> => {
  const counts: Partial<Record<Key, number>> = {};
  for (const key of keys) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
};

const shorten = (id: string) => id.slice(0, 8);

export function summarizeDataset(
  records: readonly SpeechRecord[],
  assessmentCount: number,
  users: readonly UserSummary[],
): SpeechDatasetStats {
  const names = new Map(users.map(({ id, name, username }) => [id, name || username || shorten(id)]));
  const byLearner = new Map<string, DataTier[]>();
  for (const { patient_id, data_tier } of records) {
    // Samples without a learner's id form one group, which still counts in the totals.
    const id = patient_id || "unknown";
    const tiers = byLearner.get(id);
    if (tiers) tiers.push(data_tier);
    else byLearner.set(id, [data_tier]);
  }
  const { assessment = 0, anchor = 0, free = 0 } = count(records.map(({ data_tier }) => data_tier));
  // Whatever is not exactly "synced" ends up in pending, so the two always add up to the total.
  const synced = records.filter(({ sync_status }) => sync_status === "synced").length;
  return {
    ...{ total: records.length, assessment, anchor, free, assessmentCount },
    ...{ synced, pending: records.length - synced },
    patients: [...byLearner]
      .map(([id, tiers]) => ({
        id,
        name: names.get(id) ?? `${shorten(id)}...`,
        count: tiers.length,
        tiers: count(tiers),
      }))
      .sort((a, b) => b.count - a.count),
  };
}
