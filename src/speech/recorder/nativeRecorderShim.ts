import { readVoiceConsentRecord } from "@/core/consent";
import { getNativePlatform, getNativeShell } from "../output/nativeShell";
import {
  createNativeMediaRecorder,
  NATIVE_MIME_TYPE,
  platformError,
  type RecorderPlugin,
} from "./nativeMediaRecorder";

const VERSION = "1.0.0";

interface NativeRecorderInfo {
  installed: true;
  version: string;
  mode: string;
  mimeType: string;
  lastDurationMs: number;
  lastSizeBytes: number;
  originalMediaRecorderAvailable: boolean;
}

type RecorderPage = Window & typeof globalThis & { __APHASIA_NATIVE_RECORDER__?: NativeRecorderInfo };

/**
 * Runs once when the phone shell injects it. Web views record badly or not at all, so the browser's microphone
 * request, recorder and blob constructor get stand-ins that use the shell's plugin; the application notices nothing.
 */
export function installAphasiaNativeRecorderShim(trustedOrigins: readonly string[]): void {
  const page = window as RecorderPage;
  const platform = getNativePlatform();
  if (!trustedOrigins.includes(page.location.origin) || !platform) return;
  if (page.__APHASIA_NATIVE_RECORDER__?.installed) return;
  const plugin = getNativeShell()?.Plugins?.AphasiaRecorder as RecorderPlugin | undefined;
  if (!plugin) {
    console.error("[AphasiaNativeRecorder] Native plugin is unavailable.");
    return;
  }

  const info: NativeRecorderInfo = {
    installed: true,
    version: VERSION,
    mode: `${platform}-native`,
    mimeType: NATIVE_MIME_TYPE,
    lastDurationMs: 0,
    lastSizeBytes: 0,
    originalMediaRecorderAvailable: typeof page.MediaRecorder === "function",
  };
  replaceMicrophoneRequest(page.navigator, plugin);
  page.Blob = withHonestAudioType(page.Blob);
  page.MediaRecorder = createNativeMediaRecorder(plugin, ({ durationMs, sizeBytes }, blob) => {
    info.lastDurationMs = durationMs || 0;
    info.lastSizeBytes = sizeBytes || blob.size;
  }) as unknown as typeof MediaRecorder;
  page.__APHASIA_NATIVE_RECORDER__ = info;
  const detail = { version: VERSION, mimeType: NATIVE_MIME_TYPE };
  page.dispatchEvent(new CustomEvent("aphasia-native-recorder-ready", { detail }));
}

function replaceMicrophoneRequest(navigator: Navigator, plugin: RecorderPlugin): void {
  // Only this one entry changes: the platform's other operations refuse to run on any object but their own.
  const devices = navigator.mediaDevices as MediaDevices | undefined;
  const original = devices?.getUserMedia?.bind(devices);

  async function requestNativeAudioStream(constraints?: MediaStreamConstraints): Promise<MediaStream> {
    if (!constraints?.audio || constraints.video) {
      if (original) return original(constraints);
      throw platformError("NotFoundError", "Requested media type is unavailable.");
    }
    if (!hasStoredConsent()) {
      throw platformError(
        "NotAllowedError",
        "Voice recording consent is required before microphone permission.",
      );
    }
    const { microphone } = await plugin.requestPermissions({ permissions: ["microphone"] });
    if (microphone !== "granted") {
      throw platformError("NotAllowedError", "Microphone permission was denied.");
    }
    // Empty on purpose: the plugin hears the sound, the page only needs something to hold.
    return new MediaStream();
  }

  const request = { value: requestNativeAudioStream, enumerable: true };
  if (devices) Object.defineProperty(devices, "getUserMedia", request);
  else
    Object.defineProperty(navigator, "mediaDevices", {
      value: Object.create(null, { getUserMedia: request }),
    });
}

/** The application asked already; this second look keeps any other script from opening the microphone. */
function hasStoredConsent(): boolean {
  try {
    const user = JSON.parse(localStorage.getItem("aphasia_current_user_cache") ?? "null");
    const consent = readVoiceConsentRecord(localStorage);
    return consent !== null && (consent.userId || null) === (user?.id || user?.username || null);
  } catch {
    return false;
  }
}

/** Screens label what they collect "audio/webm"; a native recording keeps its own type, or it would not play. */
function withHonestAudioType(PlatformBlob: typeof Blob): typeof Blob {
  return new Proxy(PlatformBlob, {
    construct(Target, [parts, options]: [BlobPart[]?, BlobPropertyBag?]) {
      const isNative =
        /^audio\/webm\s*(;.*)?$/i.test(options?.type ?? "") &&
        Array.isArray(parts) &&
        parts.some((part) => part instanceof PlatformBlob && part.type === NATIVE_MIME_TYPE);
      return new Target(parts, isNative ? { ...options, type: NATIVE_MIME_TYPE } : options);
    },
  });
}
