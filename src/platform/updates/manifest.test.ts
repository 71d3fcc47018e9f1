/*
 * Pins down which manifests are accepted and what level they give an installed build. Most cases
 * take the sound MANIFEST and change one thing, so a failure points to a single rule. The expected
 * message also tells which stage refused: the shape, the fields, the download page or the package.
 */
import { expect, test } from "vitest";
import { getUpdateLevel, validateUpdateManifest } from "./manifest";
import { CONFIG, MANIFEST } from "./manifest.fixture";

const { apkUrl: _url, apkSize: _size, ...WITHOUT_PACKAGE } = MANIFEST;

// Where no kept is given, the manifest must come back unchanged. The unknown rollout field is
// dropped, and both limits are themselves allowed: 2000 characters and 134,217,728 bytes.
test.each([
  { name: "all there is", raw: { ...MANIFEST, rollout: 10 }, kept: MANIFEST },
  { name: "no package yet", raw: WITHOUT_PACKAGE, kept: WITHOUT_PACKAGE },
  {
    name: "the longest notes and the largest package",
    raw: { ...MANIFEST, notes: "新".repeat(2000), apkSize: 134_217_728 },
  },
])("a manifest with $name is believed", ({ raw, kept = raw }) => {
  expect(validateUpdateManifest(raw, CONFIG)).toEqual(kept);
});

const page = (address: string) => ({ downloadUrl: address });

// Some faults are less plain. A latestVersionCode of 4 lies below the minimum of 5, and the
// repeated "ab" gives 62 digits where 64 are needed. The address with ".." resolves to
// /updates/aphasia/download.html, outside the folder. An address without a size, or a size without
// an address, is refused; only a manifest lacking both passes as having no package.
test.each<[string, unknown]>([
  ["更新清单格式无效", null],
  ["更新清单格式无效", "{}"],
  ...[
    { schemaVersion: 2 },
    { appId: "org.example.other" },
    { latestVersionCode: 4 },
    { latestVersionCode: 0, minSupportedVersionCode: 0 },
    { latestVersionCode: "12" },
    { minSupportedVersionCode: 2.5 },
    { versionName: "1.0" },
    { versionName: "v1.0.12" },
    { apkSha256: "ab".repeat(31) },
    { notes: "新".repeat(2001) },
    { downloadUrl: undefined },
  ].map((fault): [string, unknown] => ["更新清单校验失败", { ...MANIFEST, ...fault }]),
  ...[
    page("download.html"),
    page("http://download.example/updates/aphasia/android/download.html"),
    page("https://elsewhere.example/updates/aphasia/android/download.html"),
    page("https://download.example/updates/aphasia/android/../download.html"),
    page(`${MANIFEST.downloadUrl}?from=app`),
    page(`${MANIFEST.downloadUrl}#top`),
    page("https://me@download.example/updates/aphasia/android/download.html"),
    page(`${CONFIG.baseUrl}other.html`),
  ].map((fault): [string, unknown] => ["非官方更新地址", { ...MANIFEST, ...fault }]),
  ...[
    { apkUrl: "https://download.example/old/practice.apk" },
    { apkUrl: "https://download.example/practice.zip" },
    { apkUrl: "https://elsewhere.example/practice.apk" },
    { apkUrl: undefined },
    { apkUrl: null, apkSize: undefined },
    { apkSize: undefined },
    { apkSize: 134_217_729 },
    { apkSize: 0 },
    { apkSize: "41000000" },
  ].map((fault): [string, unknown] => ["安装包地址或大小无效", { ...MANIFEST, ...fault }]),
])("%s: %j", (message, raw) => {
  expect(() => validateUpdateManifest(raw, CONFIG)).toThrow(message);
});

// The bounds are 5 and 12, and each belongs to the milder level. 0 and 4.5 are below 5 but are no
// build numbers, so they demand nothing.
test.each([
  { installed: 4, level: "required" },
  { installed: 5, level: "optional" },
  { installed: 11, level: "optional" },
  { installed: 12, level: "none" },
  { installed: 13, level: "none" },
  { installed: 0, level: "none" },
  { installed: 4.5, level: "none" },
])("build $installed: $level", ({ installed, level }) => {
  expect(getUpdateLevel(MANIFEST, installed)).toBe(level);
  expect(getUpdateLevel(null, installed)).toBe("none");
});
