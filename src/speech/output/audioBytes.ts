/**
 * Converts audio between base64 and bytes, and tells its type by the first four bytes.
 */
export type AudioMimeType = "audio/wav" | "audio/mpeg";

export function base64ToBytes(base64: string): Uint8Array<ArrayBuffer> {
  if (typeof atob !== "function") throw new Error("No base64 decoder available");
  return Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
}

export function bytesToBase64(bytes: Uint8Array): string {
  // In pieces: a function call takes only so many arguments.
  const PIECE = 0x8000;
  let binary = "";
  for (let i = 0; i < bytes.length; i += PIECE) {
    binary += String.fromCharCode(...bytes.subarray(i, i + PIECE));
  }
  return btoa(binary);
}

/**
 * Whatever doesn't begin with RIFF counts as MPEG, even empty or unknown data: nothing is rejected
 * here.
 */
export function sniffAudioMimeType(bytes: Uint8Array): AudioMimeType {
  return String.fromCharCode(...bytes.subarray(0, 4)) === "RIFF" ? "audio/wav" : "audio/mpeg";
}
