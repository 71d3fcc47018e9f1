/*
 * Describes how a recording sounds: sample rate, bitrate, signal-to-noise ratio, codec and
 * surroundings. measureAudioQuality decodes the Blob, compares its opening with the rest, and
 * derives the environment from that ratio unless a manual one is passed in. measureLoudness
 * answers a separate question, how loud the strongest stretch is, with the same root mean square.
 */
import { getDeviceStore } from "@/core";
import { decodeRecording } from "../recognition/pcm";
import { getDeviceType } from "./device";
import type { AudioEnvironment, AudioQualityMetrics } from "./types";

type DecodedAudio = Pick<AudioBuffer, "sampleRate" | "duration" | "getChannelData">;

const ENVIRONMENTS: readonly AudioEnvironment[] = ["quiet", "normal", "noisy"];
const ENVIRONMENT_KEY = "aphasia_audio_environment";

/**
 * The first match wins, and a type that matches none is called "webm" by measureAudioQuality.
 */
const CODECS: readonly (readonly [pattern: RegExp, codec: string])[] = [
  [/wav/, "wav"],
  [/mp4|aac/, "mp4"],
  [/ogg/, "ogg"],
  [/mpeg|mp3/, "mp3"],
];

/** Set on the device by whoever knows the room; nothing when nobody has. */
export function getManualAudioEnvironment(): AudioEnvironment | undefined {
  try {
    const stored = getDeviceStore().getItem(ENVIRONMENT_KEY);
    // Looking the value up in the list drops anything else that may be stored under the key.
    return ENVIRONMENTS.find((environment) => environment === stored);
  } catch {
    return undefined;
  }
}

/**
 * Needs at least one sample; for none it divides 0 by 0 and gives NaN.
 */
export function rootMeanSquare(samples: Float32Array): number {
  return Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);
}

/** Of the loudest half second: a soft word after a long pause is no silence. */
export function measureLoudness(samples: Float32Array, sampleRate: number): number {
  // Windows are two steps long and overlap by half. At 8000 Hz a step is 2000 samples, so 9000
  // samples are measured from 0, 2000 and 4000.
  const step = Math.ceil(sampleRate / 4);
  let loudest = 0;
  let at = 0;
  // The first pass runs unconditionally, so a clip shorter than half a second is measured whole.
  do {
    loudest = Math.max(loudest, rootMeanSquare(samples.subarray(at, at + 2 * step)));
    at += step;
  } while (at + 2 * step <= samples.length);
  return loudest;
}

/** In dB. The first moments, before the learner speaks, count as noise; nothing when they can't be told apart. */
function estimateSignalToNoise(samples: Float32Array, sampleRate: number): number | undefined {
  // Half a second, but at most a tenth of the clip. At 8000 Hz, 2 seconds give min(4000, 1600) =
  // 1600 samples; fewer than ten samples give 0 and no estimate.
  const noiseLength = Math.min(Math.floor(sampleRate * 0.5), Math.floor(samples.length * 0.1));
  if (noiseLength === 0) return undefined;
  const noise = rootMeanSquare(samples.subarray(0, noiseLength));
  const signal = rootMeanSquare(samples.subarray(noiseLength));
  // Ten times the amplitude is 20 dB. Digital silence on either side is excluded, since the ratio
  // or its logarithm would not be finite.
  return noise > 0 && signal > 0 ? Math.round(20 * Math.log10(signal / noise)) : undefined;
}

function judgeEnvironment(signalToNoise: number): AudioEnvironment {
  // Exactly 20 is still "normal", and so is exactly 10.
  if (signalToNoise > 20) return "quiet";
  return signalToNoise >= 10 ? "normal" : "noisy";
}

/** A recording that can't be decoded gets middling values. */
export async function measureAudioQuality(
  recording: Blob,
  mimeType: string,
  manualEnvironment?: AudioEnvironment,
  decode: (recording: Blob) => Promise<DecodedAudio> = decodeRecording,
): Promise<AudioQualityMetrics> {
  // These stay wherever measuring fails. The ratio of 15 falls in the "normal" range, so an
  // undecodable recording is judged normal.
  const measured = { sample_rate: 44_100, snr_estimate: 15, bitrate: 0 };
  try {
    const audio = await decode(recording);
    measured.sample_rate = audio.sampleRate;
    // Bits per second from the encoded size: 16000 bytes over 2 seconds give 64000. A duration of
    // 0 keeps the default instead of dividing by it.
    if (audio.duration > 0) measured.bitrate = Math.round((recording.size * 8) / audio.duration);
    measured.snr_estimate =
      estimateSignalToNoise(audio.getChannelData(0), audio.sampleRate) ?? measured.snr_estimate;
  } catch {
    console.warn("[SpeechData] AudioContext unavailable, using default audio quality values");
  }
  return {
    ...measured,
    audio_codec: CODECS.find(([pattern]) => pattern.test(mimeType))?.[1] ?? "webm",
    device_type: getDeviceType(),
    environment: manualEnvironment ?? judgeEnvironment(measured.snr_estimate),
    environment_source: manualEnvironment ? "manual" : "auto",
  };
}
