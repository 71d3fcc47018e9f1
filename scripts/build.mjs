import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

const ROOT = fileURLToPath(new URL("..", import.meta.url));
const SOURCES = ["src", "public", "index.html", "vite.config.ts", "package-lock.json"];

function newest(path) {
  if (!existsSync(path)) return 0;
  const stat = statSync(path);
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(0, ...readdirSync(path).map((name) => newest(join(path, name))));
}

export function isBuilt() {
  const page = join(ROOT, "dist", "index.html");
  return existsSync(page) && newest(page) >= Math.max(...SOURCES.map((name) => newest(join(ROOT, name))));
}

/** Builds the application into dist/ when that is missing or older than its sources. */
export async function buildIfNeeded() {
  if (isBuilt()) return;
  const { build } = await import("vite");
  await build({ root: ROOT, logLevel: "warn" });
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await buildIfNeeded();
