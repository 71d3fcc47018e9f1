/*
 * Tests /api/ai/text from end to end: a test server is set up to ask chat, a small HTTP server in
 * this process that stands for the outside service. A test sets answer to decide how that service
 * behaves, posts as a page would, and then looks at the page's answer, at what chat was asked, or
 * at what was logged. The tests share both servers and the list asked, which is emptied after each
 * of them. The last ones check readSettings alone.
 */
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { afterAll, afterEach, beforeAll, expect, test, vi } from "vitest";
import { readSettings } from "../settings";
import { postJson, signIn, tokenOf } from "../testClients";
import { startTestServer, type TestServer } from "../testing";

const KEY = "sk-very-secret";
type Asked = { url?: string; key?: string; body: Record<string, unknown> };

/** Stands for any service with the usual chat interface. */
const asked: Asked[] = [];
let answer: (response: ServerResponse, body: Record<string, unknown>) => void;
const chat = createServer(async (request, response) => {
  const body = (await json(request)) as Record<string, unknown>;
  // Recorded before the answer, so an answer that reads asked.length counts the request it is
  // answering.
  asked.push({ url: request.url, key: request.headers.authorization, body });
  answer(response, body);
});

const reply = (status: number, body: unknown) => (response: ServerResponse) =>
  void response.writeHead(status).end(typeof body === "string" ? body : JSON.stringify(body));
const completion = (content: unknown) => ({
  id: "1",
  model: "m",
  choices: [{ index: 0, message: { role: "assistant", content } }],
});

let server: TestServer;
beforeAll(async () => {
  // Port 0 lets the system pick a free one, which has to be known before the server's settings can
  // name it.
  await new Promise<void>((ready) => chat.listen(0, "127.0.0.1", ready));
  const { port } = chat.address() as AddressInfo;
  server = await startTestServer({
    env: {
      CHAT_URL: `http://127.0.0.1:${port}/v1/`,
      CHAT_KEY: KEY,
      CHAT_MODEL: "words",
      CHAT_PICTURE_MODEL: "pictures",
    },
  });
});
afterAll(async () => {
  chat.close();
  // close only stops new connections from coming in; those still open are cut here.
  chat.closeAllConnections();
  await server?.stop();
});
afterEach(() => {
  asked.length = 0;
  vi.restoreAllMocks();
});

const MESSAGES = [{ role: "user", content: "你好" }];
const post = (body: object) => postJson(`${server.origin}/api/ai/text`, body);

test("the model, the highest limit and the key are the server's; the rest is the page's", async () => {
  answer = reply(200, completion("您好"));
  const wishes = { messages: MESSAGES, temperature: 0.1, response_format: { type: "json_object" } };
  // model is replaced, max_tokens is cut to 8192, and n and stream don't reach the service.
  const greedy = { ...wishes, model: "dear", max_tokens: 999_999, n: 50, stream: true };
  expect(await post(greedy)).toEqual({
    status: 200,
    body: { choices: [{ message: { content: "您好" } }] },
  });
  // Without max_tokens none is added, and capability picks the picture model but isn't sent on.
  await post({ capability: "vision", messages: MESSAGES, temperature: 0.1 });
  expect(asked).toEqual([
    {
      url: "/v1/chat/completions",
      key: `Bearer ${KEY}`,
      body: { ...wishes, model: "words", max_tokens: 8192 },
    },
    expect.objectContaining({ body: { model: "pictures", messages: MESSAGES, temperature: 0.1 } }),
  ]);
  expect((await post({ messages: [] })).status).toBe(400);
});

test("whoever refuses the request is asked for an answer alone, all in the first question", async () => {
  // 422 is among the codes that askService puts down to the form of a request, so a plain try
  // follows the first.
  answer = (response) => (asked.length === 1 ? reply(422, {}) : reply(200, completion("您好")))(response);
  const messages = [{ role: "system", content: "您是店员。" }, ...MESSAGES];
  const wishes = { temperature: 0.1, response_format: { type: "json_object" }, max_tokens: 100 };
  expect((await post({ messages, ...wishes })).status).toBe(200);
  expect(asked.map(({ body }) => body)).toEqual([
    { model: "words", messages, ...wishes },
    { model: "words", messages: [{ role: "user", content: "您是店员。\n\n你好" }] },
  ]);
});

/**
 * toUTCString drops the milliseconds, so the wait comes out up to a second shorter than asked.
 */
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toUTCString();
// The longest pause is 8 seconds: "1" is waited for, while "9" makes 9000 ms and isn't. "soon" is
// neither a number nor a date, and NaN <= 8000 is false, so there is no second try. "0" allows
// one, but askService pauses just once for a request, so the second 429 goes back to the page.
test.each([
  { name: "in a moment", after: () => "1", tries: 2, status: 200 },
  { name: "from a time on", after: () => inSeconds(3), tries: 2, status: 200 },
  { name: "later than anybody waits", after: () => "9", tries: 1, status: 429 },
  { name: "later than anybody waits, as a time", after: () => inSeconds(60), tries: 1, status: 429 },
  { name: "some day", after: () => "soon", tries: 1, status: 429 },
  { name: "in a moment, and is busy then, too", after: () => "0", busy: 2, tries: 2, status: 429 },
])("a busy service that has time $name: $status", async ({ after, busy = 1, tries, status }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  answer = (response) => {
    if (asked.length > busy) return reply(200, completion("您好"))(response);
    response.writeHead(429, { "Retry-After": after() }).end("{}");
  };
  expect((await post({ messages: MESSAGES })).status).toBe(status);
  expect(asked).toHaveLength(tries);
});

test("a busy service isn't asked again for a page that has gone", async () => {
  answer = (response) => void response.writeHead(429, { "Retry-After": "1" }).end("{}");
  const left = fetch(`${server.origin}/api/ai/text`, {
    method: "POST",
    body: JSON.stringify({ messages: MESSAGES }),
    signal: AbortSignal.timeout(300),
  });
  await expect(left).rejects.toThrow();
  // Longer than the one second after which the next try would have come.
  await new Promise((later) => setTimeout(later, 1500));
  expect(asked).toHaveLength(1);
});

// In the words, code wins over type, and the key, a long id and what the message shares with the
// user's text become "…". For example, 电话 and 13800 both stand in what was sent and go, while 不支持
// doesn't and stays.
test.each([
  {
    name: "a wrong name of the model",
    status: 400,
    body: { error: { message: "Model Not Exist", type: "invalid_request_error", code: null } },
    words: "400 invalid_request_error: Model Not Exist",
  },
  {
    name: "an unpaid account, told flatly",
    status: 402,
    body: { code: 30001, message: "Sorry, your account balance is insufficient" },
    words: "402 30001: Sorry, your account balance is insufficient",
  },
  {
    name: "a refused key, repeated",
    status: 401,
    body: { error: { message: `Incorrect API key provided: ${KEY}.`, code: "invalid_api_key" } },
    words: "401 invalid_api_key: Incorrect API key provided: ….",
  },
  {
    name: "what somebody has written, repeated",
    status: 400,
    body: {
      code: "bad",
      message: "不支持 {'content': '我叫李小梅，电话13800 (0af3c1de-9b7a-4c1e-8f00-1234567890ab)",
    },
    words: "400 bad: 不支持 {'content': '…，…… (…)",
  },
  {
    name: "a model's words in an unknown form",
    status: 200,
    body: { choices: [{ message: { content: { text: "李小梅不想活了" } } }] },
    words: "200 choices",
  },
  { name: "an unknown form", status: 404, body: "<h1>Not\nfound</h1>", words: "404 <h1>Not found</h1>" },
])("the administrator reads what the service said, once: $name", async ({ status, body, words }) => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  answer = reply(status, body);
  const messages = [{ role: "user", content: "我叫李小梅，\n电话是13800138000" }];
  await post({ messages });
  // The same refusal again, which mustn't be logged a second time.
  const answered = await post({ messages });
  expect(JSON.stringify(answered.body)).not.toContain(words);
  expect(log.mock.calls).toEqual([[expect.stringContaining(`(${words})`)]]);

  const ask = async (headers = {}) => fetch(`${server.origin}/api/ai/text-refusal`, { headers });
  expect((await ask()).status).toBe(401);
  const token = await tokenOf(await signIn(server, server.accounts.admin));
  expect(await (await ask({ Authorization: `Bearer ${token}` })).json()).toEqual({
    at: expect.any(Number),
    words,
  });
});

// Of the service's failures just 400 and 429 keep their status here; the others become 502.
// Without a Retry-After, the case of too many requests takes askService's usual pause of 2 real
// seconds before its second try.
test.each([
  { name: "a refused key", from: reply(401, { error: `Incorrect API key: ${KEY}` }), status: 502 },
  { name: "an account without money", from: reply(402, { error: KEY }), status: 502 },
  { name: "a wrong address", from: reply(404, "<html>"), status: 502 },
  { name: "a fault", from: reply(500, KEY), status: 502 },
  { name: "too many requests", from: reply(429, { error: KEY }), status: 429 },
  { name: "a text too long", from: reply(400, { error: KEY }), status: 400 },
  { name: "a page", from: reply(200, `<html>${KEY}`), status: 502 },
  { name: "an error that looks like success", from: reply(200, { error: KEY }), status: 502 },
  { name: "something else than text", from: reply(200, completion({ key: KEY })), status: 502 },
  { name: "a dropped line", from: (response: ServerResponse) => void response.destroy(), status: 502 },
  { name: "nothing to say", from: reply(200, completion(null)), status: 200 },
])("$name: $status, and the key is told to nobody", async ({ from, status }) => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  answer = from;
  const answered = await post({ messages: MESSAGES });
  expect(answered.status).toBe(status);
  // The log is searched as well, as most of these answers repeat the key.
  expect(JSON.stringify([answered.body, log.mock.calls])).not.toContain(KEY);
});

test("what the page gives up ends at the service, too", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const ended = new Promise<void>((resolve) => {
    // This never answers, so the connection closes only when the server gives up; if it didn't,
    // the test would run into its timeout.
    answer = (response) => void response.once("close", resolve);
  });
  const given = fetch(`${server.origin}/api/ai/text`, {
    method: "POST",
    body: JSON.stringify({ messages: MESSAGES }),
    signal: AbortSignal.timeout(300),
  });
  await expect(given).rejects.toThrow();
  await ended;
  expect(log).not.toHaveBeenCalled();
});

test("a guest's address gets 600 texts an hour, whatever address they claim", async () => {
  answer = reply(200, completion("您好"));
  // Only the last entry stays the same. If the server went by the first, each call would look like
  // a new guest's and none would be refused.
  const from = async (address: string) => {
    const response = await fetch(`${server.origin}/api/ai/text`, {
      method: "POST",
      headers: { "X-Forwarded-For": `${Math.random()}, ${address}` },
      body: JSON.stringify({ messages: MESSAGES }),
    });
    return response.status;
  };
  const statuses: number[] = [];
  while (statuses.length < 610) {
    // Ten at a time fill the 600 in exactly 60 rounds, so the refused ones are the 61st round, the
    // statuses from 600 on. No other test uses this address, so its count starts at nothing.
    statuses.push(...(await Promise.all(Array.from({ length: 10 }, () => from("10.0.0.7")))));
  }
  expect(statuses.filter((status) => status === 200)).toHaveLength(600);
  expect(new Set(statuses.slice(600))).toEqual(new Set([429]));
  expect(await from("10.0.0.8")).toBe(200);
});

// The path is added once and before a query, and a slash at the end isn't doubled.
test.each([
  { url: "https://a.example/v1", asks: "https://a.example/v1/chat/completions" },
  { url: "https://a.example/v1/chat/completions", asks: "https://a.example/v1/chat/completions" },
  { url: "http://127.0.0.1:8080", asks: "http://127.0.0.1:8080/chat/completions" },
  { url: "https://a.example/x/?version=2", asks: "https://a.example/x/chat/completions?version=2" },
])("$url is asked at $asks", ({ url, asks }) => {
  expect(readSettings({ CHAT_URL: url, CHAT_MODEL: "m" }).texts).toEqual({
    url: asks,
    key: null,
    model: "m",
    pictureModel: "m",
  });
});

test("a setting that can't work is told at the start, without what may be a secret", () => {
  expect(() => readSettings({ CHAT_URL: KEY, CHAT_MODEL: "m" })).toThrow(/CHAT_URL is no web address/);
  // This would pass, too, if nothing were thrown; the expectation before it rules that out.
  expect(() => readSettings({ CHAT_URL: KEY, CHAT_MODEL: "m" })).not.toThrow(KEY);
  expect(() => readSettings({ CHAT_URL: "http://127.0.0.1" })).toThrow("CHAT_MODEL");
});
