/*
 * Bundles the backend client, fetch, clock and configuration flag that role code works with, so
 * that a caller can hand in others, and tells when the backend or one of its functions is absent.
 */
import {
  type BackendClient,
  backendClient,
  fetchFromApi,
  IS_BACKEND_CONFIGURED,
  withPatience,
} from "../config";

export type RoleDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  fetch: typeof fetch;
  now: () => number;
};

export function defaultRoleDeps(): RoleDeps {
  return {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    fetch: withPatience(fetchFromApi),
    now: Date.now,
  };
}

/** PostgreSQL's and the table interface's codes for a function that the backend doesn't have. */
export const isMissingFunction = (error: { code?: string }) =>
  error.code === "42883" || error.code === "PGRST202";

/**
 * Returns quietly with a backend; without one the exception stops the caller.
 */
export function requireAccessCenterBackend(isBackendConfigured: boolean): void {
  if (!isBackendConfigured) throw new Error("Supabase is not configured for access center operations.");
}
