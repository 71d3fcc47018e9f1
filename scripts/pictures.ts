/**
 * Writes every drawing as a picture file on white, ready for an asset host.
 *   tsx scripts/pictures.ts              all into content-assets/ (only what changed)
 *   tsx scripts/pictures.ts --sheet DIR [WORD …]   contact sheets of the drawings whose file or group has one of the words
 */
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import sharp from "sharp";
import { allDrawings } from "../pictures/index";
import { type Drawings, toSvg } from "../pictures/kit";
import { writePictures } from "../pictures/write";

/**
 * Lays the chosen drawings out in a grid, 30 to a sheet, and writes the numbered sheets one after
 * another. If no name matches, no file is written, but the folder is still made.
 */
async function writeSheets(drawings: Drawings, folder: string, words: string[]): Promise<void> {
  mkdirSync(folder, { recursive: true });
  // Without words every drawing is taken; otherwise one word found anywhere in the name is enough.
  const names = Object.keys(drawings).filter(
    (name) => !words.length || words.some((word) => name.includes(word)),
  );
  const [columns, cell, label] = [6, 200, 24];
  const perSheet = columns * 5;
  for (let start = 0; start < names.length; start += perSheet) {
    const part = names.slice(start, start + perSheet);
    const rows = Math.ceil(part.length / columns);
    // A picture is 192 wide, with a margin of 4 in its cell of 200. The eighth one (i = 7) stands
    // in column 1 and row 1: left 204, top 228.
    const tiles = await Promise.all(
      part.map(async (name, i) => ({
        input: await sharp(Buffer.from(toSvg(drawings[name]!)))
          .resize(cell - 8)
          .png()
          .toBuffer(),
        left: (i % columns) * cell + 4,
        top: Math.floor(i / columns) * (cell + label) + 4,
      })),
    );
    const texts = part
      .map(
        (name, i) =>
          `<text x="${(i % columns) * cell + cell / 2}" y="${Math.floor(i / columns) * (cell + label) + cell + 14}" font-size="15" text-anchor="middle" font-family="sans-serif">${name}</text>`,
      )
      .join("");
    // The last sheet is only as high as its rows need: 8 drawings take 2 rows, so 448.
    const [width, height] = [columns * cell, rows * (cell + label)];
    const labels = Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${texts}</svg>`,
    );
    const file = join(folder, `sheet-${String(start / perSheet + 1).padStart(2, "0")}.png`);
    // The labels are one transparent layer as large as the sheet, laid over the tiles.
    await sharp({ create: { width, height, channels: 3, background: "#d8dee4" } })
      .composite([...tiles, { input: labels, left: 0, top: 0 }])
      .png()
      .toFile(file);
    console.log(file);
  }
}

const [mode, folder, ...words] = process.argv.slice(2);
const drawings = await allDrawings();
// With --sheet but no folder, the pictures are written as if no mode were given.
if (mode === "--sheet" && folder) await writeSheets(drawings, folder, words);
else console.log(`${await writePictures(drawings)} of ${Object.keys(drawings).length} pictures drawn`);
