export { ConsentBoxes, type ConsentText, SignUpButton } from "./Consents";
export {
  buildRegistrationUser,
  EMPTY_SIGN_UP,
  hasSignUpDetails,
  NO_CONSENTS,
  SECURITY_CODE_NOTE,
  type SignUpConsents,
  type SignUpFields,
} from "./form";
export { findSignUpFault, type RequiredField, type SignUpFault } from "./signUpFault";
