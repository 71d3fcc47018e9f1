import { rm, stat } from "node:fs/promises";
import { dirname, join } from "node:path";
import { PGlite } from "@electric-sql/pglite";
import { describeDiskFault, flush, flushTree, hasRoom, renameWhenFree } from "../disk";
import { errorCode, StartError } from "../errors";

/** Only words that leave no doubt: whoever reads "damaged" may throw the folder away. */
const DAMAGED =
  /checkpoint record|checksum in control file|could not read file "global\/pg_control"|not a valid data directory|invalid data in/;
const REFUSED: [RegExp, string][] = [
  [/No space left|Quota exceeded/, "ENOSPC"],
  [/Permission denied|not permitted/, "EACCES"],
  [/Read-only file system/, "EROFS"],
  [/I\/O error/, "EIO"],
];
const OTHER_VERSION = /incompatible with server|was initialized by/;

const damaged = (folder: string) =>
  new StartError(
    `The database in ${folder} is damaged. Nothing was deleted. Put the folder back from a backup, or start anew with "npm run db:reset".`,
  );

/** Makes the folder when there is none, and clears away what a killed server or a power cut left in it. */
export async function prepareFolder(folder: string): Promise<void> {
  try {
    if (!(await exists(folder))) return await create(folder);
    // Without this file PGlite would take the folder for an empty one, and write over what is left.
    if (!(await exists(join(folder, "PG_VERSION")))) throw damaged(folder);
    // Says who uses the folder, which our own lock knows better. After a power cut it is empty, and refused.
    await rm(join(folder, "postmaster.pid"), { force: true });
  } catch (error) {
    const fault = describeDiskFault(errorCode(error), folder);
    throw fault ? new StartError(fault) : error;
  }
}

async function create(folder: string) {
  const parent = dirname(folder);
  if (!(await hasRoom(parent))) throw new StartError(describeDiskFault("ENOSPC", parent)!);
  // Made aside and renamed: a kill in between leaves no half database behind.
  const draft = `${folder}.new`;
  await rm(draft, { recursive: true, force: true });
  const database = new PGlite(draft);
  await database.waitReady;
  await database.close();
  await flushTree(draft);
  await renameWhenFree(draft, folder);
  await flush(parent);
}

/** Other failures than "there is none" go on: a folder that this user may not read is no missing one. */
async function exists(path: string): Promise<boolean> {
  try {
    await stat(path);
    return true;
  } catch (error) {
    if (errorCode(error) === "ENOENT") return false;
    throw error;
  }
}

/** What the database's last words mean for whoever runs the server. */
export function describeFailure(folder: string, words: string): string {
  const refused = REFUSED.find(([sign]) => sign.test(words));
  if (refused) return describeDiskFault(refused[1], folder)!;
  if (DAMAGED.test(words)) return damaged(folder).message;
  if (OTHER_VERSION.test(words)) {
    return `The database in ${folder} was made by another version of this application (${words}). Nothing was changed. Start that version, or choose another folder with DATA_DIR.`;
  }
  return `The database in ${folder} fails (${words}). Nothing was deleted. Start again; if that does not help, put the folder back from a backup.`;
}
