import { readFileSync } from "node:fs";
import { listPieces } from "../src/language/text/pieces";

export type Points = ReadonlyMap<string, number>;

export const readLines = (file: string): string[] => readFileSync(file, "utf8").split("\n").filter(Boolean);

interface Lesson {
  /** Texts of the kind that shall be known, and all others. */
  wanted: readonly string[];
  others: readonly string[];
  /** What is to be learned of: pieces of these texts, each in two of them at least. */
  sources: readonly string[];
  /** What the wanted ones weigh together, of 1. */
  share: number;
  rounds: number;
  step: number;
  /** Leaves the pieces away that tell little. */
  thrift: number;
}

const LEAST = 2;

/** A logistic regression by gradient descent: which pieces of a text tell its kind. */
function learn({ wanted, others, sources, share, rounds, step, thrift }: Lesson): Map<string, number> {
  const counts = new Map<string, number>();
  for (const text of sources) {
    for (const piece of listPieces(text)) counts.set(piece, (counts.get(piece) ?? 0) + 1);
  }
  // The empty piece stands in every text.
  const pieces = ["", ...[...counts].filter(([, count]) => count >= LEAST).map(([piece]) => piece)];
  const places = new Map(pieces.map((piece, place) => [piece, place]));
  const rows = [...wanted, ...others].map((text) => [
    0,
    ...[...listPieces(text)].flatMap((piece) => places.get(piece) ?? []),
  ]);
  const points = new Float64Array(pieces.length);
  const mean = new Float64Array(pieces.length);
  const spread = new Float64Array(pieces.length);
  for (let round = 1; round <= rounds; round++) {
    const slope = new Float64Array(pieces.length);
    for (const [index, row] of rows.entries()) {
      const isWanted = index < wanted.length;
      const sum = row.reduce((total, place) => total + points[place]!, 0);
      const weight = isWanted ? share / wanted.length : (1 - share) / others.length;
      const fault = (1 / (1 + Math.exp(-sum)) - (isWanted ? 1 : 0)) * weight;
      for (const place of row) slope[place]! += fault;
    }
    // Adam: large steps for pieces that are seldom met.
    for (const [place, value] of slope.entries()) {
      mean[place] = 0.9 * mean[place]! + 0.1 * value;
      spread[place] = 0.999 * spread[place]! + 0.001 * value ** 2;
      const size = step / (Math.sqrt(spread[place]! / (1 - 0.999 ** round)) + 1e-9);
      const next = points[place]! - (size * mean[place]!) / (1 - 0.9 ** round);
      const cut = place === 0 ? 0 : size * thrift;
      points[place] = Math.sign(next) * Math.max(0, Math.abs(next) - cut);
    }
  }
  return new Map(pieces.map((piece, place) => [piece, points[place]!]));
}

/** In whole tenths; what speaks for neither kind is left out. The empty piece is what every text begins with. */
export const learnPoints = (lesson: Lesson): Points =>
  new Map(
    [...learn(lesson)]
      .map(([piece, value]) => [piece, Math.round(10 * value)] as const)
      .filter(([, value]) => value),
  );

/** The table as a module. `module`: where its type comes from. */
export function renderTable(points: Points, script: string, module: string): string {
  console.info(`${script}: ${points.size} pieces`);
  const groups = new Map<number, string[]>();
  for (const [piece, value] of points) {
    if (piece) groups.set(value, [...(groups.get(value) ?? []), piece]);
  }
  return [
    `// Written by ${script} from the examples.`,
    `import type { PieceTable } from "${module}";`,
    "",
    "/** What every text begins with. */",
    `export const START = ${points.get("") ?? 0};`,
    "",
    "export const PIECES: PieceTable = [",
    ...[...groups]
      .sort(([a], [b]) => b - a)
      .map(([value, pieces]) => `  [${value}, ${JSON.stringify(pieces.join(" "))}],`),
    "];",
    "",
  ].join("\n");
}
