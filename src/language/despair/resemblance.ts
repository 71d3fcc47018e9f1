import { NEEDED, PIECES } from "./pieces.table";

/** All pieces of one to three characters, with marks for the beginning and the end. */
export function listPieces(sentence: string): ReadonlySet<string> {
  const marked = `^${sentence}$`;
  const pieces = new Set<string>();
  for (let length = 1; length <= 3; length++) {
    for (let start = 0; start + length <= marked.length; start++) {
      pieces.add(marked.slice(start, start + length));
    }
  }
  return pieces;
}

let points: ReadonlyMap<string, number> | undefined;

/** Whether a sentence is more like those of people in despair than like any others. */
export function resemblesDespair(sentence: string): boolean {
  points ??= new Map(
    PIECES.flatMap(([value, pieces]) => pieces.split(" ").map((piece) => [piece, value] as const)),
  );
  let sum = 0;
  for (const piece of listPieces(sentence)) sum += points.get(piece) ?? 0;
  return sum >= NEEDED;
}
