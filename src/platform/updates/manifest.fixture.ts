import type { UpdateConfig, UpdateManifest } from "./manifest";

/** What an operator publishes; for tests. */
export const CONFIG: UpdateConfig = {
  appId: "org.example.practice",
  baseUrl: "https://download.example/updates/aphasia/android/",
};

/** Builds below 5 must update, those below 12 may. */
export const MANIFEST: UpdateManifest = {
  schemaVersion: 1,
  appId: CONFIG.appId,
  latestVersionCode: 12,
  minSupportedVersionCode: 5,
  versionName: "1.0.12",
  downloadUrl: `${CONFIG.baseUrl}download.html`,
  apkSha256: "AB".repeat(32),
  notes: "图片命名更清楚。\n录音更稳定。",
  apkUrl: "https://download.example/practice-1.0.12.apk",
  apkSize: 41_000_000,
};
