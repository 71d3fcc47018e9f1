import { cp, mkdir, mkdtemp, readFile, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { buildWhenNeeded, recordSounds } from "../../server/build";
import { PROJECT_ROOT } from "../../server/settings";

const DIST = join(PROJECT_ROOT, "dist");
const CACHE = join(PROJECT_ROOT, ".cache");
/** Holds the number of the process that builds. */
const LOCK = join(CACHE, "building");

/**
 * The application as users get it, in a folder of its own. Test files run side by side: out of a common folder,
 * one would build away the pages that another's browser has yet to load.
 */
export async function copyBuiltApplication(): Promise<string> {
  const askedAt = Date.now();
  const copy = await mkdtemp(join(tmpdir(), "application-"));
  await takeTurns(async () => {
    // Whoever had to wait for a build has got it.
    if ((await lastBuild()) < askedAt) await Promise.all([buildWhenNeeded(DIST), recordSounds()]);
    await cp(DIST, copy, { recursive: true });
  });
  return copy;
}

const lastBuild = () =>
  stat(join(DIST, "index.html")).then(
    ({ mtimeMs }) => mtimeMs,
    () => 0,
  );

async function takeTurns(work: () => Promise<void>): Promise<void> {
  await mkdir(CACHE, { recursive: true });
  while (!(await lock())) await wait(100);
  try {
    await work();
  } finally {
    await rm(LOCK, { force: true });
  }
}

async function lock(): Promise<boolean> {
  try {
    await writeFile(LOCK, String(process.pid), { flag: "wx" });
    return true;
  } catch {
    const owner = Number(await readFile(LOCK, "utf8").catch(() => ""));
    if (owner && !isRunning(owner)) await rm(LOCK, { force: true });
    return false;
  }
}

function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0);
    return true;
  } catch {
    return false;
  }
}
