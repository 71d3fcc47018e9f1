/*
 * Exercises the voice comparison with a fake fetch, a clock moved by hand and audio preparation
 * that returns a fixed string. The cases cover the single download of the reference voices, the
 * authorised request, the pause after repeated failures, replies of the wrong length and the
 * similarity formula. Each case builds its own service, because failure counts and loaded voices
 * live inside the instance.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { cosineSimilarity, createVoiceEmbedding } from "./voiceEmbedding";

/**
 * Kept in a variable because the tests read its calls; the mock is cleared before each test so
 * that counts start at zero.
 */
const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
vi.spyOn(console, "info").mockImplementation(() => {});
beforeEach(() => warn.mockClear());

const vector = Array.from({ length: 768 }, (_, i) => i - 100);
const reply = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

/**
 * Takes a function rather than a finished Response, since a response body can be read only once
 * and some tests fetch several times.
 */
function service(answer: () => Response) {
  const clock = { now: 1000 };
  const fetch = vi.fn(async () => answer());
  const embedding = createVoiceEmbedding({
    fetch,
    now: () => clock.now,
    getAuthHeaders: async (headers) => ({ ...headers, Authorization: "Bearer t" }) as Record<string, string>,
    prepareAudio: async () => "PCM",
  });
  return {
    clock,
    fetch,
    embedding,
    compare: () => embedding.getEmbeddingSimilarity("A", "audio/webm", vector),
  };
}

test("the reference voices are downloaded once, also when they are missing", async () => {
  const found = service(() => reply({ fruit_apple_mandarin: vector }));
  // Both calls start before the download ends, so they must share one request.
  await Promise.all([found.embedding.loadTargetEmbeddings(), found.embedding.loadTargetEmbeddings()]);
  expect(found.fetch).toHaveBeenCalledTimes(1);
  expect(found.embedding.getTargetEmbedding("fruit_apple", "mandarin")).toEqual(vector);
  expect(found.embedding.getTargetEmbedding("fruit_apple", "cantonese")).toBeUndefined();

  const missing = service(() => reply("", 404));
  // A 404 leaves an empty table that counts as loaded, so the second call does not fetch again.
  await missing.embedding.loadTargetEmbeddings();
  await missing.embedding.loadTargetEmbeddings();
  expect(missing.fetch).toHaveBeenCalledTimes(1);
  expect(warn).not.toHaveBeenCalled();
});

test("a recording is compared under the account's token", async () => {
  const { compare, fetch } = service(() => reply({ embedding: vector }));
  expect(await compare()).toMatchObject({ available: true, score: expect.closeTo(1) });
  expect(fetch).toHaveBeenCalledWith(
    "/api/embedding/embed",
    expect.objectContaining({
      body: '{"audio":"PCM"}',
      headers: { "Content-Type": "application/json", Authorization: "Bearer t" },
    }),
  );
});

test("after three failures in a row the service rests for a minute", async () => {
  const { compare, fetch, clock } = service(() => reply("busy", 503));
  // The first three calls fail at the service; the fourth is turned away before any fetch.
  for (let i = 0; i < 4; i++) expect((await compare()).available).toBe(false);
  expect(fetch).toHaveBeenCalledTimes(3);
  // The pause began at 1000 and ends at 61000. The clock now stands exactly there, and that moment
  // is already allowed.
  clock.now += 60000;
  await compare();
  // The pause does not reset the count, so this failure is the fourth. It starts a new pause,
  // whose own warning comes last, which is why the message is second from the end.
  expect(warn.mock.calls.at(-2)?.[0]).toBe("[embeddingService] 请求失败 (4/3):");
  await compare();
  expect(fetch).toHaveBeenCalledTimes(4);
});

test("a vector of another length is refused but keeps the service in use", async () => {
  const { compare, fetch } = service(() => reply({ embedding: vector.slice(0, 512) }));
  // Each reply resets the count before its length is refused, so the count goes from 0 to 1 every
  // time and never reaches 3.
  for (let i = 0; i < 5; i++) expect((await compare()).available).toBe(false);
  expect(fetch).toHaveBeenCalledTimes(5);
  expect(warn).toHaveBeenLastCalledWith("[embeddingService] 请求失败 (1/3):", "Invalid embedding dim: 512");
});

test.each([
  [[1, 2], [2, 4], 1],
  [[1, 0], [0, 1], 0.5],
  [[1, 0], [-3, 0], 0],
  [[0, 0], [1, 1], 0],
])("%j and %j are alike by %f", (a, b, score) => {
  expect(cosineSimilarity(a, b)).toBeCloseTo(score);
});
