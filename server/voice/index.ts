import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { createLine } from "../database/line";
import type { ClipStore } from "./clips";
import { type Order, synthesize } from "./speakers";

const WORDS_A_MINUTE = 160;
const AT_ONCE = 3;
/** Both take syllables in Latin letters. */
const VOICES = { zh: "cmn-latn-pinyin", yue: "yue-latn-jyutping" };

/** Another program would speak otherwise: its clips have other names. */
const PROGRAM = ["./speak.mjs", "./tones.mjs"].map((name) =>
  readFileSync(new URL(name, import.meta.url), "utf8"),
);
PROGRAM.push(createRequire(import.meta.url)("espeak-ng/package.json").version);

export type Utterance = { text: string; language: "zh" | "yue"; rate: number; volume: number };

const standInLine = createLine({ atOnce: AT_ONCE, ofEach: AT_ONCE });

/** A WAV clip of the text, from the voice that every machine has. What was spoken before is among the clips. */
export async function speak(utterance: Utterance, clips: ClipStore, caller: string): Promise<Buffer> {
  const order = await writeOrder(utterance);
  const name = createHash("sha256")
    .update(JSON.stringify([PROGRAM, order]))
    .digest("hex");
  const known = await clips.read(name);
  if (known) return known;
  return standInLine(caller, async () => {
    // Others may have asked for the same meanwhile.
    const spoken = await clips.read(name);
    if (spoken) return spoken;
    const clip = await synthesize(order);
    await clips.write(name, clip).catch(() => {});
    return clip;
  });
}

async function writeOrder({ text, language, rate, volume }: Utterance): Promise<Order> {
  // The dictionaries take a second to load, which the start of the server need not wait for.
  const { toReadings } = await import("./readings");
  return {
    text: toReadings(text, language),
    voice: VOICES[language],
    speed: Math.round(WORDS_A_MINUTE * rate),
    volume: Math.round(volume * 2),
  };
}
