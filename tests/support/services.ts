import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { encodeWav } from "../../src/speech/recorder/wav";

/** What the scripted service answers at one path: a body, or a function of the request body. */
export interface Reply {
  status?: number;
  delayMs?: number;
  body?: unknown | ((request: Record<string, unknown>) => unknown);
}

export interface LoggedRequest {
  path: string;
  body: Record<string, unknown>;
  authorization: string | undefined;
}

export interface ScriptedServices {
  origin: string;
  /** Every call so far, oldest first. */
  requests: LoggedRequest[];
  /** A single reply stays until replaced; a list is used up in order and its last entry stays. */
  set(path: string, reply: Reply | Reply[]): void;
  /** Shorthand for what the recognizer hears next. */
  hear(text: string, score?: number): void;
  stop(): Promise<void>;
}

/** 0.2 s of silence: enough for a player to start and end. */
export async function silentWav(seconds = 0.2): Promise<Buffer> {
  return Buffer.from(await encodeWav(new Float32Array(seconds * 8000), 8000).arrayBuffer());
}

const scored = (total: number) => ({
  score: {
    totalScore: total,
    toneScore: total,
    initialScore: total,
    finalScore: total,
    fluencyScore: total,
    completenessScore: total,
    perCharScores: [],
  },
});

/** Stands where the operator's outside services run, and says only what a test tells it to say. */
export async function startScriptedServices(): Promise<ScriptedServices> {
  const replies = new Map<string, Reply[]>();
  const requests: LoggedRequest[] = [];

  const server = createServer(async (request, response) => {
    const path = (request.url ?? "/").split("?")[0]!;
    const body = (await json(request).catch(() => ({}))) as Record<string, unknown>;
    requests.push({ path, body, authorization: request.headers.authorization });
    const queue = replies.get(path);
    const reply = queue && queue.length > 1 ? queue.shift()! : queue?.[0];
    if (reply?.delayMs) await new Promise((done) => setTimeout(done, reply.delayMs));
    const answer = typeof reply?.body === "function" ? reply.body(body) : reply?.body;
    response.writeHead(reply ? (reply.status ?? 200) : 503, { "content-type": "application/json" });
    response.end(JSON.stringify(answer ?? (reply ? {} : { error: `the test sets no reply for ${path}` })));
  });
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));

  const services: ScriptedServices = {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    requests,
    set(path, reply) {
      replies.set(path, Array.isArray(reply) ? [...reply] : [reply]);
    },
    hear(text, score = 90) {
      services.set("/api/ai/asr", { body: { text } });
      services.set("/api/ai/pronunciation-score", { body: scored(score) });
    },
    async stop() {
      server.closeAllConnections();
      await new Promise((done) => server.close(done));
    },
  };
  services.set("/api/ai/tts", {
    body: { audioBase64: (await silentWav()).toString("base64"), provider: "scripted", model: "silence" },
  });
  services.hear("");
  return services;
}
