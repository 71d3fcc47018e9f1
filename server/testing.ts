/*
 * Starts servers for tests from a ready database, so that a test doesn't have to wait for the
 * migrations. `startTestServer` asks `prepare` for a snapshot with its secrets and accounts, puts
 * the secrets into a new data folder and starts on the snapshot. `prepare` finds these in a cache
 * folder named after a hash of their sources; if it is absent, `makeOnce` builds it under a lock
 * that test processes share.
 */
import { createHash } from "node:crypto";
import { existsSync } from "node:fs";
import { mkdir, mkdtemp, readdir, readFile, rename, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";
import { StartError } from "./errors";
import { lock } from "./lock";
import type { SeedAccounts } from "./seeds";
import { type RunningServer, startServer } from "./server";
import { PROJECT_ROOT, PUBLIC_KEY, readSettings, type Settings } from "./settings";

export type TestServer = {
  origin: string;
  publicKey: string;
  accounts: SeedAccounts;
  serviceKey: string;
  sql(query: string, params?: unknown[]): Promise<unknown[]>;
  stop(): Promise<void>;
};

/** The whole server on a free port, with the three seed accounts and nothing else. Each one is a world of its own. */
export async function startTestServer(
  options: {
    env?: Record<string, string>;
    serveDist?: string;
    /** Puts what the server needs to understand speech into this folder. */
    supplyModel?: (folder: string) => Promise<void>;
  } = {},
): Promise<TestServer> {
  const dataDir = await mkdtemp(join(tmpdir(), "speech-practice-"));
  // `DATA_DIR` comes last, so `options.env` can change the port but never lead a test to another
  // data folder.
  const settings: Settings = {
    ...readSettings({ PORT: "0", ...options.env, DATA_DIR: dataDir }),
    distDir: options.serveDist ? resolve(options.serveDist) : null,
  };
  const prepared = await prepare(settings);
  // Has to happen before the start, so that the server finds the secrets that belong to the
  // snapshot.
  await writeFile(join(dataDir, "secrets.json"), prepared.secrets);
  await options.supplyModel?.(join(dataDir, "recogniser"));
  const server = await startServer(settings, { snapshot: new Blob([new Uint8Array(prepared.database)]) });
  return {
    origin: server.origin,
    publicKey: PUBLIC_KEY,
    accounts: prepared.accounts,
    serviceKey: server.folder.secrets.secretKey,
    sql: (query, params) => server.database!.sql(query, params),
    async stop() {
      await server.stop();
      await rm(dataDir, { recursive: true, force: true });
    },
  };
}

type Prepared = { database: Uint8Array; secrets: string; accounts: SeedAccounts };

/** Migrating takes seconds, so the migrated and seeded database is kept until its sources change. */
async function prepare(settings: Settings): Promise<Prepared> {
  const folder = join(PROJECT_ROOT, ".cache", "test-database", await fingerprint(settings));
  // `makeOnce` also returns when somebody else holds the lock, so the folder has to be looked for
  // again. A failed build throws and thereby ends the loop.
  while (!existsSync(folder)) await makeOnce(folder, settings);
  const read = (name: string) => readFile(join(folder, name));
  return {
    database: await read("database.tar"),
    secrets: (await read("secrets.json")).toString(),
    accounts: JSON.parse((await read("accounts.json")).toString()) as SeedAccounts,
  };
}

/** The first test file that needs it makes it; the others wait. */
async function makeOnce(folder: string, settings: Settings) {
  const [parent, draft] = [dirname(folder), `${folder}.new`];
  await mkdir(parent, { recursive: true });
  let release: () => void;
  try {
    release = lock(parent);
  } catch (error) {
    // Only a `StartError` is taken to mean that the lock is held. After a short pause the caller
    // looks again; any other error is passed on.
    if (!(error instanceof StartError)) throw error;
    await new Promise((later) => setTimeout(later, 300));
    return;
  }
  let server: RunningServer | undefined;
  try {
    // Another process may have finished the folder between the look in `prepare` and getting the
    // lock.
    if (existsSync(folder)) return;
    server = await startServer({ ...settings, hosted: null, dataDir: draft }, { snapshot: null });
    await writeFile(join(draft, "database.tar"), await server.database!.snapshot());
    await writeFile(join(draft, "accounts.json"), JSON.stringify(server.newAccounts));
    await server.stop();
    // The folder gets its final name in one step and only when its files are written and the
    // server has stopped. Whoever sees it may therefore read it at once, without the lock.
    await rename(draft, folder);
  } catch (error) {
    await server?.stop();
    throw error;
  } finally {
    release();
  }
}

async function fingerprint(settings: Settings): Promise<string> {
  // Of the settings only these two enter the hash beside the migrations. Servers that differ in
  // port or data folder share one database.
  const hash = createHash("sha256").update(JSON.stringify([settings.emailDomain, settings.seedPasswords]));
  const own = [
    "database/bootstrap.sql",
    "database/realtime.sql",
    "database/engine.ts",
    "seeds.ts",
    "dataFolder.ts",
  ].map((name) => join(PROJECT_ROOT, "server", name));
  // Another release of the embedded database may not read what this one wrote.
  own.push(join(PROJECT_ROOT, "package-lock.json"));
  // `readdir` promises no order, and another order would give another hash for the same files.
  const migrations = (await readdir(settings.migrationsDir))
    .sort()
    .map((name) => join(settings.migrationsDir, name));
  // The path is hashed along with the content, so renaming a migration makes a new database too.
  for (const file of [...own, ...migrations]) hash.update(file).update(await readFile(file));
  return hash.digest("hex").slice(0, 16);
}
