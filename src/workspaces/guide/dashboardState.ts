import type { WeeklyPlan } from "@/assessment";
import type { AssessmentResult } from "@/assessment/reports";
import { createPageStore, type LearnerRecords, NO_MESSAGES } from "@/core";
import type { LearnerStageFilter, TherapistLearnerEntry } from "./learners";
import type { PlanReviewAction } from "./planReview";

export const DETAIL_TABS = [
  { value: "background", label: "练习背景" },
  { value: "assessment", label: "评估记录" },
  { value: "history", label: "训练记录" },
  { value: "plan", label: "练习计划" },
] as const;

export type TherapistDetailTab = (typeof DETAIL_TABS)[number]["value"];

export const NOT_OWN_LEARNER = "这位练习者现在不由您指导，资料无法查看";

const NO_RECORDS: LearnerRecords = { history: [], backgroundRecords: [], assessmentRecords: [] };

export const NO_DETAIL = {
  /** The learner whose page is open; null on the list. */
  selectedLearner: null as TherapistLearnerEntry | null,
  activeTab: "background" as TherapistDetailTab,
  detailLoading: false,
  detailError: "",
  ...NO_RECORDS,
  openReport: null as AssessmentResult | null,
  /** As edited here; the learner sees it once it is stored. */
  plan: null as WeeklyPlan | null,
  isMakingPlan: false,
  /** As it was stored when the editing began: tells whether the learner has got another one since. */
  storedPlan: null as WeeklyPlan | null,
  notesText: "",
  /** The day whose trainings to add are shown. */
  addTaskDay: null as number | null,
  /** What the guide is being asked to confirm. */
  confirmation: null as PlanReviewAction | null,
};

const EMPTY_STATE = {
  learners: [] as readonly TherapistLearnerEntry[],
  searchText: "",
  stageFilter: "all" as LearnerStageFilter,
  listLoading: true,
  listError: "",
  ...NO_DETAIL,
  /** The decision that is being stored. */
  runningAction: null as PlanReviewAction | null,
  ...NO_MESSAGES,
};

export type DashboardState = typeof EMPTY_STATE;

export const createDashboardPage = () => createPageStore<DashboardState>(EMPTY_STATE, "[TherapistDashboard]");

export type DashboardPage = ReturnType<typeof createDashboardPage>;
