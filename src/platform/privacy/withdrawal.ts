import { getDeviceStore } from "@/core";

/** Consents of both phone platforms, the one to voice recordings, and what earlier releases may have left. */
const CONSENT_KEYS = [
  "aphasia_android_privacy_consent",
  "aphasia_ios_privacy_consent",
  "tarsel_voice_recording_consent_v1",
  "tarsel_voice_recording_consent_pending_sync_v1",
  "tarsel_voice_recording_consent_pending_sync_v2",
  "tarsel_voice_recording_consent_pending_sync_v3",
  "aphasia_app_voice_sensitive_consent",
] as const;

/** Forgets every consent on this device. The gate reads its own at the start, so the caller loads the page anew. */
export function withdrawLocalConsents(): void {
  const store = getDeviceStore();
  for (const key of CONSENT_KEYS) store.removeItem(key);
}
