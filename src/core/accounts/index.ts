export { getAvatarUrl } from "./avatars";
export { isUuid } from "./ids";
export { PASSWORD_MIN_LENGTH, validatePassword } from "./passwords";
export { validateRegistrationAge } from "./registrationAgePolicy";
export {
  type AccountDeps,
  type AccountService,
  accountService,
  buildUserFromAuthMetadata,
  changePassword,
  clearSessionCaches,
  createAccountService,
  expireSession,
  fetchUserProfile,
  getCurrentUser,
  hasValidSession,
  loginUser,
  logoutUser,
  readLocalProfiles,
  refreshUserProfile,
  setCurrentUser,
  updateUserProfile,
  uploadAvatar,
  validateCurrentUser,
  writeLocalProfiles,
} from "./service";
export { createSignUp, registerUser } from "./signUp";
export { describeSignUpError, validateAccountSecurityCode } from "./signUpRules";
export type * from "./types";
