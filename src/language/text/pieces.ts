/** What a script has learned from examples: pieces of texts by their points. ^ is the beginning, $ the end. */
export type PieceTable = readonly (readonly [points: number, pieces: string])[];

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

/** Adds up what a text's pieces say. The table is unpacked when it is first needed. */
export function createWeigher(table: PieceTable): (text: string) => number {
  let points: ReadonlyMap<string, number> | undefined;
  return (text) => {
    points ??= new Map(
      table.flatMap(([value, pieces]) => pieces.split(" ").map((piece) => [piece, value] as const)),
    );
    let sum = 0;
    for (const piece of listPieces(text)) sum += points.get(piece) ?? 0;
    return sum;
  };
}
