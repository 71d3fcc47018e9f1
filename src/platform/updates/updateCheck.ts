/*
 * Reads which version is installed and fetches the update manifest, each under a time limit. A
 * manifest that passes validation is stored with the time of the check. When a fetch fails for
 * whatever reason, the stored one is validated again and given out as "offline". Reading the
 * version has no such fallback: it throws, and the caller must handle that.
 */
import { type DeviceStore, withDeadline } from "@/core";
import type { AppPlugin, HttpPlugin } from "@/core/native";
import { type UpdateConfig, type UpdateManifest, validateUpdateManifest } from "./manifest";

/**
 * 4320 minutes are 72 hours, or 259,200,000 ms.
 */
const UPDATE_POLICY_CACHE_MAX_AGE_MS = 4320 * 60_000;
const VERSION_TIMEOUT_MS = 1000;
const CONNECTION_TIMEOUT_MS = 4000;
/**
 * Connecting and reading may take 4 seconds each, so this limit ends the wait before both could be
 * used up.
 */
const MANIFEST_TIMEOUT_MS = 6000;

/** The last valid manifest; it stands in for three days when none can be fetched. */
interface UpdatePolicyCacheEntry {
  checkedAt: number;
  policy: UpdateManifest;
}

export interface InstalledVersion {
  code: number;
  name: string;
}

export interface ManifestAnswer {
  checkState: "verified" | "offline";
  manifest: UpdateManifest | null;
}

function readCachedUpdatePolicy(
  stored: string | null,
  config: UpdateConfig,
  now: number,
): UpdateManifest | null {
  try {
    const entry: UpdatePolicyCacheEntry | null = JSON.parse(stored ?? "null");
    // A missing entry or a time that is no finite number gets the age -1, which the next line
    // refuses together with times in the future.
    const age = Number.isFinite(entry?.checkedAt) ? now - entry!.checkedAt : -1;
    if (age < 0 || age > UPDATE_POLICY_CACHE_MAX_AGE_MS) return null;
    // Storage may hold anything, so the stored manifest must pass the same validation as a fetched
    // one; a failure there ends in null.
    return validateUpdateManifest(entry!.policy, config);
  } catch {
    return null;
  }
}

/**
 * The operation is already running when it gets here: the limit ends the waiting, not the request
 * itself.
 */
const withTimeout = <Result>(operation: Promise<Result>, limitMs = MANIFEST_TIMEOUT_MS): Promise<Result> =>
  withDeadline(
    limitMs,
    () => operation,
    () => new Error("检查超时"),
  );

interface UpdateCheckServices {
  config: UpdateConfig;
  app: () => Pick<AppPlugin, "getInfo">;
  http: () => HttpPlugin;
  store: () => DeviceStore;
  now: () => number;
}

/** The two steps of a check. Neither trusts what the phone or the network says. */
export function createUpdateCheck({ config, app, http, store, now }: UpdateCheckServices) {
  const cacheKey = `${config.appId}.update-policy.v1`;

  function remember(policy: UpdateManifest): void {
    try {
      const entry: UpdatePolicyCacheEntry = { checkedAt: now(), policy };
      store().setItem(cacheKey, JSON.stringify(entry));
    } catch {
      // Without it the next check without a network knows of no update, which keeps nobody out.
    }
  }

  function recall(): UpdateManifest | null {
    try {
      return readCachedUpdatePolicy(store().getItem(cacheKey), config, now());
    } catch {
      return null;
    }
  }

  return {
    async readInstalledVersion(): Promise<InstalledVersion> {
      const { id, build, version } = await withTimeout(app().getInfo(), VERSION_TIMEOUT_MS);
      // "12" gives 12, while "abc" gives NaN and "1.5" no whole number; the next line turns both
      // away.
      const code = Number(build);
      if (id !== config.appId || !Number.isSafeInteger(code) || code < 1) throw new Error("版本读取失败");
      return { code, name: version };
    },

    async fetchManifest(): Promise<ManifestAnswer> {
      try {
        const request = http().get({
          url: `${config.baseUrl}manifest.json`,
          headers: { "Cache-Control": "no-cache", Accept: "application/json" },
          connectTimeout: CONNECTION_TIMEOUT_MS,
          readTimeout: CONNECTION_TIMEOUT_MS,
          disableRedirects: true,
          responseType: "json",
        });
        const { status, data } = await withTimeout(request);
        // This error doesn't leave the method: the catch below answers with the stored manifest.
        if (status !== 200) throw new Error("清单暂不可用");
        const manifest = validateUpdateManifest(typeof data === "string" ? JSON.parse(data) : data, config);
        // Stored only after validation, so a bad reply can't replace the last good manifest.
        remember(manifest);
        return { checkState: "verified", manifest };
      } catch {
        return { checkState: "offline", manifest: recall() };
      }
    },
  };
}
