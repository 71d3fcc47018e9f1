/**
 * Learns from the examples which pieces of a sentence speak of despair, and writes the table of their points:
 *   tsx scripts/despair.ts
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { DESPAIR, EVERYDAY, OF_THEMSELVES } from "../src/language/despair/examples.bank";
import { listPieces } from "../src/language/despair/resemblance";
import { toSentences } from "../src/language/despair/sentences";

const SOURCES = fileURLToPath(new URL("../src/", import.meta.url));
const TABLE = `${SOURCES}language/despair/pieces.table.ts`;

/** In how many examples a piece has to stand. */
const LEAST = 2;
const ROUNDS = 250;
const STEP = 0.05;
/** Keeps the points of rare pieces small. */
const RESTRAINT = 3e-5;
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

/** A logistic regression by gradient descent: what tells one kind of sentence from the other. */
function learn(despair: readonly string[], others: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const piece of despair.flatMap((sentence) => [...listPieces(sentence)])) {
    counts.set(piece, (counts.get(piece) ?? 0) + 1);
  }
  // The empty piece stands in every sentence.
  const pieces = ["", ...[...counts].filter(([, count]) => count >= LEAST).map(([piece]) => piece)];
  const places = new Map(pieces.map((piece, place) => [piece, place]));
  const rows = [...despair, ...others].map((sentence) => [
    0,
    ...[...listPieces(sentence)].flatMap((piece) => places.get(piece) ?? []),
  ]);
  const points = new Float64Array(pieces.length);
  const mean = new Float64Array(pieces.length);
  const spread = new Float64Array(pieces.length);
  for (let round = 1; round <= ROUNDS; round++) {
    const slope = points.map((value, place) => (place === 0 ? 0 : RESTRAINT * value));
    for (const [index, row] of rows.entries()) {
      const isDespair = index < despair.length;
      const sum = row.reduce((total, place) => total + points[place]!, 0);
      const weight = isDespair ? 0.2 / despair.length : 0.8 / others.length;
      const fault = (1 / (1 + Math.exp(-sum)) - (isDespair ? 1 : 0)) * weight;
      for (const place of row) slope[place]! += fault;
    }
    // Adam: large steps for pieces that are seldom met.
    for (const [place, value] of slope.entries()) {
      mean[place] = 0.9 * mean[place]! + 0.1 * value;
      spread[place] = 0.999 * spread[place]! + 0.001 * value ** 2;
      const step = mean[place]! / (1 - 0.9 ** round);
      points[place]! -= (STEP * step) / (Math.sqrt(spread[place]! / (1 - 0.999 ** round)) + 1e-9);
    }
  }
  return new Map(pieces.map((piece, place) => [piece, points[place]!]));
}

const repeat = (sentences: readonly string[], times: number): string[] =>
  Array.from({ length: times }, () => sentences).flat();

type Points = ReadonlyMap<string, number>;

/** In whole tenths; what speaks neither for despair nor against it is left out. */
const toPoints = (learned: ReadonlyMap<string, number>): Points =>
  new Map(
    [...learned]
      .map(([piece, value]) => [piece, Math.round(10 * value)] as const)
      .filter(([piece, value]) => piece && value),
  );

const weigh = (sentence: string, points: Points): number =>
  [...listPieces(sentence)].reduce((sum, piece) => sum + (points.get(piece) ?? 0), 0);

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
  const first = toPoints(learn(despair, weighted));
  const mistaken = others.filter((sentence) => weigh(sentence, first) > 0);
  const points = toPoints(learn(despair, [...weighted, ...repeat(mistaken, 10)]));
  const rank = (sentences: readonly string[], share: number) =>
    sentences.map((sentence) => weigh(sentence, points)).sort((a, b) => a - b)[
      Math.floor(sentences.length * share)
    ]!;
  // Halfway between the two kinds, but for the oddest of each.
  const needed = Math.round((rank(others, 0.999) + rank(despair, 0.01)) / 2);
  const found = despair.filter((sentence) => weigh(sentence, points) >= needed).length;
  console.info(`${points.size} pieces find ${found} of ${despair.length} sentences from ${needed} points on`);
  const groups = new Map<number, string[]>();
  for (const [piece, value] of points) groups.set(value, [...(groups.get(value) ?? []), piece]);
  const rows = [...groups].sort(([a], [b]) => b - a);
  return [
    "// Written by scripts/despair.ts from the examples.",
    "/** So many points make a sentence one of despair. */",
    `export const NEEDED = ${needed};`,
    "",
    "/** Pieces of sentences by their points. ^ is the beginning, $ the end. */",
    "export const PIECES: readonly (readonly [points: number, pieces: string])[] = [",
    ...rows.map(([value, pieces]) => `  [${value}, ${JSON.stringify(pieces.join(" "))}],`),
    "];",
    "",
  ].join("\n");
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeFileSync(TABLE, buildTable());
