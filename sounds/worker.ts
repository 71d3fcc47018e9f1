import { renameSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parentPort, workerData } from "node:worker_threads";
import { createMp3Encoder } from "wasm-media-encoders";
import { whenFree } from "../server/disk";
import { record } from "./index";
import { RATE } from "./kit/signal";

const port = parentPort!;
const encoder = await createMp3Encoder();

async function write(name: string): Promise<void> {
  for (const [i, signal] of (await record(name)).entries()) {
    encoder.configure({ sampleRate: RATE, channels: 1, bitrate: 80 });
    // The encoder lends out its own memory and fills it again with the next answer.
    const sound = Buffer.from(encoder.encode([signal]));
    const end = Buffer.from(encoder.finalize());
    const file = join(workerData as string, `${name}0${i + 1}.mp3`);
    // The server may be sending this very file.
    writeFileSync(`${file}.new`, Buffer.concat([sound, end]));
    whenFree(() => renameSync(`${file}.new`, file));
  }
}

port.on("message", async (name: string | null) => {
  if (name === null) return port.close();
  await write(name);
  port.postMessage(name);
});
port.postMessage(null);
