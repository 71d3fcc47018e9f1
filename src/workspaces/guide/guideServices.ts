import { readLearnerPlan, returnPlan, storePlanReview } from "@/assessment";
import { backendClient, createId, getCurrentUser, IS_BACKEND_CONFIGURED, readLearnerRecords } from "@/core";
import { loadTherapistLearners } from "./learners";

/** The services that the guide's workspace stands on. */
export const GUIDE_SERVICES = {
  getCurrentUser,
  loadTherapistLearners: async (now: number) =>
    IS_BACKEND_CONFIGURED ? loadTherapistLearners(backendClient, now) : [],
  readLearnerRecords,
  readLearnerPlan,
  storePlanReview,
  returnPlan,
  now: Date.now,
  newId: createId,
};

export type GuideServices = typeof GUIDE_SERVICES;
