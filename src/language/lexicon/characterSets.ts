/** The characters of a double-byte character set: what people who write only that script use. */
export function charactersOf(encoding: string, firstLead: number, lastLead: number): ReadonlySet<string> {
  const decoder = new TextDecoder(encoding);
  const characters = new Set<string>();
  for (let lead = firstLead; lead <= lastLead; lead++) {
    for (let trail = 0x40; trail <= 0xfe; trail++) {
      if (encoding === "gbk" && trail < 0xa1) continue;
      characters.add(decoder.decode(Uint8Array.of(lead, trail)));
    }
  }
  return characters;
}
