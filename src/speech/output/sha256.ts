/** The text's digest in hexadecimal digits. Fails on pages served without encryption, which have no digest. */
export async function sha256(text: string): Promise<string> {
  return toHex(new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text))));
}

/** The same on every page, for whoever can wait until the missing digest is loaded. */
export async function sha256Anywhere(text: string): Promise<string> {
  if (crypto.subtle) return sha256(text);
  const { sha256: digest } = await import("@noble/hashes/sha2.js");
  return toHex(digest(new TextEncoder().encode(text)));
}

const toHex = (bytes: Uint8Array) => Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
