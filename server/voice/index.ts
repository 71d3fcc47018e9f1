import { spawn } from "node:child_process";
import { fileURLToPath } from "node:url";
import { LRU } from "../lru";

const SCRIPT = fileURLToPath(new URL("./speak.mjs", import.meta.url));
const WORDS_A_MINUTE = 160;
const AT_ONCE = 3;
const TIMEOUT_MS = 20_000;
/** Both take syllables in Latin letters. */
const VOICES = { zh: "cmn-latn-pinyin", yue: "yue-latn-jyutping" };

export type Utterance = { text: string; language: "zh" | "yue"; rate: number; volume: number };

const spoken = new LRU<Buffer>(200);
const waiting: (() => void)[] = [];
let speaking = 0;

/** A WAV clip of the text, from the voice that every machine has. */
export function speak(utterance: Utterance): Promise<Buffer> {
  return spoken.getOr(JSON.stringify(utterance), async () => {
    if (speaking >= AT_ONCE) await new Promise<void>((start) => waiting.push(start));
    speaking += 1;
    try {
      return await synthesize(utterance);
    } finally {
      speaking -= 1;
      waiting.shift()?.();
    }
  });
}

async function synthesize({ text, language, rate, volume }: Utterance): Promise<Buffer> {
  // The dictionaries take a second to load, which the start of the server need not wait for.
  const { toReadings } = await import("./readings");
  const order = JSON.stringify({
    text: toReadings(text, language),
    voice: VOICES[language],
    speed: Math.round(WORDS_A_MINUTE * rate),
    volume: Math.round(volume * 2),
  });
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [SCRIPT], {
      stdio: ["pipe", "pipe", "ignore"],
      timeout: TIMEOUT_MS,
    });
    const chunks: Buffer[] = [];
    child.stdout.on("data", (chunk: Buffer) => chunks.push(chunk));
    child.on("error", reject);
    child.on("close", (code) => {
      const clip = Buffer.concat(chunks);
      if (code === 0 && clip.length > 44) resolve(clip);
      else reject(new Error(`the local voice ended with ${code}`));
    });
    child.stdin.on("error", () => {});
    child.stdin.end(order);
  });
}
