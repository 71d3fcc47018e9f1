import { isAndroidApp, readPhoneOrigins } from "@/core/native";

export { getNativePlatform, getNativeShell, isAndroidApp, type NativeShell } from "@/core/native";

/** Calls to the shell's plugin that plays and synthesizes speech, as its injected script offers them. */
export interface NativeTtsPlayer {
  readonly installed: boolean;
  synthesize?(request: NativeSpeechRequest): Promise<unknown>;
  play(clip: { audioBase64: string; mimeType?: string }): Promise<{ stopped?: boolean } | undefined>;
  stop(): Promise<unknown>;
}

export interface NativeSpeechRequest {
  text: string;
  lang: string;
  /** 1 = normal. */
  rate: number;
  /** 0-1. */
  volume: number;
  /** 1 = normal. */
  pitch: number;
}

type ShellPage = typeof globalThis & {
  __APHASIA_NATIVE_TTS_PLAYER__?: NativeTtsPlayer;
};

/** Looked up at each use: the shell injects the player at its own time. */
export function getNativeTtsPlayer(): NativeTtsPlayer | undefined {
  const player = (globalThis as ShellPage).__APHASIA_NATIVE_TTS_PLAYER__;
  return isAndroidApp() && player?.installed === true ? player : undefined;
}

/**
 * Where the shell's injected scripts may act: the origin from which the shell serves the application and the one
 * that serves it to browsers. Both are settings of the release.
 */
export function getTrustedOrigins(): string[] {
  const { localOrigin, productionOrigin } = readPhoneOrigins();
  return [localOrigin, productionOrigin].filter(Boolean);
}
