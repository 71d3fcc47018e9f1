/*
 * Starts the HTTP server and what it works with: the data folder, the recogniser and either a
 * hosted backend or an embedded database with its realtime part. The port is opened first, with a
 * handler that holds only a promise of the backend; the promise is resolved once all of it is
 * ready. An embedded database is opened, its recent accounts are noted and the seed accounts are
 * made, in this order. If a step after the set-up of the HTTP server fails, the same stop function
 * that the caller would get undoes what was started.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import { join } from "node:path";
import { noteNewAccount } from "./caller";
import { type Database, openDatabase } from "./database";
import { type DataFolder, openDataFolder } from "./dataFolder";
import { errorCode, StartError } from "./errors";
import { embeddedOperator, hostedOperator, type Operator } from "./operator";
import { openRealtime, type Realtime } from "./realtime";
import { createRecogniser, type Recogniser } from "./recogniser";
import { type Backend, createHandler, type Site } from "./routes";
import { type SeedAccounts, seedOnce } from "./seeds";
import type { Settings } from "./settings";
import { createClipStore } from "./voice/clips";

export type RunningServer = {
  origin: string;
  http: Server;
  /** null in front of a hosted backend. */
  database: Database | null;
  folder: DataFolder;
  recogniser: Recogniser;
  /** Only on the start that created the database. */
  newAccounts: SeedAccounts | null;
  stop(): Promise<void>;
};

type ServerOptions = {
  fallback?: Site["fallback"];
  /** Keeps the database in memory, starting from this snapshot; null starts an empty one. */
  snapshot?: Blob | null;
};

const LAST_WORDS_MS = 500;

export async function startServer(settings: Settings, options: ServerOptions = {}): Promise<RunningServer> {
  const folder = openDataFolder(settings.dataDir);
  const clips = createClipStore(join(folder.path, "clips"));
  const recogniser = createRecogniser(join(folder.path, "recogniser"));
  const http = createServer();
  let database: Database | null = null;
  let realtime: Realtime | null = null;
  // The page goes out at once; what needs the database waits until it is open.
  let open: (backend: Backend) => void;
  // The handler gets this promise at once, while its resolve function is kept in open for the end
  // of the start.
  const backend = new Promise<Backend>((resolve) => {
    open = resolve;
  });
  http.on(
    "request",
    createHandler({ settings, folder, clips, recogniser, fallback: options.fallback, backend }),
  );
  const connections = new Set<Socket>();
  http.on("connection", (connection) => {
    connections.add(connection.once("close", () => connections.delete(connection)));
  });
  // Also runs after a failed start, when the database and realtime may still be null. The folder
  // is released last, after the database that may lie in it has closed.
  const stop = async () => {
    recogniser.stop();
    realtime?.close();
    http.closeAllConnections();
    // Those that became sockets are no longer among them, and one that hangs would keep this server from ending.
    const patience = setTimeout(() => {
      for (const connection of connections) connection.destroy();
    }, LAST_WORDS_MS);
    // If the port was never opened, close hands an error to its callback. The promise resolves
    // with it instead of rejecting, so the folder is still released.
    await new Promise((closed) => http.close(closed));
    clearTimeout(patience);
    await database?.close();
    folder.release();
  };
  try {
    // The port first: whoever learns that it is taken should not wait for the database.
    await listen(http, settings);
    let operator: Operator;
    let newAccounts: SeedAccounts | null = null;
    if (settings.hosted) {
      operator = await hostedOperator(settings.hosted);
    } else {
      database = await openDatabaseOf(folder, settings, options.snapshot);
      operator = embeddedOperator(database, folder.secrets.secretKey);
      await recallNewAccounts(database);
      newAccounts = await seedOnce(database, operator, settings);
      realtime = await openRealtime(http, database, operator);
    }

    open!({ database, realtime, operator });
    // With port 0 the system chooses one, so the real number is read from the open server.
    const { port } = http.address() as AddressInfo;
    const host = settings.host === "0.0.0.0" || settings.host === "::" ? "localhost" : settings.host;
    // An IPv6 host such as ::1 goes into brackets, since its colons would run into the one before
    // the port.
    const origin = `http://${host.includes(":") ? `[${host}]` : host}:${port}`;
    return { origin, http, database, folder, recogniser, newAccounts, stop };
  } catch (error) {
    // An error while stopping is dropped, so that the caller learns why the start failed.
    await stop().catch(() => {});
    throw error;
  }
}

/**
 * Undefined and null differ here: without a snapshot the database gets a folder, while null or a
 * Blob keeps it in memory.
 */
export function openDatabaseOf(
  { path, secrets }: DataFolder,
  { migrationsDir }: Settings,
  snapshot?: ServerOptions["snapshot"],
): Promise<Database> {
  return openDatabase({
    folder: snapshot === undefined ? join(path, "database") : null,
    snapshot: snapshot ?? undefined,
    objectsFolder: join(path, "objects"),
    migrationsDir,
    tokenSecret: secrets.tokenSecret,
    secretKey: secrets.secretKey,
  });
}

/**
 * Looks back one day, so that accounts made shortly before a restart are noted again, oldest first
 * and with their own time of creation.
 */
async function recallNewAccounts(database: Database) {
  const rows = await database.sql<{ id: string; created_at: string }>(
    "select id, created_at from auth.users where created_at > now() - interval '1 day' order by created_at",
  );
  for (const { id, created_at } of rows) noteNewAccount(id, undefined, Date.parse(created_at));
}

function listen(http: Server, { port, host }: Settings): Promise<void> {
  return new Promise((resolve, reject) => {
    http.once("error", (error) => {
      const reason = {
        EADDRINUSE: `Port ${port} is taken by another program. Stop it, or choose another port with PORT.`,
        EACCES: `This user may not open port ${port}. Choose one above 1023 with PORT.`,
        EADDRNOTAVAIL: `This machine has no address ${host}. Choose another with HOST.`,
      }[errorCode(error) ?? ""];
      reject(reason ? new StartError(reason) : error);
    });
    http.listen(port, host, resolve);
  });
}
