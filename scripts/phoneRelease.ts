import { mkdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { loadEnv } from "vite";
import { buildForUsers } from "../server/build";
import { StartError } from "../server/errors";
import { PROJECT_ROOT, PUBLIC_KEY } from "../server/settings";
import { readPhoneOrigins } from "../src/core/native/origins";
import { bundlePlainScript, NATIVE_SCRIPTS, PHONE_MODE } from "./plainScript";

const ORIGIN_SETTINGS = [
  "VITE_PRODUCTION_ORIGIN",
  "VITE_LOCAL_ORIGIN",
  "VITE_PRIVATE_UPLOAD_ORIGIN",
  "VITE_UPDATE_ORIGIN",
];

const isOrigin = (text: string) => URL.canParse(text) && new URL(text).origin === text;

/** A phone application built for a wrong address reaches nothing, and says so only on the phone. */
function readSettings(): Record<string, string> {
  const settings = loadEnv(PHONE_MODE, PROJECT_ROOT, "VITE_");
  if (!settings.VITE_PRODUCTION_ORIGIN) {
    throw new StartError(
      "Set VITE_PRODUCTION_ORIGIN to the address where the server answers, such as https://practice.example.org.",
    );
  }
  for (const name of ORIGIN_SETTINGS) {
    const value = settings[name];
    if (value && !isOrigin(value)) {
      throw new StartError(`${name} is "${value}". Give scheme and host alone: https://practice.example.org`);
    }
  }
  if (settings.VITE_UPDATE_ORIGIN && !settings.VITE_APP_PACKAGE_NAME) {
    throw new StartError(
      "Set VITE_APP_PACKAGE_NAME to the application's identifier on the phone, or it takes no updates.",
    );
  }
  return settings;
}

/** Writes all that a phone shell needs: the application, the scripts to inject, and for which origins they were made. */
export async function buildPhoneRelease(folder: string): Promise<void> {
  const settings = readSettings();
  const { localOrigin, productionOrigin, privateUploadOrigin } = readPhoneOrigins(settings);
  // Without a hosted project the server answers everything itself, under the key that it has for its own pages.
  process.env.VITE_SUPABASE_URL = settings.VITE_SUPABASE_URL || productionOrigin;
  process.env.VITE_SUPABASE_ANON_KEY = settings.VITE_SUPABASE_ANON_KEY || PUBLIC_KEY;
  process.env.VITE_AVATAR_URL = settings.VITE_AVATAR_URL || `${productionOrigin}/avatars/avataaars/svg`;

  await buildForUsers({
    root: PROJECT_ROOT,
    mode: PHONE_MODE,
    build: { outDir: join(folder, "web"), emptyOutDir: true },
  });
  await mkdir(folder, { recursive: true });
  for (const [file, source] of Object.entries(NATIVE_SCRIPTS)) {
    await writeFile(join(folder, file), await bundlePlainScript(source));
  }
  const release = { mode: PHONE_MODE, webOrigin: localOrigin, productionOrigin, privateUploadOrigin };
  await writeFile(join(folder, "release.json"), `${JSON.stringify(release, null, 2)}\n`);
}
