/*
 * Checks the rules for security code, age and password and the wording of sign-up errors. Each
 * table pairs an input with its expected result and calls the real functions, which need no
 * backend.
 */
import { expect, test } from "vitest";
import { validatePassword } from "../accounts";
import { validateRegistrationAge } from "./registrationAgePolicy";
import { describeSignUpError, validateAccountSecurityCode } from "./signUpRules";

const FORMAT = "请设置8-20位字母或数字组成的账号安全码";

// Blanks around a code don't count towards its length. The username is compared without regard to
// case, the password with it.
test.each([
  ["  abcd1234  ", {}, undefined],
  ["abc1234", {}, FORMAT],
  ["a".repeat(21), {}, FORMAT],
  ["abcd_1234", {}, FORMAT],
  ["Learner01", { username: " learner01 " }, "账号安全码不能与用户名相同"],
  ["abcd1234 ", { password: "abcd1234" }, "账号安全码不能与密码相同"],
  ["abcd1234", { password: "ABCD1234" }, undefined],
])("security code %j with %j", (code, account, message) => {
  expect(validateAccountSecurityCode(code, account)).toEqual(
    message ? { valid: false, message } : { valid: true },
  );
});

const RANGE = "请输入1至120之间的有效年龄";
const TOO_YOUNG = "不满14周岁的用户不能自行注册，请由监护人联系平台客服协助处理";

// Covers both sides of the limits, 13 and 14 as well as 120 and 121. "0" gets the range text,
// since the range is tested before the minimum age.
test.each([
  ["", RANGE],
  ["0", RANGE],
  [121, RANGE],
  ["12.5", RANGE],
  ["abc", RANGE],
  [13, TOO_YOUNG],
  ["14", null],
  [120, null],
])("age %j", (age, message) => {
  expect(validateRegistrationAge(age)).toBe(message);
});

// Six blanks count as no password, while "a b c " reaches six characters only with its last blank.
test.each([
  ["      ", "请输入密码"],
  ["12345", "密码至少需要6位字符"],
  ["a b c ", ""],
])("password %j", (password, message) => {
  expect(validatePassword(password)).toEqual({ valid: message === "", message });
});

// Lost connections are worded differently from one platform to another, even in Chinese. The last
// row fits no pattern and gets the fallback.
test.each([
  ["User already registered", "该用户名已注册，请直接登录或更换用户名"],
  ["Unable to validate email address: invalid format", "用户名格式无效，请使用字母、数字、下划线或短横线"],
  ["Email rate limit exceeded", "注册操作过于频繁，请稍后再试"],
  ["Failed to fetch", "注册服务连接失败，请检查网络后重试"],
  ["Load failed", "注册服务连接失败，请检查网络后重试"],
  ['Unable to resolve host "practice.example"', "注册服务连接失败，请检查网络后重试"],
  ["Failed to connect to /192.0.2.7:443", "注册服务连接失败，请检查网络后重试"],
  ["似乎已断开与互联网的连接。", "注册服务连接失败，请检查网络后重试"],
  ["Database error saving new user", "fallback"],
])("sign-up error %j", (message, text) => {
  expect(describeSignUpError(new Error(message), "fallback")).toBe(text);
});
