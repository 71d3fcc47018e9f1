import { getNativeShell, isAndroidApp, type NativeSpeechRequest } from "./nativeShell";

interface TtsPlayerPlugin {
  synthesize(request: NativeSpeechRequest): Promise<unknown>;
  play(clip: { audioBase64: string; mimeType: string }): Promise<{ stopped?: boolean } | undefined>;
  stop(): Promise<unknown>;
}

const isBlank = (text: unknown): boolean => typeof text !== "string" || text.trim() === "";

/** Runs once when the Android shell injects it: offers the shell's speech plugin to the page as one fixed object. */
export function installAphasiaNativeTtsPlayer(trustedOrigins: readonly string[]): void {
  if (!trustedOrigins.includes(window.location.origin) || !isAndroidApp()) return;
  const plugin = getNativeShell()?.Plugins?.AphasiaTtsPlayer as TtsPlayerPlugin | undefined;
  if (!plugin || "__APHASIA_NATIVE_TTS_PLAYER__" in window) return;

  const player = Object.freeze({
    installed: true,
    version: "1.1.0",
    mode: "android-native-audio",
    synthesize: (request?: NativeSpeechRequest) =>
      request && !isBlank(request.text)
        ? plugin.synthesize(request)
        : Promise.reject(new TypeError("text is required.")),
    play: (clip?: { audioBase64: string; mimeType?: string }) =>
      clip && !isBlank(clip.audioBase64)
        ? plugin.play({ audioBase64: clip.audioBase64, mimeType: clip.mimeType || "audio/mpeg" })
        : Promise.reject(new TypeError("audioBase64 is required.")),
    stop: () => plugin.stop(),
  });
  // Fixed, so that no other script on the page can put itself between the application and its voice.
  Object.defineProperty(window, "__APHASIA_NATIVE_TTS_PLAYER__", { value: player });
  window.dispatchEvent(new CustomEvent("aphasia:native-tts-ready", { detail: player }));
}
