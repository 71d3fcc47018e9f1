import { createHash } from "node:crypto";
import { existsSync } from "node:fs";
import { readdir, readFile, rm, stat, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { InlineConfig } from "vite";
import { StartError } from "./errors";
import { BUILD_SETTINGS, PROJECT_ROOT, PUBLIC_KEY } from "./settings";

const SOURCES = ["src", "scripts", "pictures", "public", "index.html", "vite.config.ts", "package-lock.json"];

/** Lies beside the page, and tells for which settings it was built. Any other build clears it away. */
const MARK = "built-for";

/** An empty address means the page's own origin, so that one build runs under any port and name. */
export function chooseLocalBackend() {
  process.env.VITE_SUPABASE_URL = "";
  process.env.VITE_SUPABASE_ANON_KEY = PUBLIC_KEY;
}

/** Draws the practice pictures that are missing or changed. */
export async function drawPictures() {
  const [{ allDrawings }, { writePictures }] = await Promise.all([
    import("../pictures/index"),
    import("../pictures/write"),
  ]);
  await writePictures(await allDrawings());
}

/** Records the everyday sounds that are missing or changed. Nobody waits for them: the page is in use meanwhile. */
export async function recordSounds() {
  try {
    const { writeSounds } = await import("../sounds/write");
    await writeSounds();
  } catch (error) {
    console.error(
      `The everyday sounds could not be recorded: ${error instanceof Error ? error.message : error}`,
    );
  }
}

/** Builds as for users. Tests and tools set another NODE_ENV, which would bring React's slow development version. */
export async function buildForUsers(options: InlineConfig) {
  const { build } = await import("vite");
  const { NODE_ENV = "production" } = process.env;
  process.env.NODE_ENV = "production";
  try {
    await build({ logLevel: "error", ...options });
  } finally {
    process.env.NODE_ENV = NODE_ENV;
  }
}

/** Builds the application when it was never built, changed since, or was built with other settings. */
export async function buildWhenNeeded(distDir: string) {
  chooseLocalBackend();
  const mark = markSettings(process.env);
  if (await isCurrent(distDir, mark)) return;
  console.log("Building the application …");
  try {
    await drawPictures();
    // The environment holds every setting by now.
    await buildForUsers({
      root: PROJECT_ROOT,
      envDir: false,
      build: { outDir: distDir, emptyOutDir: true },
    });
    await writeFile(join(distDir, MARK), mark);
  } catch (error) {
    // Vite leaves its faulty pages behind, and the next start would take them for a good build.
    await rm(join(distDir, "index.html"), { force: true });
    throw new StartError(
      `The application could not be built: ${error instanceof Error ? error.message : error}`,
    );
  }
}

/** What is missing in front of a hosted backend; null when nothing is. */
export async function describeMissingBuild(distDir: string, backend: string): Promise<string | null> {
  const isBuilt = existsSync(join(distDir, "index.html"));
  if (isBuilt && !(await isBuiltForLocalBackend(join(distDir, "assets")))) return null;
  return `${distDir} holds no application built for ${backend}. Unless another host serves the page, build it:
  VITE_SUPABASE_URL=${backend} VITE_SUPABASE_ANON_KEY=<its public key> npm run build`;
}

function markSettings(env: NodeJS.ProcessEnv): string {
  const names = Object.keys(env).filter((name) => BUILD_SETTINGS.some((start) => name.startsWith(start)));
  const settings = names.sort().map((name) => [name, env[name]]);
  return createHash("sha256").update(JSON.stringify(settings)).digest("hex");
}

async function isCurrent(distDir: string, mark: string): Promise<boolean> {
  const [page, markFile] = [join(distDir, "index.html"), join(distDir, MARK)];
  if (!existsSync(page) || !existsSync(markFile)) return false;
  if ((await readFile(markFile, "utf8")) !== mark) return false;
  const builtAt = (await stat(page)).mtimeMs;
  const changes = await Promise.all(SOURCES.map((name) => lastChange(join(PROJECT_ROOT, name))));
  return Math.max(...changes) <= builtAt;
}

async function lastChange(path: string): Promise<number> {
  if (!existsSync(path)) return 0;
  const info = await stat(path);
  if (!info.isDirectory()) return info.mtimeMs;
  const inside = await Promise.all((await readdir(path)).map((name) => lastChange(join(path, name))));
  // A folder's own time tells of deleted files.
  return Math.max(info.mtimeMs, ...inside);
}

async function isBuiltForLocalBackend(assets: string): Promise<boolean> {
  if (!existsSync(assets)) return false;
  for (const name of await readdir(assets)) {
    if (name.endsWith(".js") && (await readFile(join(assets, name))).includes(PUBLIC_KEY)) return true;
  }
  return false;
}
