export const RECORDER_MIME_CANDIDATES = [
  "audio/webm;codecs=opus",
  "audio/webm",
  "audio/mp4;codecs=mp4a.40.2",
  "audio/mp4",
  "audio/ogg;codecs=opus",
  "audio/ogg",
] as const;

export const DEFAULT_MIME_TYPE = "audio/webm";

/** "audio/webm;codecs=opus" → "audio/webm"; anything that is no audio type counts as the default. */
export function toBaseMimeType(type: unknown): string {
  const base = typeof type === "string" ? type.split(";")[0]!.trim().toLowerCase() : "";
  return base.startsWith("audio/") ? base : DEFAULT_MIME_TYPE;
}
