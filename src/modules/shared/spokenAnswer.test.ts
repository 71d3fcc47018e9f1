import { beforeEach, expect, test, vi } from "vitest";
import { UNPLAYABLE } from "@/speech";
import { submitSpokenAnswer } from "./spokenAnswer";

const clip = new Blob(["word"], { type: "audio/mp4" });
const good = async () => ({ pass: true, durationMs: 900, rms: 0.2 });
const now = () => 7;

beforeEach(() => {
  // Each caught failure is logged through `console.error`, which would fill the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
});

test("a good recording goes to the engine in its own type", async () => {
  const submitInput = vi.fn(async () => {});
  expect(await submitSpokenAnswer(clip, submitInput, { checkQuality: good, now })).toBeNull();
  expect(submitInput.mock.calls).toEqual([
    [{ type: "speech", value: btoa("word"), source: "audio/mp4", confidence: 1, timestamp: 7 }],
  ]);
});

test.each([
  { name: "too short", reason: "too_short" as const },
  { name: "too quiet", reason: "too_quiet" as const },
])("a recording that is $name never reaches the engine", async ({ reason }) => {
  const submitInput = vi.fn();
  const checkQuality = async () => ({ pass: false, reason, durationMs: 100, rms: 0 });
  expect(await submitSpokenAnswer(clip, submitInput, { checkQuality })).toBe(reason);
  expect(submitInput).not.toHaveBeenCalled();
});

test.each([
  {
    name: "nothing was recorded",
    clip: new Blob([]),
    // If this were called, the result would be `not_sent`; `too_short` therefore shows that an
    // empty clip is turned away before any decoding.
    checkQuality: () => Promise.reject(new Error("can't decode")),
    problem: "too_short",
  },
  {
    name: "the recording can't be read",
    clip,
    checkQuality: () => Promise.reject(new Error("can't decode")),
    problem: "not_sent",
  },
  { name: "nobody could judge", clip, checkQuality: good, problem: "not_sent" },
  { name: "nobody could play it", clip, checkQuality: good, cause: UNPLAYABLE, problem: "unplayable" },
])("the learner hears why when $name", async ({ clip, checkQuality, cause, problem }) => {
  // Only a cause identical to `UNPLAYABLE` gives `unplayable`; rows without one have an undefined
  // cause and end as `not_sent`.
  const submitInput = () => Promise.reject(new Error("503", { cause }));
  expect(await submitSpokenAnswer(clip, submitInput, { checkQuality })).toBe(problem);
});
