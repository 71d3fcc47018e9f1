/** What a script has learned from examples: pieces of texts by their points. ^ is the beginning, $ the end. */
export type PieceTable = readonly (readonly [points: number, pieces: string])[];

interface LearnedTable {
  /** What every text begins with. */
  START: number;
  PIECES: PieceTable;
}

/** All pieces of one to three characters, with marks for the beginning and the end. */
export function listPieces(text: string): ReadonlySet<string> {
  // A character may be two units long.
  const marked = ["^", ...text, "$"];
  const pieces = new Set<string>();
  for (let length = 1; length <= 3; length++) {
    for (let start = 0; start + length <= marked.length; start++) {
      pieces.add(marked.slice(start, start + length).join(""));
    }
  }
  return pieces;
}

/** Adds up what a text's pieces say. The empty piece stands in every text. */
export function weigh(text: string, points: ReadonlyMap<string, number>): number {
  let sum = points.get("") ?? 0;
  for (const piece of listPieces(text)) sum += points.get(piece) ?? 0;
  return sum;
}

/** Weighs texts by a learned table, which is unpacked when it is first needed. */
export function createWeigher({ START, PIECES }: LearnedTable): (text: string) => number {
  let points: ReadonlyMap<string, number> | undefined;
  return (text) => {
    points ??= new Map([
      ["", START],
      ...PIECES.flatMap(([value, pieces]) => pieces.split(" ").map((piece) => [piece, value] as const)),
    ]);
    return weigh(text, points);
  };
}
