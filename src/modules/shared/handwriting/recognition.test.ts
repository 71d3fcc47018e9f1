/*
 * Drives the recognition of drawings with a service whose answers are held back, so that a test
 * decides what happens between a request and its text. Requests queue their resolvers in order,
 * and the state is compared after the pending promises have run. Fake timers let the wait of 30
 * seconds pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createRecognition } from "./recognition";

beforeEach(() => {
  vi.useFakeTimers();
  // A rejected request is logged by the code under test, which would clutter the output.
  vi.spyOn(console, "error").mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

interface Answer {
  resolve: (text: string) => void;
  reject: (error: Error) => void;
}

/** A pad with ink, and a service that answers when it is told to. */
function openPad() {
  const texts: string[] = [];
  const answers: Answer[] = [];
  const recognition = createRecognition(
    (text) => texts.push(text),
    () => new Promise((resolve, reject) => answers.push({ resolve, reject })),
  );
  // Without ink a failure would not be reported, as a pad that was left needs no advice.
  recognition.changeInk(true);
  return { recognition, texts, answers };
}

const idle = { isRecognizing: false, hasFailed: false, hasUnreadInk: false };
const failed = { isRecognizing: false, hasFailed: true, hasUnreadInk: true };

test("the text of a drawing arrives, each time it is asked for", async () => {
  const { recognition, texts, answers } = openPad();
  for (const place of [0, 1]) {
    recognition.request("data:image/png;base64,");
    expect(recognition.getState()).toMatchObject({ isRecognizing: true });
    answers[place]!.resolve("水果");
    // Moves no time, but lets the awaited answer run through to its state.
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(texts).toEqual(["水果", "水果"]);
  expect(recognition.getState()).toEqual(idle);
});

// These reach the same failure by different ways: the check for an empty text, the catch block and
// the timer.
test.each([
  { name: "nothing readable", answer: (service: Answer) => service.resolve("") },
  {
    name: "a dead service",
    answer: (service: Answer) => service.reject(new Error("503")),
  },
  { name: "a service that never answers", answer: () => vi.advanceTimersByTime(30_000) },
])("after $name another try is offered", async ({ answer }) => {
  const { recognition, texts, answers } = openPad();
  recognition.request("data:image/png;base64,");
  answer(answers[0]!);
  await vi.advanceTimersByTimeAsync(0);
  expect(recognition.getState()).toEqual(failed);

  recognition.request("data:image/png;base64,");
  // After the timeout this answer is still open, but its request has number 1 and the latest is 3,
  // so its text is ignored. In the other cases the promise is settled already.
  answers[0]!.resolve("太晚");
  answers[1]!.resolve("水果");
  // Goes beyond the patience of the second request: a timer left running would turn the state to
  // failed.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(texts).toEqual(["水果"]);
  expect(recognition.getState()).toEqual(idle);
});

test("the text of a drawing that was cleared is dropped, and the pad is free at once", async () => {
  const { recognition, texts, answers } = openPad();
  recognition.request("data:image/png;base64,");
  recognition.drop();
  expect(recognition.getState()).toEqual(idle);
  answers[0]!.resolve("水果");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(texts).toEqual([]);
  expect(recognition.getState()).toEqual(idle);
});

test("a stroke written while the others are being read still waits to be read", async () => {
  const { recognition, answers } = openPad();
  recognition.request("data:image/png;base64,");
  // New ink doesn't make the request outdated: its text is still taken, but the ink stays marked
  // as unread.
  recognition.changeInk(true);
  answers[0]!.resolve("水");
  await vi.advanceTimersByTimeAsync(0);
  expect(recognition.getState()).toEqual({ ...idle, hasUnreadInk: true });
});
