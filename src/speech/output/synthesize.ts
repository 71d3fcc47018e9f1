/*
 * Turns a text into clip bytes by one of two routes, chosen on each call. Outside the Android app
 * the request goes straight to the cloud client. Inside it the request goes to the engine, which
 * is given a clip cache, the phone's player and that same cloud client. Callers count speed around
 * 50 and the engine counts rate around 1, so numbers are converted on the way in and again for
 * each service.
 */
import { fetchFromApi, getApiAuthHeaders } from "@/core";
import { base64ToBytes, bytesToBase64, sniffAudioMimeType } from "./audioBytes";
import { CLOUD_TTS_TIMEOUT_MS, type CloudTtsOptions, createCloudTts, isStandInClip } from "./cloudTts";
import { getNativeTtsPlayer, isAndroidApp } from "./nativeShell";
import { openTtsAudioCache } from "./ttsCache";
import { reportTtsDiagnostic } from "./ttsDiagnostics";
import { createTtsEngine } from "./ttsEngine";
import { defaultTtsVoice, TtsError } from "./ttsRequest";

export interface SynthesisOptions extends CloudTtsOptions {
  /** 50 = normal. */
  pitch?: number;
}

const requestCloudTts = createCloudTts({
  fetch: fetchFromApi,
  getHeaders: (headers) => getApiAuthHeaders(headers),
  report: reportTtsDiagnostic,
  // In the app the engine brings its own clip cache, so the cloud client is told not to keep clips
  // as well.
  keepsClips: () => !isAndroidApp(),
});

const ttsEngine = createTtsEngine({
  cache: openTtsAudioCache("aphasia-app-tts-v1"),
  async native({ volume, pitch, ...request }) {
    const player = getNativeTtsPlayer();
    if (!player?.synthesize) throw new TtsError("TTS_NATIVE_BRIDGE_MISSING");
    // The player counts from other scales: volume 80 becomes 0.8 and pitch 50 becomes 1.
    return player.synthesize({ ...request, volume: volume / 100, pitch: pitch / 50 });
  },
  async cloud({ text, lang, rate, volume }) {
    const voice = defaultTtsVoice(lang);
    // Undoes the division made for the engine: speed 43 arrives as rate 0.86 and leaves as 43
    // again; rounding removes what floating point adds.
    const speed = Math.round(rate * 50);
    const clip = await requestCloudTts(text, { provider: "iflytek", voice, lang, speed, volume });
    return {
      audioBase64: bytesToBase64(clip),
      mimeType: sniffAudioMimeType(clip),
      source: "iflytek",
      voice,
      ...(isStandInClip(clip) && { isStandIn: true }),
    };
  },
  report: reportTtsDiagnostic,
});

/** Turns a text into the bytes of a clip: in the Android app through its engine, elsewhere through the cloud. */
export async function synthesizeSpeechAudio(
  text: string,
  options: SynthesisOptions = {},
  timeoutMs = CLOUD_TTS_TIMEOUT_MS,
  shouldContinue: () => boolean = () => true,
): Promise<Uint8Array<ArrayBuffer>> {
  if (!isAndroidApp()) return requestCloudTts(text, options, timeoutMs);
  const { lang = "zh-CN", speed = 50, volume, pitch } = options;
  const clip = await ttsEngine.synthesize(
    { text, lang, rate: speed / 50, volume, pitch },
    () => shouldContinue() && !globalThis.document?.hidden,
  );
  return base64ToBytes(clip.audioBase64);
}
