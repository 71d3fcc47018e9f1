import { createHash } from "node:crypto";
import { createReadStream } from "node:fs";
import { open, rm, stat } from "node:fs/promises";
import { join } from "node:path";
import { pipeline } from "node:stream/promises";
import { describeDiskFault, flush, hasRoom, renameWhenFree } from "../disk";
import { errorCode } from "../errors";
import type { ModelFile } from "./model";

export type DownloadOptions = {
  folder: string;
  /** Where the file may lie, in the order in which they are asked. Whoever sends another one is asked no more. */
  addresses: Set<string>;
  fetch: typeof fetch;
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
  /** Who has sent something of the draft, in their order. */
  const senders = new Set((await sizeOfDraft(folder, file)) > 0 ? ["an earlier start"] : []);
  // A bad line is worth another try as long as something comes, and one more: the next call often gets through.
  for (let failures = 0; failures < 2 && addresses.size > 0; ) {
    failures += 1;
    for (const address of [...addresses]) {
      const before = await sizeOfDraft(folder, file);
      try {
        await receive(file, address, options);
      } catch (error) {
        signal.throwIfAborted();
        const code = errorCode(error);
        // People's records need the room more, and the model comes again.
        if (code === "ENOSPC" || code === "EDQUOT") await rm(draft, { force: true });
        // Another address has no other disk.
        if (describeDiskFault(code, folder)) throw error;
        fault = error;
        if ((await sizeOfDraft(folder, file)) > before) {
          senders.add(address);
          failures = 0;
        }
        continue;
      }
      if ((await sumOf(draft)) === file.sha256) {
        await flush(draft);
        await renameWhenFree(draft, join(folder, file.name));
        return flush(folder);
      }
      fault = new Error(`${address}${file.name} is not the file that this version knows`);
      await rm(draft);
      failures = 0;
      // Only who sent all of it is surely wrong. Of several, the one who began is asked last.
      const [first = address] = senders.add(address);
      const isKnown = addresses.delete(first);
      if (isKnown && senders.size > 1) addresses.add(first);
      senders.clear();
      break;
    }
  }
  throw fault;
}

async function sumOf(path: string): Promise<string> {
  const hash = createHash("sha256");
  await pipeline(createReadStream(path), hash);
  return hash.digest("hex");
}

/** What the whole file measures, by its sender; NaN where nothing is said of that. */
const announcedBy = ({ status, headers }: Response) =>
  Number.parseInt(
    (status === 206 ? headers.get("content-range")?.split("/")[1] : headers.get("content-length")) ?? "",
    10,
  );

/** Brings the draft to its full size, or fails. */
async function receive(file: ModelFile, address: string, options: DownloadOptions): Promise<void> {
  const { folder, silenceMs, signal, onProgress } = options;
  const before = await sizeOfDraft(folder, file);
  if (before >= file.size) return;
  const silence = new AbortController();
  const listen = () => setTimeout(() => silence.abort(new Error(`${address} is silent`)), silenceMs);
  let timer = listen();
  let size = before;
  try {
    const answer = await options.fetch(address + file.name, {
      // Compressed, it couldn't be gone on with.
      headers: { "Accept-Encoding": "identity", ...(before > 0 && { Range: `bytes=${before}-` }) },
      signal: AbortSignal.any([signal, silence.signal]),
    });
    if (!answer.ok || !answer.body) throw new Error(`${address} answers ${answer.status}`);
    // A line that wants its user to sign in first answers with a page of its own, and calls that a success.
    const announced = announcedBy(answer);
    if (announced >= 0 && announced !== file.size) throw new Error(`${address} answers with something else`);
    // Whoever sends all of it again passes over what is there: it may be such a page, too.
    let known = answer.status === 206 ? 0 : before;
    const draft = await open(draftOf(folder, file), "a");
    try {
      for await (const bytes of answer.body) {
        clearTimeout(timer);
        timer = listen();
        const added = bytes.subarray(known);
        known = Math.max(0, known - bytes.length);
        if (!(await hasRoom(folder, added.length)))
          throw Object.assign(new Error("no room"), { code: "ENOSPC" });
        await draft.appendFile(added);
        size += added.length;
        onProgress(size);
        if (size >= file.size) break;
      }
      // Not cut off, as far as anybody knows, and yet too short: that was another file.
      if (size < file.size && Number.isNaN(announced)) await draft.truncate(before);
    } finally {
      await draft.close();
    }
  } finally {
    clearTimeout(timer);
  }
  if (size < file.size) throw new Error(`${address} ended early`);
}
