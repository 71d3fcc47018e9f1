import { makeLearnerPlan, readLearnerPlan, returnPlan, storePlanReview } from "@/assessment";
import { backendClient, createId, getCurrentUser, IS_BACKEND_CONFIGURED, readLearnerRecords } from "@/core";
import { loadTherapistLearners } from "./learners";
import type { PlanDraftKeeper } from "./planDraft";

/** The services that the guide's workspace stands on. */
export const GUIDE_SERVICES = {
  getCurrentUser,
  loadTherapistLearners: async (now: number) =>
    IS_BACKEND_CONFIGURED ? loadTherapistLearners(backendClient, now) : [],
  /** Rows that a guide may not read look like rows that aren't there. */
  async isOwnLearner(learnerId: string): Promise<boolean> {
    const profile = backendClient.from("profiles").select("id").eq("id", learnerId);
    return (await profile.throwOnError()).data.length > 0;
  },
  readLearnerRecords,
  readLearnerPlan,
  makeLearnerPlan,
  storePlanReview,
  returnPlan,
  confirm: (question: string) => window.confirm(question),
  drafts: {} as PlanDraftKeeper,
  now: Date.now,
  newId: createId,
};

export type GuideServices = typeof GUIDE_SERVICES;
