import { AsyncLocalStorage } from "node:async_hooks";
import { PGlite } from "@electric-sql/pglite";
import type { PgliteConnection } from "@supabase/lite/pglite";
import { DISK_FULL_CODE, describeDiskFault, hasRoom, RESERVE } from "../disk";
import { errorCode, StartError } from "../errors";
import { PUBLIC_KEY } from "../settings";
import { type DatabaseError, isoTime, raised, refusedForSpace, TOO_LARGE_CODE, tooLarge } from "./answers";
import { DatabaseFiles } from "./files";
import { describeFailure, prepareFolder } from "./folder";
import { createGate } from "./gate";
import { migrate } from "./migrations";
import { createObjectStore } from "./objectStore";
import { App, createPgliteConnection } from "./package.mjs";
import { checkPasswordsAside } from "./passwords";
import { createRoomPoll } from "./roomPoll";
import { tidyDaily } from "./tidying";
import { createTurns } from "./turns";

export type DatabaseOptions = {
  /** null keeps everything in memory. */
  folder: string | null;
  objectsFolder: string;
  migrationsDir: string;
  tokenSecret: string;
  secretKey: string;
  snapshot?: Blob;
  /** So long a single request may keep the database from all others. */
  patienceMs?: number;
};

/** An answer on its way between the threads. */
export type Answer = { status: number; headers: [string, string][]; body: Uint8Array<ArrayBuffer> };

/** Tells that a piece of work has begun, or that others go ahead of it and nothing is done yet. */
export type Report = (isBegun: boolean) => void;

export type Engine = Awaited<ReturnType<typeof openEngine>>;

/** Its day is that of a hosted project, whatever zone the machine had when the database was made. */
const ZONE = ["-c", "timezone=UTC"];

/**
 * By default PGlite flushes nothing (-F). Here its log is flushed once for each request, in the one way that its files
 * know: a commit alone doesn't wait for it, since signing in makes six of them.
 */
const DURABLE = [
  ...PGlite.defaultStartParams.filter((flag) => flag !== "-F"),
  ...["wal_sync_method=fsync", "synchronous_commit=off", "min_wal_size=32MB"].flatMap((set) => ["-c", set]),
  // With the usual 128 MB the database takes half as long again to open.
  ...["-c", "shared_buffers=64MB"],
];
const FLUSH = `select pg_logical_emit_message(false, '', '', true)
  where pg_current_wal_insert_lsn() > pg_current_wal_flush_lsn()`;
/** The log is cut after so many written bytes: the embedded database never does it by itself. */
const LOG_LIMIT = 64 * 1024 * 1024;
/** About what the smallest request adds to it. */
const LOG_SHARE = 64 * 1024;

/** As the database numbers a write where nothing may be written. */
const READ_ONLY = "25006";

/** The driver counts the values of a statement in 16 bits. Past that it loses track, and mixes up all later answers. */
const MOST_VALUES = 32_767;

/** Who signs in writes a few lines, and needs that to read what is stored. */
const SIGN_IN = /^\/auth\/v1\/(token|logout)$/;
/** Without room for its next log file the database would stop for everybody: then a sign-in must fit into this one. */
const FITS_LOG = `select size - (pg_current_wal_insert_lsn() - '0/0') % size > 1024 * 1024 as "fits"
  from pg_size_bytes(current_setting('wal_segment_size')) size`;

type Reports = {
  /** It had to stop in the middle of its work, which never ends by itself. */
  panic(reason: string): void;
  /** A line for whoever runs the server. */
  tell(line: string): void;
};

/** The database with its interfaces, in this thread. */
export async function openEngine(options: DatabaseOptions, { panic, tell }: Reports) {
  const { folder } = options;
  if (folder) await prepareFolder(folder);
  const files = folder
    ? new DatabaseFiles(folder, () => panic(describeFailure(folder, files!.lastWords)))
    : null;
  const connection = await createPgliteConnection({
    url: folder ?? undefined,
    pgliteOptions: {
      loadDataDir: options.snapshot,
      parsers: { 1184: isoTime },
      startParams: [...(files ? DURABLE : PGlite.defaultStartParams), ...ZONE],
      ...(files && { fs: files }),
    },
  });
  const { driver } = connection;
  setContextAtOnce(connection);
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

  try {
    await driver.waitReady;
    await migrate(app, connection, options.migrationsDir);
    await app.init();
  } catch (error) {
    await connection.close().catch(() => {});
    if (!folder || (error instanceof StartError && !files?.lastWords)) throw error;
    throw new StartError(describeFailure(folder, files?.lastWords || String(error)));
  }

  // The package opens a transaction for each request on the one session there is. Two at once would run in each
  // other's transaction, under each other's role, so every request waits its turn.
  const turns = createTurns(1);
  // The package words some database errors anew, so the original is kept beside its request.
  const current = new AsyncLocalStorage<{ error: DatabaseError | null; report: Report }>();

  const endPasswordThreads = checkPasswordsAside(async (check) => {
    if (driver.isInTransaction()) return check();
    const report = current.getStore()?.report;
    // The package compares and makes passwords before it writes anything.
    report?.(false);
    try {
      return await turns.giveWay(check);
    } finally {
      report?.(true);
    }
  });

  const gate = createGate(options.tokenSecret, (text, params) => driver.query(text, params));
  await driver.listen("access_changed", gate.forget);
  const answerPoll = createRoomPoll(options.tokenSecret, (text, params) => driver.query(text, params));

  const query = driver.query.bind(driver);
  driver.query = async <Row>(...args: Parameters<typeof query>) => {
    try {
      if ((args[1]?.length ?? 0) > MOST_VALUES)
        throw Object.assign(new Error("too many values"), { code: TOO_LARGE_CODE });
      return await query<Row>(...args);
    } catch (error) {
      const request = current.getStore();
      if (request && errorCode(error)) request.error = error as DatabaseError;
      throw error;
    }
  };

  /** Whatever the work has written is on the disk before anybody hears that it is done. */
  const write = <T>(work: () => Promise<T>) =>
    turns.take(async () => {
      const result = await work();
      if (folder) await driver.exec(FLUSH);
      return result;
    });

  let isReadOnly = false;
  let toldFull = false;
  let logged = 0;

  const fitsReserve = async (path: string) =>
    (await hasRoom(path, -RESERVE / 2)) ||
    (await driver.query<{ fits: boolean }>(FITS_LOG)).rows[0]?.fits === true;

  /** On a full disk the database itself refuses every write, and still answers all that is only read. */
  async function guardDisk(isRead: boolean, size: number, isSignIn: boolean) {
    if (!folder) return;
    const isFull = !isRead && !(await hasRoom(folder, 2 * size));
    const refuses = isFull && !(isSignIn && (await fitsReserve(folder)));
    if (refuses !== isReadOnly) await driver.exec(`set default_transaction_read_only = ${refuses}`);
    isReadOnly = refuses;
    if (!isRead && isFull !== toldFull) {
      tell(isFull ? `Nothing new is stored. ${describeDiskFault("ENOSPC", folder)}` : "There is room again.");
      toldFull = isFull;
    }
    if (!isRead && !refuses) logged += LOG_SHARE + size;
    if (logged < LOG_LIMIT) return;
    await driver.exec("checkpoint");
    logged = 0;
  }

  const tidying = tidyDaily(async (statement) => {
    // What it writes itself must not be what fills the disk.
    if (!folder || !(await hasRoom(folder, LOG_LIMIT))) return [];
    // Flushed after each step, since rows of a transaction that is only in memory are never marked as tidy.
    return write(async () => (await driver.query<{ name: string }>(statement)).rows);
  });

  return {
    async fetch(request: Request, size: number, report: Report = () => {}): Promise<Answer> {
      tidying.putOff();
      const isRead = request.method === "GET" || request.method === "HEAD";
      const turn = isRead ? turns.take : write;
      return turn(async () => {
        await guardDisk(isRead, size, SIGN_IN.test(new URL(request.url).pathname));
        report(true);
        const record = { error: null, report };
        const response = await gate.pass(request, () =>
          current.run(
            record,
            async () => (await answerPoll(request)) ?? app.fetch(request, { peerAddress: null }),
          ),
        );
        const { status, headers, body } = word(response, record.error, isReadOnly);
        const bytes = new Uint8Array(await new Response(body).arrayBuffer());
        return { status, headers: [...headers], body: bytes };
      });
    },
    query(text: string, params: unknown[], report: Report = () => {}) {
      tidying.putOff();
      return write(async () => {
        report(true);
        return (await driver.query<Record<string, unknown>>(text, params)).rows;
      });
    },
    listen: (channel: string, onPayload: (payload: string) => void) =>
      turns.take(async () => void (await driver.listen(channel, onPayload))),
    snapshot: () => turns.take(() => driver.dumpDataDir("none")),
    close: () =>
      turns.take(async () => {
        tidying.stop();
        await endPasswordThreads();
        await connection.close();
      }),
  };
}

/** What the database itself said, where the package has no good words for it. */
function word(response: Response, error: DatabaseError | null, isDiskFull: boolean): Response {
  if (response.ok || !error) return response;
  if (error.code === DISK_FULL_CODE || (error.code === READ_ONLY && isDiskFull)) return refusedForSpace();
  if (error.code === TOO_LARGE_CODE) return tooLarge();
  if (error.code.startsWith("P0") && response.status === 500) return raised(error);
  return response;
}

type Context = { auth?: { role?: string; uid?: string; jwt?: object }; storage?: { operation?: string } };
type Rpc = { method: string; path: string; requestHeaders?: object };

/** The package's own way takes a statement for each setting, and longer than most requests do themselves. */
function setContextAtOnce(connection: PgliteConnection) {
  async function set(settings: Record<string, string>) {
    const calls = Object.keys(settings).map((name, index) => `set_config('${name}', $${index + 1}, true)`);
    await connection.driver.query(`select ${calls.join(", ")}`, Object.values(settings));
  }
  Object.assign(connection, {
    applyJwtSessionContext: (_transaction: unknown, { auth, storage }: Context) =>
      set({
        "request.jwt.claim.sub": String(auth?.uid ?? ""),
        "request.jwt.claim.role": auth?.role || "anon",
        "request.jwt.claims": auth?.jwt ? JSON.stringify(auth.jwt) : "",
        "storage.operation": storage?.operation ?? "",
        role: auth?.role || "anon",
      }),
    applyRpcRequestGucs: (_transaction: unknown, { method, path, requestHeaders = {} }: Rpc) =>
      set({
        "response.status": "",
        "response.headers": "",
        "request.method": method,
        "request.path": path,
        "request.headers": JSON.stringify(requestHeaders),
      }),
  });
}
