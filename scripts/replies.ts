/**
 * Learns from the examples in scripts/replies how refusals, error texts and remarks differ from what was asked for, and
 * writes the table of their pieces:
 *   tsx scripts/replies.ts
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { spellReply } from "../src/speech/ai/spellReply";
import { learnPoints, writePieces } from "./learning";

const EXAMPLES = fileURLToPath(new URL("replies/", import.meta.url));
const TABLE = fileURLToPath(new URL("../src/speech/ai/remarks.table.ts", import.meta.url));
export const REMARKS = "remarks.txt";

/** One example a line; a line break within it stands as \n. */
export const readExamples = (file: string): string[] =>
  readFileSync(EXAMPLES + file, "utf8")
    .split("\n")
    .filter(Boolean)
    .map((line) => line.replaceAll("\\n", "\n"));

export const listAnswers = (): string[] => readdirSync(EXAMPLES).filter((file) => file !== REMARKS);

function buildTable(): string {
  const wanted = readExamples(REMARKS).map(spellReply);
  const others = listAnswers().flatMap(readExamples).map(spellReply);
  const sources = [...wanted, ...others];
  const points = learnPoints({ wanted, others, sources, share: 0.5, rounds: 500, step: 0.03, thrift: 2e-5 });
  console.info(`${points.size} pieces`);
  return [
    "// Written by scripts/replies.ts from the examples.",
    'import type { PieceTable } from "@/language";',
    "",
    "/** What every text begins with. */",
    `export const START = ${points.get("") ?? 0};`,
    "",
    ...writePieces(points),
  ].join("\n");
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(TABLE, buildTable());
