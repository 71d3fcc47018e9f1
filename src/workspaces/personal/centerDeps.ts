import {
  AUTH_SESSION_KEY,
  changePassword,
  clearHistory,
  deleteAssessmentRecord,
  deleteMedicalRecord,
  findTherapistByEmployeeId,
  getCurrentUser,
  getDeviceStore,
  getFamilyPatientId,
  getHistory,
  loginUser,
  logoutUser,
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
import type { Background } from "./backgroundFields";
import type { Upload, UploadTarget } from "./centerState";
import { readDocument } from "./documents";

type RecordsDraft = {
  userId: string;
  background: Background;
  uploads: Readonly<Record<UploadTarget, Upload>>;
};

/** The latest page writes it, so that an older one's late answers undo nothing. */
export type DraftKeeper = { page?: unknown; draft?: RecordsDraft };

/** The services that the personal center stands on. */
export const CENTER_SERVICES = {
  getCurrentUser,
  refreshUserProfile,
  getHistory,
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
  getFamilyPatientId,
  readLearnerRecords,
  saveMedicalRecord,
  saveAssessmentRecord,
  deleteMedicalRecord,
  deleteAssessmentRecord,
  readDocument,
  loadDocumentAi: () => import("./documentAi"),
  /** Without a connection the device keeps the session; one that is gone has ended. */
  isSessionKept: () => getDeviceStore().getItem(AUTH_SESSION_KEY) !== null,
  /** A long form and documents that take long to read outlast a look at another page. */
  drafts: {} as DraftKeeper,
  startTimer: startViewTimer,
  /** Unlike a sign-in, this leaves the user on the page, which says that the sign-up went well. */
  announceSignUp: () => void window.dispatchEvent(new Event("account-created")),
};

export type CenterServices = typeof CENTER_SERVICES;
