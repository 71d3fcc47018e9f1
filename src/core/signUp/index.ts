export { validateRegistrationAge } from "./registrationAgePolicy";
export { createSignUp, registerUser } from "./signUp";
export { describeSignUpError, validateAccountSecurityCode } from "./signUpRules";
