/*
 * Runs the AI calls of the application against a local chat server that plays services with
 * different limits. Each test puts the rules of one service into the shared `rules`, then makes
 * the calls in turn through the test server, whose CHAT_URL points at the local one. The chat
 * server refuses a request by the first rule that objects, or else answers with fixed content, so
 * a call passes if it returns one of the values in `GOOD`. Since `rules` and `tries` are read at
 * each request, the calls must not overlap.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { startTestServer, type TestServer } from "../../server/testing";
import { createAiService } from "../../src/speech/ai/aiService";
import { createContentModel } from "../../src/speech/ai/contentModel";

type Body = { messages: { role: string; content: unknown }[]; [wish: string]: unknown };
type Refusal = { status: number; body: unknown; headers?: Record<string, string> };
/** Refuses a request, or has the model answer. */
type Rule = (body: Body, tries: number) => Refusal | false | undefined;

const refuse = (message: string, status = 400): Refusal => ({
  status,
  body: { error: { message, type: "BadRequestError", code: status } },
});
/**
 * Leaves out a system message only in first place; a later one stays in the talk and breaks the
 * turns. System, user, assistant, user passes, while two user messages in a row fail at the
 * second.
 */
const takesTurns: Rule = ({ messages }) => {
  const talk = messages.filter(({ role }, place) => place > 0 || role !== "system");
  const isInTurn = talk.every(({ role }, place) => role === (place % 2 ? "assistant" : "user"));
  return !isInTurn && refuse("Conversation roles must alternate user/assistant/user/assistant/...");
};
const knowsNoSystem: Rule = ({ messages }) =>
  messages.some(({ role }) => role === "system") && refuse("System role not supported");
/**
 * The rule below holds this against characters of JSON plus the limit asked for. A request for
 * 8192 is refused whatever it says, because even an empty list of messages adds two characters.
 */
const CONTEXT = 8192;

/** What services with the usual chat interface refuse, as they document it. */
const SERVICES: Record<string, readonly Rule[]> = {
  "takes everything": [],
  "wants turns": [takesTurns],
  "wants turns and knows no system message": [takesTurns, knowsNoSystem],
  "calls what its model can't read a fault of its own": [
    (...request) => {
      // A rule that has no objection gives `false`, so `||` goes on to the next one. The spread
      // comes before `status`, or the 400 would win over the 500.
      const refusal = takesTurns(...request) || knowsNoSystem(...request);
      return refusal && { ...refusal, status: 500 };
    },
  ],
  "has a context of 8,192 tokens": [
    ({ messages, max_tokens, max_completion_tokens }) =>
      JSON.stringify(messages).length + Number(max_tokens ?? max_completion_tokens ?? 0) > CONTEXT &&
      refuse("'max_tokens' is too large: 8192. This model's maximum context length is 8192 tokens"),
  ],
  "has another name for the limit": [
    ({ max_tokens }) => max_tokens !== undefined && refuse("Unsupported parameter: 'max_tokens'"),
  ],
  "writes no JSON on demand": [
    ({ response_format }) =>
      response_format !== undefined && refuse("This response_format type is unavailable"),
  ],
  "has one temperature": [
    ({ temperature }) => temperature !== undefined && refuse("Unsupported value: 'temperature'"),
  ],
  "takes no wish that it doesn't know": [
    (body) => {
      // `response_format` and both names of the token limit count as extra here, and the first
      // such key is named in `loc`. The body has `detail` where the other refusals have `error`.
      const known = ["model", "messages", "temperature"];
      const extra = Object.keys(body).find((name) => !known.includes(name));
      const detail = [
        { type: "extra_forbidden", loc: ["body", extra], msg: "Extra inputs are not permitted" },
      ];
      return extra !== undefined && { status: 422, body: { detail } };
    },
  ],
  "is busy for a moment": [
    (_, tries) => tries === 1 && { ...refuse("Rate limit reached", 429), headers: { "Retry-After": "0.1" } },
  ],
};

let rules: readonly Rule[] = [];
/**
 * Counts the requests of one entry in `CALLS`, not of one message: in a role play only the very
 * first request can meet the 429.
 */
let tries = 0;
/** A model that gives each call what it asks for. */
const WORDS =
  "您好，请坐，外面的雨还在下吗？先喝口热茶，暖暖手，慢慢看，不着急。今天想吃点什么面？牛肉面和番茄鸡蛋面都是刚煮好的，您喜欢哪一种？";
/**
 * One object serves several calls, which each pick their own field from it, such as `hint` or
 * `education`.
 */
const JUDGEMENT = { refusal: "", score: 80, hint: "写得很好", education: "大学", summary: "命名8分" };
const chat = createServer(async (request, response) => {
  const body = (await json(request)) as Body;
  // Counted before the rules run, so that the first request is number 1 for them.
  tries += 1;
  for (const rule of rules) {
    const refusal = rule(body, tries);
    if (refusal) {
      response.writeHead(refusal.status, refusal.headers).end(JSON.stringify(refusal.body));
      return;
    }
  }
  // The prompt itself decides the form of the answer: messages that mention the tag get tagged
  // words, others get JSON.
  const isTagged = JSON.stringify(body.messages).includes("<answer>");
  const content = isTagged ? `<answer>${WORDS}</answer>` : JSON.stringify(JUDGEMENT);
  response.end(JSON.stringify({ choices: [{ message: { role: "assistant", content } }] }));
});

let server: TestServer;
beforeAll(async () => {
  // Port 0 has the system pick a free port, which is known only once the server listens. The test
  // server needs it in its environment and so starts second.
  await new Promise<void>((ready) => chat.listen(0, "127.0.0.1", ready));
  const { port } = chat.address() as AddressInfo;
  server = await startTestServer({ env: { CHAT_URL: `http://127.0.0.1:${port}/v1`, CHAT_MODEL: "words" } });
});
afterAll(async () => {
  chat.close();
  // `close` alone stops new connections but waits for those still in use.
  chat.closeAllConnections();
  await server?.stop();
});
beforeEach(() => {
  for (const method of ["info", "warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});

/**
 * `server` is read at each request, because the services below are created before `beforeAll` has
 * set it.
 */
const access = {
  fetch: ((path: string, init: RequestInit) => fetch(server.origin + path, init)) as typeof fetch,
  getHeaders: async (headers: Record<string, string>) => headers,
};
const ai = createAiService(access, () => "zh-CN");

const CALLS: Record<string, () => Promise<unknown>> = {
  async "a role play"() {
    const talk = ai.createScenarioChat("您是面馆的店员。");
    await talk.sendMessage("您好");
    return talk.sendMessage("我想吃面");
  },
  "a story": () => ai.generateFable("mandarin"),
  "a judgement": async () => (await ai.evaluateWriting("晴天", "今天天气怎么样？", "FREE")).hint,
  "a document": async () => (await ai.extractMedicalRecordFromText("大学毕业")).education,
  "a picture of one": async () => (await ai.extractMedicalRecord("eA==", "image/jpeg")).education,
  "new practice items": () =>
    createContentModel(access)([
      { role: "system", content: "您编写练习。" },
      { role: "user", content: "请编写20项复述练习" },
    ]),
};
/**
 * The last value is the untagged answer as plain text, for a call that doesn't parse it. The test
 * checks only that an answer is among these, not which call it belongs to.
 */
const GOOD: readonly unknown[] = [WORDS, JUDGEMENT.hint, JUDGEMENT.education, JSON.stringify(JUDGEMENT)];

test.each(Object.keys(SERVICES))("every call gets through to a service that %s", async (service) => {
  rules = SERVICES[service]!;
  const lost: string[] = [];
  for (const [name, call] of Object.entries(CALLS)) {
    tries = 0;
    // An error becomes its message, which isn't in `GOOD`. So the loop goes on, and one run names
    // every call that a service refuses.
    const answer = await call().catch((error: Error) => error.message);
    if (!GOOD.includes(answer)) lost.push(`${name}: ${answer}`);
  }
  expect(lost).toEqual([]);
});
