export { getAvatarUrl } from "./avatars";
export { isLocalId, isUuid } from "./ids";
export { PASSWORD_MIN_LENGTH, validatePassword } from "./passwords";
export { validateRegistrationAge } from "./registrationAgePolicy";
export * from "./service";
export { createSignUp, registerUser } from "./signUp";
export { describeSignUpError, validateAccountSecurityCode } from "./signUpRules";
export type * from "./types";
