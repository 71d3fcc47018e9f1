/*
 * Tests repetition practice through the exports of its index, from the choice of texts to the
 * judging of speech and the view in which the learner answers. Speaking and evaluating are
 * replaced by mocks, so the tests read what would have been said or judged from the recorded
 * calls. The view's tests also run on a fake clock, because the model is spoken after a delay.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Level } from "@/core/ui";
import { evaluateRepeatedSpeech, type GEFAwaitingInputProps } from "@/engine";
import { speakText } from "@/speech";
import {
  buildRepetitionItems,
  createRepetitionSession,
  pickRepetitionItemIds,
  REPETITION_BANK,
  REPETITION_LEVELS,
  RepetitionAnswerView,
  readApprovedEntries,
} from ".";

// The real module is spread first, so its other exports keep working. Vitest hoists these mocks
// above the imports, which is why the view and the session get them too.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));
vi.mock("@/engine", async (original) => ({
  ...(await original<object>()),
  evaluateRepeatedSpeech: vi.fn(async () => ({})),
}));

describe("a session", () => {
  test.each([
    { level: 1, items: 5, timeoutMs: 0 },
    { level: 4, items: 5, timeoutMs: 25_000 },
    { level: 5, items: 4, timeoutMs: 20_000 },
  ] as const)("of level $level has $items different texts of its level", ({ level, items, timeoutMs }) => {
    const session = createRepetitionSession(REPETITION_BANK, level, "mandarin");
    const texts = REPETITION_BANK.filter((entry) => entry.level === level).map(({ zh }) => zh);
    const chosen = new Set(session.items.map(({ target }) => target.text));
    // A text drawn twice would count once in the set and make it too small.
    expect(chosen.size).toBe(items);
    expect(texts).toEqual(expect.arrayContaining([...chosen]));
    // The levels give seconds and the session milliseconds: 25 becomes 25,000, and the 0 of level
    // 1 stays 0.
    expect(session.itemTimeoutMs).toBe(timeoutMs);
    expect(new Set(pickRepetitionItemIds(level)).size).toBe(items);
  });

  test("in a cloud room has all the guide's texts in the guide's order, but none of another level", () => {
    // 13 belongs to level 3 and "nothing" to no entry, so both drop out. Six ids remain although
    // the count is 5, because a guide's choice isn't cut down to the count.
    const ids = ["40", "12", "13", "nothing", "7", "8", "9", "10"];
    const items = buildRepetitionItems(REPETITION_BANK, "cantonese", 2, 5, ids);
    expect(items.map(({ id }) => id)).toEqual(["rep_40", "rep_12", "rep_7", "rep_8", "rep_9", "rep_10"]);
    expect(items[0]).toMatchObject({
      stimulus: { type: "text", content: "唔使客氣" },
      target: { text: "唔使客氣" },
      hints: { category: "社交场景", feature: "m4 sai2 haak3 hei3", firstSound: "唔" },
    });
  });
});

describe("approved items", () => {
  const source = { _source: "ai_approved" } as const;
  // The first item uses the model's own field names, the second those of the bank with a string as
  // id and as level. The third has a number for its Cantonese text, which is read as empty, so it
  // appears in Mandarin only. The last has no id and is dropped.
  const approved = readApprovedEntries([
    { ...source, id: 10001, text: "喝豆浆", textHant: "飲豆漿", jyutping: "jam2 dau6 zoeng1", level: 1 },
    { ...source, id: "ai-x", zh: "浇花", zhHant: "淋花", pinyinHant: "lam4 faa1", level: "1" },
    { ...source, id: 10002, text: "听戏", textHant: 7, level: 1 },
    { ...source, text: "没有编号", textHant: "冇編號", level: 1 },
  ]);

  test.each([
    { lang: "mandarin", texts: ["喝豆浆", "浇花", "听戏"] },
    { lang: "cantonese", texts: ["飲豆漿", "淋花"] },
  ] as const)("are practised in $lang when they have a text in it", ({ lang, texts }) => {
    const items = buildRepetitionItems(approved, lang, 1, 9);
    // The count of 9 exceeds the candidates, so all of them come, but in an order left to the
    // draw; both sides are sorted for that reason.
    expect(items.map(({ target }) => target.text).sort()).toEqual([...texts].sort());
  });

  // Entry 10001 does have Jyutping of its own. It must still reach the evaluator as `undefined`,
  // because the session looks romanizations up in the bank alone.
  test.each([
    { name: "a text of the bank", id: "2", romanization: "sik6 faan6" },
    { name: "an approved one, whose romanization nobody has checked", id: "10001", romanization: undefined },
  ])("judging $name", async ({ id, romanization }) => {
    // Passing a single id as the guide's choice makes sure that `items[0]` is the entry under
    // test.
    const { items, adapter } = createRepetitionSession([...REPETITION_BANK, ...approved], 1, "cantonese", [
      id,
    ]);
    const input = { type: "speech", value: "UklGRg==", source: "", timestamp: 0 } as const;
    await adapter?.evaluation?.evaluate?.(items[0]!, input, { previousOutputs: ["飲水"] } as never);
    expect(evaluateRepeatedSpeech).toHaveBeenLastCalledWith(
      items[0]?.target.text,
      "UklGRg==",
      "audio/webm",
      "cantonese",
      "phonemic",
      ["飲水"],
      `rep_${id}`,
      false,
      romanization,
    );
  });
});

describe("the answer view", () => {
  beforeEach(() => {
    vi.useFakeTimers();
    // Forgets the calls of earlier tests, so that `spoken` starts out empty; the mocked behaviour
    // stays.
    vi.clearAllMocks();
  });
  afterEach(() => {
    // Unmounting comes before the real clock returns, so that the view closes under the clock it
    // was opened with.
    cleanup();
    vi.useRealTimers();
  });

  // Reduces each call to text, locale and rate, so other options don't matter to the comparisons.
  const spoken = () =>
    vi.mocked(speakText).mock.calls.map(([text, options]) => [text, options?.lang, options?.rate]);

  function show(level: Level, id: string, isCantonese: boolean) {
    const lang = isCantonese ? "cantonese" : "mandarin";
    const [item] = buildRepetitionItems(REPETITION_BANK, lang, level, 1, [id]);
    // Only these two fields are supplied, hence the cast; a view that reads more of the answer
    // needs them added here.
    const answer = { item, isCantonese } as unknown as GEFAwaitingInputProps;
    return render(<RepetitionAnswerView {...answer} repCfg={REPETITION_LEVELS[level]} />);
  }

  test("shows the text with its reading, says it by itself and again when asked", () => {
    show(5, "25", true);
    expect(screen.getByRole("heading").textContent).toBe("姑娘教我自己量血壓");
    expect(screen.getByText("gu1 noeng4 gaau3 ngo5 zi6 gei2 loeng4 hyut3 aat3")).toBeTruthy();
    expect(screen.getByText("学习").lang).toBe("zh-CN");
    const model = ["姑娘教我自己量血壓", "zh-HK", 0.85];
    // Silence at 499 ms and speech one millisecond later pin the delay to exactly 500 ms.
    act(() => void vi.advanceTimersByTime(499));
    expect(spoken()).toEqual([]);
    act(() => void vi.advanceTimersByTime(1));
    expect(spoken()).toEqual([model]);
    fireEvent.click(screen.getByRole("button", { name: "聽示範" }));
    expect(spoken()).toEqual([model, model]);
  });

  test("stays silent once it has closed", () => {
    // Closes before the 500 ms are over; the clock then runs well past them to show that the
    // pending speech was cancelled.
    show(1, "1", false).unmount();
    vi.advanceTimersByTime(1000);
    expect(spoken()).toEqual([]);
  });
});
