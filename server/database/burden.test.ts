/*
 * Tests how the work of one caller is kept from holding up the others, first through whole
 * databases that answer real requests, then on the ledger, the limit for a single request and the
 * waiting line by themselves. The database tests share one temporary folder and one migration,
 * written before the first of them; one test opens its database on disk, the others pass a null
 * folder and stay in memory. Requests are counted by the caller name that goes with them. The
 * ledger tests replace Date, so an hour passes at once.
 */
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, expect, test, vi } from "vitest";
import { PUBLIC_KEY } from "../settings";
import { type Burden, createLedger, isTooMuch } from "./burden";
import { type Database, type DatabaseOptions, openDatabase } from "./index";
import { createLine } from "./line";

let folder: string;
let options: DatabaseOptions;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-burden-"));
  // The patience of two seconds is shorter than the three that the migration and a later request
  // spend computing, so both show work that may outlast it.
  options = {
    folder: join(folder, "database"),
    objectsFolder: join(folder, "objects"),
    migrationsDir: join(folder, "migrations"),
    tokenSecret: "only-for-this-test-0123456789abcdef",
    secretKey: "sb_secret_only_for_this_test",
    patienceMs: 2000,
  };
  await mkdir(options.migrationsDir);
  // The last line is work of the server's own that takes longer than any request may.
  const schema = `
    create table trainings (name text);
    alter table trainings enable row level security;
    create policy everything on trainings for all to authenticated using (true) with check (true);
    create function announce() returns trigger language plpgsql as $$
    begin perform pg_notify('trainings', new.name); return null; end $$;
    create trigger announce after insert on trainings for each row execute function announce();
    create function compute(seconds integer) returns boolean language plpgsql as $$
    declare started timestamptz := clock_timestamp();
    begin
      while clock_timestamp() < started + seconds * interval '1 second' loop end loop;
      return true;
    end $$;
    select compute(3);`;
  await writeFile(join(options.migrationsDir, "1_trainings.sql"), schema);
});
// Gives console.error back even when the test that silenced it fails halfway.
afterEach(() => void vi.restoreAllMocks());
afterAll(() => rm(folder, { recursive: true, force: true }));

type Account = { name: string; access_token: string; refresh_token: string };
/**
 * Without an account the public key takes the place of the access token and the caller is "a
 * guest", so guests share one name.
 */
const post = (database: Database, path: string, body: object, by?: Account) =>
  database.fetch(
    new Request(`http://localhost${path}`, {
      method: "POST",
      headers: {
        apikey: PUBLIC_KEY,
        Authorization: `Bearer ${by?.access_token ?? PUBLIC_KEY}`,
        "Content-Type": "application/json",
      },
      body: JSON.stringify(body),
    }),
    { caller: by?.name ?? "a guest" },
  );
/**
 * The function loops until the time is up instead of sleeping, so it costs processor time as well
 * as waiting time.
 */
const compute = (database: Database, seconds: number, by?: Account) =>
  post(database, "/rest/v1/rpc/compute", { seconds }, by);
/**
 * The sign-up itself goes out as a guest, since there is no token yet. The name is kept beside the
 * tokens because later requests pass it as their caller.
 */
async function signUp(database: Database, name: string): Promise<Account> {
  const account = { email: `${name}@accounts.example`, password: `${name}-secret` };
  const answer = await post(database, "/auth/v1/signup", account);
  return { ...((await answer.json()) as Account), name };
}

test("whoever keeps the database from the others is stopped twice, then refused; nobody else loses anything", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const database = await openDatabase(options);
  const heard: string[] = [];
  await database.listen("trainings", (name) => heard.push(name));
  const [greedy, mei] = [await signUp(database, "greedy"), await signUp(database, "mei")];
  const guess = (password: string) =>
    post(database, "/auth/v1/token?grant_type=password", { email: "mei@accounts.example", password });
  // Ten wrong passwords for one address are each answered with 400; near the end of this test even
  // the right one gets 429.
  for (let tried = 0; tried < 10; tried++) expect((await guess("a guess")).status).toBe(400);

  // Each asks for an hour of computing. They are not awaited here, so that the requests below
  // compete with them.
  const stopped = Promise.all([1, 2, 3, 4].map(() => compute(database, 3600, greedy)));
  let isOver = false;
  void stopped.then(() => (isOver = true));
  // A newcomer's question from the same address has a line of its own.
  const newcomer = { ...greedy, access_token: PUBLIC_KEY };
  // The caller is still "greedy", but the token is the public key. The migration has no such
  // function, so 404 is the proper answer, and isOver is noted at that moment to prove it came
  // before the four were done with.
  const asked = post(database, "/rest/v1/rpc/username_exists", { p_username: "lan" }, newcomer).then(
    ({ status }) => ({ status, isOver }),
  );
  const answered: string[] = [];
  // Sends the next training only once the last is answered, until the four long requests are
  // settled. Count and number together make each name unique, so the lists can be compared exactly
  // below.
  const practise = async (who: number) => {
    for (let count = 0; !isOver; count++) {
      const name = `training ${count} of ${who}`;
      const { status } = await post(database, "/rest/v1/trainings", { name }, mei);
      expect(status).toBe(201);
      answered.push(name);
    }
  };
  await Promise.all([1, 2, 3].map(practise));

  // Promise.all keeps the order of asking: the first two were stopped while running, the other two
  // refused.
  expect((await stopped).map(({ status }) => status)).toEqual([500, 500, 429, 429]);
  expect(await asked).toEqual({ status: 404, isOver: false });
  expect((await post(database, "/rest/v1/trainings", { name: "more" }, greedy)).status).toBe(429);
  expect((await post(database, "/rest/v1/trainings", { name: "the last" }, mei)).status).toBe(201);
  answered.push("the last");
  const stored = await database.sql<{ name: string }>("select name from trainings");
  // This sort changes answered itself, and the next check relies on that order.
  expect(stored.map(({ name }) => name).sort()).toEqual(answered.sort());
  // Notifications may arrive after the answers, hence the polling. The copy from toSorted leaves
  // heard alone while it still fills.
  await expect.poll(() => heard.toSorted()).toEqual(answered);
  expect((await guess("mei-secret")).status).toBe(429);
  // Signed in they stay, or what their devices hold would have nowhere to go after the hour.
  const { refresh_token } = greedy;
  expect((await post(database, "/auth/v1/token?grant_type=refresh_token", { refresh_token })).status).toBe(
    200,
  );
  await database.close();
});

test("in memory: no request is stopped; who has gone is not read to, but what they sent is stored", async () => {
  const database = await openDatabase({ ...options, folder: null });
  const mei = await signUp(database, "mei");
  // Three seconds go beyond the patience of two, yet in memory the request runs to its end.
  expect((await compute(database, 3, mei)).status).toBe(200);
  const headers = {
    apikey: PUBLIC_KEY,
    Authorization: `Bearer ${mei.access_token}`,
    "Content-Type": "application/json",
  };
  // A body makes it a POST, none a GET. The fixed hasLeft tells the database whether the asker is
  // still there.
  const ask = async (hasLeft: boolean, body?: string) => {
    const request = new Request("http://localhost/rest/v1/trainings", {
      method: body ? "POST" : "GET",
      headers,
      body,
    });
    return (await database.fetch(request, { caller: "mei", hasLeft: () => hasLeft })).status;
  };
  // A read for somebody who has gone ends with 499, while the write after it still gets 201 and
  // leaves the one row counted below.
  expect(await ask(true)).toBe(499);
  expect(await ask(true, '{"name":"the last before closing the page"}')).toBe(201);
  expect(await ask(false)).toBe(200);
  expect(await database.sql("select count(*)::int from trainings")).toEqual([{ count: 1 }]);
  await database.close();
});

/**
 * Work that computes all the while it runs, so both times are equal: work(8) is 8000 ms of each,
 * with no bytes.
 */
const work = (seconds: number): Burden => ({ ms: 1000 * seconds, computedMs: 1000 * seconds, bytes: 0 });
const GIGABYTE = 1024 ** 3;

// The limit lies above 7.9 s and no higher than 8 s, and it is computing time that counts: a
// minute on the clock with 1.4 s computed passes. Bytes count on their own, whatever the time.
test.each([
  { name: "8 s of work", burden: work(8), stops: true },
  { name: "less", burden: work(7.9), stops: false },
  {
    name: "an honest request on a machine that is busy",
    burden: { ...work(60), computedMs: 1400 },
    stops: false,
  },
  { name: "a gigabyte in no time", burden: { ...work(0.2), bytes: GIGABYTE }, stops: true },
])("$name: is stopped? $stops", ({ burden, stops }) => {
  expect(isTooMuch(burden)).toBe(stops);
});

// The plain sum does not decide. Three requests of 7.9 s, 23.7 s together, lead to a refusal
// though none would be stopped alone, while 500 of 4 s, 2000 s together, do not.
test.each([
  { name: "two requests that were stopped", requests: [work(8.2), work(9)], refused: true },
  { name: "one", requests: [work(60)], refused: false },
  { name: "many that just aren't", requests: [work(7.9), work(7.9), work(7.9)], refused: true },
  {
    name: "a guide with thousands of learners, on an old machine",
    requests: Array(500).fill(work(4)),
    refused: false,
  },
])("$name: is the account refused? $refused", ({ requests, refused }) => {
  // With Date standing still, all charges fall in the same instant, and time moves only by the
  // hour added below, after which the refusal has lapsed.
  vi.useFakeTimers({ toFake: ["Date"] });
  const ledger = createLedger();
  for (const burden of requests) ledger.charge("somebody", burden);
  expect(ledger.isRefused("somebody")).toBe(refused);
  expect(ledger.isRefused("somebody else")).toBe(false);
  vi.advanceTimersByTime(3_600_000);
  expect(ledger.isRefused("somebody")).toBe(false);
  vi.useRealTimers();
});

// Six requests of 3 s and eighteen of 1 s both add up to 18 s and rest for 40 s, so splitting the
// work gains nothing. Ten thousand of 0.09 s make 900 s and still rest for none.
test.each([
  { name: "a crowd's quick requests", requests: Array(10_000).fill(work(0.09)), rests: 0 },
  { name: "what a guide's busiest page asks", requests: Array(10).fill(work(1.5)), rests: 0 },
  { name: "one slow request: twice as long as it took", requests: [work(3)], rests: 6 },
  { name: "slow ones without an end: twenty times as long", requests: Array(6).fill(work(3)), rests: 40 },
  { name: "many just short of slow: as well", requests: Array(18).fill(work(1)), rests: 40 },
])("$name: how long do they wait for the others?", ({ requests, rests }) => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const ledger = createLedger();
  for (const burden of requests) ledger.charge("somebody", burden);
  expect(ledger.restMs("somebody") / 1000).toBeCloseTo(rests);
  expect(ledger.restMs("somebody else")).toBe(0);
  vi.useRealTimers();
});

test("whoever asks for a hundred things at once waits for themselves, and nobody for them", async () => {
  // Three places for 102 pieces of work, so nearly all of them have to wait.
  const stand = createLine({ atOnce: 3 });
  const served: string[] = [];
  const ask = (caller: string) =>
    stand(caller, async () => {
      // Gives way to the event loop before finishing, so that the work is spread over several
      // rounds and the order of serving shows.
      await new Promise(setImmediate);
      served.push(caller);
    });
  await Promise.all([...Array(100).fill("greedy"), "mei", "lan"].map(ask));
  // Both asked after a hundred others and must still be among the first six; which of them comes
  // first does not matter.
  expect(served.slice(0, 6)).toEqual(expect.arrayContaining(["mei", "lan"]));
  expect(served).toHaveLength(102);
});

test("too much at once is refused, and whoever comes next is answered rightly", async () => {
  const database = await openDatabase({ ...options, folder: null });
  const mei = await signUp(database, "mei");
  const long = "x".repeat(20_000);
  const rows = Array.from({ length: 40_000 }, (_, index) => ({ name: `${index}` }));
  // Path, body, account and expected status. The same 40,000 rows bring a guest 401 and an account
  // 413, so a guest is turned away for having no account, not for the size.
  const cases: [string, object, Account | undefined, number][] = [
    ["/rest/v1/trainings", rows, undefined, 401],
    ["/storage/v1/object/app-assets/a.png", {}, undefined, 401],
    ["/rest/v1/rpc/username_exists", { p_username: long }, undefined, 400],
    ["/auth/v1/signup", { email: "lan@accounts.example", password: long }, undefined, 400],
    ["/rest/v1/trainings", rows, mei, 413],
    ["/rest/v1/trainings", rows.slice(0, 30_000), mei, 201],
  ];
  // One after another on the same database, so that each refusal is followed by a request that
  // must still get its own answer. The path names the case that fails.
  for (const [path, body, by, status] of cases) {
    expect((await post(database, path, body, by)).status, path).toBe(status);
  }
  // Exactly the rows of the last case: the refused 40,000 left nothing behind, not even a part.
  expect(await database.sql("select count(*)::int from trainings")).toEqual([{ count: 30_000 }]);
  await database.close();
});
