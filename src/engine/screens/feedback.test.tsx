import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { GEFDirectiveAction, GEFFeedbackConfig } from "../types";
import { GEFFeedbackCard } from "./GEFFeedbackCard";
import { drawBurst } from "./GEFSuccessBurst";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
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
  act(() => vi.advanceTimersByTime(1499));
  expect(onDone).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(1));
  expect(onDone.mock.calls).toEqual([[]]);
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
])("after %s, open for another try: %s, it offers %j and waits", (action, retryPending, names) => {
  const { onDone } = showCard(action, { retryPending });
  act(() => vi.advanceTimersByTime(60_000));
  expect(onDone).not.toHaveBeenCalled();
  const buttons = screen.getAllByRole("button");
  expect(buttons.map((button) => button.textContent)).toEqual(names);
  fireEvent.click(buttons[0]!);
  fireEvent.click(buttons.at(-1)!);
  expect(onDone.mock.calls).toEqual([[], names.length > 1 ? [true] : []]);
});

it("shows character scores in place of the hint, and falls back to Mandarin for an empty Cantonese text", () => {
  const perCharScores = [{ char: "苹", score: 59.9, isCorrect: false, toneType: 2 }];
  const config = { ...CONFIG, textZhHant: "", errorHint: "很接近", perCharScores };
  showCard("add_hint_retry", { config, isCantonese: true, retryPending: true });
  expect(screen.getByRole("status").textContent).toBe("很棒！");
  expect(screen.queryByText("很接近")).toBeNull();
  expect(screen.getByText("苹").className).toContain("text-wrong");
});

it("a burst holds 16 to 27 particles, all flying outwards", () => {
  expect(drawBurst(() => 0)).toHaveLength(16);
  const most = drawBurst(() => 0.999);
  expect(most).toHaveLength(27);
  for (const particle of most as Record<string, string>[]) {
    const reach = Math.hypot(Number.parseFloat(particle["--x"]!), Number.parseFloat(particle["--y"]!));
    expect(reach).toBeGreaterThan(299);
    expect(reach).toBeLessThan(501);
  }
});
