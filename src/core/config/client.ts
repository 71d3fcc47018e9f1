import { createClient, type SupabaseClient } from "@supabase/supabase-js";
import { type DeviceStore, getDeviceStore } from "./deviceStore";
import { BACKEND_URL, IS_BACKEND_CONFIGURED, resolveConfigValue } from "./values";

export type BackendClient = SupabaseClient;

/** Where the client library keeps the session on this device. */
export const AUTH_SESSION_KEY = "aphasia-auth-token";

if (!IS_BACKEND_CONFIGURED) {
  console.warn("Supabase anon key is not configured. App will run in Offline/Local Mode.");
}

/** Node 20, where tools and tests import this module, has no WebSocket, and the library refuses to start without. */
const realtime = globalThis.WebSocket ? {} : { transport: class {} as unknown as typeof WebSocket };

/** A client whose session lives in the given store. Outside tests only `backendClient` is made. */
export function createBackendClient(
  url: string,
  publicKey: string,
  storage?: DeviceStore,
  fetchOverride?: typeof fetch,
): BackendClient {
  return createClient(url, publicKey, {
    auth: {
      storage,
      storageKey: AUTH_SESSION_KEY,
      autoRefreshToken: true,
      persistSession: true,
      detectSessionInUrl: true,
      flowType: "pkce",
    },
    global: fetchOverride ? { fetch: fetchOverride } : {},
    realtime,
  });
}

/** The application's only backend client. In local mode it exists but nobody may ask it anything. */
export const backendClient: BackendClient = /* @__PURE__ */ createBackendClient(
  // Outside a window there is no origin, and the library refuses an empty address.
  BACKEND_URL || "http://localhost",
  resolveConfigValue("SUPABASE_ANON_KEY") || "not-configured",
  globalThis.window ? getDeviceStore() : undefined,
);
