import { Worker } from "node:worker_threads";
import { StartError } from "./errors";

/** What a thread sends: the answer to a call, something that happened, or why it has to stop. */
export type Message = {
  id?: number;
  result?: unknown;
  error?: { message: string; code?: string; isStartError?: boolean };
  event?: unknown;
  stopped?: string;
};

export type Thread = {
  call<T>(name: string, ...args: unknown[]): Promise<T>;
  /** Why it works no more; null while it does. */
  stopped: Error | null;
  /** Whatever it is doing. */
  end(): Promise<void>;
};

export function startThread(script: URL, onEvent: (event: unknown) => void = () => {}): Thread {
  // Without the flags of this process: they may be about its own first script.
  const worker = new Worker(script, { execArgv: [] });
  const calls = new Map<number, { resolve(result: unknown): void; reject(error: Error): void }>();
  let last = 0;

  const thread: Thread = {
    stopped: null,
    call: <T>(name: string, ...args: unknown[]) =>
      new Promise<T>((resolve, reject) => {
        if (thread.stopped) return reject(thread.stopped);
        last += 1;
        calls.set(last, { resolve: resolve as (result: unknown) => void, reject });
        worker.postMessage({ id: last, name, args });
      }),
    async end() {
      await worker.terminate();
    },
  };

  worker.on("message", ({ id, result, error, event, stopped }: Message) => {
    if (stopped !== undefined) thread.stopped = new StartError(stopped);
    else if (id === undefined) onEvent(event);
    else {
      const call = calls.get(id);
      calls.delete(id);
      if (error) call?.reject(revive(error));
      else call?.resolve(result);
    }
  });
  worker.on("error", (error) => {
    thread.stopped ??= error;
  });
  worker.on("exit", () => {
    thread.stopped ??= new Error("this thread has ended");
    for (const { reject } of calls.values()) reject(thread.stopped);
    calls.clear();
  });
  return thread;
}

const revive = ({ message, code, isStartError }: NonNullable<Message["error"]>) =>
  Object.assign(isStartError ? new StartError(message) : new Error(message), code && { code });
