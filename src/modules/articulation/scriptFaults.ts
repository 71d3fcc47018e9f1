/** All characters that an old encoding of one script holds. */
function readCharacters(encoding: string, first: number, last: number, second: number): Set<string> {
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
  const bytes = range(first, last).flatMap((byte) => range(second, 0xfe).flatMap((next) => [byte, next]));
  return new Set(new TextDecoder(encoding).decode(new Uint8Array(bytes)));
}
const SIMPLIFIED = readCharacters("gbk", 0xb0, 0xf7, 0xa1);
const TRADITIONAL = readCharacters("big5", 0xa4, 0xf9, 0x40);

const findStrays = (text: string, isStray: (character: string) => boolean) =>
  (text.match(/\p{Script=Han}/gu) ?? []).filter(isStray).join("");

/** For tests of content: characters that don't belong into simplified text. */
export const findTraditional = (text: string): string => findStrays(text, (one) => !SIMPLIFIED.has(one));

/** For tests of content: characters that don't belong into traditional text. Hong Kong's own are in neither encoding. */
export const findSimplified = (text: string): string =>
  findStrays(text, (one) => SIMPLIFIED.has(one) && !TRADITIONAL.has(one) && one !== "着");
