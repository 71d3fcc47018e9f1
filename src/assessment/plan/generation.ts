import {
  backendClient,
  createId,
  getAdaptiveLevel,
  getCurrentUser,
  getLevelKey,
  getMedicalRecords,
  getPatientHistory,
  IS_BACKEND_CONFIGURED,
  type TrainingId,
} from "@/core";
import { generatePersonalizedWeeklyPlan, knowServices, type WeeklyPlanRequest } from "@/speech";
import { AVAILABLE_TRAININGS, findGameId } from "../trainingCatalogue";
import { toDailyTasks } from "./aiTasks";
import { addDays, getWeekStart, toLocalDate } from "./dates";
import { getLastWeekStart, summarizeLastWeek } from "./lastWeek";
import { type PlanStore, warn } from "./planStore";
import { type PlannedWeek, planByRules } from "./ruledPlan";
import type { WeeklyPlan } from "./types";

export interface PlanOptions {
  /** What a guide wants the plan to heed. */
  therapistNotes?: string;
  /** User id of the guide who wrote that, when it isn't the learner's present one. */
  therapistId?: string;
}

const defaultDeps = {
  client: backendClient,
  isBackendConfigured: IS_BACKEND_CONFIGURED,
  now: Date.now,
  newId: createId,
  getCurrentUser,
  getMedicalRecords,
  getPatientHistory,
  generatePersonalizedWeeklyPlan,
  knowServices,
};

/** More than anybody does in a week. */
const WEEKLY_TRAININGS = 500;
/** Reach back far enough to hold every training that somebody does. */
const LATEST_TRAININGS = 200;
/** Nobody outside needs the learner's name to plan their week. */
const PROFILE_COLUMNS = "age, gender, education_years, stage, dialect, training_language";
const BACKGROUND_COLUMNS =
  "clinical_diagnosis, onset_date, diagnosis, education, dialect, paralysis_side, brunnstrom, adl_score, sensory_impairment, swallowing_disorder, oral_apraxia";

/** The request goes out without what can't be read. */
async function readOr<T>(fallback: T, warning: string, read: () => PromiseLike<T>): Promise<T> {
  try {
    return await read();
  } catch (error) {
    warn(warning, error);
    return fallback;
  }
}

export function createPlanGeneration(
  { savePlan, getWeekPlan }: Pick<PlanStore, "savePlan" | "getWeekPlan">,
  given: Partial<typeof defaultDeps> = {},
) {
  const deps = { ...defaultDeps, ...given };
  const { client, now, newId } = deps;

  async function readProfile(userId: string): Promise<object | null> {
    const profile = deps.isBackendConfigured
      ? await readOr(null, "Failed to fetch profile:", async () => {
          const query = client.from("profiles").select(PROFILE_COLUMNS).eq("id", userId);
          return (await query.throwOnError().maybeSingle()).data;
        })
      : null;
    const user = deps.getCurrentUser();
    if (profile || user?.id !== userId) return profile;
    return {
      age: user.age,
      gender: user.gender,
      education_years: user.educationYears,
      stage: user.stage,
    };
  }

  async function readBackground(userId: string): Promise<object | null> {
    const background = deps.isBackendConfigured
      ? await readOr(null, "Failed to fetch practice background:", async () => {
          const query = client.from("medical_records").select(BACKGROUND_COLUMNS).eq("user_id", userId);
          const newest = query.order("created_at", { ascending: false }).limit(1);
          return (await newest.throwOnError().maybeSingle()).data;
        })
      : null;
    if (background) return background;
    const user = deps.getCurrentUser();
    const [ownRecord] = (user?.id === userId && user.medicalRecords) || [];
    if (ownRecord) return ownRecord;
    const records = await readOr([], "Failed to fetch fallback practice records:", () =>
      deps.getMedicalRecords(userId),
    );
    return records[0] ?? null;
  }

  /** User id of the learner's guide, by the relation; a guide without a row of its own is named by the relation. */
  async function findGuide(userId: string): Promise<string | undefined> {
    if (!deps.isBackendConfigured) return undefined;
    try {
      const relations = client.from("patient_therapist_relations").select("therapist_id");
      const guideId = (await relations.eq("patient_id", userId)).data?.[0]?.therapist_id;
      if (!guideId) return undefined;
      const guide = await client.from("therapists").select("user_id").eq("id", guideId).maybeSingle();
      return guide.data?.user_id || guideId;
    } catch {
      return undefined;
    }
  }

  /** Undefined when there is no plan writer, or nothing came of it: a plan by the rules is better than none. */
  async function askPlanWriter(request: WeeklyPlanRequest): Promise<PlannedWeek | undefined> {
    try {
      const reply = await deps.generatePersonalizedWeeklyPlan(request);
      const dailyTasks = toDailyTasks(reply.dailyTasks, newId);
      // An apology, or half a reply: stored, it would look like a week without any practice.
      if (!Object.values(dailyTasks).some((tasks) => tasks.length > 0)) throw new Error("It has no tasks.");
      return { dailyTasks, aiReport: typeof reply.aiReport === "string" ? reply.aiReport : "" };
    } catch (error) {
      warn("The plan writer has made no plan:", error);
      return undefined;
    }
  }

  /** The level of each training when it was last done: on this device, or as the records tell. */
  async function readLevels(userId: string): Promise<(gameId: TrainingId) => number | undefined> {
    const records = await readOr([], "Failed to fetch earlier trainings:", () =>
      deps.getPatientHistory(userId, { limit: LATEST_TRAININGS }),
    );
    const isOwn = deps.getCurrentUser()?.id === userId;
    return (gameId) =>
      (isOwn && getAdaptiveLevel(getLevelKey(gameId))) ||
      records.find((record) => record.difficultyLevel && findGameId(record.module) === gameId)
        ?.difficultyLevel;
  }

  return async function generateWeeklyPlan(userId: string, options: PlanOptions = {}): Promise<WeeklyPlan> {
    const { therapistNotes } = options;
    const today = new Date(now());
    const weekStart = toLocalDate(today);
    const [services, profile, medicalRecord, history] = await Promise.all([
      deps.knowServices(),
      readProfile(userId),
      readBackground(userId),
      readOr([], "Failed to fetch recent training history:", () =>
        deps.getPatientHistory(userId, { dateFrom: getLastWeekStart(today), limit: WEEKLY_TRAININGS }),
      ),
      // Tells whether the backend has the plans' table at all, before the new plan goes there.
      readOr(null, "Failed to fetch last week plan:", () =>
        getWeekPlan(userId, getWeekStart(addDays(today, -7))),
      ),
    ]);
    const lastWeekSummary = summarizeLastWeek(history);

    const written = services.texts
      ? await askPlanWriter({
          profile,
          medicalRecord,
          lastWeekSummary,
          therapistNotes,
          availableTrainings: AVAILABLE_TRAININGS,
          currentWeekStart: weekStart,
        })
      : undefined;
    const { dailyTasks, aiReport } =
      written ?? planByRules({ lastWeekSummary, getKnownLevel: await readLevels(userId), services, newId });

    const guideId = await findGuide(userId);
    const time = new Date(now()).toISOString();
    const plan: WeeklyPlan = {
      id: newId(),
      userId,
      weekStart,
      dailyTasks,
      aiReport,
      approvalStatus: guideId ? "pending" : "auto_approved",
      therapistId: (therapistNotes && options.therapistId) || guideId,
      therapistNotes,
      createdAt: time,
      updatedAt: time,
    };
    await savePlan(plan);
    return plan;
  };
}
