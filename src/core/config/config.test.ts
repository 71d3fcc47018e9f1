/*
 * Checks how settings resolve and what follows from them: local mode, asset addresses, the wording
 * of lost connections, and the life of an access token from its first reading to its renewal or
 * its end. Tests that depend on constants computed at load time go through loadWith, which stubs
 * the environment and then imports a new copy of the modules. The token renewal tests need no
 * settings and drive createTokenRenewal with a made-up auth object. No request leaves the page,
 * since the clients under test are handed their own fetch.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { ApiAuthDeps } from "./apiAuth";
import { createTokenRenewal } from "./renewal";
import { resolveConfigValue } from "./values";

/**
 * The key alone turns local mode off; the URL decides where requests and default asset addresses
 * point.
 */
const BACKEND = { VITE_SUPABASE_URL: "https://backend.example", VITE_SUPABASE_ANON_KEY: "public-key" };

/** The settings are read once, when the modules load. */
async function loadWith(settings: Record<string, string>) {
  // Stubs must be in place before the import below, because BACKEND_URL and IS_BACKEND_CONFIGURED
  // are computed while values.ts loads.
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  // Without this the import would hand back the copy cached by an earlier test, with that test's
  // settings.
  vi.resetModules();
  return import("./index");
}

/**
 * Renewed before each test, so the calls it holds belong to the running test alone.
 */
let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  warn = vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => {
  // A setting left behind would still resolve in the next test, and the tests of an empty
  // configuration would fail.
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

test.each([
  {
    name: "the first prefix wins",
    env: { VITE_SUPABASE_URL: "a", NEXT_PUBLIC_SUPABASE_URL: "b" },
    value: "a",
  },
  { name: "an empty value counts as none", env: { VITE_SUPABASE_URL: "", SUPABASE_URL: "c" }, value: "c" },
  { name: "nothing configured", env: {}, value: "" },
])("$name", async ({ env, value }) => {
  // No reload is needed here: resolveConfigValue reads the environment at each call. With
  // VITE_SUPABASE_URL empty and no NEXT_PUBLIC_ entry, the search goes on to the bare SUPABASE_URL
  // and returns "c".
  for (const [key, setting] of Object.entries(env)) vi.stubEnv(key, setting);
  expect(resolveConfigValue("SUPABASE_URL")).toBe(value);
});

test("without a public key the application starts in local mode and says so once", async () => {
  const core = await loadWith({});
  expect(core.IS_BACKEND_CONFIGURED).toBe(false);
  // With no URL configured, BACKEND_URL falls back to the page's origin, so this test needs an
  // environment with a window.
  expect(core.BACKEND_URL).toBe(window.location.origin);
  expect(core.backendClient.auth).toBeDefined();
  // Other warnings are let through, but all notes on local mode are kept, so saying it twice would
  // fail the comparison.
  const notes = warn.mock.calls.filter(([note]: unknown[]) => String(note).includes("Local Mode"));
  expect(notes).toEqual([["Supabase anon key is not configured. App will run in Offline/Local Mode."]]);
});

test("a backend that never answers counts as a lost connection, once", async () => {
  const { createBackendClient, createMemoryStore } = await loadWith(BACKEND);
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Faked once the modules are loaded and before the requests begin, so that the time limits of
  // the requests run on the fake clock.
  vi.useFakeTimers();
  // Behaves like a real fetch whose server stays silent: it settles only when its signal aborts,
  // and then fails with the signal's reason.
  const silent = vi.fn<typeof fetch>(
    (_, init) =>
      new Promise((_, fail) => init!.signal!.addEventListener("abort", () => fail(init!.signal!.reason))),
  );
  const client = createBackendClient("https://backend.example", "public-key", createMemoryStore(), silent);
  // Promise.all also sets the query going, since a query builder sends nothing until something
  // waits for it. Both requests must be under way before the clock moves.
  const answers = Promise.all([
    client.from("profiles").select(),
    client.auth.signInWithPassword({ email: "mei@accounts.example", password: "secret1" }),
  ]);
  // The async variant lets promise callbacks run between timers, which the abort needs in order to
  // travel from the signal to the answers.
  await vi.advanceTimersByTimeAsync(30_000);
  vi.useRealTimers();
  for (const { error } of await answers) expect(error?.message).toContain("network timeout");
  // One call for the query and one for the sign-in: neither is sent again after its time is up.
  expect(silent).toHaveBeenCalledTimes(2);
});

test("what a proxy says in the backend's place counts as a lost connection, in words for people", async () => {
  const { CONNECTION_FAILURE, createBackendClient, createMemoryStore } = await loadWith(BACKEND);
  vi.spyOn(console, "error").mockImplementation(() => {});
  const headers = { "Content-Type": "text/html; charset=utf-8" };
  // Builds a new Response for each call, because a body can be read only once and two requests
  // share this function.
  const proxy = vi.fn<typeof fetch>(
    async () => new Response("<h1>502 Bad Gateway</h1>", { status: 502, headers }),
  );
  const client = createBackendClient("https://backend.example", "public-key", createMemoryStore(), proxy);
  const answers = await Promise.all([
    client.from("profiles").select(),
    client.auth.signInWithPassword({ email: "mei@accounts.example", password: "secret1" }),
  ]);
  // The page's own text, "502 Bad Gateway", contains nothing that this pattern matches, so passing
  // the raw answer on would fail here.
  for (const { error } of answers) expect(error?.message).toMatch(CONNECTION_FAILURE);
  expect(proxy).toHaveBeenCalledTimes(2);
});

// A leading "/images/" or "/" is expected to go, while "images/" without the slash stays part of
// the path. Complete addresses, data URLs and the empty path come back unchanged.
test.each([
  ["/images/cup.jpg", "https://assets.example/app-assets/cup.jpg"],
  ["/cup.jpg", "https://assets.example/app-assets/cup.jpg"],
  ["images/cup.jpg", "https://assets.example/app-assets/images/cup.jpg"],
  ["https://elsewhere.example/cup.jpg", "https://elsewhere.example/cup.jpg"],
  ["data:image/png;base64,AA", "data:image/png;base64,AA"],
  ["", ""],
])("asset path %s", async (path, url) => {
  // The two slashes at the end of the base check that joining leaves exactly one.
  const { resolveAssetUrl } = await loadWith({ VITE_ASSET_BASE_URL: "https://assets.example/app-assets//" });
  expect(resolveAssetUrl(path)).toBe(url);
});

test("without an asset host, pictures come from the backend's public bucket", async () => {
  const { resolveAssetUrl } = await loadWith(BACKEND);
  expect(resolveAssetUrl("/images/cup.jpg")).toBe(
    "https://backend.example/storage/v1/object/public/app-assets/cup.jpg",
  );
});

describe("headers for the operator's endpoints", () => {
  // Has the shape in which both getSession and refreshSession answer, so one helper serves for
  // either.
  const session = (access_token: string) => ({ data: { session: { access_token } }, error: null });
  const none = { data: { session: null }, error: null };
  const json = { "Content-Type": "application/json" };

  test.each([
    {
      name: "a live session",
      get: async () => session("t1"),
      // Refreshing yields nothing here, so "Bearer t1" can come only from the session that was
      // read.
      refresh: async () => none,
      token: "Bearer t1",
      reasons: [],
    },
    {
      name: "a lapsed one is renewed",
      get: async () => none,
      refresh: async () => session("t2"),
      token: "Bearer t2",
      reasons: [],
    },
    {
      name: "a lost one",
      get: async () => none,
      refresh: async () => none,
      reasons: ["api-auth-token-missing"],
    },
    {
      name: "an unreadable one",
      // A function, so that the promise is rejected when it is called and not while the table is
      // built. The failure must not reach the caller: headers still come back, without a token.
      get: () => Promise.reject(new Error("locked")),
      refresh: async () => none,
      reasons: ["api-auth-token-error"],
    },
  ])("$name", async ({ get, refresh, token, reasons }) => {
    const { getApiAuthHeaders } = await loadWith(BACKEND);
    const heard: string[] = [];
    const listen = (event: Event) => heard.push((event as CustomEvent).detail.reason);
    window.addEventListener("session-expired", listen);
    const auth = { getSession: get, refreshSession: refresh } as unknown as ApiAuthDeps["auth"];

    const headers = await getApiAuthHeaders(json, { isBackendConfigured: true, auth });
    // Removed before the assertions, so that a failing one cannot leave the listener behind for
    // later cases.
    window.removeEventListener("session-expired", listen);
    // Where a case names no token, the caller's headers must come back without an Authorization
    // entry.
    expect(headers).toEqual(token ? { ...json, Authorization: token } : json);
    expect(heard).toEqual(reasons);
  });
});

describe("a refused token", () => {
  // Renewal decides by the status: 400 is among the refusals that end a session, while 429 and 0
  // are not.
  const refusal = (status: number, name = "AuthApiError") => ({ name, status });

  test.each([
    { name: "is renewed", renewed: "t2", token: "t2", ends: false },
    { name: "was renewed in another tab", held: "t3", token: "t3", ends: false },
    { name: "of an ended session ends it here too", error: refusal(400), token: null, ends: true },
    { name: "and too many requests end nothing", error: refusal(429), token: null, ends: false },
    {
      name: "and a lost connection ends nothing",
      error: refusal(0, "AuthRetryableFetchError"),
      token: null,
      ends: false,
    },
  ])("$name", async ({ held = "t1", renewed, error = null, token, ends }) => {
    // The refused token is "t1". A case that holds "t3" therefore looks as if another tab had
    // already stored a new one, and renewal returns it without refreshing.
    const toSession = (access_token?: string) => (access_token ? { access_token } : null);
    const signOut = vi.fn();
    const refreshSession = vi.fn(async () => ({ data: { session: toSession(renewed) }, error }));
    // Keeps answering with the same token after a failed refresh, so the second reading finds "t1"
    // again and the error's status decides.
    const getSession = async () => ({ data: { session: toSession(held) }, error: null });
    const auth = { getSession, refreshSession, signOut } as unknown as Parameters<
      typeof createTokenRenewal
    >[0];

    const renewToken = createTokenRenewal(auth);
    // Two requests refused at the same moment share one renewal: both get its result, and the
    // counts below stay at one.
    expect(await Promise.all([renewToken("t1"), renewToken("t1")])).toEqual([token, token]);
    expect(refreshSession).toHaveBeenCalledTimes(held === "t1" ? 1 : 0);
    expect(signOut).toHaveBeenCalledTimes(ends ? 1 : 0);
  });
});
