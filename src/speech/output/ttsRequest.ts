/*
 * Defines what a speech request may contain and brings it into one normal form. Language tags in
 * several spellings map to three languages, missing volume and pitch get defaults, and unusable
 * input raises a TtsError with a code that callers can branch on. The request key is built from
 * the same normal form, so requests that differ only in spelling or left-out defaults share one
 * key.
 */
import { withDeadline } from "@/core";

export type TtsLang = "zh-CN" | "zh-HK" | "en-US";

export interface TtsRequest {
  text: string;
  lang: string;
  /** 1 = normal. */
  rate: number;
  /** 0-100, default 80. */
  volume?: number;
  /** 50 = normal, default 50. */
  pitch?: number;
}

export type TtsErrorCode =
  | "TTS_LANGUAGE_UNSUPPORTED"
  | "TTS_REQUEST_INVALID"
  | "TTS_CANCELLED"
  | "TTS_NATIVE_BACKOFF"
  | "TTS_NATIVE_TIMEOUT"
  | "TTS_NATIVE_VOICE_MISSING"
  | "TTS_NATIVE_INIT"
  | "TTS_NATIVE_AUDIO_INVALID"
  | "TTS_NATIVE_BRIDGE_MISSING"
  | "TTS_CLOUD_TIMEOUT"
  | "TTS_CLOUD_AUDIO_INVALID"
  | "TTS_CACHE_TIMEOUT"
  | "TTS_CACHE_BLOCKED"
  | "TTS_CACHE_FAILED";

export class TtsError extends Error {
  constructor(readonly code: TtsErrorCode) {
    super(code);
  }
}

export const withTtsTimeout = <T>(
  operation: () => Promise<T>,
  milliseconds: number,
  code: TtsErrorCode,
): Promise<T> => withDeadline(milliseconds, operation, () => new TtsError(code));

/**
 * Entries must be lower case, because the lookup lowers the incoming tag first. "zh-TW" ends up as
 * zh-CN, and "yue-CN" as zh-HK.
 */
const TAGS: Record<TtsLang, readonly string[]> = {
  "zh-HK": ["zh-hk", "yue", "yue-hk", "yue-cn", "cantonese"],
  "zh-CN": ["zh", "zh-cn", "zh-tw", "cmn", "cmn-cn", "mandarin"],
  "en-US": ["en", "en-us"],
};

/**
 * The voice is part of the request key, so a new name here makes clips stored under the old key
 * unreachable.
 */
const VOICES: Record<TtsLang, string> = { "zh-HK": "xiaomei", "zh-CN": "xiaoyan", "en-US": "catherine" };

export function normalizeTtsLang(tag: string): TtsLang {
  // Whole tags are compared, not prefixes: "en-GB" matches nothing and throws.
  for (const [lang, tags] of Object.entries(TAGS)) {
    if (tags.includes(tag.toLowerCase())) return lang as TtsLang;
  }
  throw new TtsError("TTS_LANGUAGE_UNSUPPORTED");
}

export const defaultTtsVoice = (tag: string): string => VOICES[normalizeTtsLang(tag)];

/** Fills in the defaults and refuses what no synthesizer could speak. */
export function checkTtsRequest(request: TtsRequest): Required<TtsRequest> & { lang: TtsLang } {
  const lang = normalizeTtsLang(request.lang);
  const { text, rate, volume = 80, pitch = 50 } = request;
  // NaN already fails the comparison with 0, while an infinite rate passes it and is stopped by
  // the finite test.
  const isSpeakable = text.trim() !== "" && rate > 0 && [rate, volume, pitch].every(Number.isFinite);
  if (!isSpeakable) throw new TtsError("TTS_REQUEST_INVALID");
  return { text, lang, rate, volume, pitch };
}

/** Equal keys mean the same clip. */
export function buildTtsRequestKey({ text, lang, rate, volume = 80, pitch = 50 }: TtsRequest): string {
  // "zh" and "zh-CN" give the same key, as do a missing volume and 80. JSON quoting keeps the text
  // from running into the neighbouring fields.
  const tag = normalizeTtsLang(lang);
  return JSON.stringify(["app-tts-v1", tag, VOICES[tag], rate, volume, pitch, text]);
}
