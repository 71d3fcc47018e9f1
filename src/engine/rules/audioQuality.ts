import { measureLoudness } from "@/speech";

const AUDIO_MIN_DURATION_MS = 500;
/** About 40 dB below full scale. */
const AUDIO_MIN_RMS = 0.01;

export interface AudioQualityResult {
  pass: boolean;
  reason?: "too_short" | "too_quiet";
  durationMs: number;
  /** Of its loudest part; 0 when the recording was too short to measure. */
  rms: number;
}

/** Is there enough in a recording to send it to the judges? Rejects when it can't be decoded. */
export async function checkAudioQuality(
  recording: Blob,
  createContext: () => Pick<AudioContext, "decodeAudioData" | "close"> = () => new AudioContext(),
): Promise<AudioQualityResult> {
  const context = createContext();
  try {
    const audio = await context.decodeAudioData(await recording.arrayBuffer());
    const durationMs = audio.duration * 1000;
    if (durationMs < AUDIO_MIN_DURATION_MS) return { pass: false, reason: "too_short", durationMs, rms: 0 };
    const rms = measureLoudness(audio.getChannelData(0), audio.sampleRate);
    if (rms < AUDIO_MIN_RMS) return { pass: false, reason: "too_quiet", durationMs, rms };
    return { pass: true, durationMs, rms };
  } finally {
    void context.close();
  }
}
