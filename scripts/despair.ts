/**
 * Learns from the examples which pieces of a sentence speak of despair, and writes the table of their points:
 *   tsx scripts/despair.ts
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { DESPAIR, EVERYDAY, OF_THEMSELVES } from "../src/language/despair/examples.bank";
import { toSentences } from "../src/language/despair/sentences";
import { learnPoints, weigh, writePieces } from "./learning";

const SOURCES = fileURLToPath(new URL("../src/", import.meta.url));
const TABLE = `${SOURCES}language/despair/pieces.table.ts`;

const LESSON = { share: 0.2, rounds: 250, step: 0.05, restraint: 3e-5 };
/** The banks are many, and few of their sentences are like what people say of themselves. */
const EVERYDAY_WEIGHT = 6;

/** What the trainings show: whoever copies or repeats it isn't in despair. */
export function readBanks(): string[] {
  const texts = readdirSync(SOURCES, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.bank\.ts$|scenes.level|testAccounts/.test(file) && !file.includes("despair"))
    .flatMap((file) => [...readFileSync(SOURCES + file, "utf8").matchAll(/"((?:[^"\\\n]|\\.)*)"/g)])
    .map(([, text = ""]) => text.replaceAll("\\n", "\n"))
    // Lists of words are no sentences.
    .filter((text) => /\p{Script=Han}{4}/u.test(text) && text.split(" ").length < 4);
  return [...new Set(texts)];
}

const repeat = (sentences: readonly string[], times: number): string[] =>
  Array.from({ length: times }, () => sentences).flat();

function buildTable(): string {
  const despair = Object.values(DESPAIR).flat().flatMap(toSentences);
  const everyday = Object.values(EVERYDAY).flat().flatMap(toSentences);
  const ofThemselves = Object.values(OF_THEMSELVES).flatMap(([beginnings, ends]) =>
    beginnings
      .split(" ")
      .flatMap((beginning) => ends.split(" ").flatMap((end) => toSentences(beginning + end))),
  );
  const banks = readBanks().flatMap(toSentences);
  const others = [...banks, ...ofThemselves, ...everyday];
  const weighted = [...banks, ...ofThemselves, ...repeat(everyday, EVERYDAY_WEIGHT)];
  // A second time, with more weight on whatever the first took for despair.
  const lesson = { wanted: despair, sources: despair, ...LESSON };
  const first = learnPoints({ ...lesson, others: weighted });
  const mistaken = others.filter((sentence) => weigh(sentence, first) > 0);
  const points = learnPoints({ ...lesson, others: [...weighted, ...repeat(mistaken, 10)] });
  const rank = (sentences: readonly string[], share: number) =>
    sentences.map((sentence) => weigh(sentence, points)).sort((a, b) => a - b)[
      Math.floor(sentences.length * share)
    ]!;
  // Halfway between the two kinds, but for the oddest of each.
  const needed = Math.round((rank(others, 0.999) + rank(despair, 0.01)) / 2);
  const found = despair.filter((sentence) => weigh(sentence, points) >= needed).length;
  console.info(`${points.size} pieces find ${found} of ${despair.length} sentences from ${needed} points on`);
  return [
    "// Written by scripts/despair.ts from the examples.",
    'import type { PieceTable } from "../text";',
    "",
    "/** So many points make a sentence one of despair. */",
    `export const NEEDED = ${needed};`,
    "",
    ...writePieces(points),
  ].join("\n");
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(TABLE, buildTable());
