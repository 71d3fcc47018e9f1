import { type AudioMimeType, sniffAudioMimeType } from "./audioBytes";

/** One synthesized clip. */
export interface TtsAudio {
  audioBase64: string;
  mimeType: AudioMimeType;
  /** Who synthesized it. */
  source: string;
  voice: string;
  /** Played, but not kept. */
  isStandIn?: boolean;
}

const MAX_CLIP_BYTES = 8 * 1024 * 1024;

const BEGINS_LIKE: Record<AudioMimeType, (data: string) => boolean> = {
  "audio/wav": (data) => data.length > 44 && data.startsWith("RIFF") && data.slice(8, 12) === "WAVE",
  "audio/mpeg": (data) =>
    data.length > 4 &&
    (data.startsWith("ID3") || (data.charCodeAt(0) === 0xff && (data.charCodeAt(1) & 0xe0) === 0xe0)),
};

/** Whether a clip of a service that names no type can be played at all. */
export function beginsLikeSound(clip: Uint8Array): boolean {
  return BEGINS_LIKE[sniffAudioMimeType(clip)](String.fromCharCode(...clip.subarray(0, 64)));
}

/** A damaged clip would play as silence, and the learner would wait for a prompt that never comes. */
export function isValidTtsAudio(value: unknown): value is TtsAudio {
  const { audioBase64, mimeType, source, voice } = (value ?? {}) as Partial<TtsAudio>;
  if (!audioBase64 || !source || !voice || !mimeType || !Object.hasOwn(BEGINS_LIKE, mimeType)) return false;
  try {
    const data = atob(audioBase64);
    return data.length <= MAX_CLIP_BYTES && BEGINS_LIKE[mimeType](data);
  } catch {
    return false;
  }
}
