import { APP_LEGAL_VERSION, getDeviceStore, PUBLIC_LEGAL_VERSION } from "@/core";
import { getNativePlatform } from "@/core/native";

const PRIVACY_CONSENT_KEYS = {
  android: "aphasia_android_privacy_consent",
  ios: "aphasia_ios_privacy_consent",
} as const;

/** Kept on the device only. */
interface PrivacyConsentRecord {
  accepted: true;
  product: "aphasia";
  platform: string;
  publicLegalVersion: string;
  appLegalVersion: string;
  acceptedAt: string;
}

/** Nothing in a browser, which asks for no consent before the start. */
function getPrivacyConsentKey(): string | undefined {
  const platform = getNativePlatform();
  return platform && PRIVACY_CONSENT_KEYS[platform];
}

export function hasValidPrivacyConsent(): boolean {
  const key = getPrivacyConsentKey();
  if (!key) return true;
  try {
    const record: Partial<PrivacyConsentRecord> | null = JSON.parse(getDeviceStore().getItem(key) ?? "null");
    return (
      record?.accepted === true &&
      record.product === "aphasia" &&
      record.publicLegalVersion === PUBLIC_LEGAL_VERSION &&
      record.appLegalVersion === APP_LEGAL_VERSION
    );
  } catch {
    return false;
  }
}

export function rememberPrivacyConsent(): void {
  const key = getPrivacyConsentKey();
  if (!key) return;
  const record: PrivacyConsentRecord = {
    accepted: true,
    product: "aphasia",
    platform: getNativePlatform()!,
    publicLegalVersion: PUBLIC_LEGAL_VERSION,
    appLegalVersion: APP_LEGAL_VERSION,
    acceptedAt: new Date().toISOString(),
  };
  try {
    getDeviceStore().setItem(key, JSON.stringify(record));
  } catch {
    // A full store must not keep out somebody who agreed; the question comes again at the next start.
  }
}
