import { execFileSync } from "node:child_process";
import { randomBytes, randomUUID } from "node:crypto";
import { existsSync, linkSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { errorCode, StartError } from "./errors";

type Secrets = { tokenSecret: string; secretKey: string; uploadSecret: string };

export type DataFolder = {
  path: string;
  secrets: Secrets;
  release(): void;
};

/** Opens the folder for this process alone: two processes on one database would destroy it. */
export function openDataFolder(path: string): DataFolder {
  try {
    mkdirSync(path, { recursive: true, mode: 0o700 });
    const release = lock(path);
    try {
      return { path, secrets: readSecrets(path), release };
    } catch (error) {
      release();
      throw error;
    }
  } catch (error) {
    if (error instanceof StartError) throw error;
    throw new StartError(
      `The data folder ${path} cannot be written (${errorCode(error) ?? "error"}). Give this user the right to write there, or choose another folder with DATA_DIR.`,
    );
  }
}

/** Everything but the secrets, which also serve the next database. */
export function deleteData(path: string) {
  if (!existsSync(path)) return;
  const release = lock(path);
  try {
    for (const name of ["database", "objects", "uploads"]) {
      rmSync(join(path, name), { recursive: true, force: true });
    }
  } finally {
    release();
  }
}

function readSecrets(path: string): Secrets {
  const file = join(path, "secrets.json");
  if (existsSync(file)) {
    try {
      const stored = JSON.parse(readFileSync(file, "utf8")) as Secrets;
      if (stored.tokenSecret && stored.secretKey && stored.uploadSecret) return stored;
    } catch {}
    throw new StartError(
      `${file} is damaged. Put it back from a backup, or delete that one file: everybody then signs in again.`,
    );
  }
  const secrets = {
    tokenSecret: randomBytes(32).toString("hex"),
    secretKey: `sb_secret_${randomBytes(24).toString("base64url")}`,
    uploadSecret: randomBytes(32).toString("hex"),
  };
  // Renamed into place, so that a kill leaves the whole file or none.
  writeFileSync(`${file}.new`, JSON.stringify(secrets), { mode: 0o600 });
  renameSync(`${file}.new`, file);
  return secrets;
}

function lock(path: string): () => void {
  const file = join(path, "lock");
  const own = JSON.stringify({ pid: process.pid, started: startOf(process.pid), id: randomUUID() });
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
      return () => {
        if (readOrNull(file) === own) rmSync(file, { force: true });
      };
    } catch (error) {
      if (errorCode(error) !== "EEXIST") throw error;
    }
    const holder = readOrNull(file);
    if (holder === null) continue;
    if (isAlive(holder)) throw inUse();
    // Left by a killed process. Whoever moves it away checks that it was still the dead one.
    const moved = `${file}.${randomUUID()}`;
    try {
      renameSync(file, moved);
    } catch {
      continue;
    }
    const taken = readOrNull(moved);
    if (taken !== holder) {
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

function readOrNull(file: string): string | null {
  try {
    return readFileSync(file, "utf8");
  } catch {
    return null;
  }
}

function isAlive(holder: string): boolean {
  let parsed: { pid?: number; started?: string };
  try {
    parsed = JSON.parse(holder);
  } catch {
    return false;
  }
  if (!parsed.pid) return false;
  try {
    process.kill(parsed.pid, 0);
  } catch (error) {
    return errorCode(error) === "EPERM";
  }
  // Process ids come round again, above all in containers.
  return startOf(parsed.pid) === parsed.started;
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
    return "";
  }
}
