/*
 * Finds a browser program for the tests or installs one. The search goes from CHROMIUM_PATH
 * through the folders of PATH and some fixed places to the download of playwright-core, and ends
 * at the first hit. ensureChromium searches, installs if that fails, and searches again.
 */
import { spawnSync } from "node:child_process";
import { accessSync, constants, existsSync } from "node:fs";
import { delimiter, join } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome-stable", "google-chrome", "chrome"];
/** Where it is installed without being on PATH. Every Windows has Edge. */
const INSTALLED = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "C:/Program Files/Google/Chrome/Application/chrome.exe",
  "C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe",
];

export const HOW_TO_GET_CHROMIUM =
  "No Chromium found. Install one (Debian: apt-get install chromium fonts-noto-cjk; macOS and Windows: Google Chrome) or set CHROMIUM_PATH to its program file.";

function onPath() {
  for (const folder of (process.env.PATH ?? "").split(delimiter)) {
    // The folder counts before the name: chrome in an earlier folder wins over chromium in a later
    // one.
    for (const name of NAMES) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {
        // not here
      }
    }
  }
  return INSTALLED.find((file) => existsSync(file));
}

// The setting first, then what the machine has.
export function findChromium() {
  const set = process.env.CHROMIUM_PATH;
  if (set) {
    if (existsSync(set)) return set;
    throw new Error(`CHROMIUM_PATH names ${set}, which does not exist.`);
  }
  const found = onPath() ?? downloaded();
  if (!found) throw new Error(HOW_TO_GET_CHROMIUM);
  return found;
}

function downloaded() {
  // Run as a process of its own because the import is asynchronous and this function returns its
  // result directly. If playwright-core can't be loaded, nothing is printed and the result is
  // undefined.
  const answer = spawnSync(
    process.execPath,
    [
      "--input-type=module",
      "-e",
      "import('playwright-core').then(p=>console.log(p.chromium.executablePath()))",
    ],
    { encoding: "utf8" },
  );
  const file = answer.stdout?.trim();
  return file && existsSync(file) ? file : undefined;
}

/** Finds a Chromium or sets one up: Debian's package where we may install, else the test tool's own download. */
export function ensureChromium() {
  try {
    return findChromium();
  } catch (error) {
    // With a setting that names no file, installing wouldn't help: the second search would throw
    // the same error.
    if (process.env.CHROMIUM_PATH) throw error;
  }
  // Windows has no getuid, so the optional call gives undefined there and the download is used.
  if (process.getuid?.() === 0 && spawnSync("apt-get", ["--version"]).status === 0) {
    console.log("Setting up Chromium from the system's packages …");
    const quiet = {
      stdio: ["ignore", "ignore", "inherit"],
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    };
    spawnSync("apt-get", ["update", "-qq"], quiet);
    spawnSync(
      "apt-get",
      [
        "install",
        "-y",
        "-qq",
        "--no-install-recommends",
        "chromium",
        "fonts-noto-cjk",
        "fonts-noto-color-emoji",
      ],
      quiet,
    );
  } else {
    console.log("Setting up Chromium with the test tool's own download …");
    spawnSync(process.execPath, ["node_modules/playwright-core/cli.js", "install", "chromium"], {
      stdio: "inherit",
    });
  }
  // Whether the installation worked is decided here: the search throws if there is still no
  // browser.
  return findChromium();
}
