/*
 * Checks that access ends as soon as its reason does: when a session is closed, a password changes
 * or a guide loses the learner. Most of it goes through openPage, which collects what a browser
 * page would hold and keeps using it after the change, so a fresh sign-in cannot hide a right that
 * lingers. Each test starts with the guide bound to the learner, a new session, a new room and a
 * new recording. The later tests cover renewing a session, the limit on password guesses and
 * stored files, also under unusual spellings of an address.
 */
import { randomUUID } from "node:crypto";
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import {
  bindGuide,
  type Caller,
  clientOf,
  postJson,
  signIn,
  signUp,
  signUpGuide,
  tokenOf,
} from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let admin: Caller;
let learner: Caller;
let guide: Caller;
let roomId: string;
let recording: string;

beforeAll(async () => {
  server = await startTestServer();
  admin = await signIn(server, server.accounts.admin);
  learner = await signIn(server, server.accounts.learner);
});
afterAll(() => server?.stop());

// Set up anew each time, because the tests sign the guide out, change the password or take the
// learner away.
beforeEach(async () => {
  await setGuide(server.accounts.guide.id);
  guide = await signIn(server, server.accounts.guide);
  const people = { patient_id: learner.id, therapist_id: guide.id };
  roomId = (await guide.client.from("cloud_rooms").insert(people).select("id").single()).data!.id;
  recording = `aphasia/${roomId}/${learner.id}/NamingTraining/2027-01-04/1-${randomUUID()}.webm`;
  await bucketOf(learner).upload(recording, new Blob(["sound"]), { contentType: "audio/webm" });
});

const setGuide = (id: string | null) => bindGuide(admin, learner.id, id).throwOnError();
const bucketOf = ({ client }: Caller) => client.storage.from("cloud-audio");

/** All that a guide's open page holds: its token, the address of a recording, its place in the room. */
async function openPage(caller: Caller) {
  const token = await tokenOf(caller);
  // Valid for an hour, so a refusal during the test comes from the session or the guide's place
  // and not from the address running out.
  const file = (await bucketOf(caller).createSignedUrl(recording, 3600)).data!.signedUrl;
  const headers = { apikey: server.publicKey, Authorization: `Bearer ${token}` };
  // Sends the token taken when the page was opened, whatever the caller's client does later. The
  // headers come after init, so a test cannot replace them by accident.
  const ask = async (path: string, init: RequestInit = {}) =>
    (await fetch(server.origin + path, { ...init, headers })).status;

  const statuses: string[] = [];
  // A client of its own that gets only the token. Signing out on the caller's client therefore
  // does not close this channel from the browser's side; the server has to do it.
  const live = clientOf(server);
  await live.realtime.setAuth(token);
  const channel = live.channel(`cloud-room:${roomId}`, { config: { private: true } });
  // Goes on at the first status, whether good or bad; the tests compare it themselves. Later ones
  // are still added to statuses.
  await new Promise<void>((joined) =>
    channel.subscribe((status) => {
      statuses.push(status);
      joined();
    }),
  );
  return {
    ask,
    reads: async () => ({
      rows: await ask("/rest/v1/profiles?select=id"),
      file: await ask(`/storage/v1/object/cloud-audio/${recording}`),
      address: (await fetch(file)).status,
      api: (await postJson(`${server.origin}/api/ai/text`, {}, token)).status,
    }),
    statuses,
    leave: () => live.removeAllChannels(),
  };
}

/**
 * The 503 counts as served: the request got past the check of the token, which answers 401 once
 * the session has ended.
 */
const SERVED = { rows: 200, file: 200, address: 200, api: 503 };
const LOCKED_OUT = { rows: 401, file: 401, address: 400, api: 401 };

test.each<{ name: string; end: () => Promise<unknown> }>([
  { name: "signing out", end: () => guide.client.auth.signOut({ scope: "local" }) },
  {
    name: "a new password on another device",
    async end() {
      const other = await signIn(server, server.accounts.guide);
      const password = `${server.accounts.guide.password}+`;
      await other.client.auth.updateUser({ password });
      // Remembered for the next beforeEach, which signs in with this password.
      server.accounts.guide.password = password;
      // Who changed it stays.
      expect((await other.client.from("profiles").select("id")).error).toBeNull();
    },
  },
])("$name ends all that an open page could do", async ({ end }) => {
  const page = await openPage(guide);
  expect([await page.reads(), page.statuses]).toEqual([SERVED, ["SUBSCRIBED"]]);
  await end();
  // Asked once and without waiting, since the old token has to fail right after the end. The
  // channel below is polled, because its message arrives on its own time.
  expect(await page.reads()).toEqual(LOCKED_OUT);
  expect(await page.ask("/rest/v1/profiles?id=eq.1", { method: "PATCH", body: "{}" })).toBe(401);
  await expect.poll(() => page.statuses[1]).toBe("CHANNEL_ERROR");
  await page.leave();
});

test.each(["replaced", "removed"])("a %s guide leaves the room and its recordings at once", async (how) => {
  const substitute = await signUpGuide(server, `substitute-${how}`);
  const [page, witness] = [await openPage(guide), await openPage(learner)];
  await setGuide(how === "removed" ? null : substitute.id);
  // The guide's session goes on, so rows and api answer as before; only the recording is closed,
  // both by token and by signed address. The learner's page shows that nobody else is put out.
  expect(await page.reads()).toEqual({ ...SERVED, file: 400, address: 400 });
  await expect.poll(() => page.statuses[1]).toBe("CHANNEL_ERROR");
  expect([await witness.reads(), witness.statuses]).toEqual([SERVED, ["SUBSCRIBED"]]);
  await Promise.all([page.leave(), witness.leave()]);
});

test("two tabs that renew a session at once both go on", async () => {
  const { refresh_token } = (await guide.client.auth.getSession()).data.session!;
  const tabs = [clientOf(server), clientOf(server)];
  const renewed = await Promise.all(tabs.map(({ auth }) => auth.refreshSession({ refresh_token })));
  expect(renewed.map(({ error }) => error)).toEqual([null, null]);
  for (const client of [...tabs, guide.client]) {
    expect((await client.from("profiles").select("id")).data).not.toEqual([]);
  }
});

test.each([
  "/auth/v1/token?grant%5Ftype=refresh_token&grant_type=password",
  "/auth/v1/token?grant_type=password&grant_type=refresh_token",
  "/auth/v1/%74oken?grant_type=password",
])("a password is guessed ten times at most through %s", async (address) => {
  // A new account for each spelling, so guesses from one run do not count towards the next.
  const name = `wanted-${randomUUID().slice(0, 8)}`;
  await signUp(server, name);
  const guess = async () => {
    const response = await fetch(server.origin + address, {
      method: "POST",
      headers: { apikey: server.publicKey, "Content-Type": "application/json" },
      body: JSON.stringify({ email: `${name}@accounts.example`, password: "a guess" }),
    });
    return response.status;
  };
  // Eleven guesses at once have to give exactly one 429, so a limit that counts only after the
  // answer would fail here.
  const statuses = await Promise.all(Array.from({ length: 11 }, guess));
  expect(statuses.filter((status) => status === 429)).toHaveLength(1);
});

// %73 stands for s, and %%373ign becomes %73ign when decoded once and sign when decoded twice. The
// address must end with the session in each form.
test.each(["sign", "%73ign", "%%373ign"])(
  "a file's address ends with its session as %s, too",
  async (word) => {
    const { signedUrl } = (await bucketOf(guide).createSignedUrl(recording, 3600)).data!;
    const token = new URL(signedUrl).searchParams.get("token");
    const address = `${server.origin}/storage/v1/object/${word}/cloud-audio/${recording}?token=${token}`;
    await guide.client.auth.signOut({ scope: "local" });
    expect((await fetch(address)).status).toBe(400);
  },
);

test("nothing stored runs in the application's origin, however its address is written", async () => {
  const page = `aphasia/${roomId}/${learner.id}/NamingTraining/2027-01-04/page.html`;
  const script = new Blob(["<script>"], { type: "text/html" });
  await bucketOf(learner).upload(page, script, { contentType: "text/html" });
  const { signedUrl } = (await bucketOf(learner).createSignedUrl(page, 3600)).data!;
  // %6F is the letter o, so both addresses name the same file. The sandbox policy has to come with
  // either, as it gives the page an origin apart from the application's.
  for (const address of [signedUrl, signedUrl.replace("/object/", "/%6Fbject/")]) {
    const answer = await fetch(address);
    expect([answer.status, answer.headers.get("content-security-policy")]).toEqual([
      200,
      expect.stringContaining("sandbox"),
    ]);
  }
});
