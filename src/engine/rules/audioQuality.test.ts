/*
 * Runs checkAudioQuality against a fake audio context, so no real audio is decoded. The fake has
 * one sample per millisecond, which lets a duration also serve as the array length. The cases
 * cover the two limits, a late soft word and a failed decode; where it is checked, close must be
 * called exactly once.
 */
import { expect, test, vi } from "vitest";
import { checkAudioQuality } from "./audioQuality";

const recording = new Blob(["x"]);
/** `saidFrom`: silence until then. */
const context = (durationMs: number, loudness: number, saidFrom = 0) => ({
  decodeAudioData: async () =>
    ({
      duration: durationMs / 1000,
      sampleRate: 1000,
      // The second channel is silent: only the first is measured.
      getChannelData: (channel: number) =>
        new Float32Array(durationMs).fill(channel === 0 ? loudness : 0, saidFrom),
    }) as unknown as AudioBuffer,
  close: vi.fn(async () => {}),
});

// 500 ms is just long enough, as the comparison is strict; 499.9 ms returns before loudness is
// measured, hence rms 0.
test.each([
  [500, 0.5, { pass: true, rms: 0.5 }],
  [499.9, 0.5, { pass: false, reason: "too_short", rms: 0 }],
  [2000, 0.005, { pass: false, reason: "too_quiet" }],
])("%f ms at loudness %f", async (durationMs, loudness, result) => {
  const audio = context(durationMs, loudness);
  expect(await checkAudioQuality(recording, () => audio)).toMatchObject(result);
  expect(audio.close).toHaveBeenCalledTimes(1);
});

test("a soft word after a long pause is heard", async () => {
  // Sound fills only the last 600 ms. Averaged over all 20,300 ms its rms would be about 0.005,
  // below the 0.01 limit, so this passes only if the loudest part is measured.
  const audio = context(20_300, 0.03, 19_700);
  expect(await checkAudioQuality(recording, () => audio)).toMatchObject({ pass: true });
});

test("a recording that can't be decoded is the caller's to handle, and leaves no context open", async () => {
  const audio = { ...context(0, 0), decodeAudioData: () => Promise.reject(new Error("damaged")) };
  await expect(checkAudioQuality(recording, () => audio)).rejects.toThrow("damaged");
  expect(audio.close).toHaveBeenCalledTimes(1);
});
