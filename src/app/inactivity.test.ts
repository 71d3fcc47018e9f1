/*
 * Runs several watches in one window under a fake clock and checks when they warn and end. Each
 * group of tabs shares a memory store, through which the input of one counts for the others.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createMemoryStore } from "@/core";
import { startInactivityWatch } from "./inactivity";

const MINUTE = 60_000;
/**
 * Filled by openTabs and emptied after each test, so that no listener or interval reaches the next
 * one.
 */
const stops: (() => void)[] = [];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  for (const stop of stops.splice(0)) stop();
  vi.useRealTimers();
});

/** Tabs of one device. They share this test's window, so input is input in all of them. */
function openTabs(...practising: boolean[]) {
  const store = createMemoryStore();
  return practising.map((isPractising) => {
    const tab = { isPractising, onWarning: vi.fn(), onTimeout: vi.fn(), close: () => {} };
    // Reads the flag through the tab at each look, not once at the start.
    tab.close = startInactivityWatch({ ...tab, store, shouldDeferTimeout: () => tab.isPractising });
    stops.push(tab.close);
    return tab;
  });
}

const pass = (minutes: number) => vi.advanceTimersByTime(minutes * MINUTE);
/** No timer runs meanwhile. */
const sleep = (minutes: number) => vi.setSystemTime(Date.now() + minutes * MINUTE);
const touch = () => window.dispatchEvent(new Event("pointerdown"));

test("without input there is one warning after 25 minutes and the end after 30; any input starts anew", () => {
  const [tab] = openTabs(false);
  pass(24);
  touch();
  // Now 48.5 minutes after the start, but 24.5 after the touch. The next step reaches 29.5,
  // between warning and end.
  pass(24.5);
  expect(tab!.onWarning).not.toHaveBeenCalled();
  pass(5);
  expect(tab!.onWarning).toHaveBeenCalledOnce();
  expect(tab!.onTimeout).not.toHaveBeenCalled();
  pass(20);
  expect(tab!.onTimeout).toHaveBeenCalledOnce();
});

test("a forgotten tab signs nobody out who practises in another, and a crash of that one keeps nobody signed in", () => {
  const [forgotten, practice] = openTabs(false, true);
  // The practising tab notes input at each tick, so the shared time is fresh when it closes at
  // minute 120; the end is due at 150.
  pass(120);
  expect(forgotten!.onWarning).not.toHaveBeenCalled();
  practice!.close();
  pass(29);
  expect(forgotten!.onTimeout).not.toHaveBeenCalled();
  pass(2);
  expect(forgotten!.onTimeout).toHaveBeenCalledOnce();
});

test("tabs that have slept with the device sign nobody out who comes back to one of them", () => {
  const tabs = openTabs(false, false);
  pass(1);
  sleep(60);
  // The first timer runs before anybody could have touched anything.
  vi.advanceTimersByTime(30_000);
  // Falls into the two seconds that a woken watch waits before it looks. An earlier look would
  // have found an hour without input.
  touch();
  pass(20);
  for (const { onTimeout } of tabs) expect(onTimeout).not.toHaveBeenCalled();
  sleep(60);
  pass(1);
  for (const { onTimeout } of tabs) expect(onTimeout).toHaveBeenCalledOnce();
});

test("a clock that is put back by a day keeps nobody signed in for a day", () => {
  const [tab] = openTabs(false);
  // The stored time now lies in the future. The first tick, after half a minute, starts a new
  // stretch there, so the end comes at 30.5 minutes, within the 31.
  sleep(-24 * 60);
  pass(31);
  expect(tab!.onTimeout).toHaveBeenCalledOnce();
});
