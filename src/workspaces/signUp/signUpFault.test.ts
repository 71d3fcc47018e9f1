/*
 * Pins which fault findSignUpFault reports first and in what words, and what buildRegistrationUser
 * trims or converts. The cases lay one or two bad fields over a form that otherwise passes, so a
 * reported fault can only come from what was laid over it.
 */
import { expect, test } from "vitest";
import { buildRegistrationUser, EMPTY_SIGN_UP, NO_CONSENTS } from "./form";
import { findSignUpFault } from "./signUpFault";

/**
 * Zero years of education is an answer: "0" passes as filled in.
 */
const FILLED = {
  ...EMPTY_SIGN_UP,
  username: "Meihua88",
  password: "secret1",
  passwordAgain: "secret1",
  name: "林美华",
  age: "68",
  gender: "female" as const,
  idNumber: "Code12345",
  educationYears: "0",
};
/**
 * The field's key goes into the message, so an expected text shows which field was named.
 */
const WORDING = {
  incomplete: (field: string) => `请完整填写注册信息：${field}`,
  passwordMismatch: "两次输入的密码不一致",
  consentsMissing: "请先阅读并勾选注册确认",
};
const ALL = { serviceAgreementAccepted: true, privacyPolicyAccepted: true, sensitiveInfoAccepted: true };

// Rows with two bad fields fix the order of the checks: age "13" beside password "abc" must give
// the message on age. The last row expects "meihua88" to clash with "Meihua88", so the comparison
// has to ignore case.
test.each([
  { form: { name: "", age: "3" }, field: "name", message: "请完整填写注册信息：name" },
  { form: { gender: "" as const }, field: "gender", message: "请完整填写注册信息：gender" },
  { form: { username: "  " }, field: "username", message: "请完整填写注册信息：username" },
  { form: { password: "      " }, field: "password", message: "请输入密码" },
  { form: { age: "0" }, field: "age", message: "请输入1至120之间的有效年龄" },
  { form: { age: "20.5" }, field: "age", message: "请输入1至120之间的有效年龄" },
  {
    form: { age: "13", password: "abc" },
    field: "age",
    message: "不满14周岁的用户不能自行注册，请由监护人联系平台客服协助处理",
  },
  { form: { password: "short" }, field: "password", message: "密码至少需要6位字符" },
  {
    form: { passwordAgain: "secret2", idNumber: "1" },
    field: "passwordAgain",
    message: "两次输入的密码不一致",
  },
  { form: { idNumber: "1234567" }, field: "idNumber", message: "请设置8-20位字母或数字组成的账号安全码" },
  { form: { idNumber: "meihua88" }, field: "idNumber", message: "账号安全码不能与用户名相同" },
])("$form: $message", ({ form, field, message }) => {
  // No consent is given in these cases, so checking the consents before the fields would fail them
  // all.
  expect(findSignUpFault({ ...FILLED, ...form }, NO_CONSENTS, WORDING)).toEqual({ field, message });
});

test("the consents come last, and all three are needed", () => {
  expect(findSignUpFault(FILLED, { ...ALL, privacyPolicyAccepted: false }, WORDING)).toEqual({
    field: null,
    message: "请先阅读并勾选注册确认",
  });
  expect(findSignUpFault(FILLED, ALL, WORDING)).toBeNull();
});

test("what keyboards add is taken off, and the password stays as typed", () => {
  const typed = { username: "Meihua88 ", name: " 林美华", educationYears: "12年", password: " secret1 " };
  expect(buildRegistrationUser({ ...FILLED, ...typed })).toMatchObject({
    username: "Meihua88",
    avatarSeed: "Meihua88",
    name: "林美华",
    educationYears: 12,
    password: " secret1 ",
    age: 68,
    role: "patient",
  });
});
