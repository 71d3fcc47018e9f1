import { type Call, NeverBegun, startThread, type Thread } from "../thread";
import { type Burden, isSlow, isTooMuch, measureBurden } from "./burden";
import type { DatabaseOptions } from "./engine";
import type { SentRequest } from "./serve";

const SCRIPT = new URL("./thread.mjs", import.meta.url);
/** Longer than the last flush takes, shorter than the patience of whatever stops this server. */
const CLOSE_MS = 5000;
const REOPEN_MS = 5000;
const LOOK_MS = 50;

type Reports = {
  /** What a request has taken of the database, where that was more than a moment. */
  onBurden(request: SentRequest, burden: Burden): void;
  tell(line: string): void;
};

/** The database had to stop in the middle of a call, or cannot be opened. */
export class OutOfOrder extends Error {}

/**
 * The database runs in a thread of its own: pages go out while it works. Where it gets stuck, on a full disk above all,
 * the thread is ended and the next call opens the database anew. So is it where a single request keeps it from everybody
 * else: nothing but its thread can be stopped, and what the others had asked for is done by the next one.
 */
export async function keepDatabase(options: DatabaseOptions, { onBurden, tell }: Reports) {
  const { patienceMs } = options;
  const listeners = new Map<string, (payload: string) => void>();
  let machineName: string | null = null;

  const threads = new Set<Thread>();
  function prepare(): Thread {
    const started = startThread(SCRIPT, (event) => {
      const { channel, payload } = event as { channel: string; payload: string };
      listeners.get(channel)?.(payload);
    });
    threads.add(started);
    return started;
  }
  async function end(old: Thread, culprit?: Call) {
    await old.end(culprit);
    threads.delete(old);
  }

  async function open(started: Thread): Promise<Thread> {
    try {
      machineName = await started.call<string | null>("open", options);
      for (const channel of listeners.keys()) await started.call("listen", channel);
      return started;
    } catch (error) {
      const reason = started.stopped;
      await end(started);
      throw reason ?? error;
    }
  }

  let thread = await open(prepare());
  /** Has loaded its programs already, for when the one at work has to be ended. */
  let spare: Thread | null = null;
  let isClosed = false;
  let reopening: Promise<void> | null = null;
  let reopenedAt = 0;

  async function reopen() {
    reopenedAt = Date.now();
    const next = spare ?? prepare();
    spare = null;
    try {
      thread = await open(next);
      tell("The database is open again.");
    } catch (error) {
      thread.stopped = error as Error;
    }
    reopening = null;
  }

  async function stop(culprit: Call) {
    tell("A request was stopped that kept the database from everybody else.");
    await end(thread, culprit);
    await reopen();
  }

  let watched: { work: Call; measure: () => Burden; burden: Burden | null } | null = null;

  function look() {
    const work = thread.work?.name === "fetch" ? thread.work : null;
    if (reopening || isClosed) return;
    if (work !== watched?.work) {
      watched = work && { work, measure: measureBurden(machineName), burden: null };
      return;
    }
    if (!watched) return;
    watched.burden = watched.measure();
    if (isSlow(watched.burden, patienceMs)) spare ??= prepare();
    if (!isTooMuch(watched.burden, patienceMs)) return;
    onBurden(watched.work.args[0] as SentRequest, watched.burden);
    watched = null;
    reopening = stop(work!);
  }

  /** At once: whoever hears the answer could ask again before the next look. */
  function settle(request: unknown) {
    if (!watched || watched.work.args[0] !== request) return;
    if (watched.burden) onBurden(request as SentRequest, watched.measure());
    watched = null;
  }

  // What is in memory alone would be lost with the thread.
  const watching = options.folder ? setInterval(look, LOOK_MS).unref() : undefined;

  async function call<T>(name: string, ...args: unknown[]): Promise<T> {
    if (!isClosed) {
      if (thread.stopped && Date.now() - reopenedAt > REOPEN_MS) reopening ??= reopen();
      await reopening;
    }
    const current = thread;
    try {
      return await current.call<T>(name, ...args);
    } catch (error) {
      if (error instanceof NeverBegun && !isClosed) return call(name, ...args);
      throw error === current.stopped ? new OutOfOrder((error as Error).message) : error;
    } finally {
      settle(args[0]);
    }
  }

  return {
    call,
    async listen(channel: string, onPayload: (payload: string) => void) {
      await call("listen", channel);
      listeners.set(channel, onPayload);
    },
    async close() {
      isClosed = true;
      clearInterval(watching);
      const closed = Promise.resolve(reopening)
        .then(() => thread.call("close"))
        .catch(() => {});
      let timer: NodeJS.Timeout | undefined;
      await Promise.race([closed, new Promise((late) => (timer = setTimeout(late, CLOSE_MS)))]);
      clearTimeout(timer);
      await Promise.all([...threads].map((started) => started.end()));
    },
  };
}
