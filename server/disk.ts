import { open, readdir, rename, rm, statfs, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";

const MEGABYTE = 1024 * 1024;
/** Stays free, so that the database can always finish what it has begun. */
const RESERVE = 64 * MEGABYTE;

/** To the caller, as it is shown, and as the database numbers it. */
export const DISK_FULL = "服务器的存储空间已满，暂时不能保存，请联系管理员";
export const DISK_FULL_CODE = "53100";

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
  EROFS: (path) =>
    `${path} cannot be written: its disk is mounted for reading only. Mount it for writing, or choose another folder with DATA_DIR.`,
  EIO: (path) =>
    `The disk that holds ${path} reports errors. Copy the folder to another disk, and choose it with DATA_DIR.`,
};

/** What the machine refused, in words an administrator can act on; null when it was something else. */
export function describeDiskFault(code: string | undefined, path: string): string | null {
  return FAULTS[code ?? ""]?.(path) ?? null;
}

/** Leaves the whole file or none, and returns once a power cut cannot take it back. */
export async function writeWhole(file: string, content: string | Uint8Array): Promise<void> {
  const draft = `${file}.new`;
  try {
    await writeFile(draft, content, { flush: true });
    await rename(draft, file);
  } catch (error) {
    await rm(draft, { force: true }).catch(() => {});
    throw error;
  }
  await flush(dirname(file));
}

/** Puts a file, or the list of a folder's files, from memory onto the disk. */
export async function flush(path: string): Promise<void> {
  const handle = await open(path);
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
