/*
 * Loads a guide's learners and prepares them for the list. Two backend answers, the training
 * figures and the profiles, are joined by learner id into entries whose null columns have been
 * replaced, so the functions that count, filter and format needn't deal with null. These are pure
 * and get the current time as an argument where they need it.
 */
import { type PlanApprovalStatus, toLocalDate } from "@/assessment";
import { type BackendClient, getAvatarUrl, type PatientSummary } from "@/core";

const DAY_MS = 86_400_000;

export interface TherapistLearnerEntry extends PatientSummary {
  /**
   * Missing when the overview has no training for the learner; countLearners and
   * formatLastTrainingDate both accept that.
   */
  lastTrainingDate?: string;
  totalSessions: number;
  /** Of the plan that covers today. */
  planStatus?: PlanApprovalStatus;
}

interface OverviewRow {
  patient_user_id: string;
  total_sessions: number;
  last_training_date: string | null;
  plan_status: PlanApprovalStatus | null;
}

interface ProfileRow {
  id: string;
  username: string | null;
  name: string | null;
  age: number | null;
  gender: string | null;
  stage: string | null;
  avatar_seed: string | null;
  avatar_url: string | null;
}

/** The learners bound to the signed-in guide, the newest binding first. */
export async function loadTherapistLearners(
  client: Pick<BackendClient, "from" | "rpc">,
  now: number,
): Promise<TherapistLearnerEntry[]> {
  // Both requests run at once, and throwOnError turns a failure of either into a rejection, so a
  // half-loaded list is never returned. The day sent along is the guide's local one.
  const [overview, profiles] = await Promise.all([
    client.rpc("get_guide_learner_overview", { p_today: toLocalDate(new Date(now)) }).throwOnError(),
    // Everybody whose profile a guide may read: hundreds of ids wouldn't fit into the request's address.
    client
      .from("profiles")
      .select("id, username, name, age, gender, stage, avatar_seed, avatar_url")
      .throwOnError(),
  ]);
  const profileById = new Map((profiles.data as ProfileRow[]).map((profile) => [profile.id, profile]));
  // The overview decides who is listed and in which order. Profiles without a row there are
  // ignored, and a row without a readable profile is dropped.
  return (overview.data as OverviewRow[]).flatMap((figures) => {
    const profile = profileById.get(figures.patient_user_id);
    return profile ? [toEntry(profile, figures)] : [];
  });
}

/**
 * Texts become "" because filterLearners calls toLowerCase on them; an unknown age becomes 0.
 */
const toEntry = (profile: ProfileRow, figures: OverviewRow): TherapistLearnerEntry => ({
  id: profile.id,
  username: profile.username ?? "",
  name: profile.name ?? "",
  age: profile.age ?? 0,
  gender: profile.gender ?? "",
  stage: profile.stage ?? "",
  avatarSeed: profile.avatar_seed ?? "",
  avatarUrl: profile.avatar_url ?? undefined,
  lastTrainingDate: figures.last_training_date ?? undefined,
  totalSessions: figures.total_sessions,
  planStatus: figures.plan_status ?? undefined,
});

/**
 * `||` rather than `??`, since a missing name arrives here as "".
 */
export const getLearnerName = ({ name, username }: TherapistLearnerEntry): string => name || username;

/** A learner's picture, and the drawn one that stands in when it can't be loaded. */
export const getLearnerPicture = (learner: TherapistLearnerEntry) => ({
  picture: getAvatarUrl(learner),
  sparePicture: getAvatarUrl({ avatarSeed: learner.name, gender: learner.gender }),
});

interface TherapistDashboardStats {
  totalPatients: number;
  activeThisWeek: number;
  totalSessions: number;
}

export function countLearners(
  learners: readonly TherapistLearnerEntry[],
  now: number,
): TherapistDashboardStats {
  // A missing or unreadable date parses to NaN, and comparing NaN gives false, so such a learner
  // isn't active. Exactly seven days ago still counts.
  const isActive = ({ lastTrainingDate }: TherapistLearnerEntry) =>
    Date.parse(lastTrainingDate ?? "") >= now - 7 * DAY_MS;
  return {
    totalPatients: learners.length,
    activeThisWeek: learners.filter(isActive).length,
    totalSessions: learners.reduce((sum, { totalSessions }) => sum + totalSessions, 0),
  };
}

/**
 * The filter type is derived from this list, so a new stage has to be added only here.
 */
export const STAGES = ["早期", "中期", "后期"] as const;
export type LearnerStageFilter = "all" | (typeof STAGES)[number];

export function filterLearners(
  learners: readonly TherapistLearnerEntry[],
  searchText: string,
  stage: LearnerStageFilter,
): TherapistLearnerEntry[] {
  // Blank input gives "", which every text includes, so only the stage filters then.
  const wanted = searchText.trim() && searchText.toLowerCase();
  return learners.filter(
    (learner) =>
      [learner.name, learner.username].some((text) => text.toLowerCase().includes(wanted)) &&
      (stage === "all" || learner.stage === stage),
  );
}

/** By elapsed time: a training of last night is still "今天" this morning. */
export function formatLastTrainingDate(date: string | undefined, now: number): string {
  const trained = new Date(date ?? "");
  // Whole days elapsed, cut off: 30 hours are 1.25 days and give 1, "昨天".
  const days = Math.trunc((now - trained.getTime()) / DAY_MS);
  // Has to come first: NaN fails every comparison below and would end up printed as a date.
  if (Number.isNaN(days)) return "暂无记录";
  // A date in the future, as from a clock running ahead, gives 0 or less and also reads as today.
  if (days <= 0) return "今天";
  if (days === 1) return "昨天";
  return days < 7 ? `${days}天前` : `${trained.getMonth() + 1}月${trained.getDate()}日`;
}
