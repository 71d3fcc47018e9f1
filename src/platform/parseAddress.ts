/** A whole web address; nothing for anything else. The web views of older phones have no `URL.canParse`. */
export function parseAddress(address: unknown): URL | null {
  if (typeof address !== "string") return null;
  try {
    return new URL(address);
  } catch {
    return null;
  }
}
