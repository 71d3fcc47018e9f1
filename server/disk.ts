import { open, readdir, rename, rm, stat, statfs, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { SERVER_FULL, SERVER_FULL_CODE } from "../src/core/config/fullServer";
import { errorCode } from "./errors";

const MEGABYTE = 1024 * 1024;
/** Stays free, so that the database can always finish what it has begun. */
export const RESERVE = 64 * MEGABYTE;

/** To the caller, as it is shown. */
export const DISK_FULL = SERVER_FULL[0];
export { SERVER_FULL_CODE as DISK_FULL_CODE };

export async function hasRoom(folder: string, bytes = 0): Promise<boolean> {
  const { bavail, bsize } = await statfs(folder);
  return bavail * bsize >= RESERVE + bytes;
}

const full = (path: string) =>
  `The disk that holds ${path} is full: at least ${RESERVE / MEGABYTE} MB must be free. What is stored there is unharmed. Free some space, or choose a folder on another disk with DATA_DIR.`;
const forbidden = (path: string) =>
  `This user may not read and write ${path}. Give this user the right to, or choose another folder with DATA_DIR.`;

const FAULTS: Record<string, (path: string) => string> = {
  ENOSPC: full,
  EDQUOT: full,
  EACCES: forbidden,
  EPERM: forbidden,
  EBUSY: (path) =>
    `Another program, such as a virus scanner or a backup, holds ${path}. Start again when it is done.`,
  EROFS: (path) =>
    `${path} cannot be written: its disk is mounted for reading only. Mount it for writing, or choose another folder with DATA_DIR.`,
  EIO: (path) =>
    `The disk that holds ${path} reports errors. Copy the folder to another disk, and choose it with DATA_DIR.`,
};

/** What the machine refused, in words an administrator can act on; null when it was something else. */
export function describeDiskFault(code: string | undefined, path: string): string | null {
  return FAULTS[code ?? ""]?.(path) ?? null;
}

/** A virus scanner or a backup is done with a file by then. */
const HELD_MS = 10_000;
const AGAIN_MS = 100;
const pause = new Int32Array(new SharedArrayBuffer(4));

/** Windows lets nobody rename a file while another program looks into it. */
const isHeld = (error: unknown, since: number) =>
  process.platform === "win32" &&
  (error as NodeJS.ErrnoException).syscall === "rename" &&
  ["EPERM", "EACCES", "EBUSY"].includes(errorCode(error) ?? "") &&
  Date.now() - since < HELD_MS;

export async function renameWhenFree(from: string, to: string): Promise<void> {
  for (const since = Date.now(); ; await wait(AGAIN_MS)) {
    try {
      return await rename(from, to);
    } catch (error) {
      if (!isHeld(error, since)) throw error;
    }
  }
}

/** The same for work that can't be awaited. Meanwhile its whole thread stands still. */
export function whenFree<T>(work: () => T): T {
  for (const since = Date.now(); ; Atomics.wait(pause, 0, 0, AGAIN_MS)) {
    try {
      return work();
    } catch (error) {
      if (!isHeld(error, since)) throw error;
    }
  }
}

/** Leaves the whole file or none, and returns once a power cut cannot take it back. */
export async function writeWhole(file: string, content: string | Uint8Array): Promise<void> {
  const draft = `${file}.new`;
  try {
    await writeFile(draft, content, { flush: true });
    await renameWhenFree(draft, file);
  } catch (error) {
    await rm(draft, { force: true }).catch(() => {});
    throw error;
  }
  await flush(dirname(file));
}

/** Windows refuses to flush a folder, and keeps a journal of it by itself. */
export const FLUSHES_FOLDERS = process.platform !== "win32";

/** Puts a file, or the list of a folder's files, from memory onto the disk. */
export async function flush(path: string): Promise<void> {
  const isFolder = (await stat(path)).isDirectory();
  if (isFolder && !FLUSHES_FOLDERS) return;
  // Windows flushes a file only for who may write it.
  const handle = await open(path, isFolder ? "r" : "r+");
  try {
    await handle.sync();
  } finally {
    await handle.close();
  }
}

export async function flushTree(folder: string): Promise<void> {
  const entries = await readdir(folder, { withFileTypes: true });
  await Promise.all(
    entries.map((entry) => {
      const path = join(folder, entry.name);
      return entry.isDirectory() ? flushTree(path) : flush(path);
    }),
  );
  await flush(folder);
}
