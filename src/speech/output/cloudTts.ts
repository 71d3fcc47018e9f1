import { withDeadline } from "@/core";
import { base64ToBytes } from "./audioBytes";
import { beginsLikeSound } from "./ttsAudio";
import { type ReportTtsDiagnostic, reasonOf } from "./ttsDiagnostics";

export interface CloudTtsOptions {
  provider?: "iflytek" | "dashscope";
  voice?: string;
  lang?: string;
  /** 50 = normal. */
  speed?: number;
  /** 0-100. */
  volume?: number;
}

export interface CloudTtsServices {
  fetch: typeof fetch;
  getHeaders(headers: Record<string, string>): Promise<Record<string, string>>;
  report: ReportTtsDiagnostic;
  /** False where another cache stands in front. */
  keepsClips(): boolean;
}

interface CloudTtsResponse {
  audioBase64?: unknown;
  audioUrl?: string;
  provider?: unknown;
  model?: unknown;
  /** The server's own voice spoke because the operator's failed. */
  isStandIn?: unknown;
}

/**
 * Marks the array object itself, so a copy of a clip isn't recognized. Being weak, the set keeps
 * no clip alive.
 */
const standIns = new WeakSet<Uint8Array>();

/** A clip that nobody should keep: the next one will come from the better voice again. */
export const isStandInClip = (clip: Uint8Array): boolean => standIns.has(clip);

export const CLOUD_TTS_MEMORY_CACHE_SIZE = 50;
export const CLOUD_TTS_TIMEOUT_MS = 15_000;
/** Without a network only a server on this machine could answer. Whoever can't speak must hear soon that nothing will. */
const OFFLINE_TIMEOUT_MS = 2_000;

/** Each service has voices of its own and fails on the other's names. */
function chooseVoice({ provider, voice }: CloudTtsOptions): string | undefined {
  if (provider === "iflytek") return voice || "xiaoyan";
  return voice?.startsWith("long") ? voice : undefined;
}

/**
 * Speed becomes a rate around 1 and is held within 0.5 to 2: 45 gives 0.9, 150 gives 3 and is cut
 * to 2. Any language but `zh-HK` is sent as `zh`.
 */
function buildRequest(text: string, options: CloudTtsOptions) {
  return {
    provider: options.provider === "iflytek" ? "iflytek" : "dashscope",
    text,
    format: "mp3",
    sample_rate: 24000,
    volume: options.volume ?? 80,
    rate: Math.min(2, Math.max(0.5, (options.speed ?? 50) / 50)),
    languageHint: options.lang === "zh-HK" ? "yue" : "zh",
    voice: chooseVoice(options),
  };
}

export function createCloudTts({ fetch, getHeaders, report, keepsClips }: CloudTtsServices) {
  const cloudTtsMemoryCache = new Map<string, Uint8Array<ArrayBuffer>>();

  // Serves new clips and hits alike. Deleting the key first moves a hit to the end, and also
  // brings a full cache down to 49, so that a hit pushes out no other clip. A new key at 50 pushes
  // out the first.
  function remember(key: string, clip: Uint8Array<ArrayBuffer>): void {
    // A map keeps its order of writing, so the first key is the one not used for longest.
    cloudTtsMemoryCache.delete(key);
    const [oldest] = cloudTtsMemoryCache.keys();
    if (cloudTtsMemoryCache.size >= CLOUD_TTS_MEMORY_CACHE_SIZE) cloudTtsMemoryCache.delete(oldest!);
    cloudTtsMemoryCache.set(key, clip);
  }

  async function download(url: string, signal: AbortSignal): Promise<Uint8Array<ArrayBuffer>> {
    // The page's address is the base for a relative `url`; without a page only an absolute one can
    // be parsed. An address that can't be parsed throws here, before anything is fetched.
    report("audio.fetch", { host: new URL(url, globalThis.location?.href).host });
    const response = await fetch(url, { signal });
    report("audio.response", { ok: response.ok, status: response.status });
    if (!response.ok) {
      report("audio.error", { status: response.status });
      throw new Error(`Aliyun TTS audio download returned ${response.status}`);
    }
    return new Uint8Array(await response.arrayBuffer());
  }

  async function request(body: object, signal: AbortSignal): Promise<Uint8Array<ArrayBuffer>> {
    const response = await fetch("/api/ai/tts", {
      method: "POST",
      headers: await getHeaders({ "Content-Type": "application/json" }),
      body: JSON.stringify(body),
      signal,
    });
    report("bff.response", { ok: response.ok, status: response.status });
    if (!response.ok) {
      report("bff.error", { status: response.status });
      throw new Error(`Aliyun TTS BFF returned ${response.status}`);
    }
    const reply = (await response.json()) as CloudTtsResponse;
    const { audioBase64, audioUrl, provider, model } = reply;
    // A clip in the reply wins over an address. A blank string counts as no clip.
    if (typeof audioBase64 === "string" && audioBase64.trim()) {
      const clip = base64ToBytes(audioBase64.trim());
      // Marked before it is returned, because `requestCloudTts` checks the mark when it decides
      // whether to keep the clip.
      if (reply.isStandIn === true) standIns.add(clip);
      report("bff.audio-base64", {
        provider: typeof provider === "string" ? provider : undefined,
        bytes: clip.length,
      });
      return clip;
    }
    report("bff.audio-url", { present: Boolean(audioUrl), provider, model });
    if (!audioUrl) {
      report("bff.error", { reason: "missing-audio-url" });
      throw new Error("Aliyun TTS BFF did not return audioUrl");
    }
    return download(audioUrl, signal);
  }

  return async function requestCloudTts(
    text: string,
    options: CloudTtsOptions = {},
    timeoutMs = CLOUD_TTS_TIMEOUT_MS,
  ): Promise<Uint8Array<ArrayBuffer>> {
    if (!text.trim()) throw new Error("Text is empty");
    const body = buildRequest(text, options);
    // The default voice name serves only the key; `body` still goes out without a voice.
    const { provider, languageHint, voice = "dashscope-default" } = body;
    const speed = options.speed ?? 50;
    // The text comes last, so colons in it can't be confused with those between the other parts.
    const key = [provider, voice, languageHint, speed, text].join(":");
    const known = keepsClips() ? cloudTtsMemoryCache.get(key) : undefined;
    if (known) {
      remember(key, known);
      console.log("[aliyunTTS] Cache hit:", text.slice(0, 20));
      report("cache.hit", { bytes: known.length });
      return known;
    }
    try {
      const lang = options.lang ?? "zh-CN";
      report("bff.request", { textLength: text.length, lang, provider, speed });
      // Only a plain false counts as offline; where there is no `navigator`, the usual limit
      // applies. Offline, the short limit replaces even a `timeoutMs` the caller gave.
      const isOffline = globalThis.navigator?.onLine === false;
      const clip = await withDeadline(isOffline ? OFFLINE_TIMEOUT_MS : timeoutMs, (signal) =>
        request(body, signal),
      );
      report("audio.downloaded", { bytes: clip.length });
      // A damaged clip, kept, would leave this prompt silent until the page is loaded again.
      if (keepsClips() && beginsLikeSound(clip) && !isStandInClip(clip)) remember(key, clip);
      return clip;
    } catch (error) {
      // Reported and thrown on, so that the caller still learns of the failure and can choose what
      // to do.
      report("tts.error", { reason: reasonOf(error) });
      throw error;
    }
  };
}
