import { fileURLToPath } from "node:url";
import { defineConfig } from "vitest/config";
import { boardPictures } from "./scripts/board-plugin.mjs";

// In every process of the tests a day begins when the database's does, wherever the machine stands.
process.env.TZ = "UTC";
// Whatever they start, 240 MB from elsewhere are no part of a test.
process.env.FETCH_SPEECH_MODEL = "false";

// Newer versions of Node have a `localStorage` of their own, which would hide that of the tests' page.
const OWN_STORAGE = "--no-experimental-webstorage";

export default defineConfig({
  // What the operator of this machine has set is no part of a test.
  envDir: false,
  plugins: [boardPictures()],
  resolve: { alias: { "@": fileURLToPath(new URL("./src", import.meta.url)) } },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: "unit",
          include: ["src/**/*.test.{ts,tsx}", "scripts/**/*.test.ts"],
          environment: "happy-dom",
          execArgv: process.allowedNodeEnvironmentFlags.has(OWN_STORAGE) ? [OWN_STORAGE] : [],
          // Nobody answers there, while an application may be running on the usual port.
          environmentOptions: { happyDOM: { url: "http://localhost:1" } },
          setupFiles: ["scripts/unit.setup.ts"],
          // No test waits this long by itself; a busy machine does.
          testTimeout: 240_000,
          hookTimeout: 240_000,
        },
      },
      {
        extends: true,
        test: {
          name: "server",
          include: ["server/**/*.test.ts", "tests/devices/**/*.test.ts"],
          environment: "node",
          // Databases are made and opened; a busy machine takes minutes for what otherwise takes seconds.
          testTimeout: 240_000,
          hookTimeout: 240_000,
          expect: { poll: { timeout: 60_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: "browser",
          include: ["tests/*.test.ts"],
          environment: "node",
          // Each file has a browser of its own. More pages at a time would only slow each other down.
          maxConcurrency: 3,
          // A busy machine draws a page in its own time.
          testTimeout: 480_000,
          hookTimeout: 480_000,
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
});
