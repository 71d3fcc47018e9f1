/*
 * Drives the signed-in upkeep with fake timers and a mocked upkeep module, to show when the
 * history is completed, when it is tried again and that stopping ends it.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { Shell } from "./shell";
import { startSignedInUpkeep } from "./shellEvents";
import { completeHistory } from "./upkeep";

vi.mock("./upkeep", () => ({
  completeHistory: vi.fn(async () => {}),
  sendWhatWaits: vi.fn(async () => {}),
  syncVoiceConsentAudit: vi.fn(async () => {}),
}));
vi.mock("./speechDataSync", () => ({ startSpeechDataSync: () => () => {} }));

afterEach(() => void vi.useRealTimers());

test("what a guide scores while the learner is elsewhere in the application comes into the history, too", async () => {
  vi.useFakeTimers();
  vi.mocked(completeHistory).mockRejectedValueOnce(new Error("offline"));
  const stop = startSignedInUpkeep({ getState: () => ({ view: "DASHBOARD" }) } as Shell);
  const looksAfter = async (seconds: number) => {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    return vi.mocked(completeHistory).mock.calls.length;
  };
  // The first look comes at 3 s and fails, so the next follows 30 s later, at 33 s. That one
  // succeeds and puts the third at 333 s, just inside the 335 s reached here.
  expect(await looksAfter(5)).toBe(1);
  expect(await looksAfter(30)).toBe(2);
  expect(await looksAfter(300)).toBe(3);
  stop();
  expect(await looksAfter(600)).toBe(3);
});
