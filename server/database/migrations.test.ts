/*
 * Opens databases in temporary folders with made-up steps and reads back which tables exist. Each
 * step creates a table named after its version, so the list of tables shows which steps have run.
 * `start` closes the engine before it returns, so that a test can open the same folder again with
 * other steps.
 */
import { mkdtemp, readdir, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { readSettings } from "../settings";
import { openEngine } from "./engine";

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-steps-"));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

/**
 * Versions are compared as text, which gives the right order because all have 14 digits. `WHOLE`
 * has to equal `MERGED` in migrations.ts: the expected refusals depend on which steps lie below
 * it.
 */
const FIRST = "20270101000100";
const EARLY = "20270103000100";
const WHOLE = "20270105000900";
const NEW = "20270106000100";
const NEWEST = "20270107000100";

/**
 * The letter is needed: a name in SQL can't begin with a digit unless it is quoted.
 */
const tableOf = (version: string) => `t${version}`;

/** Opens a database with an application that has these steps, and tells which of their tables are there. */
async function start(database: string, steps: string[], statements = (_version: string) => "") {
  // A new directory for each start, so that no step of an earlier one is found in it.
  const migrationsDir = await mkdtemp(join(folder, "steps-"));
  for (const version of steps) {
    const text = `create table ${tableOf(version)} (); ${statements(version)}`;
    await writeFile(join(migrationsDir, `${version}_step.sql`), text);
  }
  const options = {
    folder: database,
    objectsFolder: join(folder, "objects"),
    migrationsDir,
    tokenSecret: "only-for-this-test-0123456789abcdef",
    secretKey: "sb_secret_only_for_this_test",
  };
  const engine = await openEngine(options, { panic: (reason) => expect.fail(reason), tell() {} });
  const rows = await engine.query(
    "select tablename from pg_tables where tablename ~ '^t2027' order by 1",
    [],
  );
  await engine.close();
  return rows.map(({ tablename }) => tablename);
}

// `has` lists the steps the database is made with, `files` those of the application that meets it
// later, and `refusal` what the error must say where the two don't fit.
test.each([
  { name: "a new step comes to one that has all", has: [FIRST, WHOLE], files: [FIRST, WHOLE, NEW] },
  {
    name: "steps that were merged into others stay as they are",
    has: [FIRST, EARLY, WHOLE],
    files: [FIRST, WHOLE, NEW],
  },
  {
    name: "one with only early steps needs the previous version",
    has: [FIRST, EARLY],
    files: [FIRST, WHOLE, NEW],
    refusal: /previous version once.*Nothing was changed/,
  },
  {
    name: "a new step with an old number would be missing elsewhere",
    has: [FIRST, WHOLE, NEWEST],
    files: [FIRST, WHOLE, NEW, NEWEST],
    refusal: /20270106000100_step\.sql has a number below.*20270107000100/,
  },
  {
    name: "one from a newer version stays alone",
    has: [FIRST, WHOLE, NEW],
    files: [FIRST, WHOLE],
    refusal: /newer version/,
  },
])("a database and the steps of an application: $name", async ({ has, files, refusal }) => {
  const database = join(await mkdtemp(join(folder, "data-")), "database");
  const before = await start(database, has);
  expect(before).toEqual(has.map(tableOf));
  if (refusal) await expect(start(database, files)).rejects.toThrow(refusal);
  // After a refusal the database is opened with its old steps once more: a table left by the
  // refused start would make the list longer than `has`.
  const after = refusal ? has : [...new Set([...has, ...files])].sort();
  expect(await start(database, after)).toEqual(after.map(tableOf));
});

test("a new step has a number above those of the subjects, whatever the date", async () => {
  const files = await readdir(readSettings({}).migrationsDir);
  // `_z` sorts behind the names that follow `WHOLE`, so its own files are included. The slice
  // drops 14 digits, the underscore and `.sql`: `20270105000900_plans.sql` becomes `plans`.
  const subjects = files.filter((name) => name < `${WHOLE}_z`).map((name) => name.slice(15, -4));
  // New databases would take one that is put between them. Those that exist would refuse to start.
  expect(subjects.sort()).toEqual([
    ...["accounts", "ai_content", "cloud_rooms", "consents", "families", "guides", "pictures", "plans"],
    ...["records", "room_results", "security_codes", "speech_data", "who_is_who"],
  ]);
});

test("steps come together or not at all: a start that fails leaves no half of them", async () => {
  const database = join(folder, "half");
  // The division fails in the second step, when the first has already run in the same transaction.
  const faulty = (version: string) => (version === WHOLE ? "select 1 / 0;" : "");
  await expect(start(database, [FIRST, WHOLE], faulty)).rejects.toThrow(/_step\.sql failed, and was undone/);
  // This also proves that the first table is gone: `create table` would fail if it were still
  // there.
  expect(await start(database, [FIRST, WHOLE])).toEqual([FIRST, WHOLE].map(tableOf));
});
