import type { SpeechPlatform } from "./speechPlatform";

type Device = Pick<SpeechPlatform, "isAndroidApp" | "readFlag" | "browserName">;

/** Flags that support and tests set on one device; only the exact text "true" counts. */
function isSet(
  device: Device,
  flag:
    | "APHASIA_FORCE_CLOUD_TTS"
    | "APHASIA_FORCE_NATIVE_TTS"
    | "APHASIA_FORCE_DASHSCOPE_TTS"
    | "APHASIA_FORCE_IFLYTEK_TTS",
): boolean {
  try {
    return device.readFlag(flag) === "true";
  } catch {
    return false;
  }
}

export function shouldSkipBrowserSpeech(device: Device): boolean {
  if (isSet(device, "APHASIA_FORCE_CLOUD_TTS")) return true;
  return !isSet(device, "APHASIA_FORCE_NATIVE_TTS") && device.isAndroidApp();
}

/** The other cloud service cannot be reached well from these phones. */
const IFLYTEK_BROWSERS = /\b(harmonyos|huaweibrowser|huawei|honor|arkweb)\b/;

export function preferIflytekCloudTts(device: Device): boolean {
  if (isSet(device, "APHASIA_FORCE_DASHSCOPE_TTS")) return false;
  return (
    isSet(device, "APHASIA_FORCE_IFLYTEK_TTS") ||
    device.isAndroidApp() ||
    IFLYTEK_BROWSERS.test(device.browserName())
  );
}
