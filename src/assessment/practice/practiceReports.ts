import {
  type AccountService,
  accountService,
  type DeviceStore,
  getDeviceStore,
  isUnscored,
  isUuid,
  type LearnerRecords,
  readHistory,
  readLearnerRecords,
  type TrainingHistoryRecord,
  type UiLanguage,
  type UiStringKey,
  type UserProfile,
} from "@/core";
import { generateTherapistReport, isFallbackReport, type PracticeReportRequest } from "@/speech";
import { toReadableAssessment } from "../reports/unjudged";
import type { RawReport } from "./readReport";

const STORE_KEY = "aphasia_therapist_report";
const DAY_MS = 86_400_000;
const KEPT_DAYS = 7;
const RECENT_COUNT = 5;
/** More than anybody does in a day. */
const DAILY_TRAININGS = 100;

export type MadeReport = {
  report: RawReport;
  /** ISO time. */
  createdAt: string;
};

type PracticeReportCacheEntry = {
  userId: string;
  report: RawReport;
  createdAt: string;
  /** Missing in what earlier versions kept: apologies and general advice were among it. */
  isProven?: true;
};

type PracticeReportDeps = {
  store: DeviceStore;
  now: () => number;
  accounts: Pick<AccountService, "getCurrentUser">;
  readHistory: () => ReturnType<typeof readHistory>;
  readLearnerRecords: typeof readLearnerRecords;
  generateTherapistReport: typeof generateTherapistReport;
};

/** The newest trainings: all of the last 24 hours, or else the last five. */
export function chooseTrainingLog(trainings: readonly TrainingHistoryRecord[], now: number) {
  const history = trainings.filter((training) => !isUnscored(training));
  const ofLastDay = history.filter(({ date }) => Date.parse(date) >= now - DAY_MS);
  const chosen = ofLastDay.length > 0 ? ofLastDay : history.slice(0, RECENT_COUNT);
  return chosen.map(({ date, module, totalScore, accuracy, fluency }) => ({
    date,
    module,
    score: totalScore,
    accuracy,
    ...(fluency > 0 && { fluency }),
  }));
}

/** Why there is no report, as the key of the text that says so. */
export type NoReportReason = UiStringKey | "recordsUnread";

class NoReport extends Error {
  constructor(readonly reason: NoReportReason) {
    super(reason);
  }
}

export function createPracticeReports(given: Partial<PracticeReportDeps> = {}) {
  const deps: PracticeReportDeps = {
    store: getDeviceStore(),
    now: Date.now,
    accounts: accountService,
    readHistory: () => readHistory(),
    readLearnerRecords,
    generateTherapistReport,
    ...given,
  };
  const { store, now } = deps;
  const { getCurrentUser } = deps.accounts;

  function loadCachedPracticeReport(userId: string): MadeReport | undefined {
    try {
      const entry = JSON.parse(store.getItem(STORE_KEY) ?? "null") as PracticeReportCacheEntry | null;
      if (!entry?.report || entry.userId !== userId || !entry.isProven) return undefined;
      const days = (now() - Date.parse(entry.createdAt)) / DAY_MS;
      const { report, createdAt } = entry;
      return days >= 0 && days < KEPT_DAYS ? { report, createdAt } : undefined;
    } catch {
      return undefined;
    }
  }

  function saveCachedPracticeReport(userId: string, report: RawReport, createdAt: string): void {
    try {
      store.setItem(
        STORE_KEY,
        JSON.stringify({ userId, report, createdAt, isProven: true } satisfies PracticeReportCacheEntry),
      );
    } catch {
      // A full store: the next visit makes a new report.
    }
  }

  /** The own practice, or that of the learner whom a relative follows. */
  async function readPractice(user: UserProfile): Promise<Partial<LearnerRecords>> {
    if (user.relatedPatientId) return deps.readLearnerRecords(user.relatedPatientId, DAILY_TRAININGS);
    const isKnown = user.medicalRecords?.length && user.assessmentRecords?.length;
    const [{ records: history, isUnread }, stored] = await Promise.all([
      deps.readHistory(),
      isKnown || !isUuid(user.id) ? null : deps.readLearnerRecords(user.id, 0),
    ]);
    if (isUnread) throw new Error("the history couldn't be read");
    return {
      history,
      backgroundRecords: user.medicalRecords?.length ? user.medicalRecords : stored?.backgroundRecords,
      assessmentRecords: user.assessmentRecords?.length ? user.assessmentRecords : stored?.assessmentRecords,
    };
  }

  async function collectRequest(user: UserProfile): Promise<PracticeReportRequest> {
    const { history, backgroundRecords, assessmentRecords } = await readPractice(user).catch(() => {
      // A report on half of the practice would stand for a week.
      throw new NoReport("recordsUnread");
    });
    if (!history?.length && !backgroundRecords?.length && !assessmentRecords?.length)
      throw new NoReport("noDataForReport");
    return {
      // Nobody outside needs their name for it, and a relative's age says nothing of the learner.
      profile: user.relatedPatientId ? null : { age: user.age, stage: user.stage },
      medicalRecord: backgroundRecords?.[0] ?? {},
      latestAssessments: assessmentRecords?.slice(0, 1).map(toReadableAssessment) ?? [],
      trainingLog: chooseTrainingLog(history ?? [], now()),
    };
  }

  function requireUser(): UserProfile {
    const user = getCurrentUser();
    if (!user) throw new NoReport("loginFirstPrompt");
    return user;
  }

  return {
    /** This week's report, if there is one. */
    findPracticeReport: () => loadCachedPracticeReport(requireUser().id),

    /** Goes on when the page is left, so that the next visit finds the report. */
    async makePracticeReport(uiLanguage: UiLanguage): Promise<MadeReport> {
      const user = requireUser();
      const report = await deps.generateTherapistReport(await collectRequest(user), uiLanguage);
      // What stands in for a report says nothing of this learner, whatever strengths it names.
      if (isFallbackReport(report)) throw new NoReport("failedToGenerateReport");
      const createdAt = new Date(now()).toISOString();
      // Whoever has signed out meanwhile leaves nothing on the device.
      if (getCurrentUser()?.id === user.id) saveCachedPracticeReport(user.id, report, createdAt);
      return { report, createdAt };
    },
  };
}

export const { findPracticeReport, makePracticeReport } = createPracticeReports();

/** The text that tells the user why there is no report. */
export function explainFailure(error: unknown): NoReportReason {
  if (error instanceof NoReport) return error.reason;
  const message = error instanceof Error ? error.message : String(error);
  if (message.includes("403")) return "invalidApiKeyError";
  return message.includes("500") ? "serverBusyError" : "errorGeneratingReport";
}
