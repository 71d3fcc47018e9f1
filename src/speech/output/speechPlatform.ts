import { getDeviceStore, resolveAssetUrl, sharedAudio } from "@/core";
import { getNativeTtsPlayer, isAndroidApp, type NativeTtsPlayer } from "./nativeShell";
import { synthesizeSpeechAudio } from "./synthesize";
import { type ReportTtsDiagnostic, reportTtsDiagnostic } from "./ttsDiagnostics";

const LOADING_TIMEOUT_MS = 15_000;

/** Everything that speech output needs of the device. */
export interface SpeechPlatform {
  /** The browser's own voice, where it has one. */
  synthesizer(): SpeechSynthesis | undefined;
  createUtterance(text: string): SpeechSynthesisUtterance;
  /** The element that plays, with this clip in it. `onTaken`: another clip is to have it. */
  takeAudio(url: string, onTaken: () => void): HTMLAudioElement;
  /** Resolves once it plays; a page that nobody has pressed yet waits for that. */
  playAudio(): Promise<void>;
  synthesize: typeof synthesizeSpeechAudio;
  /** The bytes of a recording on the asset host. */
  loadRecording(path: string): Promise<Uint8Array<ArrayBuffer>>;
  nativePlayer(): NativeTtsPlayer | undefined;
  isAndroidApp(): boolean;
  /** Reads a flag of the device's key-value store. */
  readFlag(key: string): string | null;
  /** What the browser says about itself, in lower case. */
  browserName(): string;
  report: ReportTtsDiagnostic;
}

export const browserSpeechPlatform: SpeechPlatform = {
  synthesizer: () => globalThis.speechSynthesis,
  createUtterance: (text) => new SpeechSynthesisUtterance(text),
  takeAudio: sharedAudio.takeAudio,
  playAudio: sharedAudio.playAudio,
  synthesize: synthesizeSpeechAudio,
  async loadRecording(path) {
    const response = await fetch(resolveAssetUrl(path), { signal: AbortSignal.timeout(LOADING_TIMEOUT_MS) });
    if (!response.ok) throw new Error(`The recording ${path} answers ${response.status}`);
    return new Uint8Array(await response.arrayBuffer());
  },
  nativePlayer: getNativeTtsPlayer,
  isAndroidApp,
  readFlag: (key) => getDeviceStore().getItem(key),
  browserName() {
    const { userAgent, vendor, platform } = globalThis.navigator ?? {};
    return [userAgent, vendor, platform].filter(Boolean).join(" ").toLowerCase();
  },
  report: reportTtsDiagnostic,
};
