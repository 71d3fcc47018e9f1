/*
 * Tests the server from outside, over real HTTP: password resets, sign-in limits, uploads, outside
 * services, size limits and stored files. One server, an administrator and a learner are shared by
 * the whole file, so what a test stores or uses up stays there for the later ones. Tests that
 * change a password or lock an account therefore sign up a person of their own. Most calls go
 * through one small helper; plain fetch is used where headers, cookies or a broken body matter.
 */
import { createServer, type IncomingMessage, request as open, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { type Caller, clientOf, postJson, signIn, signUp, tokenOf } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let admin: Caller;
let learner: Caller;
beforeAll(async () => {
  server = await startTestServer();
  admin = await signIn(server, server.accounts.admin);
  learner = await signIn(server, server.accounts.learner);
});
// If the start failed there is no server to stop, and the first error should stay the one that is
// seen.
afterAll(() => server?.stop());

/**
 * The default server is looked up at each call, so it is the one that beforeAll has started by
 * then.
 */
const post = (path: string, body: unknown, token?: string, at = server) =>
  postJson(at.origin + path, body, token);
const request = (username: string) =>
  post("/api/password-reset/request", { username, idNumber: `code${username}` });
/**
 * Reads the table as the administrator and takes the first row, so it suits a person with a single
 * request.
 */
const pendingOf = async ({ id }: Caller) => {
  const { data } = await admin.client.from("password_reset_requests").select().eq("user_id", id);
  return data![0] as { id: string; status: string };
};

test("an administrator resets a password once; the old one and its sessions end", async () => {
  const person = await signUp(server, "lost");
  expect(await request("lost")).toMatchObject({ status: 200, body: { success: true } });
  // While the first request is open, a second one is refused, with the same text under "error" and
  // "message".
  const refused = await request("lost");
  expect(refused).toMatchObject({ status: 400, body: { success: false, error: refused.body.message } });

  const { id: requestId } = await pendingOf(person);
  const token = await tokenOf(admin);
  // Sends a valid reset in which single fields can be replaced. To send no token, pass an empty
  // string: undefined would bring back the administrator's.
  const reset = (change: object, by: string | undefined = token) =>
    post(
      "/api/admin/reset-password",
      { userId: person.id, newPassword: "new-secret", requestId, ...change },
      by,
    );
  // None of the refused attempts from here on may use up the request, or the valid one after them
  // would fail.
  expect((await reset({}, "")).status).toBe(401);
  expect((await reset({}, await tokenOf(learner))).status).toBe(403);
  expect(await reset({ newPassword: "short" })).toMatchObject({
    status: 400,
    body: { error: "密码至少需要8位字符" },
  });
  // Blanks alone get the message for a missing password, not the one about its length.
  expect(await reset({ newPassword: "         " })).toMatchObject({
    status: 400,
    body: { error: "请输入密码" },
  });
  // The request belongs to somebody else than the account named here, so it can't be used to
  // change that account's password.
  expect((await reset({ userId: learner.id })).status).toBe(409);
  expect(await reset({})).toEqual({ status: 200, body: { message: "密码已重置" } });
  expect(await reset({})).toMatchObject({ status: 409, body: { error: "该申请不存在或已处理" } });

  await expect(signIn(server, { username: "lost", password: "lost-secret" })).rejects.toThrow(
    "Invalid login credentials",
  );
  await signIn(server, { username: "lost", password: "new-secret" });
  // This session was opened at sign-up, before the reset, and must not be renewable.
  expect((await person.client.auth.refreshSession()).error).not.toBeNull();
});

test("after ten wrong passwords only a device that signed in before gets in", async () => {
  await signUp(server, "wanted");
  // Returns only the name and value of the cookie, without its attributes, so that it can be sent
  // back as it is.
  const attempt = async (name: string, password: string, cookie = "") => {
    const response = await fetch(`${server.origin}/auth/v1/token?grant_type=password`, {
      method: "POST",
      headers: { apikey: server.publicKey, "Content-Type": "application/json", cookie },
      body: JSON.stringify({ email: `${name}@accounts.example`, password }),
    });
    return { status: response.status, cookie: response.headers.get("set-cookie")?.split(";")[0] };
  };
  // The right password comes first, to get the cookie by which the server knows this device again.
  const { cookie } = await attempt("wanted", "wanted-secret");
  // Half of the guesses spell the name in capitals. Counted apart, each spelling would have only
  // six and never reach the limit. They are sent all at once, so the count must also hold for
  // requests that overlap.
  const guesses = Array.from({ length: 12 }, (_, index) =>
    attempt(index % 2 ? "WANTED" : "wanted", `no ${index}`),
  );
  const statuses = (await Promise.all(guesses)).map(({ status }) => status);
  // Sorted because the answers to parallel guesses have no fixed order: ten are judged, two are
  // turned away.
  expect(statuses.sort()).toEqual([...Array(10).fill(400), 429, 429]);
  // Even the right password is refused now, unless the cookie comes with it.
  expect((await attempt("wanted", "wanted-secret")).status).toBe(429);
  expect((await attempt("wanted", "wanted-secret", cookie)).status).toBe(200);
});

test("a rejected request leaves the password as it was", async () => {
  const person = await signUp(server, "unsure");
  await request("unsure");
  const { id: requestId } = await pendingOf(person);
  const token = await tokenOf(admin);
  expect((await post("/api/admin/reject-password-reset", { requestId }, token)).status).toBe(200);
  // A request can be decided only once; the second attempt finds it closed.
  expect((await post("/api/admin/reject-password-reset", { requestId }, token)).status).toBe(409);
  expect((await pendingOf(person)).status).toBe("rejected");
  await signIn(server, { username: "unsure", password: "unsure-secret" });
});

test("a signed address takes one file of the signed type", async () => {
  const token = await tokenOf(learner);
  // Without a second argument the call carries no token, unlike the reset helper above.
  const ask = (change: object, by?: string) =>
    post(
      "/api/uploads/sign",
      {
        app: "aphasia",
        resourceType: "speech",
        scopeType: "user",
        scopeId: learner.id,
        contentType: "audio/webm",
        ...change,
      },
      by,
    );
  expect((await ask({})).status).toBe(401);
  // A learner can't get an address in another person's folder, but an administrator can get one in
  // a learner's.
  expect((await ask({ scopeId: admin.id }, token)).status).toBe(403);
  expect((await ask({ scopeId: learner.id }, await tokenOf(admin))).status).toBe(200);
  // "constructor" is a property that plain objects inherit, so a careless lookup in a table of
  // types would find it.
  for (const contentType of ["text/html", "constructor"]) {
    expect((await ask({ contentType }, token)).status, contentType).toBe(400);
  }
  expect((await ask({ contentType: "audio/aac" }, token)).body.objectKey).toMatch(/\.aac$/);

  const { signedUrl, objectKey, host } = (await ask({}, token)).body;
  // The server makes up the file name, a UUID, and takes the ending from the type: audio/webm
  // gives .webm.
  expect(objectKey).toMatch(new RegExp(`^aphasia/speech/user/${learner.id}/[0-9a-f-]{36}\\.webm$`));
  const put = async (url: string, type: string) =>
    (await fetch(url, { method: "PUT", headers: { "Content-Type": type }, body: "sound" })).status;
  // The type and the path are both part of what was signed; changing either one makes the address
  // worthless.
  expect(await put(signedUrl, "audio/ogg")).toBe(403);
  expect(await put(signedUrl.replace("speech", "metadata"), "audio/webm")).toBe(403);
  // Moves the clock 16 minutes ahead, past the life of the address. Once it is set back the same
  // address works, so time alone was the reason for the refusal.
  const clock = vi.spyOn(Date, "now").mockReturnValue(Date.now() + 16 * 60_000);
  expect(await put(signedUrl, "audio/webm")).toBe(403);
  clock.mockRestore();
  expect(await put(signedUrl, "audio/webm")).toBe(200);
  // The address is still in time, but its file exists already and is not overwritten.
  expect(await put(signedUrl, "audio/webm")).toBe(409);
  // Knowing the address of a learner's recording is not enough to hear it.
  expect((await fetch(`${host}/${objectKey}`)).status).toBe(403);
});

test("outside services: passed on when set up, named when not, never invented", async () => {
  // Stands in for the outside services: it repeats the path it was asked for, and fails for speech
  // recognition only.
  const outside: Server = createServer((incoming, response) => {
    const status = incoming.url === "/api/ai/asr" ? 404 : 200;
    response.writeHead(status).end(JSON.stringify({ asked: incoming.url }));
  });
  // Port 0 lets the system choose a free one, which is then read from the address.
  await new Promise<void>((ready) => outside.listen(0, "127.0.0.1", ready));
  const address = outside.address() as AddressInfo;
  const connected = await startTestServer({ env: { SERVICES_ORIGIN: `http://127.0.0.1:${address.port}` } });

  expect(await post("/api/ai/text", {})).toMatchObject({ status: 503, body: { error: expect.any(String) } });
  expect(await post("/api/ai/text", {}, undefined, connected)).toEqual({
    status: 200,
    body: { asked: "/api/ai/text" },
  });
  // The 404 of the outside service reaches the caller as 502, so it can't be mistaken for a
  // missing path of this server.
  expect((await post("/api/ai/asr", {}, undefined, connected)).status).toBe(502);
  outside.close();
  // close() only stops new connections; those kept alive must be cut too, or the next call might
  // still be answered.
  outside.closeAllConnections();
  expect((await post("/api/ai/text", {}, undefined, connected)).status).toBe(502);
  await connected.stop();
});

test.each(["zh", "yue"])("the local voice speaks %s", async (languageHint) => {
  const { status, body } = await post("/api/ai/tts", { text: "-你好，早晨", languageHint, rate: 0.85 });
  expect(status).toBe(200);
  const clip = Buffer.from(body.audioBase64, "base64");
  // A WAV file has "RIFF" at byte 0 and "WAVE" at byte 8; the four bytes between hold the size and
  // are left out.
  expect(clip.toString("latin1", 0, 4) + clip.toString("latin1", 8, 12)).toBe("RIFFWAVE");
  expect(clip.length).toBeGreaterThan(30_000);
});

// Bad input must end in a 4xx answer. "toString" is a name every object inherits, so it must not
// pass for a known path. The last row has both a bad token and a broken body, and its 401 shows
// that the token counts first.
test.each([
  { path: "/api/nothing", body: {}, status: 404 },
  { path: "/api/toString", body: {}, status: 404 },
  { path: "/api/ai/text", body: "{not json", status: 400 },
  { path: "/api/ai/text", body: "[1]", status: 400 },
  { path: "/api/ai/text", body: {}, token: "expired", status: 401 },
  { path: "/api/password-reset/request", body: { username: 5 }, status: 400 },
  { path: "/api/password-reset/request", body: { username: "\0", idNumber: "\0" }, status: 400 },
  { path: "/api/password-reset/request", body: { username: "x".repeat(20_000) }, status: 400 },
  { path: "/auth/v1/signup", body: { email: "x".repeat(20_000) }, status: 413 },
  { path: "/auth/v1/signup", body: "null", status: 400 },
  { path: "/auth/v1/otp", body: { email: "admin01@accounts.example" }, status: 404 },
  { path: "/auth/v1/recover", body: { email: "admin01@accounts.example" }, status: 404 },
  { path: "/storage/v1/object/upload/sign/app-assets/a.png", body: {}, status: 404 },
  { path: "/api/ai/text", body: "x".repeat(51 * 1024 * 1024), status: 413 },
  { path: "/rest/v1/rpc/username_exists", body: "{not json", token: "expired", status: 401 },
])("$path answers $status with a text", async ({ path, body, token, status }) => {
  const answer = await post(path, body, token);
  expect(answer.status).toBe(status);
  // The text must not give away the server's insides, such as module paths or the "at file:12"
  // lines of a stack trace.
  expect(JSON.stringify(answer.body)).not.toMatch(/node_modules|\bat .*:\d+/);
});

// A 413 means the body was too large for this caller. The other codes show that it was accepted:
// 503 because no outside service is set up, 400 because the fields of a reset request are missing.
// Recordings may be this large for guests too.
test.each([
  { path: "/api/ai/text", guest: 413, account: 503 },
  { path: "/api/ai/asr", guest: 503, account: 503 },
  { path: "/api/password-reset/request", guest: 413, account: 400 },
])("two megabytes to $path: a guest gets $guest, an account $account", async ({ path, guest, account }) => {
  const body = { audioBase64: "A".repeat(2 * 1024 * 1024) };
  expect((await post(path, body)).status).toBe(guest);
  expect((await post(path, body, await tokenOf(learner))).status).toBe(account);
});

test("a recording of more than 16 MB is refused before it is sent", async () => {
  const headers = { "Content-Length": 17 * 1024 * 1024 };
  // Only the headers are sent, announcing 17 MB. The answer must come from the announced length
  // alone, as the body never follows.
  const answer = await new Promise<IncomingMessage>((resolve, reject) => {
    const call = open(`${server.origin}/api/ai/asr`, { method: "POST", headers }, resolve);
    call.on("error", reject).flushHeaders();
  });
  expect(answer.statusCode).toBe(413);
  // The request was never finished, so its connection has to be dropped by hand.
  answer.destroy();
});

test("a long training is stored, and nothing of its size is taken from a stranger", async () => {
  // The character takes three bytes in UTF-8, so the row is about 2.1 MB.
  const row = { user_id: learner.id, module: "图片描述", details: ["一".repeat(700_000)] };
  const store = (client: Caller["client"]) => client.from("aphasia_training_history").insert(row);
  expect((await store(learner.client)).error).toBeNull();
  expect((await store(clientOf(server))).status).toBe(401);
});

test("many people signing in at once hold nobody up who is signed in", async () => {
  let signedIn = 0;
  // All 60 sign-ins are under way before the administrator asks. The query must come back while
  // fewer than ten are done, so it can't have waited in line behind them.
  const crowd = Array.from({ length: 60 }, async () => {
    await signIn(server, server.accounts.learner);
    signedIn += 1;
  });
  const { error } = await admin.client.from("profiles").select("id");
  expect(error).toBeNull();
  expect(signedIn).toBeLessThan(10);
  // Waits for the rest, so that they neither slow down the next test nor fail unseen.
  await Promise.all(crowd);
});

test("a body that is no JSON is the caller's fault for the table interface too", async () => {
  // Sent with plain fetch, since the client would turn any value into valid JSON.
  const response = await fetch(`${server.origin}/rest/v1/aphasia_training_history`, {
    method: "POST",
    headers: {
      apikey: server.publicKey,
      Authorization: `Bearer ${await tokenOf(learner)}`,
      "Content-Type": "application/json",
    },
    body: "{not json",
  });
  expect(response.status).toBe(400);
});

test("an avatar goes into the own folder only, and everybody can see it", async () => {
  const picture = new Blob([new Uint8Array([0xff, 0xd8, 0xff])], { type: "image/jpeg" });
  const bucket = learner.client.storage.from("app-assets");
  const path = `avatars/${learner.id}/avatar-1.jpg`;
  expect((await bucket.upload(path, picture)).error).toBeNull();
  // The same path a second time is an error: an upload doesn't replace a file.
  expect((await bucket.upload(path, picture)).error).not.toBeNull();
  expect((await bucket.upload(`avatars/${admin.id}/avatar-1.jpg`, picture)).error).not.toBeNull();
  expect((await bucket.upload("cup.jpg", picture)).error).not.toBeNull();
  // The ending .jpg doesn't help a web page in: its declared type is refused even in the learner's
  // own folder.
  const page = new Blob(["<script>"], { type: "text/html" });
  expect((await bucket.upload(`avatars/${learner.id}/a.jpg`, page)).error).not.toBeNull();
  // The result isn't checked here; the 200 below shows that the picture outlasts the learner's
  // attempt to remove it.
  await bucket.remove([path]);

  // The address comes from a client that isn't signed in, and is fetched without any key.
  const seen = await fetch(clientOf(server).storage.from("app-assets").getPublicUrl(path).data.publicUrl);
  expect([seen.status, seen.headers.get("content-type")]).toEqual([200, "image/jpeg"]);
  expect(new Uint8Array(await seen.arrayBuffer())).toEqual(new Uint8Array([0xff, 0xd8, 0xff]));
});

test("a private recording plays by its signed address, without a token and in parts", async () => {
  const service = clientOf(server, server.serviceKey);
  await service.storage.createBucket("private-sounds", { public: false });
  const bucket = service.storage.from("private-sounds");
  // The Chinese character and the blank check that such names survive being put into an address.
  await bucket.upload("一/a b.wav", new Blob(["0123456789"], { type: "audio/wav" }));
  expect((await fetch(bucket.getPublicUrl("一/a b.wav").data.publicUrl)).ok).toBe(false);

  const { data } = await bucket.createSignedUrl("一/a b.wav", 3600);
  // Both ends of a range count: bytes 2 to 4 of ten are the three characters "234".
  const part = await fetch(data!.signedUrl, { headers: { Range: "bytes=2-4" } });
  expect([part.status, part.headers.get("content-range"), await part.text()]).toEqual([
    206,
    "bytes 2-4/10",
    "234",
  ]);
  // The signature holds for one file only, and a single added character spoils it.
  expect((await fetch(data!.signedUrl.replace("b.wav", "c.wav"))).ok).toBe(false);
  expect((await fetch(`${data!.signedUrl}x`)).status).toBe(400);
});
