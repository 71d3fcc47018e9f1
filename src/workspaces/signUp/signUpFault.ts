/*
 * Finds the first fault of a sign-up form, or returns null when the form may be sent. The checks
 * run from empty fields through age, password, its repetition and the security code to the
 * consents, and the first failure ends the search. Field tells the form where the fault lies and
 * is null for the consents, which belong to no field.
 */
import {
  allLegalConsentsAccepted,
  validateAccountSecurityCode,
  validatePassword,
  validateRegistrationAge,
} from "@/core";
import type { SignUpConsents, SignUpFields } from "./form";

export type SignUpFault = { field: keyof SignUpFields | null; message: string };

/** The messages in which the forms differ. */
type SignUpWording = {
  incomplete: (field: RequiredField) => string;
  passwordMismatch: string;
  consentsMissing: string;
};

/**
 * The order decides which of several empty fields is named: with name and password both empty, it
 * is name.
 */
const REQUIRED = [
  "username",
  "name",
  "age",
  "gender",
  "idNumber",
  "educationYears",
  "password",
  "passwordAgain",
] as const satisfies readonly (keyof SignUpFields)[];

export type RequiredField = (typeof REQUIRED)[number];

/** A password of blanks alone has a message of its own. */
const isEmpty = (field: keyof SignUpFields, text: string) =>
  (field.startsWith("password") ? text : text.trim()) === "";

/** The first thing that keeps a sign-up form from being sent. */
export function findSignUpFault(
  form: SignUpFields,
  consents: SignUpConsents,
  wording: SignUpWording,
): SignUpFault | null {
  const empty = REQUIRED.find((field) => isEmpty(field, form[field]));
  if (empty) return { field: empty, message: wording.incomplete(empty) };

  const age = validateRegistrationAge(form.age);
  if (age) return { field: "age", message: age };

  const password = validatePassword(form.password);
  if (!password.valid) return { field: "password", message: password.message };
  if (form.password !== form.passwordAgain) {
    return { field: "passwordAgain", message: wording.passwordMismatch };
  }

  // Takes the whole form because the code is also held against the username.
  const code = validateAccountSecurityCode(form.idNumber, form);
  if (!code.valid) return { field: "idNumber", message: code.message ?? "账号安全码格式不正确" };
  return allLegalConsentsAccepted(consents) ? null : { field: null, message: wording.consentsMissing };
}
