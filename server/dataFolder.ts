/*
 * Opens the server's data folder, and clears the data out of it while keeping the secrets. Both
 * jobs take the lock on the folder before they touch its contents, and both run inside one wrapper
 * that turns raw disk errors into a StartError with advice. Opening hands the lock over to the
 * caller, who holds it until calling release; clearing gives it back itself, even when a removal
 * fails.
 */
import { randomBytes } from "node:crypto";
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { describeDiskFault, whenFree } from "./disk";
import { errorCode, StartError } from "./errors";
import { lock } from "./lock";

type Secrets = { tokenSecret: string; secretKey: string; uploadSecret: string };

export type DataFolder = {
  path: string;
  secrets: Secrets;
  release(): void;
};

export function openDataFolder(path: string): DataFolder {
  return explain(path, () => {
    mkdirSync(path, { recursive: true, mode: 0o700 });
    const release = lock(path);
    try {
      return { path, secrets: readSecrets(path), release };
    } catch (error) {
      // The caller gets no release function when reading the secrets throws, so the lock has to be
      // given back here.
      release();
      throw error;
    }
  });
}

/** Everything but the secrets, which also serve the next database. */
export function deleteData(path: string) {
  if (!existsSync(path)) return;
  explain(path, () => {
    const release = lock(path);
    try {
      for (const name of ["database", "objects", "uploads", "clips"]) {
        rmSync(join(path, name), { recursive: true, force: true });
      }
    } finally {
      release();
    }
  });
}

function explain<T>(path: string, work: () => T): T {
  try {
    return work();
  } catch (error) {
    // A StartError from inside, such as the one about damaged secrets, already says what to do;
    // wrapped again it would read as a folder that cannot be written.
    if (error instanceof StartError) throw error;
    const code = errorCode(error);
    throw new StartError(
      describeDiskFault(code, path) ??
        `The data folder ${path} cannot be written (${code ?? "error"}). Choose another folder with DATA_DIR.`,
    );
  }
}

function readSecrets(path: string): Secrets {
  const file = join(path, "secrets.json");
  if (existsSync(file)) {
    const content = readFileSync(file, "utf8");
    try {
      const stored = JSON.parse(content) as Secrets;
      // A missing or empty secret counts as damage, just like text that is not JSON: both end at
      // the error below, and new secrets are made only when there is no file.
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
  // Flushed, then renamed into place, so that a kill or a power cut leaves the whole file or none.
  writeFileSync(`${file}.new`, JSON.stringify(secrets), { mode: 0o600, flush: true });
  whenFree(() => renameSync(`${file}.new`, file));
  return secrets;
}
