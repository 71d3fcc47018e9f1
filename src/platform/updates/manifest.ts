/*
 * Turns an unknown value into a checked UpdateManifest, and compares it with the installed build.
 * Validation goes from the outside in: an object, then its plain fields, then the download page
 * and the package, throwing at the first stage that fails. The messages are Chinese texts. The
 * result is built anew from known fields, so getUpdateLevel can rely on a minimum that never
 * exceeds the latest build.
 */
import { parseAddress } from "../parseAddress";

/** What the operator publishes beside the installation packages. */
export interface UpdateManifest {
  schemaVersion: 1;
  appId: string;
  /** Build number of the newest release. */
  latestVersionCode: number;
  /** Installed builds below it must update. */
  minSupportedVersionCode: number;
  versionName: string;
  /** The release's download page. */
  downloadUrl: string;
  /**
   * 64 hexadecimal digits, in either case.
   */
  apkSha256: string;
  notes: string;
  /** The package, once it is there. */
  apkUrl?: string;
  /**
   * In bytes. Present exactly when apkUrl is.
   */
  apkSize?: number;
}

export interface UpdateConfig {
  /** The phone application's own identifier. */
  appId: string;
  /** The folder that holds the manifest, and its origin the packages. */
  baseUrl: string;
}

export type UpdateLevel = "none" | "optional" | "required";

const MAX_NOTES_LENGTH = 2000;
const MAX_PACKAGE_BYTES = 128 * 1024 * 1024;

/**
 * Whole numbers from 1 up. Strings such as "12" fail, as nothing is converted.
 */
const isCount = (value: unknown): value is number => Number.isSafeInteger(value) && (value as number) >= 1;
const matches = (pattern: RegExp, value: unknown): boolean =>
  typeof value === "string" && pattern.test(value);

/**
 * Looks for ? and # in href because search and hash are empty for a bare mark at the end, while
 * href keeps it.
 */
const hasExtras = ({ username, password, href }: URL): boolean =>
  username !== "" || password !== "" || /[?#]/.test(href);

/**
 * Compares parsed parts, not text, so that ".." is resolved before the folder is compared. The
 * page may lie deeper in the folder, as long as its name is download.html.
 */
function readDownloadPage(address: unknown, { baseUrl }: UpdateConfig): string {
  const folder = parseAddress(baseUrl);
  const page = parseAddress(address);
  const isOfficial =
    folder !== null &&
    page?.protocol === "https:" &&
    page.origin === folder.origin &&
    page.pathname.startsWith(folder.pathname) &&
    page.pathname.endsWith("/download.html") &&
    !hasExtras(page);
  if (!isOfficial) throw new Error("非官方更新地址");
  return page.href;
}

function readPackage(
  { apkUrl, apkSize }: Record<string, unknown>,
  { baseUrl }: UpdateConfig,
): Pick<UpdateManifest, "apkUrl" | "apkSize"> {
  // Neither field means the package isn't there yet, which is valid. Just one of them, or a null
  // address, goes on and fails below.
  if (apkUrl === undefined && apkSize === undefined) return {};
  const file = parseAddress(apkUrl);
  // Unlike the page, the package lies directly at the root of the origin: /practice-1.0.12.apk
  // passes, /old/practice.apk doesn't.
  const isOfficial =
    file !== null &&
    file.origin === parseAddress(baseUrl)?.origin &&
    /^\/[\w.-]+\.apk$/.test(file.pathname) &&
    !hasExtras(file);
  if (!isOfficial || !isCount(apkSize) || apkSize > MAX_PACKAGE_BYTES)
    throw new Error("安装包地址或大小无效");
  return { apkUrl: apkUrl as string, apkSize };
}

/** A manifest is believed only when it names this application and leads nowhere but to the operator's own files. */
export function validateUpdateManifest(raw: unknown, config: UpdateConfig): UpdateManifest {
  if (typeof raw !== "object" || raw === null) throw new Error("更新清单格式无效");
  const given = raw as Record<string, unknown>;
  // The cast only gives the names their types; nothing is known about the values until isSound
  // holds.
  const { schemaVersion, appId, latestVersionCode, minSupportedVersionCode, versionName, notes, apkSha256 } =
    given as unknown as UpdateManifest;
  // Each test relies on those before it: both build numbers are known to be counts before they are
  // compared, and notes to be a string before its length is read.
  const isSound =
    schemaVersion === 1 &&
    appId === config.appId &&
    isCount(latestVersionCode) &&
    isCount(minSupportedVersionCode) &&
    minSupportedVersionCode <= latestVersionCode &&
    matches(/^\d+\.\d+\.\d+$/, versionName) &&
    matches(/^[\da-f]{64}$/i, apkSha256) &&
    typeof notes === "string" &&
    notes.length <= MAX_NOTES_LENGTH &&
    typeof given.downloadUrl === "string";
  if (!isSound) throw new Error("更新清单校验失败");
  const downloadUrl = readDownloadPage(given.downloadUrl, config);
  // Fields are copied by name, so whatever else the operator's file contains is left behind.
  return {
    ...{ schemaVersion, appId, latestVersionCode, minSupportedVersionCode, versionName, downloadUrl },
    ...{ apkSha256, notes, ...readPackage(given, config) },
  };
}

/**
 * An installed code of 0, as in the gate's initial state, gives "none", so an unknown version
 * never blocks. With a minimum of 5 and a latest build of 12, build 4 is required to update, 5 to
 * 11 may, and 12 has nothing to do.
 */
export function getUpdateLevel(manifest: UpdateManifest | null, installedVersionCode: number): UpdateLevel {
  if (!manifest || !isCount(installedVersionCode)) return "none";
  if (installedVersionCode < manifest.minSupportedVersionCode) return "required";
  return installedVersionCode < manifest.latestVersionCode ? "optional" : "none";
}
