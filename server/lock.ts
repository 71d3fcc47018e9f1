import { execFileSync } from "node:child_process";
import { randomUUID } from "node:crypto";
import { linkSync, readFileSync, readlinkSync, renameSync, rmSync, statSync, writeFileSync } from "node:fs";
import { utimes } from "node:fs/promises";
import { hostname } from "node:os";
import { join } from "node:path";
import { whenFree } from "./disk";
import { errorCode, StartError } from "./errors";

type Holder = { pid: number; started: string; space?: string; id: string };

const RENEW_MS = 1000;
/** A holder that let so much time go by is gone. */
const PATIENCE_MS = 6000;

/** Opens a folder for this process alone: two processes on one database would destroy it. */
export function lock(path: string): () => void {
  const file = join(path, "lock");
  const holder: Holder = {
    pid: process.pid,
    started: startOf(process.pid),
    space: processSpace(),
    id: randomUUID(),
  };
  const own = JSON.stringify(holder);
  const inUse = () =>
    new StartError(
      `The data folder ${path} is in use by another start of this server. Stop that one first, or choose another folder with DATA_DIR.`,
    );
  for (let attempt = 0; attempt < 5; attempt++) {
    try {
      // A link appears with its content, so nobody ever reads half a lock.
      const draft = `${file}.${randomUUID()}`;
      writeFileSync(draft, own, { mode: 0o600 });
      try {
        linkSync(draft, file);
      } finally {
        rmSync(draft, { force: true });
      }
      return keep(file, own);
    } catch (error) {
      if (errorCode(error) !== "EEXIST") throw error;
    }
    const other = readIfThere(file);
    if (other === null) continue;
    if (isAlive(other, file)) throw inUse();
    // Left by a killed process. Whoever moves it away checks that it was still the dead one.
    const moved = `${file}.${randomUUID()}`;
    try {
      whenFree(() => renameSync(file, moved));
    } catch {
      continue;
    }
    const taken = readIfThere(moved);
    if (taken !== other) {
      try {
        linkSync(moved, file);
      } catch {}
      rmSync(moved, { force: true });
      throw inUse();
    }
    rmSync(moved, { force: true });
  }
  throw inUse();
}

function keep(file: string, own: string): () => void {
  const renewal = setInterval(() => {
    const now = new Date();
    utimes(file, now, now).catch(() => {});
  }, RENEW_MS).unref();
  return () => {
    clearInterval(renewal);
    if (readIfThere(file) === own) rmSync(file, { force: true });
  };
}

function readIfThere(file: string): string | null {
  try {
    return readFileSync(file, "utf8");
  } catch (error) {
    if (errorCode(error) === "ENOENT") return null;
    throw error;
  }
}

function isAlive(content: string, file: string): boolean {
  let holder: Partial<Holder>;
  try {
    holder = JSON.parse(content);
  } catch {
    return false;
  }
  if (!holder.pid) return false;
  if (holder.space !== undefined && holder.space !== processSpace()) return isRenewed(file);
  try {
    process.kill(holder.pid, 0);
  } catch (error) {
    if (errorCode(error) !== "EPERM") return false;
  }
  // Process ids come round again, above all in containers.
  const started = startOf(holder.pid);
  return started ? started === holder.started : isRenewed(file);
}

/** Containers and machines that share the folder cannot see each other's processes. */
function processSpace(): string {
  try {
    return `${hostname()} ${readlinkSync("/proc/self/ns/pid")}`;
  } catch {
    return hostname();
  }
}

function isRenewed(file: string): boolean {
  const renewedAt = () => statSync(file, { throwIfNoEntry: false })?.mtimeMs;
  const before = renewedAt();
  const pause = new Int32Array(new SharedArrayBuffer(4));
  for (let waited = 0; waited < PATIENCE_MS; waited += RENEW_MS) {
    Atomics.wait(pause, 0, 0, RENEW_MS);
    if (renewedAt() !== before) return true;
  }
  return false;
}

function startOf(pid: number): string {
  try {
    const stat = readFileSync(`/proc/${pid}/stat`, "utf8");
    const [state = "", ...more] = stat.slice(stat.lastIndexOf(")") + 2).split(" ");
    // A killed process keeps its number until its parent takes note, which in some containers nobody does.
    return "ZX".includes(state) ? "ended" : (more[18] ?? "");
  } catch {}
  try {
    return execFileSync("ps", ["-o", "lstart=", "-p", String(pid)], { encoding: "utf8" }).trim();
  } catch {
    // Windows doesn't tell it of others.
    return pid === process.pid ? String(performance.timeOrigin) : "";
  }
}
