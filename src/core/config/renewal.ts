import type { SupabaseClient } from "@supabase/supabase-js";

/** True when the account service gave no answer, so that nothing is known about what it was asked. */
export const isConnectionLost = (error: unknown): boolean =>
  (error as { name?: string } | null)?.name === "AuthRetryableFetchError";

/** Tells the application that the account's session is gone; it decides what to do. The reason is for logs. */
export function signalSessionExpired(reason: string): void {
  try {
    globalThis.window?.dispatchEvent(new CustomEvent("session-expired", { detail: { reason } }));
  } catch {
    // A listener's fault must not break the request that noticed the lost session.
  }
}

type SessionAuth = Pick<SupabaseClient["auth"], "getSession" | "refreshSession" | "signOut">;

/** Anything else, such as too many requests, says nothing about the session. */
const REFUSALS = [400, 401, 403];

/** A token in place of the refused one; null when there is none to be had. */
export type RenewToken = (refused: string) => Promise<string | null>;

/** A slow clock or a new password makes a token worthless that still looks good on this device. */
export function createTokenRenewal(auth: SessionAuth): RenewToken {
  const readToken = async () => (await auth.getSession()).data.session?.access_token ?? null;

  async function renew(refused: string): Promise<string | null> {
    const held = await readToken();
    // Another request was quicker, or another tab.
    if (held !== refused) return held;
    const { data, error } = await auth.refreshSession();
    if (data.session) return data.session.access_token;
    const left = await readToken();
    if (left !== refused) return left;
    // The backend has ended this session. The library would keep it until its time is up.
    if (REFUSALS.includes(error?.status ?? 0)) {
      await auth.signOut({ scope: "local" });
      signalSessionExpired("session-ended-by-backend");
    }
    return null;
  }

  let renewing: Promise<string | null> | undefined;
  return (refused) => {
    renewing ??= renew(refused).finally(() => {
      renewing = undefined;
    });
    return renewing;
  };
}

const readBearer = (headers: Headers) => /^Bearer (.+)$/.exec(headers.get("Authorization") ?? "")?.[1];

/** Sends a request once more, with a renewed token, when the backend refused the first. */
export function withRenewal(send: typeof fetch, renewToken: RenewToken): typeof fetch {
  return async (input, init) => {
    const answer = await send(input, init);
    const headers = new Headers(init?.headers);
    const refused = readBearer(headers);
    if (answer.status !== 401 || !refused) return answer;
    const token = await renewToken(refused);
    if (!token) return answer;
    headers.set("Authorization", `Bearer ${token}`);
    return send(input, { ...init, headers });
  };
}
