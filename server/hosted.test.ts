/*
 * Tests the server in front of a hosted backend. Its requests go to `hosted`, a small HTTP proxy,
 * which passes them on to an embedded backend, answers the administration of accounts itself, and
 * fails on demand through `fault`. Callers sign in at the backend directly and bring the token
 * they got there to the server under test. `fault` and `passwords` start afresh for each test, but
 * accounts and rows stay.
 */
import { createServer, type IncomingMessage, request, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { changeAccount } from "./account";
import { StartError } from "./errors";
import { readSettings } from "./settings";
import { type Caller, postJson, signIn, signUp, tokenOf } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let backend: TestServer;
let server: TestServer;
let admin: Caller;
let learner: Caller;

/** What the backend answers in place of its own words, and the passwords it was told to set. */
let fault: { path: string; status: number } | null;
/**
 * One entry for each accepted call: the method, the account's id from the end of the path, and the
 * parsed body.
 */
let passwords: unknown[];

/** The embedded backend, with the one thing that only a hosted one has: the administration of accounts. */
const hosted = createServer(async (incoming: IncomingMessage, response: ServerResponse) => {
  const { url = "/", method, headers } = incoming;
  // This comes before the other branches, so a fault on the administration path also keeps
  // `passwords` empty.
  if (fault && url.startsWith(fault.path)) {
    response.writeHead(fault.status, { "Content-Type": "application/json" }).end("{}");
  } else if (url.startsWith("/auth/v1/admin/users/")) {
    // Only the service key may administer accounts. With any other token the answer is 401 and
    // nothing is recorded.
    const isOperator = headers.authorization === `Bearer ${backend.serviceKey}`;
    if (isOperator) passwords.push([method, url.split("/").pop(), await json(incoming)]);
    response.writeHead(isOperator ? 200 : 401, { "Content-Type": "application/json" }).end("{}");
  } else {
    const forward = request(backend.origin + url, { method, headers }, (answer) => {
      response.writeHead(answer.statusCode!, answer.headers);
      answer.pipe(response);
    });
    // Streams the body on and ends the forwarded request with it; without this the backend would
    // wait for the rest.
    incoming.pipe(forward);
  }
});

/**
 * A function, because the port is known only once `hosted` listens.
 */
const settingsWith = (serviceKey: string) => ({
  SUPABASE_URL: `http://127.0.0.1:${(hosted.address() as AddressInfo).port}`,
  SUPABASE_SERVICE_KEY: serviceKey,
});

beforeEach(() => {
  fault = null;
  passwords = [];
});
// The order matters: the settings need the proxy's port and the backend's key, and the server
// already calls the backend through the proxy while it starts.
beforeAll(async () => {
  await new Promise<void>((ready) => hosted.listen(0, "127.0.0.1", ready));
  backend = await startTestServer();
  server = await startTestServer({ env: settingsWith(backend.serviceKey) });
  admin = await signIn(backend, backend.accounts.admin);
  learner = await signIn(backend, backend.accounts.learner);
});
// Goes from the outside in. Connections that are still open would hold up the end of `hosted`, so
// they are cut.
afterAll(async () => {
  await server?.stop();
  hosted.close();
  hosted.closeAllConnections();
  await backend?.stop();
});

const post = (path: string, body: unknown, token?: string) => postJson(server.origin + path, body, token);

test("a password is reset through the backend, and a failure leaves the request open", async () => {
  const { id } = await signUp(backend, "lost");
  const asked = await post("/api/password-reset/request", { username: "lost", idNumber: "codelost" });
  expect(asked.status).toBe(200);
  // `single()` gives a row only where exactly one matches, so no other test here may leave a reset
  // request behind.
  const read = async () => (await admin.client.from("password_reset_requests").select().single()).data;
  const { id: requestId } = await read();
  const reset = async (by: Caller) =>
    (
      await post(
        "/api/admin/reset-password",
        { userId: id, newPassword: "new-secret", requestId },
        await tokenOf(by),
      )
    ).status;

  expect(await reset(learner)).toBe(403);
  fault = { path: "/auth/v1/admin", status: 500 };
  // The elements are evaluated from left to right, so the status is read after the attempt has
  // ended. The backend's 500 reaches the admin as 502, and the request stays pending for the next
  // try.
  expect([await reset(admin), (await read()).status, passwords]).toEqual([502, "pending", []]);
  fault = null;
  expect([await reset(admin), (await read()).status]).toEqual([200, "approved"]);
  expect(passwords).toEqual([["PUT", id, { password: "new-secret" }]]);
});

test("the operator's command works for the backend, too", async () => {
  const { id } = await signUp(backend, "newguide");
  const settings = readSettings(settingsWith(backend.serviceKey));
  await changeAccount(settings, ["newguide", "therapist", "TH009"]);
  // The last word of the command's answer is the new password, which must be the one the backend
  // was told to set.
  const told = await changeAccount(settings, ["newguide", "password"]);
  expect(passwords).toEqual([["PUT", id, { password: told.split(" ").pop() }]]);
  const { data } = await admin.client.from("profiles").select("user_role, employee_id").eq("id", id);
  expect(data).toEqual([{ user_role: "therapist", employee_id: "TH009" }]);
});

test("an upload is signed for the backend's account", async () => {
  const upload = { app: "aphasia", resourceType: "speech", scopeType: "user", contentType: "audio/webm" };
  const sign = async (scopeId: string) =>
    post("/api/uploads/sign", { ...upload, scopeId }, await tokenOf(learner));
  expect((await sign(admin.id)).status).toBe(403);
  const { signedUrl } = (await sign(learner.id)).body;
  // No token goes along: the signed address alone has to be enough for the upload.
  const stored = await fetch(signedUrl, {
    method: "PUT",
    headers: { "Content-Type": "audio/webm" },
    body: "sound",
  });
  expect(stored.status).toBe(200);
});

// A 403 is a verdict on the token, so the caller counts as signed out. 429 and 503 say nothing
// about it and must not look like a sign-out, hence 500.
test.each([
  { backendSays: 403, status: 401 },
  { backendSays: 429, status: 500 },
  { backendSays: 503, status: 500 },
])("a token that the backend answers with $backendSays gets $status", async ({ backendSays, status }) => {
  fault = { path: "/auth/v1/user", status: backendSays };
  expect((await post("/api/ai/text", {}, await tokenOf(learner))).status).toBe(status);
});

test("a setting that cannot work is named at the start", async () => {
  // A backend that only takes long is no reason to refuse the start.
  vi.spyOn(AbortSignal, "timeout").mockReturnValue(new AbortController().signal);
  const start = (key: string) => startTestServer({ env: settingsWith(key) });
  await expect(start(backend.publicKey)).rejects.toThrow(/refuses SUPABASE_SERVICE_KEY/);
  // With the right key, a 404 for the function called at the start means that the tables were
  // never set up.
  fault = { path: "/rest/v1/rpc", status: 404 };
  await expect(start(backend.serviceKey)).rejects.toThrow(/supabase db push/);
  // One setting without the other, or an address without its scheme, is refused while reading,
  // before any request.
  for (const env of [
    { SUPABASE_URL: "https://name.supabase.co" },
    { SUPABASE_SERVICE_KEY: "key" },
    { SUPABASE_URL: "name.supabase.co", SUPABASE_SERVICE_KEY: "key" },
  ]) {
    expect(() => readSettings(env)).toThrow(StartError);
  }
});
