/*
 * Attaches the account's token to requests for the "/api/" endpoints and copes with its absence or
 * refusal. Callers build headers with `getApiAuthHeaders` and send them through `fetchFromApi`,
 * which works with token renewal and falls back to a guest request.
 */
import { type BackendClient, backendClient } from "./client";
import { type RenewToken, signalSessionExpired, withRenewal } from "./renewal";
import { IS_BACKEND_CONFIGURED } from "./values";

export type ApiAuthDeps = {
  isBackendConfigured: boolean;
  auth: Pick<BackendClient["auth"], "getSession" | "refreshSession">;
};

async function getApiAccessToken(auth: ApiAuthDeps["auth"]): Promise<string | null> {
  const current = await auth.getSession();
  if (current.data.session?.access_token) return current.data.session.access_token;
  if (current.error) {
    console.warn("[apiAuth] Supabase getSession failed before proxy request:", current.error.message);
  }

  // Reached when no token is stored or reading it failed; one renewal is tried before the session
  // is reported as expired.
  const refreshed = await auth.refreshSession();
  if (refreshed.data.session?.access_token) return refreshed.data.session.access_token;
  if (refreshed.error) {
    console.warn("[apiAuth] Supabase refreshSession failed before proxy request:", refreshed.error.message);
  }
  signalSessionExpired("api-auth-token-missing");
  return null;
}

/** Adds the account's bearer token to the headers of a request to the operator's "/api/" endpoints. */
export async function getApiAuthHeaders(
  headers: Record<string, string> = {},
  deps: ApiAuthDeps = { isBackendConfigured: IS_BACKEND_CONFIGURED, auth: backendClient.auth },
): Promise<Record<string, string>> {
  // Each path returns a fresh object, so the caller's headers are never changed.
  if (!deps.isBackendConfigured) return { ...headers };
  try {
    const token = await getApiAccessToken(deps.auth);
    return token ? { ...headers, Authorization: `Bearer ${token}` } : { ...headers };
  } catch (error) {
    console.warn(
      "[apiAuth] Failed to read Supabase session for proxy request:",
      error instanceof Error ? error.message : error,
    );
    // A thrown error doesn't reach the caller: the request can still go out without a token.
    signalSessionExpired("api-auth-token-error");
    return { ...headers };
  }
}

/**
 * Sends a request to the operator's endpoints. They answer guests, but nobody whose token they refuse: then whoever is
 * practising goes on as a guest.
 */
export function createApiFetch(send: typeof fetch, renewToken: RenewToken): typeof fetch {
  const sendRenewed = withRenewal(send, renewToken);
  return async (input, init) => {
    const answer = await sendRenewed(input, init);
    const headers = new Headers(init?.headers);
    // A 401 to a request without a token is final, since there is nothing left to drop.
    if (answer.status !== 401 || !headers.has("Authorization")) return answer;
    headers.delete("Authorization");
    // Uses the plain `send`, because a guest request has no token to renew. Its answer is returned
    // whatever the status, so this can't loop.
    return send(input, { ...init, headers });
  };
}

export const fetchFromApi: typeof fetch = /* @__PURE__ */ createApiFetch(
  (...request) => globalThis.fetch(...request),
  (refused) => backendClient.renewToken(refused),
);
