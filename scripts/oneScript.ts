/**
 * Writes the table by which texts in any Chinese script are compared:
 *   tsx scripts/oneScript.ts
 */
import { writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { Converter } from "opencc-js";
import { charactersOf } from "../src/language/lexicon/characterSets";
import { CANTONESE_SOUNDS } from "../src/language/matching/sounds.cantonese.table";

// The simplified characters of the mainland's standard, and those that are written in Cantonese.
const COMMON = new Set([...charactersOf("gbk", 0xb0, 0xf7), ...CANTONESE_SOUNDS]);

const CONVERTERS = ["t", "tw", "hk"].map((from) => Converter({ from, to: "cn" }));

/** Everyday spellings that the library doesn't take for the same character, the usual one first. */
const FURTHER = "着著 凳櫈 果菓 碗盌椀 铁鉄 嘴咀 恤裇 番蕃 私俬 钵砵 莲槤梿".split(" ");

export const scriptTablePath = fileURLToPath(
  new URL("../src/language/text/oneScript.table.ts", import.meta.url),
);

export function buildScriptTable(): string {
  const simplified = new Map(FURTHER.flatMap(([usual, ...others]) => others.map((other) => [other, usual!])));
  for (let code = 0x4e00; code < 0xa000; code++) {
    const character = String.fromCodePoint(code);
    const other = CONVERTERS.map((convert) => convert(character)).find(
      (converted) => converted !== character,
    );
    // Rare characters of two code units would shift all places in a text, and nobody writes them.
    if (other?.length === 1 && !simplified.has(character)) simplified.set(character, other);
  }
  const groups = new Map<string, string>();
  for (const character of simplified.keys()) {
    let last = character;
    while (simplified.has(last)) last = simplified.get(last)!;
    groups.set(last, (groups.get(last) ?? last) + character);
  }
  const common = [...groups.values()].filter((group) =>
    [...group].some((character) => COMMON.has(character)),
  );
  return [
    "// Written by scripts/oneScript.ts from opencc-js (MIT), whose data is OpenCC's (Apache 2.0).",
    "/** Groups of characters that are the same one: first the simplified, then those of other scripts and spellings. */",
    `export const SAME_CHARACTERS =\n  "${common.sort().join(" ")}";`,
    "",
  ].join("\n");
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(scriptTablePath, buildScriptTable());
