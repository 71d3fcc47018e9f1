import {
  changePassword,
  clearHistory,
  findTherapistByEmployeeId,
  getCurrentUser,
  getHistory,
  loginUser,
  logoutUser,
  readLocalHistory,
  recordLegalConsents,
  refreshUserProfile,
  registerUser,
  setTrainingLanguage,
  startViewTimer,
  submitPasswordResetRequest,
  updateUserProfile,
  uploadAvatar,
} from "@/core";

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
  startTimer: startViewTimer,
  /** Unlike a sign-in, this leaves the user on the page, which says that the sign-up went well. */
  announceSignUp: () => void window.dispatchEvent(new Event("account-created")),
};

export type CenterServices = typeof CENTER_SERVICES;
