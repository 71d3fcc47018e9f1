import { type ChildProcess, fork } from "node:child_process";
import { fileURLToPath } from "node:url";
import { Refusal } from "../reply";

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
  // Whoever waits for an answer hears of a fault by other ways.
  speaker.on("error", () => {});
  // None of them keeps this process alive.
  speaker.unref();
  speaker.channel?.unref();
  return speaker;
}

function rest(speaker: ChildProcess) {
  const end = () => {
    resting.delete(speaker);
    speaker.disconnect();
  };
  resting.set(speaker, setTimeout(end, REST_MS).unref());
}

/** The order as a WAV file, spoken by a process that stays a while for the next one. */
export function synthesize(order: Order): Promise<Buffer> {
  const speaker = findSpeaker();
  return new Promise<Buffer>((resolve, reject) => {
    const timer = setTimeout(() => speaker.kill(), TIMEOUT_MS);
    const settle = () => {
      clearTimeout(timer);
      speaker.off("message", onClip).off("exit", onExit);
    };
    const onExit = (code: number | null) => {
      settle();
      reject(new Error(`the local voice ended with ${code}`));
    };
    const onClip = (clip: Uint8Array | null) => {
      settle();
      rest(speaker);
      if (clip === null) reject(new Refusal(413, "文字过长，请分段朗读"));
      else if (clip.length > 44) resolve(Buffer.from(clip));
      else reject(new Error("the local voice said nothing"));
    };
    speaker.on("message", onClip).on("exit", onExit);
    speaker.send(order, (error) => error && onExit(speaker.exitCode));
  });
}
