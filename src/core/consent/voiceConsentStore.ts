import { type DeviceStore, getDeviceStore } from "../config";
import { PUBLIC_LEGAL_VERSION } from "./legalVersions";

/** The phone shell's recorder reads this record too, before it opens the microphone. */
export const VOICE_CONSENT_KEY = "tarsel_voice_recording_consent_v1";
export const VOICE_CONSENT_PENDING_KEY = "tarsel_voice_recording_consent_pending_sync_v3";

export interface VoiceRecordingConsent {
  version: string;
  /** Who agreed: the user's id, else the user name, null for a guest. */
  userId: string | null;
}

/** Agreements that the backend has not recorded yet: consent user key → version agreed to. */
export type VoiceConsentPendingSyncMap = Record<string, string>;

export function getSafeLocalStorage(): DeviceStore | null {
  return globalThis.window ? getDeviceStore() : null;
}

function readObject(store: DeviceStore | null, key: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(store?.getItem(key) ?? "null");
    return value && typeof value === "object" ? (value as Record<string, unknown>) : {};
  } catch {
    return {};
  }
}

export function readVoiceConsentRecord(store: DeviceStore | null): VoiceRecordingConsent | null {
  const { version, userId } = readObject(store, VOICE_CONSENT_KEY);
  const isKey = userId === null || typeof userId === "string";
  return version === PUBLIC_LEGAL_VERSION && isKey ? { version, userId } : null;
}

export function readVoiceConsentPendingMap(store: DeviceStore | null): VoiceConsentPendingSyncMap {
  const entries = Object.entries(readObject(store, VOICE_CONSENT_PENDING_KEY));
  return Object.fromEntries(
    entries.filter((entry): entry is [string, string] => entry[1] === PUBLIC_LEGAL_VERSION),
  );
}

export function writeVoiceConsentPendingMap(
  store: DeviceStore | null,
  map: VoiceConsentPendingSyncMap,
): void {
  if (Object.keys(map).length === 0) store?.removeItem(VOICE_CONSENT_PENDING_KEY);
  else store?.setItem(VOICE_CONSENT_PENDING_KEY, JSON.stringify(map));
}
