/*
 * Renders drawings through SVG into image files, skipping those whose SHA-1 hash matches the index
 * kept beside the pictures. Hashes are compared first, the changed drawings are then rendered in
 * batches, and the index is replaced last.
 */
import { createHash } from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import sharp from "sharp";
import { type Drawings, toSvg } from "./kit";

const OUT = fileURLToPath(new URL("../content-assets/", import.meta.url));
const INDEX = join(OUT, ".drawn.json");

async function inBatches<T>(list: T[], size: number, work: (one: T) => Promise<void>): Promise<void> {
  for (let i = 0; i < list.length; i += size) await Promise.all(list.slice(i, i + size).map(work));
}

/** Writes the drawings that changed since the last time, as JPEG files where their names say nothing else; answers how many. */
export async function writePictures(drawings: Drawings): Promise<number> {
  mkdirSync(OUT, { recursive: true });
  let drawn: Record<string, string> = {};
  try {
    drawn = JSON.parse(readFileSync(INDEX, "utf8"));
  } catch {
    // first run
  }
  // The hash covers the drawing alone, so a change to toSvg or to the JPEG quality redraws nothing
  // until the index is deleted.
  const hashes = Object.fromEntries(
    Object.entries(drawings).map(([name, drawing]) => [
      name,
      createHash("sha1").update(drawing).digest("hex"),
    ]),
  );
  const changed = Object.keys(drawings).filter((name) => drawn[name] !== hashes[name]);
  await inBatches(changed, 16, async (name) => {
    const picture = sharp(Buffer.from(toSvg(drawings[name]!))).flatten({ background: "#fff" });
    if (name.endsWith(".png")) await picture.png({ palette: true }).toFile(join(OUT, name));
    else await picture.jpeg({ quality: 86 }).toFile(join(OUT, `${name}.jpg`));
  });
  // Reached only when every batch has succeeded: a failed render rejects earlier, so the old index
  // stays and the next run draws the same changes again.
  writeFileSync(INDEX, JSON.stringify(hashes));
  return changed.length;
}
