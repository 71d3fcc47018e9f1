import {
  type BackendClient,
  backendClient,
  getCurrentUser,
  getPatientHistory,
  IS_BACKEND_CONFIGURED,
  type TrainingHistoryRecord,
  type UserProfile,
} from "@/core";
import { countWeeklyActivity, getMonday, type WeekDay } from "./familyFigures";

const TABLE = "aphasia_training_history";

/** How many of the newest trainings are read; their mean is the average that the page shows. */
const NEWEST_RECORDS = 50;

export type FamilyLearnerProfile = Pick<UserProfile, "name" | "age" | "stage" | "gender" | "avatarSeed"> & {
  avatarUrl?: string;
};

export type FamilyLearnerData = {
  learner: FamilyLearnerProfile;
  /** Newest first. */
  records: readonly TrainingHistoryRecord[];
  /** All trainings ever done, not only those read. */
  total: number;
  week: readonly WeekDay[];
};

/** What keeps the page from showing a learner, in words for the family. */
export type FamilyDataGap = { gap: string };

const GAPS = {
  signedOut: { gap: "未检测到登录用户，请重新登录。" },
  notLinked: { gap: "暂未关联练习者。请联系指导者或管理员绑定练习者账户。" },
  profileFailed: { gap: "获取练习者信息失败，请稍后重试。" },
  profileMissing: { gap: "未找到关联练习者的信息。" },
  failed: { gap: "加载数据时发生错误，请稍后重试。" },
} satisfies Record<string, FamilyDataGap>;

/** Stands for the learner while accounts live on the device alone. */
const LOCAL_LEARNER: FamilyLearnerProfile = {
  name: "本地练习者",
  age: 0,
  stage: "中期",
  gender: "",
  avatarSeed: "default",
};

type FamilyDeps = {
  client: Pick<BackendClient, "from">;
  isBackendConfigured: boolean;
  now: () => Date;
  getCurrentUser: () => Pick<UserProfile, "id" | "relatedPatientId"> | null;
  getPatientHistory: typeof getPatientHistory;
};

/** Throws when the backend gives no answer: an account whose link can't be read is not one without a link. */
export async function findLinkedLearnerId(
  client: Pick<BackendClient, "from">,
  familyUserId: string,
): Promise<string | null> {
  const { data, error } = await client
    .from("family_members")
    .select("patient_id")
    .eq("user_id", familyUserId)
    .maybeSingle();
  if (error) throw error;
  return data?.patient_id ?? null;
}

/** Reads the one learner whom a family account follows. */
export function createFamilyReader(given: Partial<FamilyDeps> = {}) {
  const deps: FamilyDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    now: () => new Date(),
    getCurrentUser,
    getPatientHistory,
    ...given,
  };
  const { client, now } = deps;

  async function readProfile(learnerId: string): Promise<FamilyLearnerProfile | FamilyDataGap> {
    const { data: row, error } = await client
      .from("profiles")
      .select("name, age, stage, gender, avatar_seed, avatar_url")
      .eq("id", learnerId)
      .maybeSingle();
    if (error) {
      console.error("[FamilyDashboard] fetch learner profile error:", error);
      return GAPS.profileFailed;
    }
    if (!row) return GAPS.profileMissing;
    return {
      name: row.name || "未知",
      age: row.age || 0,
      stage: row.stage || "中期",
      gender: row.gender || "",
      avatarSeed: row.avatar_seed || "default",
      avatarUrl: row.avatar_url ?? undefined,
    };
  }

  async function countTrainings(learnerId: string): Promise<number> {
    const { count, error } = await client
      .from(TABLE)
      .select("id", { count: "exact", head: true })
      .eq("user_id", learnerId);
    if (error || count === null) throw error ?? new Error("no count");
    return count;
  }

  /** A diligent learner does more in a week than the newest records hold. */
  async function readWeek(learnerId: string): Promise<{ date: string }[]> {
    const { data, error } = await client
      .from(TABLE)
      .select("date")
      .eq("user_id", learnerId)
      .gte("date", getMonday(now()).toISOString());
    if (error) throw error;
    return data;
  }

  async function readLearner(learnerId: string): Promise<FamilyLearnerData | FamilyDataGap> {
    const [learner, records, total, thisWeek] = await Promise.all([
      readProfile(learnerId),
      deps.getPatientHistory(learnerId, { limit: NEWEST_RECORDS }),
      countTrainings(learnerId),
      readWeek(learnerId),
    ]);
    if ("gap" in learner) return learner;
    // A history that can't be read comes back empty, which would tell the family that nobody practises.
    if (total > 0 && records.length === 0) throw new Error("The history could not be read.");
    return { learner, records, total, week: countWeeklyActivity(thisWeek, now()) };
  }

  return async function loadFamilyLearnerData(): Promise<FamilyLearnerData | FamilyDataGap> {
    const user = deps.getCurrentUser();
    if (!user) return GAPS.signedOut;
    try {
      const learnerId =
        user.relatedPatientId || (deps.isBackendConfigured && (await findLinkedLearnerId(client, user.id)));
      if (!learnerId) return GAPS.notLinked;
      if (deps.isBackendConfigured) return await readLearner(learnerId);
      return { learner: LOCAL_LEARNER, records: [], total: 0, week: countWeeklyActivity([], now()) };
    } catch (error) {
      console.error("[FamilyDashboard] loadData error:", error);
      return GAPS.failed;
    }
  };
}

export const loadFamilyLearnerData = /* @__PURE__ */ createFamilyReader();
