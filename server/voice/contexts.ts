/** The reading of one character wherever the words around it are such; of two rows that fit, the later one holds. */
export type ContextRow = readonly [reading: string, where: RegExp];

/** Some characters, such as 𨋢, count twice in the places of a string. */
export const countCharacters = (text: string, end: number): number => [...text.slice(0, end)].length;

/** The readings that the context decides, by the number of characters before them. */
export function readByContext(text: string, rows: readonly ContextRow[]): Map<number, string> {
  return new Map(
    rows.flatMap(([reading, where]) =>
      Array.from(text.matchAll(where), ({ index }) => [countCharacters(text, index), reading]),
    ),
  );
}
