import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { speakText } from "@/speech";
import { buildVisualWordFormItems, VisualWordFormTaskView } from ".";

vi.mock("@/speech", async (importOriginal) => ({
  ...(await importOriginal<typeof import("@/speech")>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.clearAllMocks();
});

/** One task as a room shows it, whose item has its options in another order than the task. */
function show(id: string, level: number, ruledOut: readonly string[] = []) {
  const { items, tasks } = buildVisualWordFormItems(level, true, 1, [id], "room-2");
  const [item] = items;
  const submitInput = vi.fn(async () => {});
  const eliminatedOptionIds = ruledOut.map((text) => item!.options!.find((one) => one.text === text)!.id);
  render(
    <VisualWordFormTaskView
      {...{ item: item!, submitInput, registerInteraction: vi.fn(), eliminatedOptionIds }}
      isCantonese
      rawTasks={tasks}
    />,
  );
  const options = screen.getAllByRole("button").filter((button) => button.closest("[data-answers]"));
  return { item: item!, submitInput, options };
}

test.each([
  { id: "5", level: 1, order: ["◎", "▲", "手"], answer: "手" },
  { id: "27", level: 2, order: ["間", "聞", "問"], answer: "問" },
  { id: "61", level: 3, order: ["入", "人", "八"], answer: "入" },
  { id: "79", level: 4, order: ["身份證", "射份證", "身份燈"], answer: "身份證" },
  { id: "86", level: 5, order: ["火車", "私家車", "單車"], answer: "火車" },
  { id: "103", level: 5, order: ["畀錢", "剪髮"], answer: "畀錢" },
])("task $id: the tapped option is the one that the engine judges", ({ id, level, order, answer }) => {
  const { item, submitInput, options } = show(id, level);
  expect(options.map(({ textContent }) => textContent)).toEqual(order);
  const right = item.options!.find(({ isCorrect }) => isCorrect)!;
  fireEvent.click(options[order.indexOf(answer)]!);
  for (const option of options) fireEvent.click(option);
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ type: "selection", value: right.id, source: right.text }),
  );
});

test("what the engine rules out fades, and can still be tapped", () => {
  const { submitInput, options } = show("27", 2, ["聞"]);
  expect(options.map(({ className }) => className.includes("opacity-40"))).toEqual([false, true, false]);
  fireEvent.click(options[1]!);
  expect(submitInput).toHaveBeenCalledOnce();
});

test.each([
  { name: "a character only heard", id: "37", level: 2, heard: "花" },
  { name: "a word only heard", id: "84", level: 4, heard: "銀包" },
])("$name is said once by itself and written on its option alone", ({ id, level, heard }) => {
  show(id, level);
  expect(speakText).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5000);
  expect(speakText).toHaveBeenCalledExactlyOnceWith(
    heard,
    expect.objectContaining({ lang: "zh-HK", rate: 1 }),
  );
  expect(screen.getAllByText(heard, { exact: false })).toHaveLength(1);
});

test.each([
  { id: "37", level: 2 },
  { id: "81", level: 4 },
])(
  "task $id is only heard, so it needs a voice, and says the very text that is asked about",
  ({ id, level }) => {
    const { item } = show(id, level);
    vi.advanceTimersByTime(1000);
    expect(item.stimulus.type).toBe("audio");
    expect(speakText).toHaveBeenCalledExactlyOnceWith(item.stimulus.content, expect.anything());
  },
);

test.each([
  { id: "27", level: 2, read: "請選擇" },
  { id: "86", level: 5, read: "請選擇對應圖片" },
  { id: "103", level: 5, read: "去呢度做咩？" },
])("task $id has its instruction read aloud, not the word to read", ({ id, level, read }) => {
  show(id, level);
  fireEvent.click(screen.getByRole("button", { name: "播放語音" }));
  expect(speakText).toHaveBeenCalledExactlyOnceWith(read, expect.anything());
});
