import { Worker } from "node:worker_threads";
import { StartError } from "./errors";

/** What a thread sends: the answer to a call, what it works on, something that happened, or why it has to stop. */
export type Message = {
  id?: number;
  result?: unknown;
  error?: { message: string; code?: string; isStartError?: boolean };
  /** The call has begun; or others go ahead of it, and it has done nothing yet that couldn't be done again. */
  isBegun?: boolean;
  event?: unknown;
  stopped?: string;
};

export type Call = {
  name: string;
  args: unknown[];
  resolve(result: unknown): void;
  reject(error: Error): void;
};

export type Thread = {
  call<T>(name: string, ...args: unknown[]): Promise<T>;
  /** The call that it works on, where the thread tells. */
  work: Call | null;
  /** Why it works no more; null while it does. */
  stopped: Error | null;
  /** Whatever it is doing. Who is to blame for this hears it as `TooMuch`. */
  end(culprit?: Call): Promise<void>;
};

/** The call could not be answered, and had not begun: another thread may take it. */
export class NeverBegun extends Error {}
/** The thread was ended because of this call. */
export class TooMuch extends Error {}

export function startThread(script: URL, onEvent: (event: unknown) => void = () => {}): Thread {
  // Without the flags of this process: they may be about its own first script.
  const worker = new Worker(script, { execArgv: [] });
  const calls = new Map<number, Call>();
  let last = 0;
  let blamed: Call | undefined;

  const thread: Thread = {
    work: null,
    stopped: null,
    call: <T>(name: string, ...args: unknown[]) =>
      new Promise<T>((resolve, reject) => {
        if (thread.stopped) return reject(thread.stopped);
        last += 1;
        calls.set(last, { name, args, resolve: resolve as (result: unknown) => void, reject });
        worker.postMessage({ id: last, name, args });
      }),
    async end(culprit) {
      blamed = culprit;
      await worker.terminate();
    },
  };

  worker.on("message", ({ id, result, error, event, stopped, isBegun }: Message) => {
    if (stopped !== undefined) thread.stopped = new StartError(stopped);
    else if (id === undefined) onEvent(event);
    else {
      const call = calls.get(id);
      if (isBegun !== undefined) {
        thread.work = (isBegun && call) || null;
        return;
      }
      if (thread.work === call) thread.work = null;
      calls.delete(id);
      if (error) call?.reject(revive(error));
      else call?.resolve(result);
    }
  });
  worker.on("error", (error) => {
    thread.stopped ??= error;
  });
  // What it had sent until then has arrived by now.
  worker.on("exit", () => {
    const reason = thread.stopped ?? new Error("this thread has ended");
    thread.stopped = reason;
    for (const call of calls.values()) {
      if (call === blamed) call.reject(new TooMuch());
      else call.reject(call === thread.work ? reason : new NeverBegun(reason.message));
    }
    calls.clear();
    thread.work = null;
  });
  return thread;
}

const revive = ({ message, code, isStartError }: NonNullable<Message["error"]>) =>
  Object.assign(isStartError ? new StartError(message) : new Error(message), code && { code });
