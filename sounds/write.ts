import { createHash } from "node:crypto";
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { Worker } from "node:worker_threads";
import { RECORDINGS, SOUND_NAMES } from "./index";

const OUT = fileURLToPath(new URL("../content-assets/sounds/environment/", import.meta.url));
const INDEX = join(OUT, ".recorded.json");
const WORKER = new URL("./worker.mjs", import.meta.url);
/** They share the machine with the server that is in use. */
const MOST_WORKERS = 4;

const hash = (...files: string[]) =>
  files.reduce((sum, file) => sum.update(readFileSync(file)), createHash("sha1")).digest("hex");

/** Tells for each sound from which sources its files come. */
function fingerprints(): Record<string, string> {
  const here = fileURLToPath(new URL("./", import.meta.url));
  const shared = ["kit", "."].flatMap((folder) =>
    readdirSync(join(here, folder))
      .filter((file) => /\.m?ts$|\.mjs$/.test(file))
      .sort()
      .map((file) => join(here, folder, file)),
  );
  const common = hash(...shared);
  return Object.fromEntries(SOUND_NAMES.map((name) => [name, common + hash(join(RECORDINGS, `${name}.ts`))]));
}

/** Hands out one name after the other, so that no worker waits while another has a long list. */
function recordAll(names: readonly string[], onRecorded: (name: string) => void): Promise<unknown> {
  const left = [...names];
  const work = () =>
    new Promise<void>((resolve, reject) => {
      const worker = new Worker(WORKER, { workerData: OUT });
      worker.on("message", (recorded: string | null) => {
        if (recorded) onRecorded(recorded);
        worker.postMessage(left.pop() ?? null);
      });
      worker.on("error", reject);
      worker.on("exit", (code) =>
        code ? reject(new Error(`the sound worker ended with ${code}`)) : resolve(),
      );
    });
  const workers = Math.min(names.length, availableParallelism(), MOST_WORKERS);
  return Promise.all(Array.from({ length: workers }, work));
}

/** Writes the sounds that changed since the last time as MP3 files; answers how many kinds. */
export async function writeSounds(): Promise<number> {
  mkdirSync(OUT, { recursive: true });
  let recorded: Record<string, string> = {};
  try {
    recorded = JSON.parse(readFileSync(INDEX, "utf8"));
  } catch {
    // first run
  }
  const wanted = fingerprints();
  const changed = SOUND_NAMES.filter((name) => recorded[name] !== wanted[name]);
  await recordAll(changed, (name) => {
    // Noted at once: whoever stops the server early goes on from here.
    recorded[name] = wanted[name]!;
    writeFileSync(INDEX, JSON.stringify(recorded));
  });
  return changed.length;
}
