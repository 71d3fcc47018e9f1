/*
 * Checks how the feedback card ends, which buttons and answers it shows, and what getRightAnswers
 * and drawBurst return. The tests run on fake timers and render through showCard, which builds the
 * directive and hands back the onDone spy; its recorded arguments tell another try from moving on.
 * The items come from one small factory that each case overrides.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { GEFDirectiveAction, GEFFeedbackConfig, GEFItem } from "../types";
import { GEFFeedbackCard } from "./GEFFeedbackCard";
import { drawBurst } from "./GEFSuccessBurst";
import { getRightAnswers } from "./RightAnswer";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  // Unmounts while the fake timers are still in place, so that the card's cleanup meets the same
  // clock that its timers were set on.
  cleanup();
  vi.useRealTimers();
});

const CONFIG: GEFFeedbackConfig = {
  visual: "success_burst",
  sound: null,
  durationMs: 1200,
  text: "很棒！",
  textZhHant: "好叻！",
};

type Options = Partial<Parameters<typeof GEFFeedbackCard>[0]>;

/**
 * Null stands for feedback without a directive. The options are spread last and so win over the
 * defaults, retryPending and config included.
 */
function showCard(action: GEFDirectiveAction | null, options: Options = {}) {
  const onDone = vi.fn();
  const directive = action && { action, feedback: "", feedbackZhHant: "", shouldRecordToAdaptive: false };
  const card = (config: GEFFeedbackConfig) => (
    <GEFFeedbackCard
      config={config}
      onDone={onDone}
      animationEnabled
      lastDirective={directive}
      isCantonese={false}
      retryPending={false}
      {...options}
    />
  );
  const view = render(card(options.config ?? CONFIG));
  return { onDone, ...view };
}

it.each([true, false])("a pass moves on by itself, with animations %s", (animationEnabled) => {
  const { onDone } = showCard("encourage_advance", { animationEnabled });
  // The expected wait is 1500 ms although CONFIG asks for 1200, and it is the same with animations
  // off. One millisecond before the end nothing may have happened.
  act(() => vi.advanceTimersByTime(1499));
  expect(onDone).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(1));
  // Exactly one call, without arguments.
  expect(onDone.mock.calls).toEqual([[]]);
});

it("a good sentence stands beside a wrong one until the learner goes on", () => {
  const config = { ...CONFIG, modelSentence: "爷爷在公园里散步" };
  showCard("add_hint_retry", { config, retryPending: true });
  act(() => vi.advanceTimersByTime(60_000));
  expect(screen.getByText("爷爷在公园里散步")).toBeTruthy();
});

it("a card that has gone moves nothing on", () => {
  const { onDone, unmount } = showCard("encourage_advance");
  unmount();
  vi.advanceTimersByTime(5000);
  expect(onDone).not.toHaveBeenCalled();
});

it.each<[GEFDirectiveAction | null, boolean, string[]]>([
  ["add_hint_retry", true, ["再试一次", "下一题 →"]],
  // A timeout or a calibration anchor has closed the item already.
  ["add_hint_retry", false, ["下一题 →"]],
  ["skip_with_model", false, ["下一题 →"]],
  [null, false, ["下一题 →"]],
  // A cry for help leaves the item open.
  [null, true, ["再试一次", "下一题 →"]],
])("after %s, open for another try: %s, it offers %j and waits", (action, retryPending, names) => {
  const { onDone } = showCard(action, { retryPending });
  act(() => vi.advanceTimersByTime(60_000));
  expect(onDone).not.toHaveBeenCalled();
  const buttons = screen.getAllByRole("button");
  expect(buttons.map((button) => button.textContent)).toEqual(names);
  // Presses the first and the last button. With two, the first must call onDone with nothing and
  // the last with true. With one, the same button is pressed twice and both calls carry no
  // argument: true is passed only where another try was still open.
  fireEvent.click(buttons[0]!);
  fireEvent.click(buttons.at(-1)!);
  expect(onDone.mock.calls).toEqual([[], names.length > 1 ? [true] : []]);
});

it("shows character scores in place of the hint, and falls back to Mandarin for an empty Cantonese text", () => {
  // Just under the 60 at which scoreBand turns from text-wrong to text-almost: a score rounded to
  // 60 before the choice would get the wrong colour.
  const perCharScores = [{ char: "苹", score: 59.9, isCorrect: false, toneType: 2 }];
  const config = { ...CONFIG, textZhHant: "", errorHint: "很接近", perCharScores };
  showCard("add_hint_retry", { config, isCantonese: true, retryPending: true });
  expect(screen.getByRole("status").textContent).toBe("很棒！");
  expect(screen.queryByText("很接近")).toBeNull();
  expect(screen.getByText("苹").className).toContain("text-wrong");
});

/**
 * The text serves as id and as name of the picture too, so "猫" has to come back with "猫.jpg".
 */
const option = (text: string, isCorrect: boolean) => ({ id: text, text, isCorrect, imageUrl: `${text}.jpg` });
const item = (changes: Partial<GEFItem>) =>
  ({
    responseType: "selection",
    target: { text: "猫" },
    options: [option("狗", false), option("猫", true)],
    ...changes,
  }) as GEFItem;

// The expected texts follow the target, not the options: the two blanks are offered in reverse,
// and in both ordering cases no option is marked correct. Blanks are split at "|", "->" is shown
// as "→", and the spaces between words go. Pictures are expected only in the first two cases. An
// empty list means that there is nothing to show.
it.each<[string, Partial<GEFItem>, ReturnType<typeof getRightAnswers>]>([
  ["a concept with its picture", { conceptId: "animal_cat" }, [{ text: "猫", imageUrl: "猫.jpg" }]],
  ["a word that was read", { module: "reading_word" }, [{ text: "猫", imageUrl: "猫.jpg" }]],
  [
    "two blanks, in the order of the sentence",
    { target: { text: "因为|所以" } as never, options: [option("所以", true), option("因为", true)] },
    [{ text: "因为" }, { text: "所以" }],
  ],
  [
    "an order of steps",
    { target: { text: "洗手 -> 吃饭" } as never, options: [option("吃饭", false), option("洗手", false)] },
    [{ text: "洗手 → 吃饭" }],
  ],
  [
    "words in an order",
    { target: { text: "奶奶 在 浇花" } as never, options: [option("在", false), option("奶奶", false)] },
    [{ text: "奶奶在浇花" }],
  ],
  ["a written word", { responseType: "writing", options: undefined }, [{ text: "猫" }]],
  ["a spoken word, which the feedback names", { responseType: "speech", options: undefined }, []],
  ["something to be done", { options: [option("完成动作", true)] }, []],
  ["a calibration anchor, which nobody may learn", { isAnchor: true }, []],
])("the right answer of %s", (_, changes, answers) => {
  expect(getRightAnswers(item(changes))).toEqual(answers);
});

it("shows the right answer when the item closes, and not before", () => {
  const { unmount } = showCard("model_then_retry", { item: item({}), retryPending: true });
  expect(screen.queryByText("猫")).toBeNull();
  // The first card has to go before the second is rendered, or the queries would search both.
  unmount();
  showCard("skip_with_model", { item: item({}) });
  expect(screen.getByText("猫")).toBeTruthy();
  expect(screen.queryByText("狗")).toBeNull();
});

it("a burst holds 16 to 27 particles, all flying outwards", () => {
  expect(drawBurst(() => 0)).toHaveLength(16);
  // Math.random stays below 1, so 0 and 0.999 stand for the two ends of its range.
  const most = drawBurst(() => 0.999);
  expect(most).toHaveLength(27);
  for (const particle of most as Record<string, string>[]) {
    // The offsets are CSS values held as strings; parseFloat reads the number and ignores a unit
    // after it. The distance from the centre is the hypotenuse of the two.
    const reach = Math.hypot(Number.parseFloat(particle["--x"]!), Number.parseFloat(particle["--y"]!));
    expect(reach).toBeGreaterThan(299);
    expect(reach).toBeLessThan(501);
  }
});

// getRightAnswers gives an empty list for a spoken word, as the table above expects, yet the
// closed card must name it after these two actions. getByRole also fails if there is more than one
// list item.
it.each([
  ["doesn't know a word three times is told it with the advice to rest", "rest_suggest"],
  ["runs out of time is told the word", "add_hint_retry"],
] as const)("whoever %s", (_, action) => {
  const spoken = item({ responseType: "speech", options: undefined });
  showCard(action, { item: spoken, retryPending: false });
  expect(screen.getByRole("listitem").textContent).toBe("猫");
});
