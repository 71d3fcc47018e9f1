/**
 * Swaps the characters that the table knows and keeps the rest, going by code points so that a
 * surrogate pair is looked up whole.
 */
export function replaceCharacters(text: string, table: ReadonlyMap<string, string>): string {
  if (!text || table.size === 0) return text;
  let result = "";
  for (const character of text) result += table.get(character) ?? character;
  return result;
}
