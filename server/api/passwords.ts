/*
 * Endpoints by which a user asks for a new password and an administrator grants or rejects it. The
 * requests are kept by the database and changed here through its functions. Both of the
 * administrator's endpoints go through close, which throws when there is nothing left to settle.
 * Granting also sets the password, and tries to open the request again if that fails.
 */
import { isUuid } from "../../src/core/accounts/ids";
import { DISK_FULL_CODE } from "../disk";
import { Refusal } from "../reply";
import type { ApiCall, Endpoint } from "./endpoint";

const MIN_LENGTH = 8;
const alreadyDone = () => new Refusal(409, "该申请不存在或已处理");

/** PostgreSQL stores no NUL character, and a request must not fail on one. */
const text = (value: unknown) => (typeof value === "string" ? value.replaceAll("\0", "") : "");

/** What the database refuses with a reason for the caller. */
const REFUSALS: Record<string, number> = { [DISK_FULL_CODE]: 503, PGRST100: 400 };

/**
 * Just the codes in REFUSALS let the database's message through to the caller; any other becomes a
 * plain Error with the function's name and the code, without the message.
 */
const failure = (name: string, { code, message }: { code: string; message: string }) =>
  REFUSALS[code] ? new Refusal(REFUSALS[code], message) : new Error(`${name}: ${code}`);

async function close({ operator, callerId, body }: ApiCall, userId: string | null, status: string) {
  const requestId = text(body.requestId);
  // An id that is no UUID gets the same 409 as a request already settled, without asking the
  // database. A null userId, as in a rejection, passes unchecked.
  if (!isUuid(requestId) || (userId !== null && !isUuid(userId))) throw alreadyDone();
  const { data, error } = await operator.client.rpc("close_password_reset", {
    p_request_id: requestId,
    p_user_id: userId,
    p_actor_user_id: callerId,
    p_status: status,
  });
  if (error) throw failure("close_password_reset", error);
  if (!data) throw alreadyDone();
  return requestId;
}

export const PASSWORD_ENDPOINTS: Record<string, Endpoint> = {
  "/api/password-reset/request": {
    token: "guest",
    async run({ operator, body }) {
      const { data, error } = await operator.client.rpc("submit_password_reset_request", {
        p_username: text(body.username),
        p_id_number: text(body.idNumber),
      });
      if (error) throw failure("submit_password_reset_request", error);
      const { success, message } = data as { success: boolean; message: string };
      return success
        ? { body: { success, message } }
        : { status: 400, body: { success, message, error: message } };
    },
  },

  "/api/admin/reset-password": {
    token: "administrator",
    async run(call) {
      const password = text(call.body.newPassword);
      // Both checks come before close, so a password refused here leaves the request open.
      if (password.trim() === "") throw new Refusal(400, "请输入密码");
      if (password.length < MIN_LENGTH) throw new Refusal(400, `密码至少需要${MIN_LENGTH}位字符`);

      // Closed first, so that of two administrators at once only one sets a password.
      const userId = text(call.body.userId);
      const requestId = await close(call, userId, "approved");
      try {
        await call.operator.setPassword(userId, password);
      } catch {
        // The request is closed already, so it is opened again for another try. Only when that
        // fails, too, is the user to apply anew.
        const { error } = await call.operator.client.rpc("reopen_password_reset", {
          p_request_id: requestId,
          p_actor_user_id: call.callerId,
        });
        throw new Refusal(
          502,
          error ? "密码未能更新，请让用户重新提交申请" : "密码未能更新，申请仍待处理，请稍后重试或换一个密码",
        );
      }
      return { body: { message: "密码已重置" } };
    },
  },

  "/api/admin/reject-password-reset": {
    token: "administrator",
    async run(call) {
      await close(call, null, "rejected");
      return { body: { message: "已拒绝" } };
    },
  },
};
