/*
 * Checks when the service watch asks the server and what it takes as known afterwards. Each test
 * makes its own watch over a scripted row of answers and moves a fake clock, so that waits of up
 * to a minute pass at once. The number of calls to ask shows whether questions are shared,
 * repeated or stopped.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createServiceWatch } from "./services";

// The fake clock also drives Date.now, by which the watch decides whether the next question is
// due.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const EVERYTHING = { speech: "ready", scores: true, texts: true };
const COMING = { speech: "coming", percent: 40, scores: false, texts: true };
const READY = { speech: "ready", scores: false, texts: true };

type Answer = () => Promise<Response>;
const tell =
  (state: unknown): Answer =>
  async () =>
    Response.json(state);

/** A server that answers like this in turn; the last answer stays. */
function setUp(...answers: Answer[]) {
  // Answers are used up until one is left, which then serves all further questions.
  const ask = vi.fn(() => (answers.length > 1 ? answers.shift()! : answers[0]!)());
  return { ask, ...createServiceWatch(ask) };
}

// Only the first two rows change what is known or settle it. In the others nothing usable arrives,
// and the initial state, which has everything, stays.
test.each([
  { name: "what the server tells", answer: tell(COMING), known: COMING },
  {
    name: "everything, of a backend that doesn't tell",
    answer: async () => new Response("", { status: 404 }),
    known: EVERYTHING,
  },
  { name: "nothing, of a page in its place", answer: async () => new Response("<html>"), known: EVERYTHING },
  { name: "nothing, of another answer", answer: tell({ error: "busy" }), known: EVERYTHING },
  { name: "nothing, offline", answer: () => Promise.reject(new TypeError()), known: EVERYTHING },
  { name: "nothing, of silence", answer: () => new Promise<Response>(() => {}), known: EVERYTHING },
])("a service is used only after the question whether it is there; known is $name", async (row) => {
  const { knowServices, ask } = setUp(row.answer);
  // The second call finds a question asked just now, so it waits for the same first answer instead
  // of asking again.
  const known = Promise.all([knowServices(), knowServices()]);
  // As long as the watch's patience: the silent server is given up at this point.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await known).toEqual([row.known, row.known]);
  expect(ask).toHaveBeenCalledOnce();
});

test("who watches hears of it within 15 s, and then nobody asks any more", async () => {
  const lost: Answer = () => Promise.reject(new TypeError());
  const { watchServices, getServices, ask } = setUp(tell(COMING), lost, tell(COMING), tell(READY));
  const seen: string[] = [];
  // The second watcher starts no interval of its own, as only the first one does.
  const stops = [() => seen.push(getServices().speech), () => {}].map(watchServices);
  // Questions go out at 0, 15, 30 and 45 s. By 44 s three have been asked, but the one at 15 s
  // failed and told nobody, hence two entries in seen.
  await vi.advanceTimersByTimeAsync(44_000);
  expect(seen).toEqual(["coming", "coming"]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(seen.at(-1)).toBe("ready");
  await vi.advanceTimersByTimeAsync(60_000);
  for (const stop of stops) stop();
  expect(ask).toHaveBeenCalledTimes(4);
});

test("a server that has lost a service is asked again", async () => {
  const { watchServices, getServices, doubtServices, ask } = setUp(tell(READY), tell(COMING), tell(READY));
  watchServices(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  // The first doubt asks at once, as the last question is 60 s old. The second changes nothing,
  // because the state is already unsettled.
  doubtServices();
  doubtServices();
  await vi.advanceTimersByTimeAsync(0);
  expect(getServices().speech).toBe("coming");
  // The interval started by the doubt brings "ready" after 15 s and is cleared then, so the rest
  // of the minute adds no question.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(getServices().speech).toBe("ready");
  expect(ask).toHaveBeenCalledTimes(3);
});

test("without anybody who watches, nobody asks", async () => {
  const { watchServices, ask } = setUp(tell(COMING));
  // Stops in the same moment it starts: the first question is already out, but the interval is
  // cleared with the last watcher.
  watchServices(() => {})();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledOnce();
});
