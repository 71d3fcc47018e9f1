import { type ChildProcess, fork } from "node:child_process";
import { fileURLToPath } from "node:url";

const SCRIPT = fileURLToPath(new URL("./speak.mjs", import.meta.url));
const TIMEOUT_MS = 20_000;
/** Then a speaker who has nothing to say goes, and its memory with it. */
const REST_MS = 60_000;

export type Order = { text: string; voice: string; speed: number; volume: number };

const resting = new Map<ChildProcess, NodeJS.Timeout>();

function findSpeaker(): ChildProcess {
  for (const [speaker, timer] of resting) {
    clearTimeout(timer);
    resting.delete(speaker);
    if (speaker.connected) return speaker;
  }
  const speaker = fork(SCRIPT, {
    execArgv: [],
    serialization: "advanced",
    stdio: ["ignore", "ignore", "ignore", "ipc"],
  });
  // None of them keeps this process alive.
  speaker.unref();
  speaker.channel?.unref();
  return speaker;
}

/** The order as a WAV file, spoken by a process that others wait for, too, when it is free. */
export function synthesize(order: Order): Promise<Buffer> {
  const speaker = findSpeaker();
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => speaker.kill(), TIMEOUT_MS);
    const finish = (answer: () => void) => {
      clearTimeout(timer);
      speaker.removeAllListeners();
      answer();
    };
    speaker.once("error", (error) => finish(() => reject(error)));
    speaker.once("exit", (code) => finish(() => reject(new Error(`the local voice ended with ${code}`))));
    speaker.once("message", (clip: Uint8Array) =>
      finish(() => {
        const rest = setTimeout(() => {
          resting.delete(speaker);
          speaker.disconnect();
        }, REST_MS).unref();
        resting.set(speaker, rest);
        if (clip.length > 44) resolve(Buffer.from(clip));
        else reject(new Error("the local voice said nothing"));
      }),
    );
    speaker.send(order);
  });
}
