/*
 * Checks how naming sessions are put together and what the answer view shows and says at different
 * levels. The view is drawn with real sessions and level settings, while speech is replaced by
 * mocks whose calls are read back. Fake timers control the delay before the first word.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Level } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { speakText } from "@/speech";
import { createNamingSession, NAMING_LEVELS, NamingAnswerView, pickNamingItemIds } from ".";

// Keeps the rest of the speech module and replaces the two functions that would make or stop
// sound.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

describe("a session", () => {
  test.each([
    { level: 1, items: 5, timeoutMs: 0 },
    { level: 3, items: 6, timeoutMs: 30_000 },
    { level: 5, items: 8, timeoutMs: 15_000 },
  ] as const)("of level $level has $items different pictures of its level", ({ level, items, timeoutMs }) => {
    const session = createNamingSession(level, "cantonese");
    // Equal ids fall together in the set, so a repeated picture makes it smaller than the expected
    // count.
    expect(new Set(session.items.map(({ id }) => id)).size).toBe(items);
    // An id without an entry gives undefined, which differs from the level and fails as well.
    expect(session.items.every(({ id }) => session.entries.get(id)?.concept.difficulty === level)).toBe(true);
    expect(session.itemTimeoutMs).toBe(timeoutMs);
  });

  test("in a cloud room has the guide's pictures in the guide's order", () => {
    const chosen = pickNamingItemIds(4, "mandarin");
    expect(chosen).toHaveLength(8);
    const ids = (given: string[]) => createNamingSession(4, "mandarin", given).items.map(({ id }) => id);
    // The unknown id is dropped and the others keep their order.
    expect(ids(["unknown", ...chosen])).toEqual(chosen);
    // A choice of unknown ids alone gives an empty session: the length of the given list decides,
    // so the level's own pictures don't step in.
    expect(ids(["unknown"])).toEqual([]);
  });
});

describe("the answer view", () => {
  beforeEach(() => {
    // The fake clock must be in place before the view is drawn, or its speech delay would run on
    // the real one.
    vi.useFakeTimers();
    vi.clearAllMocks();
  });
  afterEach(() => {
    // Unmounts while the fake clock is still there, so that timers are cleared on the clock that
    // set them.
    cleanup();
    vi.useRealTimers();
  });

  const spoken = () =>
    vi.mocked(speakText).mock.calls.map(([text, options]) => [text, options?.lang, options?.rate]);
  const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));

  function show(level: Level, conceptId: string) {
    const { items, entries } = createNamingSession(level, "mandarin", [conceptId]);
    // The cast covers the props left out here; the tests need no more than these two.
    const answer = { item: items[0], isCantonese: false } as unknown as GEFAwaitingInputProps;
    render(<NamingAnswerView {...answer} namingCfg={NAMING_LEVELS[level]} resolvedMap={entries} />);
  }

  test("level 1 shows and says the word, with every hint open", () => {
    show(1, "fruit_apple");
    expect(screen.getByText("苹果")).toBeTruthy();
    expect(screen.getAllByRole("button", { expanded: true })).toHaveLength(5);
    // Nothing is said on drawing; the word follows within 500 ms, and once.
    expect(spoken()).toEqual([]);
    act(() => void vi.advanceTimersByTime(500));
    expect(spoken()).toEqual([["苹果", "zh-CN", 0.8]]);
  });

  test("level 2 keeps the word and its hints back until they are asked for", () => {
    show(2, "fruit_pear");
    act(() => void vi.advanceTimersByTime(5000));
    expect(screen.queryByText("梨")).toBeNull();
    expect(screen.queryByText("水果")).toBeNull();
    press("提示分类");
    // An open button may carry its hint in its name too. The pattern accepts that, whereas a
    // string must equal the whole name.
    press(/提示分类/);
    expect(screen.getByText("水果")).toBeTruthy();
    // Two entries, one for each press: the 5 seconds before them passed in silence.
    expect(spoken().map(([text]) => text)).toEqual(["水果", "水果"]);
    press("显示文字");
    expect(screen.getByText("梨")).toBeTruthy();
  });

  test("a hint that the word doesn't have is not offered", () => {
    show(2, "action_brush_teeth");
    expect(screen.getByRole("button", { name: "提示特点" })).toBeTruthy();
    // Level 2 allows the colour hint, so it is missing here because this word has no text for it.
    expect(screen.queryByRole("button", { name: "提示颜色" })).toBeNull();
  });

  test("level 5 has neither hints nor the word, and its rules say so", () => {
    show(5, "fruit_pomegranate");
    // Closed hint buttons would be found by their expanded state, whatever their label.
    expect(screen.queryAllByRole("button", { expanded: false })).toEqual([]);
    press("训练规则与评分标准");
    expect(screen.getByText("本级别无提示支援，请直接看图命名。")).toBeTruthy();
  });
});
