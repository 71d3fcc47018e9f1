import { parentPort } from "node:worker_threads";
import { errorCode, StartError } from "../errors";
import type { Message } from "../thread";
import { type DatabaseOptions, type Engine, openEngine } from "./engine";

/** A request or an answer on its way between the threads. */
export type Parcel = { headers: [string, string][]; body: Uint8Array<ArrayBuffer> | null };
export type SentRequest = Parcel & { url: string; method: string };
export type SentResponse = Parcel & { status: number };

// The package logs whole database errors, and those carry the row: passwords, tokens and security codes with it.
// So the console stays silent here, and the server logs the answers that say it failed.
const print = console.error;
const tell = (line: string) => print(`[server] ${line}`);
for (const level of ["log", "info", "warn", "error"] as const) console[level] = () => {};

const send = (message: Message) => parentPort!.postMessage(message);

let engine: Engine;
const calls: Record<string, (...args: never[]) => Promise<unknown>> = {
  async open(options: DatabaseOptions) {
    engine = await openEngine(options, {
      panic(reason) {
        send({ stopped: reason });
        // Ends this thread alone, whatever the database is stuck in.
        process.exit(1);
      },
      tell,
    });
  },
  async fetch({ url, body, ...rest }: SentRequest): Promise<SentResponse> {
    const response = await engine.fetch(new Request(url, { ...rest, body }), body?.length ?? 0);
    const { status, headers } = response;
    return { status, headers: [...headers], body: new Uint8Array(await response.arrayBuffer()) };
  },
  query: (text: string, params: unknown[]) => engine.query(text, params),
  listen: (channel: string) => engine.listen(channel, (payload) => send({ event: { channel, payload } })),
  snapshot: async () => new Uint8Array(await (await engine.snapshot()).arrayBuffer()),
  close: () => engine.close(),
};

parentPort!.on("message", async ({ id, name, args }: { id: number; name: string; args: never[] }) => {
  try {
    send({ id, result: await calls[name]!(...args) });
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    send({ id, error: { message, code: errorCode(error), isStartError: error instanceof StartError } });
  }
});
