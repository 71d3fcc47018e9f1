/*
 * Checks who speaks a prompt, the operator's voice or this server's own, and how long the page
 * waits for it. prompt stubs fetch for the operator, runs the endpoint and moves a faked clock on
 * second by second until something is spoken. The endpoints are imported anew before each test, so
 * a voice that hung in one test doesn't shorten the wait in the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ApiCall } from "./endpoint";

vi.mock("../voice", () => ({ speak: async () => Buffer.from("own voice") }));

let endpoints: typeof import("./services").SERVICE_ENDPOINTS;
beforeEach(async () => {
  // They remember how the operator's voice answered last.
  vi.resetModules();
  endpoints = (await import("./services")).SERVICE_ENDPOINTS;
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The bytes begin like an MP3 file with an ID3 tag. The case "sends no sound" expects that other
 * bytes aren't taken for a clip.
 */
const OPERATOR = { audioBase64: btoa("ID3 a clip"), provider: "operator" };
const OWN = { audioBase64: btoa("own voice"), provider: "local", isStandIn: true };

type Answer = () => Promise<Response>;
const CLIP = "http://clips/b.mp3";

/** Asks for a prompt while the operator's voice answers like this; tells who spoke, and after how many seconds. */
async function prompt(answer: Answer, clip?: Answer) {
  // The address of the clip tells its download from the call to the service, so a case whose
  // answer names it must give a clip.
  vi.stubGlobal("fetch", (url: string | URL) => (String(url) === CLIP ? clip!() : answer()));
  let spoken: unknown;
  const call = {
    path: "/api/ai/tts",
    body: { text: "你好" },
    sent: Buffer.from("{}"),
    signal: new AbortController().signal,
    servicesOrigin: "http://operator",
  };
  void endpoints["/api/ai/tts"]!.run(call as unknown as ApiCall).then(({ body }) => {
    spoken = body;
  });
  let seconds = 0;
  for (; seconds < 60; seconds++) {
    await new Promise(setImmediate);
    if (spoken) break;
    await vi.advanceTimersByTimeAsync(1000);
  }
  return { spoken, seconds };
}

const after = (seconds: number) => async () => {
  // This timer is faked, too, so the answer comes by the clock that prompt moves.
  await new Promise((done) => setTimeout(done, seconds * 1000));
  return Response.json(OPERATOR);
};

test.each([
  { name: "speaks", answer: async () => Response.json(OPERATOR), by: OPERATOR },
  { name: "can't be reached", answer: () => Promise.reject(new TypeError("fetch failed")), by: OWN },
  { name: "refuses", answer: async () => Response.json({ error: "quota" }, { status: 429 }), by: OWN },
  { name: "sends a page", answer: async () => new Response("<html>"), by: OWN },
  { name: "sends nothing", answer: async () => Response.json({ audioBase64: " " }), by: OWN },
  { name: "sends no sound", answer: async () => Response.json({ audioBase64: btoa("quota") }), by: OWN },
])("the operator's voice $name", async ({ answer, by }) => {
  expect(await prompt(answer)).toMatchObject({ spoken: by, seconds: 0 });
});

const never = () => new Promise<Response>(() => {});

test("a voice that hangs is waited for once, and heard again as soon as it answers", async () => {
  expect(await prompt(after(7))).toMatchObject({ spoken: OPERATOR, seconds: 7 });
  expect(await prompt(never)).toMatchObject({ spoken: OWN, seconds: 8 });
  // After the wait in vain only 2 seconds are granted, so an answer after 4 is too late. It still
  // arrives during the 2 seconds below and earns the voice its longer wait again.
  expect(await prompt(after(4))).toMatchObject({ spoken: OWN, seconds: 2 });
  await vi.advanceTimersByTimeAsync(2000);
  expect(await prompt(after(4))).toMatchObject({ spoken: OPERATOR, seconds: 4 });
});

// The 8 seconds cover the download, too: a clip that never comes ends in the own voice.
test.each([
  { name: "a clip", clip: async () => new Response("ID3 a clip"), spoken: OPERATOR, seconds: 0 },
  { name: "a page", clip: async () => new Response("<html>"), spoken: OWN, seconds: 0 },
  { name: "nobody", clip: () => Promise.reject(new TypeError("fetch failed")), spoken: OWN, seconds: 0 },
  { name: "no answer", clip: never, spoken: OWN, seconds: 8 },
])("the operator's voice gives an address: $name is there", async ({ clip, spoken, seconds }) => {
  const answer = async () => Response.json({ audioUrl: CLIP, provider: "operator" });
  expect(await prompt(answer, clip)).toMatchObject({ spoken, seconds });
});
