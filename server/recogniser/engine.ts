import { type ChildProcess, fork } from "node:child_process";
import { fileURLToPath } from "node:url";
import { LISTENING_MS } from "../../src/speech/serviceState";

const SCRIPT = fileURLToPath(new URL("./hear.mjs", import.meta.url));
/** Then the process goes, and half a gigabyte of memory with it. */
const REST_MS = 10 * 60_000;

/** Without a text, the request held no recording that can be played, or there was no time to hear it to its end. */
export type Heard = { text?: string; isTooLate?: boolean };

type Job = {
  sent: Buffer;
  caller: string;
  /** How many of the same caller were waiting before it. */
  turn: number;
  resolve(heard: Heard | null): void;
  reject(error: Error): void;
};

export type Engine = ReturnType<typeof createEngine>;

/** The process that understands speech. It is there when it is needed, and anew after it has ended. */
export function createEngine(modelFiles: readonly string[], limitMs = LISTENING_MS) {
  const waiting: Job[] = [];
  let isWorking = false;
  let running: ChildProcess | null = null;
  let rest: NodeJS.Timeout | undefined;
  let isOver = false;

  function open(): ChildProcess {
    const opened = fork(SCRIPT, modelFiles, {
      execArgv: [],
      stdio: ["pipe", "ignore", "ignore", "ipc"],
    });
    const end = () => {
      if (running === opened) running = null;
    };
    opened.on("exit", end).on("error", end);
    // Whoever waits for an answer hears of the end by "exit".
    opened.stdin!.on("error", () => {});
    // It doesn't keep this process alive.
    opened.unref();
    opened.channel?.unref();
    return opened;
  }

  function close() {
    running?.kill();
    running = null;
  }

  /** An empty request only opens the model. */
  function ask(sent: Buffer): Promise<Heard> {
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
        onHeard({ isTooLate: true });
      }, limitMs);
      asked.on("message", onHeard).on("exit", onEnd).on("error", onEnd);
      // Not as a message: to pack megabytes into one would hold everybody up.
      const head = Buffer.alloc(4);
      head.writeUInt32LE(sent.length);
      asked.stdin!.write(head);
      asked.stdin!.write(sent);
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
        .catch((error) => (isOver ? Promise.reject(error) : ask(sent)))
        .then(resolve, reject);
    }
    isWorking = false;
    rest = setTimeout(close, REST_MS).unref();
  }

  /** null for whoever has left before it was their turn. */
  const hear = (sent: Buffer, caller: string, signal?: AbortSignal) =>
    new Promise<Heard | null>((resolve, reject) => {
      if (signal?.aborted) return resolve(null);
      const turn = waiting.filter((other) => other.caller === caller).length;
      const job = { sent, caller, turn, resolve, reject };
      // Everybody's first recording comes before anybody's second: whoever sends hundreds waits for themselves.
      const place = waiting.findIndex((other) => other.turn > turn);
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
    open: () => hear(Buffer.alloc(0), ""),
    stop() {
      isOver = true;
      waiting.length = 0;
      close();
    },
  };
}
