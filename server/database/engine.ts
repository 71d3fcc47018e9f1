import { AsyncLocalStorage } from "node:async_hooks";
import { PGlite } from "@electric-sql/pglite";
import { describeDiskFault, hasRoom } from "../disk";
import { errorCode, StartError } from "../errors";
import { PUBLIC_KEY } from "../settings";
import { type DatabaseError, isoTime, raised, refusedForSpace } from "./answers";
import { DatabaseFiles } from "./files";
import { describeFailure, prepareFolder } from "./folder";
import { createGate } from "./gate";
import { limitGuesses } from "./guesses";
import { migrate } from "./migrations";
import { createObjectStore } from "./objectStore";
import { App, createPgliteConnection } from "./package.mjs";
import { checkPasswordsAside, PASSWORD_THREADS } from "./passwords";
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
};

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
];
const FLUSH = `select pg_logical_emit_message(false, '', '', true)
  where pg_current_wal_insert_lsn() > pg_current_wal_flush_lsn()`;
/** The log is cut after so many written bytes: the embedded database never does it by itself. */
const LOG_LIMIT = 64 * 1024 * 1024;
/** About what the smallest request adds to it. */
const LOG_SHARE = 64 * 1024;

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
  // Hundreds of people who sign in at once wait for each other; nobody else waits for them.
  const signIns = createTurns(PASSWORD_THREADS);
  const endPasswordThreads = checkPasswordsAside((check) =>
    driver.isInTransaction() ? check() : turns.giveWay(check),
  );
  const limitTries = limitGuesses(options.tokenSecret, async (email) => {
    const find = "select encrypted_password as password from auth.users where email = $1";
    const { rows } = await turns.take(() => driver.query<{ password: string }>(find, [email]));
    return rows[0]?.password;
  });

  const gate = createGate(options.tokenSecret, (text, params) => driver.query(text, params));
  await driver.listen("access_changed", gate.forget);

  // The package words some database errors anew, so the original is kept beside its request.
  const current = new AsyncLocalStorage<{ error: DatabaseError | null }>();
  const query = driver.query.bind(driver);
  driver.query = async <Row>(...args: Parameters<typeof query>) => {
    try {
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

  /** On a full disk the database itself refuses every write, and still answers all that is only read. */
  async function guardDisk(isRead: boolean, size: number) {
    if (!folder) return;
    const isFull = !isRead && !(await hasRoom(folder, 2 * size));
    if (isFull !== isReadOnly) await driver.exec(`set default_transaction_read_only = ${isFull}`);
    isReadOnly = isFull;
    if (!isRead && isFull !== toldFull) {
      tell(isFull ? `Nothing new is stored. ${describeDiskFault("ENOSPC", folder)}` : "There is room again.");
      toldFull = isFull;
    }
    if (!isRead && !isFull) logged += LOG_SHARE + size;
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
    async fetch(request: Request, size: number): Promise<Response> {
      tidying.putOff();
      const { pathname, search } = new URL(request.url);
      const isRead = request.method === "GET" || request.method === "HEAD";
      // Asked only to learn whether somebody is there.
      if (request.method === "HEAD" && /^\/rest\/v1\/?$/.test(pathname)) return new Response();

      const result: { error: DatabaseError | null } = { error: null };
      const answer = () =>
        (isRead ? turns.take : write)(async () => {
          await guardDisk(isRead, size);
          return gate.pass(request, () =>
            current.run(result, () => app.fetch(request, { peerAddress: null })),
          );
        });
      // Whatever isn't exactly a renewal counts: the package reads a query in ways of its own.
      const isSignIn =
        pathname === "/auth/v1/signup" ||
        (pathname === "/auth/v1/token" && search !== "?grant_type=refresh_token");
      const response = await (isSignIn ? limitTries(request, () => signIns.take(answer)) : answer());
      const { error } = result;
      if (error && !response.ok && /^(53|25006)/.test(error.code)) return refusedForSpace();
      if (error?.code.startsWith("P0") && response.status === 500) return raised(error);
      return response;
    },
    query(text: string, params: unknown[]) {
      tidying.putOff();
      return write(async () => (await driver.query<Record<string, unknown>>(text, params)).rows);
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
