import { readlinkSync } from "node:fs";
import { parentPort } from "node:worker_threads";
import { errorCode, StartError } from "../errors";
import type { Message } from "../thread";
import { type DatabaseOptions, type Engine, openEngine, type Report } from "./engine";

/** A request on its way between the threads. */
export type SentRequest = {
  url: string;
  method: string;
  headers: [string, string][];
  body: Uint8Array<ArrayBuffer> | null;
  /** Who is held to account for it. */
  caller: string;
};

// The package logs whole database errors, and those carry the row: passwords, tokens and security codes with it.
// So the console stays silent here, and the server logs the answers that say it failed.
const print = console.error;
const tell = (line: string) => print(`[server] ${line}`);
for (const level of ["log", "info", "warn", "error"] as const) console[level] = () => {};

const send = (message: Message) => parentPort!.postMessage(message);

let engine: Engine;
const calls: Record<string, (report: Report, ...args: never[]) => Promise<unknown>> = {
  /** Tells by which name the machine knows this thread. */
  async open(_report, options: DatabaseOptions): Promise<string | null> {
    engine = await openEngine(options, {
      panic(reason) {
        send({ stopped: reason });
        // Ends this thread alone, whatever the database is stuck in.
        process.exit(1);
      },
      tell,
    });
    try {
      return readlinkSync("/proc/thread-self");
    } catch {
      return null;
    }
  },
  fetch: (report, { url, method, headers, body }: SentRequest) =>
    engine.fetch(new Request(url, { method, headers, body }), body?.length ?? 0, report),
  query: (report, text: string, params: unknown[]) => engine.query(text, params, report),
  listen: (_report, channel: string) =>
    engine.listen(channel, (payload) => send({ event: { channel, payload } })),
  snapshot: async () => new Uint8Array(await (await engine.snapshot()).arrayBuffer()),
  close: () => engine.close(),
};

parentPort!.on("message", async ({ id, name, args }: { id: number; name: string; args: never[] }) => {
  try {
    const result = await calls[name]!((isBegun) => send({ id, isBegun }), ...args);
    send({ id, result });
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    send({ id, error: { message, code: errorCode(error), isStartError: error instanceof StartError } });
  }
});
