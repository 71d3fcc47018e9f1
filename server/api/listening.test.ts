/*
 * Runs listen with a made-up operator and a made-up recogniser, and checks whose answer a page
 * gets and after how many seconds. Each case gives call an operator, a recording and what this
 * machine hears; call moves the faked clock on second by second until listen has answered or
 * thrown.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Heard } from "../recogniser/engine";
import type { RecordingCall } from "./endpoint";
import { listen } from "./listening";

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const RECORDING = { audioBase64: "AAAA", mimeType: "audio/webm", lang: "mandarin" };
/**
 * listen takes a body without "audioBase64" for a question about a task and passes on the
 * operator's answer as it is, even a refusal.
 */
const POLL = { taskId: "7", fetchResult: true };
const refuses = async () => Response.json({ error: "quota" }, { status: 429 });
const hangs = () => new Promise<Response>(() => {});
const hears = async () => Response.json({ text: "operator" });

/** What a page is told, and after how many seconds. */
async function call({
  operator,
  sent = RECORDING,
  heard,
}: {
  operator?: () => Promise<Response>;
  sent?: object;
  heard?: Heard;
}) {
  vi.stubGlobal("fetch", operator);
  const asked = listen({
    path: "/api/ai/asr",
    servicesOrigin: operator ? "http://operator" : null,
    sent: Buffer.from(JSON.stringify(sent)),
    signal: new AbortController().signal,
    recogniser: { state: () => ({ speech: heard ? "ready" : "none" }), hear: async () => heard },
  } as unknown as RecordingCall);
  let told: unknown;
  asked.then(
    ({ status = 200, body }) => (told = { status, body }),
    ({ status }) => (told = { status }),
  );
  for (let seconds = 0; seconds < 30; seconds++) {
    // setImmediate isn't faked, so this lets finished promises report first: an answer that needs
    // no waiting counts as 0 seconds.
    await new Promise(setImmediate);
    if (told) return { ...told, seconds };
    await vi.advanceTimersByTimeAsync(1000);
  }
  return null;
}

// The cases share one patience in listening.ts. After the operator who hangs it counts as down, so
// another such case right behind it would take 2 seconds, not 8.
test.each([
  { name: "no operator", heard: { text: "own" }, told: { status: 200, body: { text: "own" }, seconds: 0 } },
  { name: "no operator and a broken clip", heard: {}, told: { status: 400 } },
  { name: "no operator and no end", heard: { isTooLate: true }, told: { status: 422 } },
  { name: "nobody who hears", told: { status: 503 } },
  {
    name: "an operator who hears",
    operator: hears,
    heard: { text: "own" },
    told: { body: { text: "operator" } },
  },
  {
    name: "one who refuses",
    operator: refuses,
    heard: { text: "own" },
    told: { status: 200, body: { text: "own" }, seconds: 0 },
  },
  {
    name: "one who hangs",
    operator: hangs,
    heard: { text: "own" },
    told: { body: { text: "own" }, seconds: 8 },
  },
  {
    name: "one who refuses, and no model",
    operator: refuses,
    told: { status: 429, body: { error: "quota" } },
  },
  {
    name: "a poll that is refused",
    operator: refuses,
    sent: POLL,
    heard: { text: "own" },
    told: { status: 429 },
  },
])("a recording with $name", async ({ told, ...given }) => {
  expect(await call(given)).toMatchObject(told);
});
