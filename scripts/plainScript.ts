import { fileURLToPath } from "node:url";
import { build, type Rollup } from "vite";
import { FOR_OLDER_ENGINES } from "./olderEngines";

/** The build's mode for everything that goes into a phone release. */
export const PHONE_MODE = "storeRelease";

const ROOT = fileURLToPath(new URL("../", import.meta.url));

/**
 * One script of a module and all it needs, for pages into which it is put as it stands. Whatever the module exports
 * is found there under the global name.
 */
export async function bundlePlainScript(entry: string, globalName = "exported"): Promise<string> {
  const result = await build({
    root: ROOT,
    configFile: false,
    mode: PHONE_MODE,
    logLevel: "error",
    resolve: { alias: { "@": `${ROOT}src` } },
    define: { "process.env.NODE_ENV": '"production"' },
    css: FOR_OLDER_ENGINES.css,
    build: {
      ...FOR_OLDER_ENGINES.build,
      write: false,
      lib: { entry: ROOT + entry, formats: ["iife"], name: globalName },
    },
  });
  return (result as Rollup.RollupOutput[])[0]!.output[0].code;
}

/** What the phone shell puts into its web view before the page's own scripts: file and source. */
export const NATIVE_SCRIPTS = {
  "native-tts-player-shim.js": "src/speech/output/nativeTtsPlayerShim.side.ts",
  "native-recorder-shim.js": "src/speech/recorder/nativeRecorderShim.side.ts",
  "native-mobile-ui.js": "src/platform/layout/mobileUi.side.ts",
} as const;
