import { createHash } from "node:crypto";
import { createReadStream } from "node:fs";
import { open, rename, rm, stat } from "node:fs/promises";
import { join } from "node:path";
import { pipeline } from "node:stream/promises";
import { flush } from "../disk";
import type { ModelFile } from "./model";

export type DownloadOptions = {
  folder: string;
  /** Where the file may lie, in the order in which they are asked. Whoever sends another one is asked no more. */
  addresses: Set<string>;
  /** So long without a byte, and the line counts as cut. */
  silenceMs: number;
  signal: AbortSignal;
  /** How much of the file is there. */
  onProgress(bytes: number): void;
};

const draftOf = (folder: string, { name }: ModelFile) => join(folder, `${name}.part`);

export async function sizeOfDraft(folder: string, file: ModelFile): Promise<number> {
  const found = await stat(draftOf(folder, file)).catch(() => null);
  return found?.size ?? 0;
}

/** Fetches a file, going on where it was cut off. It gets its name only when it is whole and the right one. */
export async function download(file: ModelFile, options: DownloadOptions): Promise<void> {
  const { folder, signal, addresses } = options;
  const draft = draftOf(folder, file);
  let fault: unknown = new Error("nobody has it");
  // A bad line is worth another try as long as something comes, and one more: the next call often gets through.
  for (let failures = 0; failures < 2 && addresses.size > 0; ) {
    failures += 1;
    for (const address of addresses) {
      const before = await sizeOfDraft(folder, file);
      try {
        await receive(file, address, options);
      } catch (error) {
        signal.throwIfAborted();
        fault = error;
        if ((await sizeOfDraft(folder, file)) > before) failures = 0;
        continue;
      }
      if ((await sumOf(draft)) === file.sha256) {
        await flush(draft);
        await rename(draft, join(folder, file.name));
        return flush(folder);
      }
      fault = new Error(`${address}${file.name} is not the file that this version knows`);
      await rm(draft);
      addresses.delete(address);
      failures = 0;
    }
  }
  throw fault;
}

async function sumOf(path: string): Promise<string> {
  const hash = createHash("sha256");
  await pipeline(createReadStream(path), hash);
  return hash.digest("hex");
}

/** Brings the draft to its full size, or fails. */
async function receive(file: ModelFile, address: string, options: DownloadOptions): Promise<void> {
  const { folder, silenceMs, signal, onProgress } = options;
  let size = await sizeOfDraft(folder, file);
  if (size >= file.size) return;
  const silence = new AbortController();
  const listen = () => setTimeout(() => silence.abort(new Error(`${address} is silent`)), silenceMs);
  let timer = listen();
  try {
    const answer = await fetch(address + file.name, {
      // Compressed, it couldn't be gone on with.
      headers: { "Accept-Encoding": "identity", ...(size > 0 && { Range: `bytes=${size}-` }) },
      signal: AbortSignal.any([signal, silence.signal]),
    });
    if (!answer.ok || !answer.body) throw new Error(`${address} answers ${answer.status}`);
    const isRest = answer.status === 206;
    if (!isRest) size = 0;
    const draft = await open(draftOf(folder, file), isRest ? "a" : "w");
    try {
      for await (const bytes of answer.body) {
        clearTimeout(timer);
        timer = listen();
        await draft.appendFile(bytes);
        size += bytes.length;
        onProgress(size);
        if (size >= file.size) break;
      }
    } finally {
      await draft.close();
    }
  } finally {
    clearTimeout(timer);
  }
  if (size < file.size) throw new Error(`${address} ended early`);
}
