/*
 * Plays a walk with the phone put away, on fake timers and a sham audio context, and reads the
 * practice time when the panel finishes. Hidden time has to count while the beat goes on, and must
 * not count after it was stopped.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { readPracticeClock } from "@/core";
import { RASPanel } from "./RASPanel";
import type { MusicSound } from "./sound/musicSound";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/** Sounds as long as the device lets it: its clock then runs with the page's. */
function createSound() {
  // One object stands for each gain, oscillator and destination; `connect` returns it, so calls
  // can be chained.
  const node = { connect: () => node, disconnect: () => {}, start: () => {}, stop: () => {} };
  const value = { value: 0, setValueAtTime: () => {}, exponentialRampToValueAtTime: () => {} };
  const make = () => Object.assign(node, { gain: value, frequency: value });
  const context = { createGain: make, createOscillator: make, destination: node };
  // A getter, because the time must move on with each read; a plain value would stay at the moment
  // of creation.
  Object.defineProperty(context, "currentTime", { get: () => performance.now() / 1000 });
  return { getMusicAudioContext: () => context } as unknown as MusicSound;
}

function putIntoPocket(isThere: boolean) {
  // `configurable` lets the next call define the property again, which would otherwise throw.
  Object.defineProperty(document, "hidden", { configurable: true, value: isThere });
  document.dispatchEvent(new Event("visibilitychange"));
}

test("with the phone in a pocket only the walk to the beat counts", async () => {
  let seconds = 0;
  const finish = (_word: string, startedAt: number) => {
    seconds = Math.round((readPracticeClock() - startedAt) / 1000);
  };
  const nothing = () => {};
  render(
    <RASPanel
      {...{ sound: createSound(), bpm: 60, beat: 0, setBpm: nothing, setBeat: nothing }}
      {...{ onFinish: finish, onBack: nothing }}
    />,
  );
  // The async form lets promises settle between timers, and `act` applies the state changes they
  // cause.
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  fireEvent.click(screen.getByRole("button", { name: "开始节拍" }));
  await pass(10);
  putIntoPocket(true);
  await pass(600);
  putIntoPocket(false);
  fireEvent.click(screen.getByRole("button", { name: "停止节拍" }));
  putIntoPocket(true);
  await pass(1800);
  putIntoPocket(false);
  fireEvent.click(screen.getByRole("button", { name: "完成训练" }));
  // 10 seconds in view and 600 hidden with the beat make 610. The 1800 after the stop would give
  // about 2410. The range leaves a little room at the edges.
  expect(seconds).toBeGreaterThanOrEqual(608);
  expect(seconds).toBeLessThanOrEqual(611);
});
