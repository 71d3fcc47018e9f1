/*
 * Drives the gallery through its buttons and checks what it hands over for saving, with the
 * running training replaced by mocks. `press` and `look` act as the learner does, and `saved`
 * reduces the recorded calls to what the tests compare.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type RunningTraining, setTrainingLanguage } from "@/core";
import OralMotorExercises from "./OralMotorExercises";

/**
 * Hoisted, because vitest moves the mock factory above the imports, where an ordinary constant
 * wouldn't exist yet.
 */
const running = vi.hoisted(() => ({ keep: vi.fn(), save: vi.fn<RunningTraining["save"]>(), drop: vi.fn() }));
vi.mock("@/core", async (original) => ({
  ...(await original<object>()),
  beginTraining: () => running,
}));

beforeEach(() => {
  localStorage.clear();
  running.save.mockClear();
});
afterEach(cleanup);

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));

function look(name: RegExp, close: string) {
  press(name);
  press(close);
}

const saved = () =>
  running.save.mock.calls.map(([{ module, items, totalScore }]) => ({
    ...{ module, totalScore },
    words: items?.map(({ word }) => word),
  }));

test("however the gallery is left, what was looked at is saved once, in the order of the first look", () => {
  setTrainingLanguage("cantonese");
  const { unmount } = render(<OralMotorExercises onBack={() => {}} />);
  press("開始訓練");
  look(/擘大口/, "做完喇");
  look(/咧嘴笑/, "做完喇");
  look(/擘大口/, "做完喇");
  // Three looks at two exercises make two items: the second look at 擘大口 adds none.
  expect(running.keep.mock.lastCall?.[0].record.items).toHaveLength(2);
  window.dispatchEvent(new Event("pagehide"));
  const visit = { module: "口部運動", totalScore: 100, words: ["擘大口", "咧嘴笑"] };
  expect(saved()).toEqual([visit]);
  // The browser brought the page back.
  look(/抿嘴/, "做完喇");
  unmount();
  // What was saved at pagehide isn't saved again: the second visit holds 抿嘴 alone.
  expect(saved()).toEqual([visit, { ...visit, words: ["抿嘴"] }]);
});

test("looking at the cards alone saves nothing", () => {
  render(<OralMotorExercises onBack={() => {}} />).unmount();
  expect(saved()).toEqual([]);
});
