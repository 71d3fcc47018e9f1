import { AsyncLocalStorage } from "node:async_hooks";
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import type { PGlite, PGliteOptions } from "@electric-sql/pglite";
import { errorCode, StartError } from "./errors";
import { createObjectStore } from "./objectStore";
import { PUBLIC_KEY } from "./settings";

// Read once when the package loads, hence before the import below.
process.env.EXPERIMENTAL_STORAGE = "1";
const { App, appliedVersions, recordVersion } = await import("@supabase/lite");
const { createPgliteConnection } = await import("@supabase/lite/pglite");

// The package logs whole database errors, and those carry the row: passwords, tokens and security codes with it.
// While it works, only the error's code reaches the log.
const atWork = new AsyncLocalStorage<true>();
for (const level of ["log", "warn", "error"] as const) {
  const print = console[level];
  console[level] = (...args: unknown[]) => {
    if (!atWork.getStore()) return print(...args);
    const codes = args.map(errorCode).filter(Boolean);
    if (codes.length > 0) print(`[backend] ${codes.join(" ")}`);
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
  const connection = await createPgliteConnection({
    url: options.folder ?? undefined,
    pgliteOptions: { loadDataDir: options.snapshot, parsers: { 1184: isoTime } },
  });
  const driver = connection.driver;
  try {
    await driver.waitReady;
  } catch (error) {
    throw new StartError(
      `The database in ${options.folder} cannot be opened: it is damaged or was made by another version (${shortText(error)}). Nothing was changed. Put the folder back from a backup, or start a new one with "npm run db:reset".`,
    );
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
    fetch: async (request) =>
      clientForm(request, await inTurn(() => app.fetch(request, { peerAddress: null }))),
    sql: <Row>(query: string, params: unknown[] = []) =>
      inTurn(async () => (await driver.query<Row>(query, params)).rows),
    driver,
    close: () => inTurn(() => connection.close()),
  };
}

/** Signed addresses go out as the client reads them: under `signedURL` or `url`, below /storage/v1. */
async function clientForm(request: Request, response: Response): Promise<Response> {
  const { pathname } = new URL(request.url);
  const isUpload = pathname.startsWith("/storage/v1/object/upload/sign/");
  const isSigning =
    request.method === "POST" && (isUpload || pathname.startsWith("/storage/v1/object/sign/"));
  if (!isSigning || !response.ok) return response;
  type Signed = { signedUrl?: string };
  const translate = ({ signedUrl, ...rest }: Signed) => ({
    ...rest,
    [isUpload ? "url" : "signedURL"]: signedUrl?.replace("/storage/v1", "") || null,
  });
  const body = (await response.json()) as Signed | Signed[];
  return Response.json(Array.isArray(body) ? body.map(translate) : translate(body), {
    status: response.status,
  });
}

/** "2027-01-01 02:32:41.5+00" as the hosted backend writes it. */
const isoTime = (text: string) =>
  text.replace(" ", "T").replace(/([+-]\d\d)(:?\d\d)?$/, (_, hours, minutes) => hours + (minutes ?? ":00"));

const shortText = (error: unknown) =>
  error instanceof Error ? error.message.split("\n")[0] : (errorCode(error) ?? String(error));
