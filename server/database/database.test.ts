/*
 * Runs the embedded database in temporary folders and checks that it keeps confirmed rows,
 * explains refusals and recovers from failures. One database is migrated up front and closed; the
 * tests that need one work on copies, so none sees another's rows. Faults are staged by replacing
 * functions of Node's file modules or by moving a folder. A replaced function reaches modules that
 * import it by name only after syncBuiltinESMExports, and restoring it takes the same call.
 * Engines from the shared helper gather in a list that is closed after each test.
 */
import fs from "node:fs";
import fsPromises, { cp, mkdir, mkdtemp, readdir, rename, rm, stat, writeFile } from "node:fs/promises";
import { syncBuiltinESMExports } from "node:module";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, expect, test, vi } from "vitest";
import { type Engine, openEngine } from "./engine";
import { describeFailure } from "./folder";
import { type DatabaseOptions, openDatabase } from "./index";

let folder: string;
let options: DatabaseOptions;
const engines: Engine[] = [];

/** In this thread, so that a test can stand between the database and the machine. */
async function open(path: string) {
  // A panic fails the test with the database's own explanation as the message.
  const reports = { panic: (reason: string) => expect.fail(reason), tell() {} };
  const engine = await openEngine({ ...options, folder: path }, reports);
  engines.push(engine);
  return engine;
}

/** A database of its own for a test: the migrated one, in which nothing was ever written. */
async function copyEmpty(name: string): Promise<string> {
  const path = join(folder, name);
  await cp(options.folder!, path, { recursive: true });
  return path;
}

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-database-"));
  options = {
    folder: join(folder, "database"),
    objectsFolder: join(folder, "objects"),
    migrationsDir: join(folder, "migrations"),
    tokenSecret: "only-for-this-test-0123456789abcdef",
    secretKey: "sb_secret_only_for_this_test",
  };
  await mkdir(options.migrationsDir);
  await writeFile(join(options.migrationsDir, "1_trainings.sql"), "create table trainings (name text);");
  await (await open(options.folder!)).close();
  // The helper has listed this engine, which is closed already; left in the list it would be
  // closed again after the first test.
  engines.length = 0;
});
afterEach(async () => {
  // The real functions come back first, so that closing the engines doesn't run through a test's
  // replacements.
  vi.restoreAllMocks();
  syncBuiltinESMExports();
  await Promise.all(engines.splice(0).map((engine) => engine.close()));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

test("a power cut takes nothing that was confirmed", async () => {
  const live = await copyEmpty("live");
  // What has reached the disk: every file as it was when it was last flushed.
  const flushed = new Map<number, Buffer>();
  // Kept from before the spy: calling fs.fsyncSync inside the replacement would call the
  // replacement again.
  const flush = fs.fsyncSync;
  // Keyed by inode, because a descriptor carries no name and a file may be renamed after its
  // flush. A later flush of the same file replaces the earlier content.
  vi.spyOn(fs, "fsyncSync").mockImplementation((file) => {
    flush(file);
    const { ino, size } = fs.fstatSync(file);
    if (!fs.fstatSync(file).isFile()) return;
    const content = Buffer.alloc(size);
    // Reading from an explicit position leaves the descriptor's own position where the database
    // had it.
    fs.readSync(file, content, 0, size, 0);
    flushed.set(ino, content);
  });
  syncBuiltinESMExports();

  const engine = await open(live);
  const names = Array.from({ length: 20 }, (_, index) => `training ${index}`);
  for (const name of names) await engine.query("insert into trainings values ($1)", [name]);

  // Rebuilds the disk after the cut: files never flushed stay as in the migrated copy, or are
  // missing if they are new. The first engine is still open, so nothing that closing would write
  // can help.
  const after = await copyEmpty("after");
  for (const name of await readdir(live, { recursive: true })) {
    const content = flushed.get((await stat(join(live, name))).ino);
    // Folders are listed too, but have no entry in the map. A file flushed while empty has one,
    // since an empty Buffer is still truthy.
    if (content) await writeFile(join(after, name), content);
  }
  await writeFile(join(after, "postmaster.pid"), "");
  const stored = await (await open(after)).query("select name from trainings", []);
  expect(stored.map(({ name }) => name)).toEqual(names);
});

test("a full disk: people sign in and read, writing is refused and says why, until there is room again", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const engine = await open(await copyEmpty("full"));
  const send = async (method: string, body?: object, path = "/rest/v1/trainings") => {
    const headers = { apikey: options.secretKey, "Content-Type": "application/json" };
    const url = `http://localhost${path}`;
    const request = new Request(url, { method, headers, body: body && JSON.stringify(body) });
    const answer = await engine.fetch(request, 0);
    return new Response(answer.body, answer);
  };
  const account = { email: "mei@accounts.example", password: "mei-secret" };
  expect((await send("POST", account, "/auth/v1/signup")).status).toBe(200);
  // Leaves 10 * 4096 = 40,960 free bytes. The account was made before, so that signing in has
  // something to find.
  const full = vi.spyOn(fsPromises, "statfs").mockResolvedValue({ bavail: 10, bsize: 4096 } as never);
  syncBuiltinESMExports();
  const refused = await send("POST", { name: "too late" });
  expect([refused.status, await refused.json()]).toMatchObject([
    503,
    { code: "53100", message: expect.stringContaining("已满") },
  ]);
  expect((await send("POST", account, "/auth/v1/token?grant_type=password")).status).toBe(200);
  // The sign-in before it may have lifted the read-only setting, so this shows that the next
  // ordinary write is refused again.
  expect((await send("POST", { name: "still too late" })).status).toBe(503);
  expect(await (await send("GET")).json()).toEqual([]);
  full.mockRestore();
  syncBuiltinESMExports();
  expect((await send("POST", { name: "in time" })).status).toBe(201);
  expect(await (await send("GET")).json()).toEqual([{ name: "in time" }]);
});

test("the database tidies itself while nobody asks anything", async () => {
  // setTimeout stays real, because the loop below needs it to pause.
  vi.useFakeTimers({ toFake: ["setInterval", "Date"] });
  const engine = await open(await copyEmpty("idle"));
  await engine.query("create table plans as select 1 from generate_series(1, 500)", []);
  for (let second = 0; second < 200; second++) {
    vi.advanceTimersByTime(1000);
    // A real pause after each simulated second lets the database's asynchronous work go on between
    // the ticks.
    await new Promise((later) => setTimeout(later, 1));
  }
  vi.useRealTimers();
  // Creating the table doesn't fill in this estimate; 500 appears only once the table has been
  // vacuumed or analyzed.
  const counted = await engine.query("select reltuples::int from pg_class where relname = 'plans'", []);
  expect(counted).toEqual([{ reltuples: 500 }]);
});

test.each([
  { words: 'could not write to file "pg_wal/xlogtemp.42": No space left on device', says: /is full/ },
  { words: 'could not open file "global/pg_filenode.map": Permission denied', says: /may not read/ },
  { words: "database files are incompatible with server", says: /another version/ },
  { words: 'could not open file "base/5/1259": No such file or directory', says: /Nothing was deleted/ },
  { words: "could not locate a valid checkpoint record at 0/1749AF0", says: /damaged.*db:reset/ },
])("$words: only what is damaged beyond doubt may be thrown away", ({ words, says }) => {
  const text = describeFailure("/data/database", words);
  expect(text).toMatch(says);
  // The advice for a damaged folder also says "Nothing was deleted", so the match above can't tell
  // it from the general answer. Only the row whose pattern names db:reset may get that advice.
  expect(text.includes("db:reset")).toBe(says.source.includes("db:reset"));
});

test("a database that fails in the middle of its work opens again, and one that is stuck can be closed", async () => {
  const path = await copyEmpty("failing");
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const database = await openDatabase({ ...options, folder: path });
  const heard: string[] = [];
  await database.listen("trainings", (payload) => heard.push(payload));
  await database.sql("insert into trainings values ('confirmed')");

  // The next piece of its log cannot be written.
  await rename(join(path, "pg_wal"), join(path, "away"));
  // Switching ends the current log file, so going on needs a new one in the folder that is gone.
  // Either statement may be the one that fails.
  await expect(
    database.sql("select pg_switch_wal()").then(() => database.sql("insert into trainings values ('lost')")),
  ).rejects.toThrow(/pg_wal/);
  await rename(join(path, "away"), join(path, "pg_wal"));

  // The same object answers without being opened anew by the test, and the refused row is absent.
  expect(await database.sql("select name from trainings")).toEqual([{ name: "confirmed" }]);
  expect(log).toHaveBeenCalledWith(expect.stringContaining("open again"));
  // The listener was registered before the failure, so hearing this shows that it outlived the
  // reopening.
  await database.sql("select pg_notify('trainings', 'hello')");
  await expect.poll(() => heard).toEqual(["hello"]);

  // Not awaited, since it would count 1e15 rows. The catch is attached at once, so that the
  // rejection on closing is handled and can be compared below.
  const endless = database.sql("select count(*) from generate_series(1, 1e15)").catch(() => "ended");
  await database.close();
  expect(await endless).toBe("ended");
});
