/*
 * Takes a forgotten password from the user's request to an administrator's decision. Every POST
 * goes through one helper that separates an endpoint that isn't there (null) from one that
 * answered, even with a failure. Only the user's own request has a second way, a backend function
 * that is tried after null; the administrator's calls end with a message instead. Those calls also
 * need the access token of the current session, which is read right before they are sent. Outcomes
 * travel as Answer objects, except that reading the list and rejecting a request throw.
 */
import { errorMessage } from "../config";
import { defaultRoleDeps, type RoleDeps } from "./deps";
import type { PasswordResetRequest } from "./types";

type Answer = { success: boolean; message: string };
/**
 * The texts for one administrator action: `done` and `failed` fill in when the server sends no
 * text, `missing` when the endpoint isn't there.
 */
type Wording = { done: string; failed: string; missing: string };

const RESET_WORDING: Wording = {
  done: "密码已重置",
  failed: "密码重置失败",
  missing: "权限中心密码重置接口不可用，请确认 ECS BFF 已部署并可访问。",
};
const REJECT_WORDING: Wording = {
  done: "已拒绝",
  failed: "拒绝请求失败",
  missing: "权限中心密码重置拒绝接口不可用，请确认 ECS BFF 已部署并可访问。",
};
const REQUEST_SENT = "密码重置请求已提交，请联系管理员处理";
const NO_BACKEND: Answer = { success: false, message: "数据库未配置" };

/**
 * An empty body, broken JSON, null or a bare number all give {}, so callers can read the fields at
 * once and fall back on their own texts. It uses up the body, so it can be called only once per
 * response.
 */
export async function readJsonOrEmpty(
  response: Response,
): Promise<{ success?: boolean; message?: string; error?: string }> {
  const body = await response.json().catch(() => null);
  return body !== null && typeof body === "object" ? body : {};
}

/** Networks that ask for a sign-in, and hosts that don't pass the call on, answer everything with a page of theirs. */
const isPage = ({ headers }: Response) => headers.get("Content-Type")?.startsWith("text/html") ?? false;

/** A user who forgot the password asks for a new one; an administrator sets it or rejects the request. */
export function createPasswordResets({ client, isBackendConfigured, fetch }: RoleDeps) {
  /** null: this endpoint doesn't exist or can't be reached. */
  async function post(path: string, body: unknown, token?: string): Promise<Response | null> {
    // Requests from users who can't sign in carry no Authorization header; it is added only when a
    // token is given.
    const headers: Record<string, string> = { "Content-Type": "application/json" };
    if (token) headers.Authorization = `Bearer ${token}`;
    try {
      const response = await fetch(path, { method: "POST", headers, body: JSON.stringify(body) });
      // A page counts as "no endpoint" only with a success status. A 502 with an HTML body is
      // returned as a response: its body reads as {}, and the caller shows its own failure text.
      return response.status === 404 || (response.ok && isPage(response)) ? null : response;
    } catch {
      // fetch rejects when the network fails, not on an HTTP error status, so this covers the
      // unreachable case.
      return null;
    }
  }

  async function requestPasswordResetViaApi(username: string, idNumber: string): Promise<Answer | null> {
    const response = await post("/api/password-reset/request", { username, idNumber });
    if (!response) return null;
    const body = await readJsonOrEmpty(response);
    // With a success status only an explicit `success: false` is a refusal. A 200 whose body isn't
    // JSON therefore counts as sent, with the standard text.
    return response.ok
      ? { success: body.success !== false, message: body.message || REQUEST_SENT }
      : { success: false, message: body.message || body.error || "密码重置请求提交失败" };
  }

  async function submitPasswordResetRequest(username: string, idNumber: string): Promise<Answer> {
    if (!isBackendConfigured) return NO_BACKEND;
    try {
      const answer = await requestPasswordResetViaApi(username, idNumber);
      // Any answer from the endpoint is final, also a refusal or a 500. Going on to the backend
      // function then would submit the same request a second time.
      if (answer) return answer;

      const { data, error } = await client.rpc("submit_password_reset_request", {
        p_username: username,
        p_id_number: idNumber,
      });
      if (error) {
        console.error("[roleService] submitPasswordResetRequest error:", error.message);
        return { success: false, message: `提交失败: ${error.message}` };
      }
      const result = (Array.isArray(data) ? data[0] : data) as Partial<Answer> | null;
      // Stricter than the endpoint's path: success must be exactly true, so an empty answer is a
      // failure. The function may return a row or a list of rows.
      return { success: result?.success === true, message: result?.message || "密码重置请求提交失败" };
    } catch (error) {
      return { success: false, message: `提交异常: ${errorMessage(error)}` };
    }
  }

  /** Newest first. Rejects when they can't be read: somebody may be waiting. */
  async function getPasswordResetRequests(): Promise<PasswordResetRequest[]> {
    // Without a backend the list is empty; a failed query, in contrast, throws below.
    if (!isBackendConfigured) return [];
    const { data, error } = await client
      .from("password_reset_requests")
      .select("*")
      .order("created_at", { ascending: false });
    if (error) throw error;
    return data;
  }

  // Shared by reset and rejection, which differ only in path, body and texts. The HTTP status
  // alone decides success here; the body contributes just the message.
  async function postAsAdministrator(
    path: string,
    token: string | undefined,
    body: unknown,
    wording: Wording,
  ): Promise<Answer> {
    // Checked before the POST, so without a session nothing is sent.
    if (!token) return { success: false, message: "需要管理员登录后才能处理密码重置。" };
    const response = await post(path, body, token);
    if (!response) return { success: false, message: wording.missing };
    const answer = await readJsonOrEmpty(response);
    return response.ok
      ? { success: true, message: answer.message || wording.done }
      : { success: false, message: answer.message || answer.error || wording.failed };
  }

  const postAdminResetPassword = (
    token: string | undefined,
    userId: string,
    newPassword: string,
    requestId: string,
  ) =>
    postAsAdministrator(
      "/api/admin/reset-password",
      token,
      { userId, newPassword, requestId },
      RESET_WORDING,
    );

  const postAdminRejectPasswordReset = (token: string | undefined, requestId: string) =>
    postAsAdministrator("/api/admin/reject-password-reset", token, { requestId }, REJECT_WORDING);

  // Gives undefined when nobody is signed in, which postAsAdministrator turns into its sign-in
  // message.
  const readToken = async () => (await client.auth.getSession()).data.session?.access_token;

  async function adminResetUserPassword(
    userId: string,
    username: string,
    newPassword: string,
    requestId: string,
  ): Promise<Answer> {
    if (!isBackendConfigured) return NO_BACKEND;
    try {
      // The token is read inside the try, so a session that can't be read also ends as an Answer
      // and not as a rejection.
      const answer = await postAdminResetPassword(await readToken(), userId, newPassword, requestId);
      // On success the server's text gives way to one that names the user. The username serves
      // only this text; the request itself identifies the user by userId.
      return answer.success ? { success: true, message: `已重置 ${username} 的密码` } : answer;
    } catch (error) {
      console.error("[roleService] adminResetUserPassword exception:", error);
      return { success: false, message: `密码重置异常: ${errorMessage(error)}` };
    }
  }

  /** Throws the text to show when the request couldn't be rejected. */
  async function rejectPasswordReset(requestId: string): Promise<void> {
    if (!isBackendConfigured) return;
    const answer = await postAdminRejectPasswordReset(await readToken(), requestId);
    // The function returns nothing, so throwing is the only way the caller learns of a failure. A
    // missing session, for instance, rejects with the sign-in text.
    if (!answer.success) throw new Error(answer.message);
  }

  return {
    requestPasswordResetViaApi,
    submitPasswordResetRequest,
    getPasswordResetRequests,
    postAdminResetPassword,
    postAdminRejectPasswordReset,
    adminResetUserPassword,
    rejectPasswordReset,
  };
}

export const {
  submitPasswordResetRequest,
  getPasswordResetRequests,
  adminResetUserPassword,
  rejectPasswordReset,
} = /* @__PURE__ */ createPasswordResets(defaultRoleDeps());
