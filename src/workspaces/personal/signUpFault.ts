/*
 * Checks a sign-up form step by step and answers with the first fault it meets, or null when
 * nothing stands in the way. Blank fields come first, then the age, the password, its repetition,
 * the security code and last the consents, so the learner gets one message at a time.
 */
import {
  allLegalConsentsAccepted,
  getUiStrings,
  validateAccountSecurityCode,
  validatePassword,
  validateRegistrationAge,
} from "@/core";
import type { CenterForms, CenterState } from "./centerState";

type AccountForm = CenterForms["account"];
type Fault = { field: keyof AccountForm | null; message: string };

const REQUIRED = [
  "username",
  "name",
  "age",
  "idNumber",
  "educationYears",
  "password",
  "passwordAgain",
] as const satisfies readonly (keyof AccountForm)[];

export const CONSENTS_MISSING = "请先阅读并勾选用户协议、隐私政策和敏感个人信息处理同意";

/** The first thing that keeps a sign-up form from being sent. */
export function findSignUpFault(form: AccountForm, consents: CenterState["consents"]): Fault | null {
  // A fault about the consents carries a null field, since it belongs to no input of the form.
  const strings = getUiStrings();
  // Tests for falsy values, so a username made of spaces gets past this step.
  const empty = REQUIRED.find((field) => !form[field]);
  if (empty) return { field: empty, message: strings.allFieldsRequired };

  const age = validateRegistrationAge(form.age);
  if (age) return { field: "age", message: age };

  const password = validatePassword(form.password);
  if (!password.valid) return { field: "password", message: password.message };
  if (form.password !== form.passwordAgain) {
    return { field: "passwordAgain", message: strings.passwordMismatch };
  }

  const code = validateAccountSecurityCode(form.idNumber, form);
  if (!code.valid) return { field: "idNumber", message: code.message ?? "账号安全码格式不正确" };
  return allLegalConsentsAccepted(consents) ? null : { field: null, message: CONSENTS_MISSING };
}
