export { SignUpRefusal, type SignUpWishes, toAccountData, toSignUpRole } from "./accountSetup";
export { getAvatarUrl } from "./avatars";
export { isLocalId, isUuid } from "./ids";
export { createPasswordVerifier, PASSWORD_MIN_LENGTH, validatePassword } from "./passwords";
export { accountEmail } from "./profiles";
export {
  type AccountService,
  accountService,
  changePassword,
  createAccountService,
  getCurrentUser,
  loginUser,
  logoutUser,
  refreshUserProfile,
  setCurrentUser,
  updateUserProfile,
  uploadAvatar,
  validateCurrentUser,
} from "./service";
export { describeRefusedPassword } from "./signIn";
export type {
  AccountResult,
  AssessmentRecord,
  MedicalRecord,
  SignUpOptions,
  SignUpProfile,
  UserProfile,
} from "./types";
