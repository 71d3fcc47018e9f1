/*
 * Exercises `useTrainingRun` against the real stored levels, language and signed-in user. Most
 * tests change something during a session, check that the running one holds on to what it began
 * with, and then call `practiseAgain` to see the change arrive. The others cover how the opening
 * level is found, what a cloud room fixes, and trainings that don't remember levels.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test } from "vitest";
import {
  getAdaptiveLevel,
  setAdaptiveLevel,
  setCurrentUser,
  setTrainingLanguage,
  type UserProfile,
} from "@/core";
import type { CloudSession } from "@/engine";
import { useTrainingRun } from "./useTrainingRun";

/** Levels stored under it by earlier versions must stay found. */
const KEY = "命名训练";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

const open = (cloudSession?: CloudSession) =>
  renderHook(() => useTrainingRun("EXPRESSION_NAMING", cloudSession)).result;

// `toLevel` rounds first and then limits to 1 to 5: 2.4 becomes 2, 9 becomes 5, and 0 is raised to
// 1.
test.each([
  { stored: null, level: 1 },
  { stored: 3, level: 3 },
  { stored: 0, level: 1 },
  { stored: 9, level: 5 },
  { stored: 2.4, level: 2 },
])("a remembered level of $stored opens level $level", ({ stored, level }) => {
  if (stored !== null) setAdaptiveLevel(KEY, stored);
  expect(open().current.level).toBe(level);
});

test("a level reached while practising waits for the next session, and for the next visit", () => {
  const run = open();
  const { sessionKey } = run.current;
  act(() => run.current.reachLevel(2));
  // `nextLevel` isn't part of the session key, so reaching a level leaves the running session's
  // items and runner alone.
  expect(run.current).toMatchObject({ level: 1, sessionKey });
  expect(getAdaptiveLevel(KEY)).toBe(2);
  act(() => run.current.practiseAgain());
  expect(run.current.level).toBe(2);
  expect(run.current.sessionKey).not.toBe(sessionKey);
});

test("practising again stays at a level picked by hand", () => {
  const run = open();
  act(() => run.current.reachLevel(2));
  // Choosing starts a new round at once and sets `nextLevel` to 4 too, which replaces the 2
  // reached before.
  act(() => run.current.chooseLevel?.(4));
  expect(run.current.level).toBe(4);
  act(() => run.current.practiseAgain());
  expect(run.current.level).toBe(4);
});

test("a new language waits for the next session, so that the running one isn't lost", () => {
  const run = open();
  act(() => setTrainingLanguage("cantonese"));
  // The language is read from the preference only when a round starts.
  expect(run.current.language).toBe("mandarin");
  act(() => run.current.practiseAgain());
  expect(run.current.isCantonese).toBe(true);
});

test("in a cloud room the guide's level and language hold", () => {
  const run = open({ level: 3, lang: "cantonese", itemIds: ["a"] });
  expect(run.current).toMatchObject({ level: 3, language: "cantonese", chooseLevel: undefined });
});

test("a session belongs to whoever started it, and the next to who is signed in by then", () => {
  const [mei, lan] = ["mei", "lan"].map((name) => ({ id: name, username: name }) as UserProfile);
  setCurrentUser(mei!);
  const run = open();
  setCurrentUser(lan!);
  // The level is saved for the session's owner, mei, so the look-up for lan, who is signed in now,
  // finds nothing.
  act(() => run.current.reachLevel(2));
  expect(run.current.owner?.username).toBe("mei");
  expect(getAdaptiveLevel(KEY)).toBeNull();

  setCurrentUser(null);
  // With nobody signed in, the new session falls back on the owner of the last one; only another
  // user, as below, takes over.
  act(() => run.current.practiseAgain());
  expect(run.current.owner?.username).toBe("mei");
  setCurrentUser(lan!);
  act(() => run.current.practiseAgain());
  expect(run.current.owner?.username).toBe("lan");
  setCurrentUser(null);
});

test.each([
  { levels: "of_visit", next: 2, canChoose: true },
  { levels: "none", next: 1, canChoose: false },
] as const)("with levels: $levels, each visit begins at the first", ({ levels, next, canChoose }) => {
  // This stored 3 should be neither read nor overwritten: without a level key, the run opens at 1
  // and `reachLevel` saves nothing.
  setAdaptiveLevel(KEY, 3);
  const run = renderHook(() => useTrainingRun("EXPRESSION_NAMING", undefined, levels)).result;
  expect(run.current).toMatchObject({ level: 1, hasLevels: canChoose });
  expect(run.current.chooseLevel !== undefined).toBe(canChoose);
  act(() => run.current.reachLevel(2));
  act(() => run.current.practiseAgain());
  // With `of_visit` the reached 2 lives on in the run's state; with `none`, `reachLevel` returns
  // before changing anything, so it stays 1.
  expect(run.current.level).toBe(next);
  expect(getAdaptiveLevel(KEY)).toBe(3);
});
