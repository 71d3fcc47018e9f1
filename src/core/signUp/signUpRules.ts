/*
 * Checks the account security code and turns errors of the account service into text for the user.
 * Errors are told apart by their message, which is tested against an ordered list of patterns. A
 * failed profile goes through the same list after a test of its own, with a fallback that says the
 * account already exists.
 */
import { CONNECTION_FAILURE, errorMessage } from "../config";

/**
 * `openAccount` compares a described error with this very text to notice a taken name, so the
 * pattern list has to return this constant.
 */
export const USERNAME_TAKEN = "该用户名已注册，请直接登录或更换用户名";
export const NO_CONNECTION = "注册服务连接失败，请检查网络后重试";
export const GUIDE_NOT_BOUND = "账号已创建，但自动绑定指导者失败，请联系管理员处理";

export function validateAccountSecurityCode(
  code: string,
  account: { username?: string; password?: string } = {},
): { valid: boolean; message?: string } {
  const trimmed = code.trim();
  if (!/^[A-Za-z0-9]{8,20}$/.test(trimmed)) {
    return { valid: false, message: "请设置8-20位字母或数字组成的账号安全码" };
  }
  if (account.username && account.username.trim().toLowerCase() === trimmed.toLowerCase()) {
    return { valid: false, message: "账号安全码不能与用户名相同" };
  }
  // Compared exactly, unlike the username: "ABCD1234" may stand beside the password "abcd1234".
  if (account.password && account.password === trimmed) {
    return { valid: false, message: "账号安全码不能与密码相同" };
  }
  return { valid: true };
}

/** What the account service says about a refused sign-up, and what the user reads; the first match counts. */
const SIGN_UP_ERRORS: readonly (readonly [RegExp, string])[] = [
  [
    /already registered|already been registered|user already exists|email_exists|user_already_exists/i,
    USERNAME_TAKEN,
  ],
  [/invalid.*email|email.*invalid/is, "用户名格式无效，请使用字母、数字、下划线或短横线"],
  [/rate limit|too many requests/i, "注册操作过于频繁，请稍后再试"],
  [CONNECTION_FAILURE, NO_CONNECTION],
];

export function describeSignUpError(error: unknown, fallback: string): string {
  const message = errorMessage(error);
  // "Email rate limit exceeded" passes the first two patterns, as it lacks "invalid", and stops at
  // the third.
  return SIGN_UP_ERRORS.find(([pattern]) => pattern.test(message))?.[1] ?? fallback;
}

/** Why an account was made and its profile not. */
export function describeProfileError(error: unknown): string {
  // Tested first because the shared list has no pattern for this constraint.
  if (/profiles_username_key/.test(errorMessage(error))) return USERNAME_TAKEN;
  return describeSignUpError(error, "账号已创建，但个人资料保存失败，请勿重复注册并联系管理员处理");
}
