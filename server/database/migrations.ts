import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import type { App } from "@supabase/lite";
import type { PgliteConnection } from "@supabase/lite/pglite";
import { errorCode, StartError } from "../errors";
import { appliedVersions, recordVersion } from "./package.mjs";

/** Brings the database to the newest of the numbered steps, one transaction each. */
export async function migrate(app: App, connection: PgliteConnection, folder: string): Promise<void> {
  const { driver } = connection;
  const files = (await readdir(folder)).filter((name) => name.endsWith(".sql")).sort();
  const known = files.map((name) => name.split("_")[0]!);
  const { rows } = await driver.query<{ exists: boolean }>(
    "select to_regclass('supabase_migrations.schema_migrations') is not null as exists",
  );
  const fresh = !rows[0]?.exists;
  const applied = new Set(fresh ? [] : await appliedVersions(connection));
  const unknown = [...applied].filter((version) => !known.includes(version));
  if (unknown.length > 0) {
    throw new StartError(
      `The database was made by a newer version of this application (step ${unknown[0]}). Nothing was changed. Update the application, or choose another folder with DATA_DIR.`,
    );
  }
  if (known.every((version) => applied.has(version))) return;

  await app.ensureSystemSchema();
  const read = (name: string) => readFile(new URL(name, import.meta.url), "utf8");
  await driver.exec(await read("./bootstrap.sql"));
  const realtime = await read("./realtime.sql");
  for (const [index, name] of files.entries()) {
    const version = known[index]!;
    if (applied.has(version)) continue;
    const statements = await readFile(join(folder, name), "utf8");
    try {
      await driver.exec("begin");
      await driver.exec(statements);
      await driver.exec(realtime);
      await recordVersion(connection, {
        version,
        name: name.slice(version.length + 1, -4),
        statements: [],
      });
      await driver.exec("commit");
    } catch (error) {
      await driver.exec("rollback").catch(() => {});
      throw new StartError(`supabase/migrations/${name} failed, and was undone: ${shortText(error)}`);
    }
  }
  await connection.clearSchemaCache();
}

const shortText = (error: unknown) =>
  error instanceof Error ? error.message.split("\n")[0] : (errorCode(error) ?? String(error));
