/*
 * Tells callers whether the backend session can be used now. It reads the stored session, accepts
 * it while enough lifetime is left, and otherwise asks the auth client for a new one. Failures are
 * logged and answered with false, so callers need no error handling of their own.
 */
import { type BackendClient, errorMessage } from "../config";

const REFRESH_BEFORE_MS = 5 * 60 * 1000;

type SessionDeps = { client: BackendClient; isBackendConfigured: boolean; now: () => number };

/** Makes the question whether the backend will accept this account now; an old token is renewed on the way. */
export function createSessionCheck({ client, isBackendConfigured, now }: SessionDeps) {
  return async function hasValidSession(): Promise<boolean> {
    if (!isBackendConfigured) {
      console.warn("[hasValidSession] Supabase 未配置");
      return false;
    }
    try {
      const { data, error } = await client.auth.getSession();
      if (error || !data.session) {
        console.warn("[hasValidSession] 无有效 session:", error?.message ?? "session为空");
        const refreshed = await client.auth.refreshSession();
        if (refreshed.error || !refreshed.data.session) {
          console.warn("[hasValidSession] 刷新也失败:", errorMessage(refreshed.error, "session为空"));
          return false;
        }
        console.info("[hasValidSession] session 刷新成功");
        return true;
      }

      // `expires_at` counts seconds and `now()` milliseconds. With `expires_at` 1,000,000 and
      // `now()` 999,800,000, 200,000 ms remain; that is under the 300,000 ms limit, so the token
      // is renewed. A missing expiry counts as 0 and therefore also leads to a renewal.
      const remainingMs = (data.session.expires_at ?? 0) * 1000 - now();
      if (remainingMs >= REFRESH_BEFORE_MS) return true;
      console.info("[hasValidSession] token 即将/已过期，尝试刷新..., 剩余ms:", remainingMs);
      const refreshed = await client.auth.refreshSession();
      if (refreshed.error) {
        console.warn("[hasValidSession] Session refresh failed:", refreshed.error.message);
        return false;
      }
      console.info("[hasValidSession] 刷新成功");
      return refreshed.data.session !== null;
    } catch (error) {
      console.error("[hasValidSession] Session check error:", error);
      return false;
    }
  };
}
