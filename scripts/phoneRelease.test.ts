// @vitest-environment node
import { afterEach, expect, test, vi } from "vitest";
import { buildPhoneRelease } from "./phoneRelease";

// Otherwise the settings of one case would still stand in the next, which counts on some being
// absent.
afterEach(() => vi.unstubAllEnvs());

const PRODUCTION = { VITE_PRODUCTION_ORIGIN: "https://practice.example.org" };

// In turn: no address, one without a scheme, one with a slash at its end, and an update address
// without the package name.
test.each<[wrong: string, settings: Record<string, string>]>([
  ["VITE_PRODUCTION_ORIGIN", {}],
  ["VITE_PRODUCTION_ORIGIN", { VITE_PRODUCTION_ORIGIN: "practice.example.org" }],
  ["VITE_PRIVATE_UPLOAD_ORIGIN", { ...PRODUCTION, VITE_PRIVATE_UPLOAD_ORIGIN: "https://store.example.org/" }],
  ["VITE_APP_PACKAGE_NAME", { ...PRODUCTION, VITE_UPDATE_ORIGIN: "https://download.example.org" }],
])("no release without a sound %s: %j", async (wrong, settings) => {
  // loadEnv also takes prefixed variables from the process, which is how these reach the release.
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value);
  // The settings are checked before anything is built or written, so the folder needn't exist. The
  // message has to name the faulty setting.
  await expect(buildPhoneRelease("/nowhere")).rejects.toThrow(wrong);
});
