import { readdirSync } from "node:fs";
import { fileURLToPath, pathToFileURL } from "node:url";
import type { Drawings } from "./kit";

const FOLDER = fileURLToPath(new URL("./drawings/", import.meta.url));

/** Each file in drawings/ exports one group of drawings as its default. */
export async function drawingGroups(): Promise<Record<string, Drawings>> {
  const groups: Record<string, Drawings> = {};
  for (const file of readdirSync(FOLDER).sort()) {
    if (!file.endsWith(".ts")) continue;
    const group = (await import(/* @vite-ignore */ pathToFileURL(`${FOLDER}${file}`).href)) as {
      default: Drawings;
    };
    groups[file] = group.default;
  }
  return groups;
}

/** All drawings by file name. */
export const allDrawings = async (): Promise<Drawings> =>
  Object.assign({}, ...Object.values(await drawingGroups()));
