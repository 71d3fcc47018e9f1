// @vitest-environment node
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { installAphasiaAppStoreRuntime, type ShellPage } from "./networkRouter";

/**
 * Three separate origins, so that each expected address shows which rule produced it.
 */
const LOCAL = "https://localhost";
const PRODUCTION = "https://practice.example";
const UPLOADS = "https://uploads.example";
const ORIGINS = { localOrigin: LOCAL, productionOrigin: PRODUCTION, privateUploadOrigin: UPLOADS };

/**
 * Takes the place of XMLHttpRequest and keeps what finally reaches open, after the routing has
 * changed the address.
 */
class FakeXhr {
  static readonly DONE = 4;
  opened: unknown[] = [];
  open(...args: unknown[]) {
    this.opened = args;
  }
}

type Call = [by: string, resource: unknown, options: unknown];

/** A page in the shell. `answer`: what every request gets. */
function openPage({
  platform = "android",
  origin = LOCAL,
  isNativeHttpOn = true,
  answer = () => new Response("{}"),
} = {}) {
  // The platform comes from a global and not from the page object, so it has to stand before the
  // installation. An empty name leaves no shell at all.
  vi.stubGlobal(
    "__APHASIA_NATIVE_SHELL__",
    platform ? { getPlatform: () => platform, isNativePlatform: () => true } : undefined,
  );
  const calls: Call[] = [];
  // Notes who sent the request before answering. The answer is made anew for each call, since the
  // body of a Response can be read only once.
  const sender = (by: string) => async (resource: unknown, options: unknown) => {
    calls.push([by, resource, options]);
    return answer();
  };
  // Without native requests the web view's function is missing altogether and isEnabled says
  // false. That covers both platforms: Android is asked through isEnabled, iOS is judged by
  // whether the function exists.
  const page = {
    location: { origin },
    fetch: sender("shell"),
    XMLHttpRequest: FakeXhr,
    ...(isNativeHttpOn && { __APHASIA_WEB_VIEW_FETCH__: sender("web view") }),
    __APHASIA_NATIVE_HTTP__: { isEnabled: () => isNativeHttpOn },
  } as unknown as ShellPage;
  return { page, calls };
}

// Keeps the expected complaint out of the test output and lets the last test read it.
beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test.each([
  { given: "/api/ai/text?x=1#y", by: "shell", to: `${PRODUCTION}/api/ai/text?x=1#y` },
  { given: "api/ai/text", by: "shell", to: `${PRODUCTION}/api/ai/text` },
  { given: new URL("/rest/v1/profiles", LOCAL), by: "shell", to: `${PRODUCTION}/rest/v1/profiles` },
  { given: "/legal/../auth/v1/token", by: "shell", to: `${PRODUCTION}/auth/v1/token` },
  { given: `${PRODUCTION}/anything?x=1`, by: "shell", to: `${PRODUCTION}/anything?x=1` },
  { given: "/apiary", by: "shell", to: "/apiary" },
  { given: "/auth/v2/token", by: "shell", to: "/auth/v2/token" },
  { given: "/embeddings/target_embeddings.json", by: "shell", to: "/embeddings/target_embeddings.json" },
  { given: `${UPLOADS}/a.webm`, by: "web view", to: `${UPLOADS}/a.webm` },
  { given: "data:text/plain,hello", by: "web view", to: "data:text/plain,hello" },
  { given: `blob:${LOCAL}/api/1`, by: "web view", to: `blob:${LOCAL}/api/1` },
])("$given goes by the $by to $to", async ({ given, by, to }) => {
  const { page, calls } = openPage();
  installAphasiaAppStoreRuntime(page, ORIGINS);
  const options = { method: "POST", body: "练习" };
  await page.fetch(given, options);
  // An address that isn't routed arrives exactly as given, still relative; a routed one arrives as
  // a whole address in a string, even if a URL object was given.
  expect(calls).toEqual([[by, to, options]]);
});

// A Request can't change its address, so the router builds another one, and whatever it failed to
// copy would be lost on the way.
test("a prepared request keeps its method, headers and body", async () => {
  const { page, calls } = openPage();
  installAphasiaAppStoreRuntime(page, ORIGINS);
  const leaving = new AbortController();
  const headers = { Prefer: "return=minimal", "Content-Type": "application/json" };
  const body = JSON.stringify({ name: "美华" });
  const { signal } = leaving;
  await page.fetch(
    new Request(`${LOCAL}/rest/v1/profiles?id=eq.1`, { method: "PATCH", headers, body, signal }),
  );
  await page.fetch(new Request(`${LOCAL}/rest/v1/profiles`, { headers }));
  const [changed, read] = calls.map(([, request]) => request as Request);
  expect(changed).toMatchObject({ method: "PATCH", url: `${PRODUCTION}/rest/v1/profiles?id=eq.1` });
  expect(Object.fromEntries(changed!.headers)).toMatchObject({ prefer: "return=minimal" });
  expect(await changed!.text()).toBe(body);
  // Aborted only after the request was rebuilt: the new signal must still follow the caller's.
  leaving.abort();
  expect(changed!.signal.aborted).toBe(true);
  // The body read from a GET has zero bytes and has to become none, because a Request refuses any
  // body with GET, even an empty one.
  expect(read).toMatchObject({ method: "GET", body: null });
});

// The address is parsed first inside an async function, so the failure is a rejected promise and
// not an exception at the call, and neither sender is reached.
test("a request without an address fails before anything is sent", async () => {
  const { page, calls } = openPage();
  installAphasiaAppStoreRuntime(page, ORIGINS);
  await expect(page.fetch("https://")).rejects.toThrow(TypeError);
  expect(calls).toEqual([]);
});

test("the older request object goes the same way", () => {
  const { page } = openPage();
  installAphasiaAppStoreRuntime(page, ORIGINS);
  const open = (...args: [string, string, boolean?]) => {
    const request = new page.XMLHttpRequest!();
    // Spread, so that a call with two arguments reaches open with two and the third isn't filled
    // in.
    (request.open as (...given: unknown[]) => void)(...args);
    expect(request).toBeInstanceOf(FakeXhr);
    return (request as unknown as FakeXhr).opened;
  };
  expect(open("GET", "/api/x")).toEqual(["GET", `${PRODUCTION}/api/x`]);
  expect(open("GET", "/icon.svg", false)).toEqual(["GET", "/icon.svg", false]);
  // Constants on the constructor have to show through the proxy, which handles construction only.
  expect(page.XMLHttpRequest!.DONE).toBe(4);
});

describe("signed uploads", () => {
  // Port, escaped characters, query and fragment are there to show that only the origin changes:
  // "%20" and "%2F" must come out still escaped, or the signature would no longer fit.
  const signed = {
    signedUrl: "https://store.internal:9000/aphasia/a%20b.webm?signature=%2Fx#f",
    objectKey: "aphasia/a b.webm",
    host: "https://store.internal:9000",
  };
  // The query makes no difference to whether this counts as a signing request, since only origin
  // and path are compared.
  const ask = async (answer: () => Response, origins = ORIGINS) => {
    const { page } = openPage({ answer });
    installAphasiaAppStoreRuntime(page, origins);
    return page.fetch("/api/uploads/sign?x=1", { method: "POST" });
  };

  test("go to the private origin", async () => {
    // A length of 9 can't hold for the rewritten body, so this header must go while the other one
    // stays.
    const headers = { "Content-Length": "9", "X-Request": "7" };
    const response = await ask(() => new Response(JSON.stringify(signed), { status: 201, headers }));
    expect(response.status).toBe(201);
    // Headers come out sorted and in small letters. The type replaces the plain text that a
    // Response gives itself for a string.
    expect([...response.headers]).toEqual([
      ["content-type", "application/json"],
      ["x-request", "7"],
    ]);
    expect(await response.json()).toEqual({
      ...signed,
      signedUrl: `${UPLOADS}/aphasia/a%20b.webm?signature=%2Fx#f`,
      host: UPLOADS,
    });
  });

  // Each case stops at another point: the status, the parsing, a payload of null, a signedUrl
  // without an origin, and equal origins for uploads and production.
  test.each([
    { name: "a refusal", body: JSON.stringify(signed), status: 500 },
    { name: "no JSON", body: "<h1>busy</h1>" },
    { name: "nothing", body: "null" },
    { name: "no whole address", body: JSON.stringify({ ...signed, signedUrl: "/a.webm" }) },
    {
      name: "a server that keeps them itself",
      body: JSON.stringify(signed),
      origins: { ...ORIGINS, privateUploadOrigin: PRODUCTION },
    },
  ])("$name comes back as it was", async ({ body, status = 200, origins }) => {
    const response = await ask(() => new Response(body, { status }), origins);
    expect(response.status).toBe(status);
    // Still readable although the router has looked into it, because it parses a clone.
    expect(await response.text()).toBe(body);
  });
});

// Each place lacks either the local origin or a phone's platform; a different port already makes
// another origin.
test.each([
  { name: "a browser", platform: "" },
  { name: "another platform", platform: "web" },
  { name: "a page from the production server", origin: PRODUCTION },
  { name: "another port", origin: "https://localhost:8443" },
])("$name stays as it is", (where) => {
  const { page } = openPage(where);
  // A shallow copy is enough: a replaced function or an added record would make the two differ.
  const before = { ...page };
  installAphasiaAppStoreRuntime(page, ORIGINS);
  expect(page).toEqual(before);
});

test("a second installation changes nothing, and the record of the first can't be changed", () => {
  const { page } = openPage();
  installAphasiaAppStoreRuntime(page, ORIGINS);
  const { fetch, __APHASIA_APP_STORE_RUNTIME__: record } = page;
  // Without the check for the record, this run would wrap the first one's fetch once more.
  installAphasiaAppStoreRuntime(page, ORIGINS);
  expect(page.fetch).toBe(fetch);
  expect(Object.isFrozen(record)).toBe(true);
  expect(record).toMatchObject({ mode: "storeRelease", nativeHttpEnabled: true, ...ORIGINS });
});

// The installation goes on all the same: it records the state and complains, but doesn't throw.
test.each(["android", "ios"])("%s without native requests says so", async (platform) => {
  const { page, calls } = openPage({ platform, isNativeHttpOn: false });
  installAphasiaAppStoreRuntime(page, ORIGINS);
  expect(page.__APHASIA_APP_STORE_RUNTIME__).toMatchObject({ nativeHttpEnabled: false });
  expect(vi.mocked(console.error).mock.calls[0]![0]).toMatch(
    /^\[AphasiaStoreRuntime\] .+ is not enabled; production API calls will fail\.$/,
  );
  // Another origin would normally go to the web view; with no such function the shell's own has to
  // do.
  await page.fetch(`${UPLOADS}/a.webm`);
  expect(calls[0]![0]).toBe("shell");
});
