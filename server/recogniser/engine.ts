import { type ChildProcess, fork } from "node:child_process";
import { fileURLToPath } from "node:url";

const SCRIPT = fileURLToPath(new URL("./hear.mjs", import.meta.url));
/** The page has given up by then. */
const LIMIT_MS = 20_000;
/** Then the process goes, and half a gigabyte of memory with it. */
const REST_MS = 10 * 60_000;

/** Without a text, the request held no recording that can be played. */
export type Heard = { text?: string };

type Job = { sent: Buffer | null; resolve(heard: Heard | null): void; reject(error: Error): void };

const sizeOf = ({ sent }: Pick<Job, "sent">) => sent?.length ?? 0;

export type Engine = ReturnType<typeof createEngine>;

/** The process that understands speech. It is there when it is needed, and anew after it has ended. */
export function createEngine(modelFiles: readonly string[]) {
  const waiting: Job[] = [];
  let isWorking = false;
  let running: ChildProcess | null = null;
  let rest: NodeJS.Timeout | undefined;

  function open(): ChildProcess {
    const opened = fork(SCRIPT, modelFiles, {
      execArgv: [],
      serialization: "advanced",
      stdio: ["ignore", "ignore", "ignore", "ipc"],
    });
    const end = () => {
      if (running === opened) running = null;
    };
    opened.on("exit", end).on("error", end);
    // It doesn't keep this process alive.
    opened.unref();
    opened.channel?.unref();
    return opened;
  }

  function close() {
    clearTimeout(rest);
    running?.kill();
    running = null;
  }

  /** Without a request it only opens the model. */
  function ask(sent: Buffer | null): Promise<Heard> {
    running ??= open();
    const asked = running;
    return new Promise((resolve, reject) => {
      const settle = () => {
        clearTimeout(timer);
        asked.off("message", onHeard).off("exit", onEnd).off("error", onEnd);
      };
      const onHeard = (heard: Heard) => {
        settle();
        resolve(heard);
      };
      const onEnd = () => {
        settle();
        reject(new Error("the recogniser ended"));
      };
      const timer = setTimeout(() => {
        asked.kill("SIGKILL");
        running = null;
        onHeard({});
      }, LIMIT_MS);
      asked.on("message", onHeard).on("exit", onEnd).on("error", onEnd);
      // Where nothing can be sent any more, the end is about to be told.
      asked.send({ sent }, () => {});
    });
  }

  async function work() {
    if (isWorking) return;
    isWorking = true;
    clearTimeout(rest);
    // One at a time: when the process ends, nobody else's recording is lost.
    for (let job = waiting.shift(); job; job = waiting.shift()) {
      const { sent, resolve, reject } = job;
      // The end may have had another reason than this recording.
      await ask(sent)
        .catch(() => ask(sent))
        .then(resolve, reject);
    }
    isWorking = false;
    rest = setTimeout(close, REST_MS).unref();
  }

  /** null for whoever has left before it was their turn. */
  const hear = (sent: Buffer | null, signal?: AbortSignal) =>
    new Promise<Heard | null>((resolve, reject) => {
      if (signal?.aborted) return resolve(null);
      const job = { sent, resolve, reject };
      // A story told for minutes keeps no single word waiting.
      const place = waiting.findIndex((other) => sizeOf(other) > sizeOf(job));
      waiting.splice(place < 0 ? waiting.length : place, 0, job);
      signal?.addEventListener("abort", () => {
        const index = waiting.indexOf(job);
        if (index >= 0) waiting.splice(index, 1);
        resolve(null);
      });
      void work();
    });

  return {
    hear,
    /** Opens the model; fails where that can't be done. */
    open: () => hear(null),
    close,
  };
}
