/*
 * Starts servers on real data folders and checks what survives a kill, a restart, a damaged file
 * or a lock left behind. The tests share one temporary folder, and each works below it under names
 * that no other uses, so they need no order among themselves. Where a server has to die without
 * any cleanup, `spawnServer` runs it in a child process; other tests call `startServer` here and
 * stop it themselves. The lock tests need no server: they write a lock file by hand and see
 * whether `openDataFolder` refuses it or takes it over.
 */
import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync } from "node:fs";
import { cp, mkdir, mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import type { IncomingMessage } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createInterface } from "node:readline";
import { fileURLToPath } from "node:url";
import { afterAll, beforeAll, expect, test } from "vitest";
import { changeAccount } from "./account";
import { describeMissingBuild } from "./build";
import { callerOf } from "./caller";
import { openDataFolder } from "./dataFolder";
import { StartError } from "./errors";
import { startServer } from "./server";
import { PUBLIC_KEY, readSettings } from "./settings";

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-start-"));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

/**
 * The settings go through `readSettings` as strings, as the environment of a process would. Port 0
 * lets the system pick a free one, so whoever needs the number reads it from the server's
 * `origin`.
 */
const settingsFor = (dataDir: string, port = 0) => ({
  ...readSettings({ DATA_DIR: dataDir, PORT: String(port) }),
  distDir: null,
});

/** A server in a process of its own, which can be killed. */
async function spawnServer(dataDir: string): Promise<{ child: ChildProcess; origin: string; log: string[] }> {
  // A script given by `--eval` has no file of its own from which "./server.ts" could be found, so
  // the imports get absolute URLs, quoted by `JSON.stringify` as string literals.
  const url = (name: string) => JSON.stringify(new URL(name, import.meta.url).href);
  const script = `
    const { startServer } = await import(${url("./server.ts")});
    const { readSettings } = await import(${url("./settings.ts")});
    const { origin } = await startServer({ ...readSettings(process.env), distDir: null });
    console.log(origin);`;
  // Node loads the TypeScript files through tsx, which it looks up from the working directory;
  // that is why `cwd` is the folder above this one. `NODE_ENV` is emptied, or the child would
  // inherit what the test runner has set.
  const child = spawn(process.execPath, ["--import", "tsx", "--input-type=module", "--eval", script], {
    cwd: fileURLToPath(new URL("..", import.meta.url)),
    env: {
      ...process.env,
      NODE_ENV: "",
      DATA_DIR: dataDir,
      PORT: "0",
      SEED_LEARNER_PASSWORD: "learner-secret",
    },
    stdio: ["ignore", "pipe", "pipe"],
  });
  const log: string[] = [];
  // These listeners are in place before the wait below, so a start that fails can report all it
  // has printed. The array goes on filling after the return, and a test sees what has arrived by
  // the time it looks.
  for (const output of [child.stdout!, child.stderr!]) output.on("data", (text) => log.push(String(text)));
  // The first line on stdout is taken for the origin, so the server may print nothing there before
  // it. A child that exits earlier turns into an error with its log. When it is killed later, that
  // rejection does no harm, because the race already handles it.
  const [origin] = await Promise.race([
    once(createInterface(child.stdout!), "line"),
    once(child, "exit").then(() => Promise.reject(new Error(log.join("")))),
  ]);
  return { child, origin, log };
}

/**
 * The status isn't checked: a refused password resolves too, but without an `access_token`. One
 * test below sends a wrong password on purpose, another checks that the token is there.
 */
async function signIn(origin: string, password: string) {
  const response = await fetch(`${origin}/auth/v1/token?grant_type=password`, {
    method: "POST",
    headers: { apikey: PUBLIC_KEY, "Content-Type": "application/json" },
    body: JSON.stringify({ email: "learner01@accounts.example", password }),
  });
  return (await response.json()) as { access_token: string; user: { id: string } };
}

test("killed in the middle of writes, it keeps every row it answered for, and logs no secret", async () => {
  const dataDir = join(folder, "killed");
  const first = await spawnServer(dataDir);
  await expect(startServer(settingsFor(dataDir))).rejects.toThrow(/in use by another start/);

  const { access_token, user } = await signIn(first.origin, "learner-secret");
  await signIn(first.origin, "wrong-secret");
  const headers = {
    apikey: PUBLIC_KEY,
    Authorization: `Bearer ${access_token}`,
    "Content-Type": "application/json",
  };
  const write = (at: string, table: string, row: object) =>
    fetch(`${at}/rest/v1/${table}`, { method: "POST", headers, body: JSON.stringify(row) });
  // This row must be refused with 409. Its `id_number` is a marker that the log check further down
  // looks for, in case the refusal is logged together with the row's values.
  const clash = { id: user.id, username: "admin01", id_number: "SECRETCODE" };
  expect((await write(first.origin, "profiles", clash)).status).toBe(409);
  const address = { email: "elsewhere@accounts.example" };
  await fetch(`${first.origin}/auth/v1/user`, { method: "PUT", headers, body: JSON.stringify(address) });

  const answered: string[] = [];
  // All 200 requests are under way together. The thirtieth 201 sets off the kill, which cuts the
  // others off at whatever stage they have reached; `allSettled` then accepts their failed
  // fetches.
  const writes = Array.from({ length: 200 }, async (_, index) => {
    const row = { user_id: user.id, module: `m${index}` };
    const response = await write(first.origin, "aphasia_training_history", row);
    if (response.status === 201) answered.push(row.module);
    if (answered.length === 30) first.child.kill("SIGKILL");
  });
  await Promise.allSettled(writes);
  // Answers already on their way can still be counted after the kill, so there may be more than
  // 30. Fewer than 200 proves that the kill did come in the middle; without that the test would
  // show nothing.
  expect(answered.length).toBeGreaterThanOrEqual(30);
  expect(answered.length).toBeLessThan(200);
  // "eyJ" is how a JSON object that begins with a quoted name looks in base64url, and so how a
  // token begins.
  expect(first.log.join("")).not.toMatch(/secret|SECRETCODE|eyJ|token/i);

  // The killed server could not release its lock, so this start has to take it over. The token
  // from the first server is used again, which works only if the signing secret has stayed in the
  // data folder.
  const second = await spawnServer(dataDir);
  const stored = await fetch(`${second.origin}/rest/v1/aphasia_training_history?select=module`, { headers });
  const modules = ((await stored.json()) as { module: string }[]).map((row) => row.module);
  // The database may hold more than was answered for: a row can be stored although its answer got
  // lost. Only the opposite, an answer without its row, is a failure.
  expect(modules).toEqual(expect.arrayContaining(answered));
  second.child.kill("SIGKILL");
  // The folder is copied next, so the process that writes to it has to be gone first.
  await once(second.child, "exit");

  // What a start must refuse, it must also leave alone.
  const refused = async (change: (copy: string) => Promise<unknown>, message: RegExp) => {
    // Each case damages a fresh copy, so one doesn't affect the next and `dataDir` stays whole for
    // the start with older migrations.
    const copy = await mkdtemp(join(folder, "copy-"));
    await cp(dataDir, copy, { recursive: true });
    await change(copy);
    const before = await readdir(join(copy, "database"));
    // There is one start, and both expectations look at the same promise. A second call could meet
    // a folder that the first had already changed.
    const start = startServer(settingsFor(copy));
    await expect(start).rejects.toThrow(message);
    await expect(start).rejects.toBeInstanceOf(StartError);
    expect(await readdir(join(copy, "database"))).toEqual(before);
  };
  await refused((copy) => rm(join(copy, "database/PG_VERSION")), /damaged/);
  await refused((copy) => writeFile(join(copy, "database/global/pg_control"), "x"), /damaged/);
  await refused((copy) => writeFile(join(copy, "secrets.json"), "{"), /damaged/);

  // The database has run every migration by now, while these settings point to a copy of the
  // migrations that lacks one. To such a start the data looks as if it came from a later release.
  const older = settingsFor(dataDir);
  older.migrationsDir = join(folder, "older");
  await cp(readSettings({}).migrationsDir, older.migrationsDir, { recursive: true });
  await rm(join(older.migrationsDir, "20270105000900_consents.sql"));
  await expect(startServer(older)).rejects.toThrow(/newer version/);
});

test("while the server is stopped, an account gets its role and a new password", async () => {
  const settings = settingsFor(join(folder, "clinic"));
  const change = (...args: string[]) => changeAccount(settings, args);
  await expect(change("learner01", "admin")).rejects.toThrow(/no database in .*DATA_DIR/);
  const first = await startServer(settings);
  await expect(change("learner01", "admin")).rejects.toThrow(/in use/);
  await first.stop();

  await expect(change("learner01")).rejects.toThrow(/npm run account/);
  await expect(change("nobody", "password")).rejects.toThrow(/no account "nobody"/);
  // TH001 already belongs to another guide, so this change must fail before the next line gives
  // the account a number of its own.
  await expect(change("learner01", "therapist", "TH001")).rejects.toThrow(/another guide's number/);
  await change("learner01", "therapist", "TH002");
  // Setting the role again without a number must keep TH002; the query at the end would show it if
  // the number were lost.
  await change("learner01", "therapist");
  // The new password is the last word of the returned text. Without a match the destructuring
  // throws, and the test fails here.
  const [password] = /\S+$/.exec(await change("learner01", "password"))!;

  const second = await startServer(settings);
  expect((await signIn(second.origin, password)).access_token).toBeDefined();
  const guides = await second.database!.sql("select employee_id, status from therapists order by 1");
  expect(guides).toEqual(["TH001", "TH002"].map((employee_id) => ({ employee_id, status: "active" })));
  await second.stop();
});

test("after a restart the accounts of today still count as one for each address", async () => {
  const settings = settingsFor(join(folder, "restarted"));
  await (await startServer(settings)).stop();
  // The first start creates the accounts, and this one only finds them. `callerOf` must still give
  // the address for all three, and not tell them apart by their ids.
  const server = await startServer(settings);
  const people = await server.database!.sql<{ id: string }>("select id from auth.users");
  await server.stop();
  const from = { socket: { remoteAddress: "203.0.113.5" }, headers: {} } as IncomingMessage;
  expect(people.map(({ id }) => callerOf(from, id))).toEqual(Array(3).fill("203.0.113.5"));
});

test("in front of a hosted backend, only an application built for one will do", async () => {
  const dist = join(folder, "dist");
  const look = () => describeMissingBuild(dist, "https://name.example");
  expect(await look()).toMatch(/VITE_SUPABASE_URL=https:\/\/name.example .*npm run build/);
  await mkdir(join(dist, "assets"), { recursive: true });
  await writeFile(join(dist, "index.html"), "the page");
  // A bundle that contains `PUBLIC_KEY` was built for this server's own backend, so it is still
  // refused although all files are there. With another key in the same place the result is null:
  // nothing is missing.
  await writeFile(join(dist, "assets/app.js"), `"${PUBLIC_KEY}"`);
  expect(await look()).toMatch(/npm run build/);
  await writeFile(join(dist, "assets/app.js"), '"another key"');
  expect(await look()).toBeNull();
});

test("a taken port and a folder that cannot be written are named, with what to do", async () => {
  const server = await startServer({
    ...settingsFor(join(folder, "hosted")),
    hosted: { url: "http://127.0.0.1:9", serviceKey: "x" },
  });
  // The second start gets a folder of its own, so that the port is the only thing the two can
  // clash over.
  const port = Number(new URL(server.origin).port);
  await expect(startServer(settingsFor(join(folder, "other"), port))).rejects.toThrow(
    /Port \d+ is taken.*PORT/,
  );
  await server.stop();
  // A plain file stands where a parent folder is needed. That fails for every user, while missing
  // write permission would not stop root.
  await writeFile(join(folder, "file"), "");
  await expect(startServer(settingsFor(join(folder, "file", "data")))).rejects.toThrow(
    /cannot be written.*DATA_DIR/,
  );
});

// On Windows npm is no program, and nobody is told that it has ended.
const testWithNpm = test.skipIf(process.platform === "win32");
testWithNpm("npm start that is ended as services are leaves no server behind", async () => {
  const dataDir = join(folder, "service");
  const service = spawn("npm", ["start"], {
    cwd: fileURLToPath(new URL("..", import.meta.url)),
    env: {
      ...process.env,
      ...{ DATA_DIR: dataDir, PORT: "0", SUPABASE_URL: "http://127.0.0.1:9", SUPABASE_SERVICE_KEY: "x" },
    },
    stdio: ["ignore", "pipe", "ignore"],
  });
  // Waits for the line that shows the address. The lock is then checked to exist, since its
  // absence after the signal would otherwise prove nothing.
  for await (const line of createInterface(service.stdout!)) if (line.includes("http://")) break;
  expect(existsSync(join(dataDir, "lock"))).toBe(true);
  // The signal goes to npm and not to the server itself, so the lock disappears only if the server
  // is ended along with it. That takes a moment, hence the polling.
  service.kill("SIGTERM");
  await expect.poll(() => existsSync(join(dataDir, "lock"))).toBe(false);
});

test("a lock left by a process that is gone is taken over, also when its number came round again", async () => {
  const path = join(folder, "locked");
  openDataFolder(path).release();
  // The process number is that of this running test, but the start time isn't. A number alone
  // would make the lock look held; the two together show that its owner is gone.
  await writeFile(join(path, "lock"), JSON.stringify({ pid: process.pid, started: "another time", id: "x" }));
  const held = openDataFolder(path);
  expect(() => openDataFolder(path)).toThrow(/in use/);
  held.release();
  await expect(readFile(join(path, "lock"))).rejects.toThrow("ENOENT");
});

test("another container's lock holds while it is renewed, though its process cannot be seen", async () => {
  const path = join(folder, "shared");
  openDataFolder(path).release();
  const file = join(path, "lock");
  await writeFile(file, JSON.stringify({ pid: 1, started: "x", space: "another container", id: "x" }));
  // With `--eval` there is no script path among the arguments, so `process.argv[1]` is already the
  // lock file. The child only renews the file's times, which is the sole sign of life from a
  // container whose processes can't be seen.
  const renew = "setInterval(() => fs.utimesSync(process.argv[1], new Date(), new Date()), 300)";
  const renewal = spawn(process.execPath, ["--eval", renew, file]);
  expect(() => openDataFolder(path)).toThrow(/in use/);
  renewal.kill();
  await once(renewal, "exit");
  openDataFolder(path).release();
});

test.runIf(existsSync("/proc/self/stat"))("a killed server that nobody buried holds no lock", async () => {
  // The shell starts a `sleep`, prints its number and then turns into another `sleep` itself. That
  // one never waits for its child, so the child stays a zombie once it is killed.
  const parent = spawn("sh", ["-c", "sleep 60 & echo $!; exec sleep 60"], {
    stdio: ["ignore", "pipe", "ignore"],
  });
  const [pid] = await once(createInterface(parent.stdout!), "line");
  // Splitting at spaces works because the name "sleep" contains none. Index 2 is then the state
  // and index 21 the start time; a zombie keeps its entry with both, and only the state "Z" tells
  // that it is dead.
  const readState = async () => (await readFile(`/proc/${pid}/stat`, "utf8")).split(" ");
  const started = (await readState())[21];
  const path = join(folder, "unburied");
  openDataFolder(path).release();
  await writeFile(join(path, "lock"), JSON.stringify({ pid: Number(pid), started, id: "x" }));
  expect(() => openDataFolder(path)).toThrow(/in use/);
  process.kill(Number(pid), "SIGKILL");
  await expect.poll(async () => (await readState())[2]).toBe("Z");
  openDataFolder(path).release();
  parent.kill();
});
