import type { SignUpProfile, UserProfile } from "@/core";

/** What everybody who signs up fills in. */
export const EMPTY_SIGN_UP = {
  username: "",
  password: "",
  passwordAgain: "",
  name: "",
  age: "",
  gender: "" as UserProfile["gender"],
  idNumber: "",
  educationYears: "",
};

export type SignUpFields = typeof EMPTY_SIGN_UP;

/** Whether somebody has filled in more than the name and password that a sign-in takes, too. */
export const hasSignUpDetails = ({ name, age, idNumber, educationYears }: SignUpFields): boolean =>
  (name + age + idNumber + educationYears).trim() !== "";

export const NO_CONSENTS = {
  serviceAgreementAccepted: false,
  privacyPolicyAccepted: false,
  sensitiveInfoAccepted: false,
};

export type SignUpConsents = typeof NO_CONSENTS;

/** "12年" counts as 12. */
const toWholeNumber = (text: string) => Number.parseInt(text, 10) || 0;

/** The new account's record, from a form in which no fault was found. */
export function buildRegistrationUser(form: SignUpFields): SignUpProfile {
  // Phone keyboards put a blank after a word that they complete.
  const username = form.username.trim();
  return {
    id: "",
    username,
    password: form.password,
    name: form.name.trim(),
    age: toWholeNumber(form.age),
    gender: form.gender,
    idNumber: form.idNumber.trim(),
    educationYears: toWholeNumber(form.educationYears),
    avatarSeed: username,
    stage: "中期",
    streak: 1,
    role: "patient",
  };
}

export const SECURITY_CODE_NOTE =
  "请设置8-20位字母或数字，用于申请找回密码。请务必记住，且不要填写身份证号、银行卡号等真实信息。";
