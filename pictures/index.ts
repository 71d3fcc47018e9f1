import { readdirSync } from "node:fs";
import { fileURLToPath, pathToFileURL } from "node:url";
import type { Drawings } from "./kit";

const FOLDER = new URL("./drawings/", import.meta.url);

/** All drawings by file name; each file in drawings/ exports one group of them as its default. */
export async function allDrawings(): Promise<Drawings> {
  const all: Drawings = {};
  for (const file of readdirSync(fileURLToPath(FOLDER)).sort()) {
    if (!file.endsWith(".ts")) continue;
    const group = (await import(pathToFileURL(fileURLToPath(new URL(file, FOLDER))).href)) as {
      default: Drawings;
    };
    for (const [name, drawing] of Object.entries(group.default)) {
      if (name in all) throw new Error(`pictures: "${name}" is drawn twice, the second time in ${file}`);
      all[name] = drawing;
    }
  }
  return all;
}
