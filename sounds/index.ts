import { readdirSync } from "node:fs";
import { fileURLToPath, pathToFileURL } from "node:url";
import { type Dice, dice } from "./kit/dice";
import { master } from "./kit/master";
import type { Signal } from "./kit/signal";

/** One recording: the same dice always make the same sound. */
export type Recording = (throws: Dice) => Signal;

export const RECORDINGS = fileURLToPath(new URL("./recordings/", import.meta.url));

/** Each file in recordings/ is one kind of sound, and names its files. */
export const SOUND_NAMES: readonly string[] = readdirSync(RECORDINGS)
  .filter((file) => file.endsWith(".ts"))
  .map((file) => file.slice(0, -".ts".length))
  .sort();

/** The recordings of one kind, from the first level up. */
export async function record(name: string): Promise<Signal[]> {
  const kind = (await import(/* @vite-ignore */ pathToFileURL(`${RECORDINGS}${name}.ts`).href)) as {
    default: readonly Recording[];
  };
  return kind.default.map((recording, i) => master(recording(dice(`${name} ${i + 1}`))));
}
