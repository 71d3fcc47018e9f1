/*
 * Pins the lists of views open to guests and relatives, so that a changed mark in the table shows
 * up here, and checks on fake time which timers end with a view.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FAMILY_ALLOWED_VIEWS, GUEST_ALLOWED_VIEWS } from "./views";
import { cancelViewTimers, startViewTimer } from "./viewTimers";

test("what guests and relatives may open", () => {
  expect(GUEST_ALLOWED_VIEWS).toEqual([
    "LISTENING_WORD",
    "EXPRESSION_NAMING",
    "READING_WORD",
    "WRITING_COPY",
    "SPEECH_ORAL_MOTOR",
  ]);
  expect([...FAMILY_ALLOWED_VIEWS].sort()).toEqual(["AI_THERAPIST", "FAMILY_DASHBOARD", "PERSONAL_INFO"]);
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("leaving a view ends its short timers and nobody else's", () => {
  const fired = vi.fn();
  startViewTimer(() => fired("5 s"), 5_000);
  startViewTimer(() => fired("10 s"), 10_000);
  startViewTimer(() => fired("at once"), 0);
  startViewTimer(() => fired("cancelled"), 20_000)();
  setTimeout(() => fired("a service's"), 5_000);
  // After two seconds only the zero delay has fired. Cancelling then drops the 5 s timer, while
  // the 10 s one is not below the limit and runs on.
  vi.advanceTimersByTime(2_000);
  cancelViewTimers();
  startViewTimer(() => fired("the next view's"), 1_000);
  vi.runAllTimers();
  expect(fired.mock.calls.flat()).toEqual(["at once", "the next view's", "a service's", "10 s"]);
});
