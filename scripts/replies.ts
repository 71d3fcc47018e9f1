/**
 * Learns from the examples in scripts/replies how refusals, error texts and remarks differ from what was asked for, and
 * writes the table of their pieces:
 *   tsx scripts/replies.ts
 */
import { readdirSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { spellReply } from "../src/speech/ai/spellReply";
import { learnPoints, readLines, renderTable } from "./learning";

const EXAMPLES = fileURLToPath(new URL("replies/", import.meta.url));
const TABLE = fileURLToPath(new URL("../src/speech/ai/remarks.table.ts", import.meta.url));
export const REMARKS = "remarks.txt";

/** One example a line; a line break within it stands as \n. */
export const readExamples = (file: string): string[] =>
  readLines(EXAMPLES + file).map((line) => line.replaceAll("\\n", "\n"));

export const listAnswers = (): string[] => readdirSync(EXAMPLES).filter((file) => file !== REMARKS);

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const wanted = readExamples(REMARKS).map(spellReply);
  const others = listAnswers().flatMap(readExamples).map(spellReply);
  const sources = [...wanted, ...others];
  const points = learnPoints({ wanted, others, sources, share: 0.5, rounds: 500, step: 0.03, thrift: 2e-5 });
  writeFileSync(TABLE, renderTable(points, "scripts/replies.ts", "@/language"));
}
