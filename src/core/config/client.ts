import { AuthClient } from "@supabase/auth-js";
import { PostgrestClient } from "@supabase/postgrest-js";
import type { SupabaseClient } from "@supabase/supabase-js";
import { type DeviceStore, getDeviceStore, withRoomForSession } from "./deviceStore";
import { errorMessage } from "./errorMessage";
import { hearFullServer } from "./fullServer";
import { createTokenRenewal, type RenewToken, withRenewal } from "./renewal";
import { BACKEND_URL, IS_BACKEND_CONFIGURED, resolveConfigValue } from "./values";

/** The parts of the client library that every visit needs: the account's session and the tables. */
export interface BackendClient extends Pick<SupabaseClient, "auth" | "from" | "rpc"> {
  /** Loads the parts that few pages need: stored files and live channels. They act for the same account. */
  loadServices(): Promise<BackendServices>;
  renewToken: RenewToken;
}

type BackendServices = Pick<
  SupabaseClient,
  "storage" | "realtime" | "channel" | "getChannels" | "removeChannel" | "removeAllChannels"
>;

/** Where the client library keeps the session on this device. */
export const AUTH_SESSION_KEY = "aphasia-auth-token";

if (!IS_BACKEND_CONFIGURED) {
  console.warn("Supabase anon key is not configured. App will run in Offline/Local Mode.");
}

const PATIENCE_MS = 30_000;
/** Whoever signs out is waiting to leave, and the device forgets the session whatever the backend says. */
const SIGN_OUT_PATIENCE_MS = 5_000;

/**
 * An answer that takes longer counts as a lost connection: the page that waits for it could never go on. Then, and when
 * the device is offline, the request fails as an abort, which the library doesn't try again for seconds.
 */
export function withPatience(send: typeof fetch): typeof fetch {
  return async (input, init) => {
    const patience = new AbortController();
    const giveUp = () => patience.abort(new DOMException("network timeout", "AbortError"));
    const isSignOut = /\/logout\b/.test(String(input));
    setTimeout(giveUp, isSignOut ? SIGN_OUT_PATIENCE_MS : PATIENCE_MS);
    try {
      return await send(input, { ...init, signal: init?.signal ?? patience.signal });
    } catch (error) {
      const isOffline = globalThis.navigator?.onLine === false;
      throw isOffline ? new DOMException(errorMessage(error), "AbortError") : error;
    }
  };
}

/**
 * A proxy whose server is gone answers with a page of its own, as does a network that asks for a sign-in: that is no
 * answer of the backend's, and nobody can read it. Of the account service's own faults the library keeps no word, either.
 */
function refuseForeignAnswers(ask: typeof fetch, isRefused: (answer: Response) => boolean): typeof fetch {
  return async (input, init) => {
    const answer = await ask(input, init);
    if (!isRefused(answer)) return answer;
    throw new DOMException(`The network gave no answer of the server's (${answer.status})`, "AbortError");
  };
}

const isPage = ({ headers }: Response) => headers.get("Content-Type")?.startsWith("text/html") ?? false;

/** A client whose session lives in the given store. Outside tests only `backendClient` is made. */
export function createBackendClient(
  url: string,
  publicKey: string,
  storage?: DeviceStore,
  send: typeof fetch = (...request) => fetch(...request),
): BackendClient {
  const ask = hearFullServer(withPatience(send));
  const auth = new AuthClient({
    url: `${url}/auth/v1`,
    headers: { apikey: publicKey, Authorization: `Bearer ${publicKey}` },
    storage: storage && withRoomForSession(storage),
    storageKey: AUTH_SESSION_KEY,
    autoRefreshToken: true,
    persistSession: true,
    detectSessionInUrl: true,
    flowType: "pkce",
    fetch: refuseForeignAnswers(ask, (answer) => isPage(answer) || answer.status >= 500),
  });

  const renewToken = createTokenRenewal(auth);
  const getAccessToken = async () => (await auth.getSession()).data.session?.access_token ?? publicKey;

  const askForRows = withRenewal(refuseForeignAnswers(ask, isPage), renewToken);
  const tables = new PostgrestClient(`${url}/rest/v1`, {
    async fetch(input, init) {
      const headers = new Headers(init?.headers);
      headers.set("apikey", publicKey);
      headers.set("Authorization", `Bearer ${await getAccessToken()}`);
      return askForRows(input, { ...init, headers });
    },
  });

  let services: Promise<BackendServices> | undefined;
  async function createServices(): Promise<BackendServices> {
    const { createClient } = await import("@supabase/supabase-js");
    // Node 20, where tests run this, has no WebSocket, and the library refuses to start without.
    const realtime = globalThis.WebSocket ? {} : { transport: class {} as unknown as typeof WebSocket };
    return createClient(url, publicKey, {
      accessToken: getAccessToken,
      global: { fetch: withRenewal(send, renewToken) },
      realtime,
    });
  }

  return {
    auth,
    from: tables.from.bind(tables) as BackendClient["from"],
    rpc: tables.rpc.bind(tables) as BackendClient["rpc"],
    renewToken,
    loadServices() {
      services ??= createServices().catch((error) => {
        services = undefined;
        throw error;
      });
      return services;
    },
  };
}

/** The application's only backend client. In local mode it exists but nobody may ask it anything. */
export const backendClient: BackendClient = /* @__PURE__ */ createBackendClient(
  // Outside a window there is no origin, and the library refuses an empty address.
  BACKEND_URL || "http://localhost",
  resolveConfigValue("SUPABASE_ANON_KEY") || "not-configured",
  globalThis.window ? getDeviceStore() : undefined,
);
