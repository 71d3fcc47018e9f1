import { cleanup, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GEFHintLevel, GEFItem } from "@/engine";
import { speakText } from "@/speech";
import { WordComprehensionAnswerView } from "./WordComprehensionAnswerView";

vi.mock("@/speech", async (importOriginal) => ({
  ...(await importOriginal<typeof import("@/speech")>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

beforeEach(() => void vi.clearAllMocks());
afterEach(cleanup);

const item = (change: Partial<GEFItem> = {}): GEFItem => ({
  id: "wc",
  module: "listening_word",
  stimulus: { type: "audio", content: "苹果、狗" },
  target: { text: "b,d", acceptableVariants: [] },
  responseType: "selection",
  options: ["a", "b", "c", "d"].map((id) => ({ id, text: `词${id}`, isCorrect: id === "b" || id === "d" })),
  hints: { category: "水果|动物", feature: "红色的|会叫", firstSound: "苹|狗" },
  difficulty: 4,
  instruction: "",
  ...change,
});

function show(difficultyLevel: number, hintLevel: GEFHintLevel = 0, change: Partial<GEFItem> = {}) {
  const submitInput = vi.fn(async () => {});
  const registerInteraction = vi.fn();
  render(
    <WordComprehensionAnswerView
      item={item(change)}
      {...{ difficultyLevel, hintLevel, submitInput, registerInteraction }}
      holdAnswer={() => () => {}}
      isCantonese={false}
      eliminatedOptionIds={[]}
    />,
  );
  return { submitInput, registerInteraction };
}

const picture = (place: number) => screen.getByRole("button", { name: `图片 ${place}` });

const findPressed = () =>
  screen.queryAllByRole("button", { pressed: true }).map((tile) => tile.getAttribute("aria-label"));

test("a tap on a picture answers at once, and no further tap changes that", () => {
  const { submitInput, registerInteraction } = show(1);
  expect(speakText).toHaveBeenCalledExactlyOnceWith("苹果、狗", expect.objectContaining({ lang: "zh-CN" }));
  fireEvent.click(picture(2));
  fireEvent.click(picture(3));
  expect(registerInteraction).toHaveBeenCalledOnce();
  expect(submitInput.mock.calls).toMatchObject([
    [{ type: "selection", value: "b", source: "tap", confidence: 1 }],
  ]);
  expect(findPressed()).toEqual(["图片 2"]);
});

test("a choice that nobody could judge can be made again", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { submitInput } = show(1);
  submitInput.mockRejectedValueOnce(new Error("offline"));
  fireEvent.click(picture(2));
  await waitFor(() => expect(findPressed()).toEqual([]));
  fireEvent.click(picture(3));
  expect(submitInput).toHaveBeenLastCalledWith(expect.objectContaining({ value: "c" }));
});

test("several pictures are confirmed together, when they are as many as asked for", () => {
  const { submitInput } = show(4);
  const confirm = (count: number) =>
    screen.getByRole<HTMLButtonElement>("button", { name: `确认选择 (${count}/2)` });
  for (const place of [4, 1, 2]) fireEvent.click(picture(place));
  expect(confirm(3).disabled).toBe(true);
  fireEvent.click(picture(1));
  fireEvent.click(confirm(2));
  for (const place of [3, 4]) fireEvent.click(picture(place));
  fireEvent.click(confirm(2));
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ value: "b,d" }));
  expect(findPressed()).toEqual(["图片 2", "图片 4"]);
});

test("a calibration item among the scenes has one right picture", () => {
  const instruction = "请指出苹果";
  const { submitInput } = show(5, 0, { isAnchor: true, stimulus: { type: "audio", content: instruction } });
  expect(screen.getByRole("heading", { name: instruction })).toBeTruthy();
  fireEvent.click(picture(1));
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ value: "a" }));
});

test.each<{ level: number; hint: GEFHintLevel; heading: string; hints: string[] }>([
  { level: 2, hint: 3, heading: "请指认出「苹果、狗」", hints: [] },
  { level: 3, hint: 0, heading: "选择对应的图片", hints: [] },
  { level: 3, hint: 2, heading: "选择对应的图片", hints: ["水果|动物", "红色的|会叫"] },
  { level: 3, hint: 3, heading: "请指认出「苹果、狗」", hints: ["水果|动物", "红色的|会叫", "苹|狗..."] },
  { level: 4, hint: 1, heading: "请选出2张图片", hints: ["水果"] },
  { level: 5, hint: 2, heading: "请选出3张图片", hints: ["水果", "动物"] },
  { level: 5, hint: 3, heading: "请指出：苹果、狗", hints: ["水果", "动物"] },
])("level $level with hint level $hint: $heading", ({ level, hint, heading, hints }) => {
  show(level, hint);
  expect(screen.getByRole("heading").textContent).toBe(heading);
  expect(screen.queryAllByRole("listitem").map(({ textContent }) => textContent)).toEqual(hints);
});

test("a picture that can't be shown is replaced by its word", () => {
  const imageUrl = "/images/lost.jpg";
  show(1, 0, { options: [{ id: "a", text: "苹果", imageUrl, isCorrect: true }] });
  fireEvent.error(picture(1).querySelector("img")!);
  expect(screen.getByRole("button", { name: "苹果" })).toBeTruthy();
});
