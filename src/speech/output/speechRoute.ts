import type { SpeechPlatform } from "./speechPlatform";

type Device = Pick<SpeechPlatform, "isAndroidApp" | "readFlag" | "browserName">;

/** Flags that support and tests set on one device; only the exact text "true" counts. */
function isForced(device: Device, source: "CLOUD" | "NATIVE" | "DASHSCOPE" | "IFLYTEK"): boolean {
  try {
    return device.readFlag(`APHASIA_FORCE_${source}_TTS`) === "true";
  } catch {
    return false;
  }
}

export function shouldSkipBrowserSpeech(device: Device): boolean {
  if (isForced(device, "CLOUD")) return true;
  return !isForced(device, "NATIVE") && device.isAndroidApp();
}

/** The other cloud service cannot be reached well from these phones. */
const IFLYTEK_BROWSERS = /\b(harmonyos|huaweibrowser|huawei|honor|arkweb)\b/;

export function preferIflytekCloudTts(device: Device): boolean {
  if (isForced(device, "DASHSCOPE")) return false;
  return isForced(device, "IFLYTEK") || device.isAndroidApp() || IFLYTEK_BROWSERS.test(device.browserName());
}
