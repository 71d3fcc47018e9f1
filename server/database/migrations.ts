/*
 * Compares the numbered files of a folder with the versions recorded in the database, and runs
 * those that are missing in a single transaction. What doesn't fit is refused before anything is
 * written. Versions are ordered as text throughout, so their numbers need the same length.
 */
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import type { App } from "@supabase/lite";
import type { PgliteConnection } from "@supabase/lite/pglite";
import { errorCode, StartError } from "../errors";
import { appliedVersions, recordVersion } from "./package.mjs";

/** The steps up to this one were made into one file for each subject: only an empty database can take them. */
const MERGED = "20270105000900";

/** Brings the database to the newest of the numbered steps: to all of them, or to none. */
export async function migrate(app: App, connection: PgliteConnection, folder: string): Promise<void> {
  const { driver } = connection;
  const files = (await readdir(folder)).filter((name) => name.endsWith(".sql")).sort();
  // `to_regclass` gives null for a table that doesn't exist, where a plain select would fail. A
  // new database thus counts as one without any steps.
  const { rows } = await driver.query<{ exists: boolean }>(
    "select to_regclass('supabase_migrations.schema_migrations') is not null as exists",
  );
  const applied = rows[0]?.exists ? (await appliedVersions(connection)).sort() : [];
  const missing = files.filter((name) => !applied.includes(versionOf(name)));
  const fault = findFault(files.map(versionOf), applied, missing);
  if (fault) throw new StartError(`${fault} Nothing was changed.`);
  // Without a missing step neither `bootstrap.sql` nor `realtime.sql` runs: a change to them
  // reaches an existing database only together with a new step.
  if (missing.length === 0) return;

  await app.ensureSystemSchema();
  const read = (name: string) => readFile(new URL(name, import.meta.url), "utf8");
  // This runs before the transaction begins, so a rollback doesn't undo it. It has to bear being
  // run again on a database that has it.
  await driver.exec(await read("./bootstrap.sql"));
  let current = "";
  try {
    await driver.exec("begin");
    for (const name of missing) {
      current = name;
      // A step must not commit by itself: that would end the transaction shared by all, and what
      // came before could no longer be undone.
      await driver.exec(await readFile(join(folder, name), "utf8"));
      const version = versionOf(name);
      // Recorded in the same transaction, so a version is never listed without its tables, nor the
      // other way round.
      await recordVersion(connection, {
        version,
        name: name.slice(version.length + 1, -4),
        statements: [],
      });
    }
    await driver.exec(await read("./realtime.sql"));
    await driver.exec("commit");
  } catch (error) {
    // A rollback that fails as well must not hide the first error.
    await driver.exec("rollback").catch(() => {});
    throw new StartError(`supabase/migrations/${current} failed, and was undone: ${shortText(error)}`);
  }
  await connection.clearSchemaCache();
}

const versionOf = (name: string) => name.split("_")[0]!;

/** Why these steps and this database don't belong together. */
function findFault(known: string[], applied: string[], missing: string[]): string | null {
  // Below `MERGED` an applied step may lack its file, since it went into the merged ones. From
  // there on, a missing file means that the database is ahead.
  const unknown = applied.find((version) => version >= MERGED && !known.includes(version));
  if (unknown)
    return `The database was made by a newer version of this application (step ${unknown}). Update the application, or choose another folder with DATA_DIR.`;
  const newest = applied.at(-1);
  if (!newest) return null;
  // With 20270103000100 as the newest step, the merged files would pass the check below, and then
  // create again what the early steps had made.
  if (missing.some((name) => versionOf(name) === MERGED))
    return `The database is from an early version of this application (step ${newest}). Start the previous version once, the last one that has supabase/migrations/${MERGED}_unsaid_sex.sql, and then this one.`;
  // For example, 20270106000100 is missing where 20270107000100 has been applied.
  const late = missing.find((name) => versionOf(name) < newest);
  if (late)
    return `supabase/migrations/${late} has a number below that of the newest step here, ${newest}. Give it one above all others, or databases that have that step would go without it.`;
  return null;
}

const shortText = (error: unknown) =>
  error instanceof Error ? error.message.split("\n")[0] : (errorCode(error) ?? String(error));
