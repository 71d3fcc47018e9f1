const DEVICE_TYPES = ["iPad", "iPhone", "Android", "Windows", "Mac", "Linux"] as const;

/** By the browser's own description; "unknown" when it names none of them. */
export function getDeviceType(userAgent = globalThis.navigator?.userAgent ?? ""): string {
  const description = userAgent.toLowerCase();
  return DEVICE_TYPES.find((type) => description.includes(type.toLowerCase())) ?? "unknown";
}

export interface SpeechStorageEstimate {
  usedBytes: number;
  quotaBytes: number;
  /** Whole per cent. */
  usagePercent: number;
}

const DEFAULT_QUOTA_BYTES = 500 * 1024 * 1024;

/** How full the space is that the browser grants the application. */
export async function getSpeechStorageEstimate(): Promise<SpeechStorageEstimate> {
  const { usage, quota } = (await globalThis.navigator?.storage?.estimate?.()) ?? {};
  const usedBytes = usage || 0;
  const quotaBytes = quota || DEFAULT_QUOTA_BYTES;
  return { usedBytes, quotaBytes, usagePercent: Math.round((usedBytes / quotaBytes) * 100) };
}
