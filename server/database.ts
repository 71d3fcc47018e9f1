import { AsyncLocalStorage } from "node:async_hooks";
import { existsSync } from "node:fs";
import { readdir, readFile, rename, rm } from "node:fs/promises";
import { join } from "node:path";
import type { PGlite, PGliteOptions } from "@electric-sql/pglite";
import { errorCode, StartError } from "./errors";
import { createObjectStore } from "./objectStore";
import { PUBLIC_KEY } from "./settings";

// Read once when the package loads, hence before the import below.
process.env.EXPERIMENTAL_STORAGE = "1";
const { App, appliedVersions, recordVersion } = await import("@supabase/lite");
const { createPgliteConnection, PGlite: Postgres } = await import("@supabase/lite/pglite");

// The package logs whole database errors, and those carry the row: passwords, tokens and security codes with it.
// While it works the console stays silent; the server logs the answers that say it failed.
const atWork = new AsyncLocalStorage<true>();
for (const level of ["log", "info", "warn", "error"] as const) {
  const print = console[level];
  console[level] = (...args: unknown[]) => {
    if (!atWork.getStore()) print(...args);
  };
}

export type Database = {
  /** Answers /auth/v1, /rest/v1 and /storage/v1 under the caller's own rights. */
  fetch(request: Request): Promise<Response>;
  /** Runs as the owner, past every row rule: for the server's own work only. */
  sql<Row = Record<string, unknown>>(query: string, params?: unknown[]): Promise<Row[]>;
  /** For listeners on notifications; queries go through `sql`, which waits its turn. */
  driver: PGlite;
  close(): Promise<void>;
};

export type DatabaseOptions = {
  /** null keeps everything in memory. */
  folder: string | null;
  objectsFolder: string;
  migrationsDir: string;
  tokenSecret: string;
  secretKey: string;
  snapshot?: PGliteOptions["loadDataDir"];
};

export async function openDatabase(options: DatabaseOptions): Promise<Database> {
  if (options.folder) await prepareFolder(options.folder);
  const connection = await createPgliteConnection({
    url: options.folder ?? undefined,
    pgliteOptions: { loadDataDir: options.snapshot, parsers: { 1184: isoTime } },
  });
  const driver = connection.driver;
  try {
    await driver.waitReady;
  } catch {
    throw damaged(options.folder);
  }

  const app = new App({
    connection,
    api: { max_rows: 100_000 },
    auth: {
      jwt_secret: options.tokenSecret,
      publishable_key: PUBLIC_KEY,
      secret_key: options.secretKey,
      minimum_password_length: 6,
      email: { enable_confirmations: false },
    },
    storage: { enabled: true, file_size_limit: "50MiB" },
    options: { server: { admin: false, disableStudio: true, disableFallback: true } },
  });
  app._storageAdapter = createObjectStore(options.objectsFolder);

  // What a function of ours raises leaves the package as "SUP" with a changed text, so the original is kept.
  let lastError: DatabaseError | null = null;
  const normalize = connection.normalizeDbError.bind(connection);
  connection.normalizeDbError = (error: unknown) => {
    if (errorCode(error)?.startsWith("P0")) lastError = error as DatabaseError;
    return normalize(error as Parameters<typeof normalize>[0]);
  };

  // The package opens a transaction for each request on the one session there is. Two at once would run in each
  // other's transaction, under each other's role, so every request waits its turn.
  let last: Promise<unknown> = Promise.resolve();
  const inTurn = <T>(work: () => Promise<T>): Promise<T> => {
    const run = () => atWork.run(true, work);
    const result = last.then(run, run);
    last = result.catch(() => {});
    return result;
  };

  try {
    await inTurn(async () => {
      await migrate(options.migrationsDir);
      await app.init();
    });
  } catch (error) {
    await connection.close().catch(() => {});
    throw error;
  }

  async function migrate(folder: string): Promise<void> {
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
    await driver.exec(await readFile(new URL("./bootstrap.sql", import.meta.url), "utf8"));
    for (const [index, name] of files.entries()) {
      const version = known[index]!;
      if (applied.has(version)) continue;
      const statements = await readFile(join(folder, name), "utf8");
      try {
        await driver.exec("begin");
        await driver.exec(statements);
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

  return {
    fetch: async (request) => {
      // Asked only to learn whether somebody is there.
      if (request.method === "HEAD" && /^\/rest\/v1\/?$/.test(new URL(request.url).pathname))
        return new Response();
      const { response, error } = await inTurn(async () => {
        lastError = null;
        return { response: await app.fetch(request, { peerAddress: null }), error: lastError };
      });
      if (response.status === 500 && error) return raised(error);
      return clientForm(request, response);
    },
    sql: <Row>(query: string, params: unknown[] = []) =>
      inTurn(async () => (await driver.query<Row>(query, params)).rows),
    driver,
    close: () => inTurn(() => connection.close()),
  };
}

const damaged = (folder: string | null) =>
  new StartError(
    `The database in ${folder} cannot be opened: it is damaged, or another version made it. Nothing was changed. Put the folder back from a backup, or start anew with "npm run db:reset".`,
  );

async function prepareFolder(folder: string) {
  if (existsSync(folder)) {
    // Without this file PGlite would take the folder for an empty one, and write over what is left.
    if (!existsSync(join(folder, "PG_VERSION"))) throw damaged(folder);
    return;
  }
  // Made aside and renamed: a kill in between leaves no half database behind.
  const draft = `${folder}.new`;
  await rm(draft, { recursive: true, force: true });
  const database = new Postgres(draft);
  await database.waitReady;
  await database.close();
  await rename(draft, folder);
}

type DatabaseError = Error & { code: string; detail?: string; hint?: string };

const raised = ({ code, message, detail, hint }: DatabaseError) =>
  Response.json({ code, message, details: detail ?? null, hint: hint ?? null }, { status: 400 });

/** Signed addresses go out as the client reads them, and a wrong or expired one is the caller's fault. */
async function clientForm(request: Request, response: Response): Promise<Response> {
  if (!new URL(request.url).pathname.startsWith("/storage/v1/object/sign/")) return response;
  if (request.method === "POST" && response.ok) {
    const { signedUrl } = (await response.json()) as { signedUrl: string };
    return Response.json({ signedURL: signedUrl.replace("/storage/v1", "") });
  }
  if (request.method === "GET" && response.status === 500) {
    return Response.json(
      { statusCode: "400", error: "InvalidJWT", message: "invalid signature" },
      { status: 400 },
    );
  }
  return response;
}

/** "2027-01-01 02:32:41.5+00" as the hosted backend writes it. */
const isoTime = (text: string) =>
  text.replace(" ", "T").replace(/([+-]\d\d)(:?\d\d)?$/, (_, hours, minutes) => hours + (minutes ?? ":00"));

const shortText = (error: unknown) =>
  error instanceof Error ? error.message.split("\n")[0] : (errorCode(error) ?? String(error));
