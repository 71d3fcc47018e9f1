import {
  AUTH_SESSION_KEY,
  backendClient,
  changePassword,
  clearHistory,
  deleteAssessmentRecord,
  deleteMedicalRecord,
  findTherapistByEmployeeId,
  getCurrentUser,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
  loginUser,
  logoutUser,
  readHistory,
  readLearnerRecords,
  readLocalHistory,
  recordLegalConsents,
  refreshUserProfile,
  registerUser,
  saveAssessmentRecord,
  saveMedicalRecord,
  setTrainingLanguage,
  startViewTimer,
  submitPasswordResetRequest,
  updateUserProfile,
  uploadAvatar,
} from "@/core";
import { findLinkedLearnerId } from "../family/familyLearner";
import { readDocument } from "./documents";
import type { DraftKeeper } from "./drafts";

/** The services that the personal center stands on. */
export const CENTER_SERVICES = {
  getCurrentUser,
  refreshUserProfile,
  readHistory,
  readLocalHistory,
  clearHistory,
  loginUser,
  logoutUser,
  registerUser,
  recordLegalConsents,
  findTherapistByEmployeeId,
  submitPasswordResetRequest,
  updateUserProfile,
  uploadAvatar,
  changePassword,
  setTrainingLanguage,
  /** Throws when the backend can't tell. */
  getFamilyPatientId: async (familyUserId: string) =>
    IS_BACKEND_CONFIGURED ? findLinkedLearnerId(backendClient, familyUserId) : null,
  readLearnerRecords,
  saveMedicalRecord,
  saveAssessmentRecord,
  deleteMedicalRecord,
  deleteAssessmentRecord,
  readDocument,
  loadDocumentAi: () => import("./documentAi"),
  /** Without a connection the device keeps the session; one that is gone has ended. */
  isSessionKept: () => getDeviceStore().getItem(AUTH_SESSION_KEY) !== null,
  drafts: {} as DraftKeeper,
  startTimer: startViewTimer,
  /** Unlike a sign-in, this leaves the user on the page, which says that the sign-up went well. */
  announceSignUp: () => void window.dispatchEvent(new Event("account-created")),
};

export type CenterServices = typeof CENTER_SERVICES;
