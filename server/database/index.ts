import { startThread, type Thread } from "../thread";
import { unavailable } from "./answers";
import type { DatabaseOptions } from "./engine";
import type { SentRequest, SentResponse } from "./serve";

export type { DatabaseOptions };

export type Database = {
  /** Answers /auth/v1, /rest/v1 and /storage/v1 under the caller's own rights. */
  fetch(request: Request): Promise<Response>;
  /** Runs as the owner, past every row rule: for the server's own work only. */
  sql<Row = Record<string, unknown>>(query: string, params?: unknown[]): Promise<Row[]>;
  /** Calls back with what the database's own code sends by `pg_notify`. */
  listen(channel: string, onPayload: (payload: string) => void): Promise<void>;
  /** Everything in it, to start another one from. */
  snapshot(): Promise<Uint8Array>;
  close(): Promise<void>;
};

const SCRIPT = new URL("./thread.mjs", import.meta.url);
/** Longer than the last flush takes, shorter than the patience of whatever stops this server. */
const CLOSE_MS = 5000;
const REOPEN_MS = 5000;
const OUT_OF_ORDER = "服务器暂时无法读取或保存数据，请稍后重试";

/**
 * The database runs in a thread of its own: pages go out while it works, and where it gets stuck, on a full disk above
 * all, the thread is ended and the next request opens the database anew.
 */
export async function openDatabase(options: DatabaseOptions): Promise<Database> {
  const listeners = new Map<string, (payload: string) => void>();

  async function open(): Promise<Thread> {
    const started = startThread(SCRIPT, (event) => {
      const { channel, payload } = event as { channel: string; payload: string };
      listeners.get(channel)?.(payload);
    });
    try {
      await started.call("open", options);
      for (const channel of listeners.keys()) await started.call("listen", channel);
      return started;
    } catch (error) {
      const reason = started.stopped;
      await started.end();
      throw reason ?? error;
    }
  }

  let thread = await open();
  let isClosed = false;
  let reopening: Promise<void> | null = null;
  let reopenedAt = 0;
  let told = "";

  /** Every request would say the same. */
  function tell(line: string) {
    if (line !== told) console.error(`[server] ${line}`);
    told = line;
  }

  async function reopen() {
    reopenedAt = Date.now();
    try {
      thread = await open();
      tell("The database is open again.");
    } catch (error) {
      thread.stopped = error as Error;
    }
    reopening = null;
  }

  async function call<T>(name: string, ...args: unknown[]): Promise<T> {
    if (thread.stopped && !isClosed) {
      if (Date.now() - reopenedAt > REOPEN_MS) reopening ??= reopen();
      await reopening;
    }
    return thread.call<T>(name, ...args);
  }

  return {
    async fetch(request) {
      const { url, method } = request;
      const body = request.body && new Uint8Array(await request.arrayBuffer());
      const sent: SentRequest = { url, method, headers: [...request.headers], body };
      try {
        const answer = await call<SentResponse>("fetch", sent);
        return new Response(answer.body?.length ? answer.body : null, answer);
      } catch (error) {
        if (!thread.stopped) throw error;
        tell(`The database stopped. ${thread.stopped.message}`);
        return unavailable(OUT_OF_ORDER, "57P03");
      }
    },
    sql: (query, params = []) => call("query", query, params),
    async listen(channel, onPayload) {
      await call("listen", channel);
      listeners.set(channel, onPayload);
    },
    snapshot: () => call("snapshot"),
    async close() {
      isClosed = true;
      const closed = thread.call("close").catch(() => {});
      let timer: NodeJS.Timeout | undefined;
      await Promise.race([closed, new Promise((late) => (timer = setTimeout(late, CLOSE_MS)))]);
      clearTimeout(timer);
      await thread.end();
    },
  };
}
