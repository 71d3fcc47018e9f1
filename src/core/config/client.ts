import { createClient, type SupabaseClient } from "@supabase/supabase-js";
import { getDeviceStore } from "./deviceStore";
import { BACKEND_URL, IS_BACKEND_CONFIGURED, resolveConfigValue } from "./values";

export type BackendClient = SupabaseClient;

/** Where the client library keeps the session on this device. */
export const AUTH_SESSION_KEY = "aphasia-auth-token";

if (!IS_BACKEND_CONFIGURED) {
  console.warn("Supabase anon key is not configured. App will run in Offline/Local Mode.");
}

/** Node 20, where tools and tests import this module, has no WebSocket, and the library refuses to start without. */
const realtime = globalThis.WebSocket ? {} : { transport: class {} as unknown as typeof WebSocket };

/** The application's only backend client. In local mode it exists but nobody may ask it anything. */
export const backendClient: BackendClient = createClient(
  // Outside a window there is no origin, and the library refuses an empty address.
  BACKEND_URL || "http://localhost",
  resolveConfigValue("SUPABASE_ANON_KEY") || "not-configured",
  {
    auth: {
      storage: globalThis.window ? getDeviceStore() : undefined,
      storageKey: AUTH_SESSION_KEY,
      autoRefreshToken: true,
      persistSession: true,
      detectSessionInUrl: true,
      flowType: "pkce",
    },
    realtime,
  },
);
