import { bytesToBase64 } from "../output/audioBytes";
import { writePcm16 } from "../recorder/wav";

const SAMPLE_RATE = 16_000;

/** One channel at 16 kHz, signed 16-bit little-endian: takes the nearest earlier sample. */
export function toPcm16k(samples: Float32Array, sampleRate: number): ArrayBuffer {
  const length = Math.round((samples.length * SAMPLE_RATE) / sampleRate);
  const step = samples.length / length;
  const resampled = Float32Array.from(
    { length },
    (_, i) => samples[Math.min(samples.length - 1, Math.floor(i * step))]!,
  );
  const pcm = new ArrayBuffer(2 * length);
  writePcm16(new DataView(pcm), 0, resampled);
  return pcm;
}

/** Decodes any recording that the browser can play; fails with the browser's error when it cannot. */
export async function decodeRecording(recording: Blob, options?: AudioContextOptions): Promise<AudioBuffer> {
  const context = new AudioContext(options);
  try {
    return await context.decodeAudioData(await recording.arrayBuffer());
  } finally {
    // Browsers allow only a few open contexts.
    context.close().catch(() => {});
  }
}

export async function convertAudioToPcm16k(recording: Blob): Promise<ArrayBuffer> {
  const audio = await decodeRecording(recording, { sampleRate: SAMPLE_RATE });
  return toPcm16k(audio.getChannelData(0), audio.sampleRate);
}

export const pcmToBase64 = (pcm: ArrayBuffer): string => bytesToBase64(new Uint8Array(pcm));
