import { type BackendClient, backendClient } from "./client";
import { IS_BACKEND_CONFIGURED } from "./values";

export type ApiAuthDeps = {
  isBackendConfigured: boolean;
  auth: Pick<BackendClient["auth"], "getSession" | "refreshSession">;
};

/** Tells the application that the account's session is gone; it decides what to do. The reason is for logs. */
export function signalSessionExpired(reason: string): void {
  try {
    globalThis.window?.dispatchEvent(new CustomEvent("session-expired", { detail: { reason } }));
  } catch {
    // A listener's fault must not break the request that noticed the lost session.
  }
}

async function getApiAccessToken(auth: ApiAuthDeps["auth"]): Promise<string | null> {
  const current = await auth.getSession();
  if (current.data.session?.access_token) return current.data.session.access_token;
  if (current.error) {
    console.warn("[apiAuth] Supabase getSession failed before proxy request:", current.error.message);
  }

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
  if (!deps.isBackendConfigured) return { ...headers };
  try {
    const token = await getApiAccessToken(deps.auth);
    return token ? { ...headers, Authorization: `Bearer ${token}` } : { ...headers };
  } catch (error) {
    console.warn(
      "[apiAuth] Failed to read Supabase session for proxy request:",
      error instanceof Error ? error.message : error,
    );
    signalSessionExpired("api-auth-token-error");
    return { ...headers };
  }
}
