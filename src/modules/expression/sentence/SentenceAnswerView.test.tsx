/*
 * Plays through the sentence exercises of levels 2 to 5 by rendering SentenceAnswerView for an
 * item of a real session and pressing its buttons. The engine's answer is made by hand from spies:
 * submitInput shows that a sentence was handed in, registerFirstStep that it was built and is now
 * to be said. Every view is shown as in a cloud room, where a reset brings back the same order of
 * words. Speech and timers are faked, so no test makes a sound or waits.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { speakText } from "@/speech";
import { createSentenceSession, getStructureItemsForLevel, SentenceAnswerView } from ".";

// The rest of the speech module stays real; just starting and stopping the voice are replaced.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

beforeEach(() => {
  // Must come before the view is rendered, so that its delayed speech waits for the test to move
  // the clock.
  vi.useFakeTimers();
  // Some spies outlive a single test, so calls left by the one before would be counted in the
  // next.
  vi.clearAllMocks();
});
afterEach(() => {
  // Unmounts while the fake clock is still in place, so that the view clears its timers on the
  // clock that set them.
  cleanup();
  vi.useRealTimers();
});

const registerFirstStep = vi.fn();

/** Shows the sentence of this level that has this target, as in a cloud room. */
function show(level: Level, targetSentence: string, lang: TrainingLanguage = "mandarin") {
  const { id } = getStructureItemsForLevel(level).find((item) => item.targetSentence === targetSentence)!;
  // The fixed seed makes the session repeatable; the test of built sentences creates a second one
  // with the same seed.
  const session = createSentenceSession(level, lang, { itemIds: [`${id}`], randomSeed: "room" });
  const item = session.items[0]!;
  const submitInput = vi.fn(async () => {});
  // Holds what these views use and no more, hence the cast. A view that starts to use another
  // member needs it added here.
  const answer = {
    item,
    lang,
    isCantonese: lang === "cantonese",
    submitInput,
    registerInteraction: vi.fn(),
    registerFirstStep,
    holdAnswer: () => () => {},
  } as unknown as GEFAwaitingInputProps;
  render(<SentenceAnswerView answer={answer} meta={session.metas.get(item.id)!} inCloudRoom />);
  return submitInput;
}

/**
 * getByRole throws when a name fits no button or more than one, so each name must be unique at the
 * moment of its press.
 */
const press = (...names: string[]) => {
  for (const name of names) fireEvent.click(screen.getByRole("button", { name }));
};
/**
 * In document order, so comparing two of these lists also compares the order of the words.
 */
const buttons = () => screen.getAllByRole("button").map(({ textContent }) => textContent);

test("a word goes into the first empty blank and comes back out of it", () => {
  const submitInput = show(2, "我用杯子喝水");
  const atFirst = buttons();
  press("书");
  // The word now has two buttons: the filled blank, which can be pressed, and its used tile in the
  // bank, which cannot.
  expect(screen.getAllByRole<HTMLButtonElement>("button", { name: "书" }).map((one) => one.disabled)).toEqual(
    [false, true],
  );
  fireEvent.click(screen.getAllByRole("button", { name: "书" })[0]!);
  expect(buttons()).toEqual(atFirst);
  press("杯子", "水");
  expect(screen.getByText("我用杯子喝水")).toBeTruthy();
  expect(screen.getByText("请读出这个句子")).toBeTruthy();
  expect(submitInput).not.toHaveBeenCalled();
});

test("the right words in the wrong blanks are handed in, and nothing can be changed any more", () => {
  const submitInput = show(2, "我用杯子喝水", "cantonese");
  press("水", "杯");
  // The blanks are joined by "|" in their own order, so 水 in the first blank and 杯 in the second
  // do not match "杯|水".
  expect(submitInput.mock.calls).toEqual([
    [expect.objectContaining({ type: "selection", value: "水|杯", source: "杯|水", confidence: 0 })],
  ]);
  expect(screen.getByText("唔啱")).toBeTruthy();
  expect(screen.queryByRole("button", { name: "重置" })).toBeNull();
});

test("words start again in the same order on every device of a room", () => {
  const submitInput = show(3, "她 把 衣服 晾起来");
  const atFirst = buttons();
  press("衣服", "把");
  press("重置");
  expect(buttons()).toEqual(atFirst);
  // The fourth word is the last one, and placing it hands the sentence in without a further
  // button.
  press("衣服", "把", "她", "晾起来");
  expect(submitInput).toHaveBeenCalledWith(expect.objectContaining({ value: "衣服 把 她 晾起来" }));
  expect(screen.getByText("顺序好像不对")).toBeTruthy();
});

test("keywords are spoken, and both of them make a sentence", () => {
  const submitInput = show(4, "爷爷 在 公园 里 散步");
  // The keywords are read out after a delay, which this step passes.
  act(() => void vi.advanceTimersByTime(500));
  expect(vi.mocked(speakText).mock.calls[0]).toMatchObject(["公园，散步", { lang: "zh-CN", rate: 0.8 }]);
  // With no word chosen there is nothing to submit yet, so the button is absent.
  expect(screen.queryByRole("button", { name: "提交" })).toBeNull();
  press("公园", "散步", "提交");
  expect(screen.getByText("请读出这个句子")).toBeTruthy();
  expect(submitInput).not.toHaveBeenCalled();
});

test.each([
  { level: 2, sentence: "我用杯子喝水", words: ["杯子", "水"] },
  { level: 3, sentence: "她 把 衣服 晾起来", words: ["她", "把", "衣服", "晾起来"] },
  { level: 4, sentence: "爷爷 在 公园 里 散步", words: ["公园", "散步", "提交"] },
] as const)(
  "at level $level the built sentence is to be said, and counts should nobody hear it",
  async ({ level, sentence, words }) => {
    show(level, sentence);
    press(...words);
    // show keeps its session to itself, so a second one for the same item supplies the adapter
    // that judges the registered step.
    const { items, adapter } = createSentenceSession(level, "mandarin", {
      itemIds: [`${getStructureItemsForLevel(level).find((item) => item.targetSentence === sentence)!.id}`],
      randomSeed: "room",
    });
    const [built, toSay] = registerFirstStep.mock.lastCall!;
    expect(toSay).toBe(sentence.replaceAll(" ", ""));
    const judged = await adapter!.evaluation!.evaluate(items[0]!, built, { previousOutputs: [] });
    expect(judged.isCorrect).toBe(true);
  },
);

test("a sentence without its meaning is handed in", () => {
  const submitInput = show(4, "爷爷 在 公园 里 散步");
  // The keyword 公园 is used but 散步 is left out, so the sentence fails although its words stand in
  // the right order.
  press("爷爷", "在", "公园", "提交");
  expect(submitInput).toHaveBeenCalledWith(
    // The mean of 50 for the meaning, 100 for the order, 60 for the words and 70 for their number.
    expect.objectContaining({ value: "爷爷 在 公园", confidence: 0.7 }),
  );
  // The guide may leave it on the screen for a while.
  expect(screen.getByText("爷爷在公园里散步")).toBeTruthy();
});

test("a situation is answered in one's own words", () => {
  show(5, "祝你生日快乐");
  expect(screen.getByRole("heading").textContent).toBe("今天是朋友的生日，蛋糕端上来了。你会对他说什么？");
  // The target is a model reply and must not be given away before the learner has spoken.
  expect(screen.queryByText("祝你生日快乐")).toBeNull();
  expect(screen.getByRole("button", { name: "点击录音" })).toBeTruthy();
});
