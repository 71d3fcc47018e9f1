import { spawnSync } from "node:child_process";
import { ensureChromium } from "./chromium.mjs";

// The browser tests are part of the tests: without a browser they fail here, in one line, and are never skipped.
let chromium;
try {
  chromium = ensureChromium();
} catch (error) {
  console.error(error.message);
  process.exit(1);
}

const run = (...script) =>
  spawnSync(process.execPath, script, {
    stdio: "inherit",
    env: { ...process.env, CHROMIUM_PATH: chromium },
  }).status ?? 1;

const chosen = process.argv.slice(2);
const build = chosen.length > 0 ? 0 : run("scripts/build.mjs");
process.exit(build || run("node_modules/vitest/vitest.mjs", "run", ...chosen));
