/*
 * Runs consent through its round on the device: asked for, remembered, read back and withdrawn.
 * Each test picks a platform by stubbing the global native shell, then works on a localStorage
 * emptied before every test. Some tests write or alter the stored JSON directly, to see which
 * contents still count as consent.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { hasValidPrivacyConsent, rememberPrivacyConsent } from "./consentRecord";
import { withdrawLocalConsents } from "./withdrawal";

/**
 * Must match the Android key in consentRecord.ts, which doesn't export it.
 */
const ANDROID_KEY = "aphasia_android_privacy_consent";

function startOn(platform: string | undefined) {
  vi.stubGlobal(
    "__APHASIA_NATIVE_SHELL__",
    platform && { getPlatform: () => platform, isNativePlatform: () => true },
  );
}

beforeEach(() => localStorage.clear());

test("a browser asks for nothing and keeps nothing", () => {
  startOn(undefined);
  expect(hasValidPrivacyConsent()).toBe(true);
  rememberPrivacyConsent();
  expect(localStorage.length).toBe(0);
});

test("a phone remembers until it is withdrawn", () => {
  startOn("ios");
  expect(hasValidPrivacyConsent()).toBe(false);
  rememberPrivacyConsent();
  expect(hasValidPrivacyConsent()).toBe(true);
  localStorage.setItem("tarsel_voice_recording_consent_v1", "{}");
  localStorage.setItem("tarsel_voice_recording_consent_pending_sync_v3", "{}");
  localStorage.setItem("aphasia_lang_preference", "{}");
  withdrawLocalConsents();
  expect(hasValidPrivacyConsent()).toBe(false);
  // The language preference survives because withdrawal removes a fixed list of keys instead of
  // clearing the store.
  expect(Object.keys(localStorage)).toEqual(["aphasia_lang_preference"]);
});

test("a full store keeps out nobody who agreed", () => {
  startOn("android");
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("QuotaExceededError");
  });
  expect(rememberPrivacyConsent).not.toThrow();
  vi.restoreAllMocks();
});

// Each change is laid over a valid record. The platform may differ because validation never reads
// that field, whereas the string "true" fails the strict comparison with true.
test.each([
  { change: { platform: "ios" }, isValid: true },
  { change: { accepted: "true" }, isValid: false },
  { change: { product: "other" }, isValid: false },
  { change: { publicLegalVersion: "2020-01-01-v1" }, isValid: false },
  { change: { appLegalVersion: "2020-01-01-v1" }, isValid: false },
])("a record with $change counts: $isValid", ({ change, isValid }) => {
  startOn("android");
  rememberPrivacyConsent();
  const record = JSON.parse(localStorage.getItem(ANDROID_KEY)!);
  localStorage.setItem(ANDROID_KEY, JSON.stringify({ ...record, ...change }));
  expect(hasValidPrivacyConsent()).toBe(isValid);
});

// The first two make JSON.parse throw; "null" and "7" parse, but have no accepted field.
test.each(["", "{", "null", "7"])("an unreadable record (%j) asks again", (stored) => {
  startOn("android");
  localStorage.setItem(ANDROID_KEY, stored);
  expect(hasValidPrivacyConsent()).toBe(false);
});
