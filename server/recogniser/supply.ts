/*
 * Brings the files that a folder lacks of a model into it, and tries again after each failure.
 * `supplyModel` runs the rounds; in each, `fetchMissing` looks at the folder afresh, checks the
 * disk and downloads one file after another. All rounds share one set of addresses, and a failure
 * that leaves it empty ends them. Progress goes out as a percentage of the whole model, faults as
 * a line from `describe`.
 */
import { existsSync } from "node:fs";
import { mkdir } from "node:fs/promises";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { describeDiskFault, hasRoom, RESERVE } from "../disk";
import { errorCode } from "../errors";
import { type DownloadOptions, download, sizeOfDraft } from "./download";
import type { ModelFile } from "./model";

const MEGABYTE = 1_000_000;
const AGAIN_MS = 60_000;

export type Supply = Omit<DownloadOptions, "onProgress" | "addresses"> & {
  model: readonly ModelFile[];
  addresses: readonly string[];
  /** From 0 to 100; null while nothing comes. */
  onPercent(percent: number | null): void;
  /** One line for whoever runs the server. */
  tell(line: string): void;
};

export const findMissing = ({ folder, model }: Pick<Supply, "folder" | "model">) =>
  model.filter(({ name }) => !existsSync(join(folder, name)));

/** Fetches what is missing of the model, however long that takes. Whatever has the right name is taken as it is. */
export async function supplyModel(supply: Supply): Promise<void> {
  const { signal, onPercent, tell } = supply;
  // Made once, outside the loop: an address taken out in one round stays out in the next.
  // `describe` still names the full list from `supply`.
  const addresses = new Set(supply.addresses);
  for (let told = ""; ; ) {
    try {
      // Without `await` here a rejection would pass by the `catch`, and nothing would be tried
      // again.
      return await fetchMissing(supply, addresses);
    } catch (error) {
      // An abort leaves here, before it could be told as a fault.
      signal.throwIfAborted();
      onPercent(null);
      const isFinal = addresses.size === 0;
      const line = describe(error, isFinal, supply);
      // A fault that repeats each minute is told once. The line names the missing files, so it
      // changes when one has arrived.
      if (line !== told) tell(line);
      told = line;
      // The same 240 MB would come again, and be of no use again.
      if (isFinal) throw error;
    }
    // The timer alone doesn't keep the process running, and an abort ends the wait by throwing out
    // of the loop.
    await wait(AGAIN_MS, undefined, { signal, ref: false });
  }
}

async function fetchMissing(supply: Supply, addresses: Set<string>) {
  const { folder, model, onPercent } = supply;
  await mkdir(folder, { recursive: true });
  const missing = findMissing(supply);
  // Files that are there count in full, missing ones by their draft. Of 200 and 40 bytes, with 10
  // of the second drafted, 210 of 240 are there: 30 are to come, and progress stands at 87.
  const sizes = new Map(model.map((file) => [file, file.size]));
  for (const file of missing) sizes.set(file, await sizeOfDraft(folder, file));
  const sum = (list: Iterable<number>) => [...list].reduce((all, size) => all + size, 0);
  const whole = sum(model.map(({ size }) => size));
  const toCome = whole - sum(sizes.values());
  if (!(await hasRoom(folder, toCome))) {
    throw new Error(
      `the disk that holds ${folder} has no ${Math.ceil((toCome + RESERVE) / MEGABYTE)} MB to spare`,
    );
  }
  for (const file of missing) {
    const onProgress = (size: number) => {
      sizes.set(file, size);
      onPercent(Math.floor((100 * sum(sizes.values())) / whole));
    };
    // `addresses` must follow the spread, so that the shared set replaces the list.
    await download(file, { ...supply, addresses, onProgress });
  }
}

function describe(error: unknown, isFinal: boolean, supply: Supply): string {
  const { folder, addresses } = supply;
  // "fetch failed" says nothing; its cause does.
  const { message, cause } = error as Error;
  const reason = cause instanceof Error ? `its model can't be reached (${cause.message})` : message;
  const fault = describeDiskFault(errorCode(error), folder) ?? `The reason: ${reason}.`;
  const again = isFinal ? "at the next start" : "every minute, and at each start";
  const missing = findMissing(supply);
  // Address and name are joined without a separator, so an address has to end with its own.
  const files = addresses.map((address) => missing.map(({ name }) => address + name).join(" and "));
  return `Speech is not understood yet. ${fault} This is tried again ${again}. Without a network, fetch ${files.join(", or ")} elsewhere, and put what you get into ${folder}.`;
}
