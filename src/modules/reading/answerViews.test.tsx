import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { speakText } from "@/speech";
import { buildFunctionalReadingItems, FunctionalReadingAnswerView } from "./functional";
import { buildParagraphReadingItems, PARAGRAPH_LEVEL_CONFIG, ParagraphReadingAnswerView } from "./paragraph";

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

const answer = () => ({
  submitInput: vi.fn(async () => {}),
  registerInteraction: vi.fn(),
  eliminatedOptionIds: [],
});

test("an easy passage is read aloud once, and tells where to look only when asked", () => {
  const [item] = buildParagraphReadingItems("mandarin", 1, 1, ["3"]);
  const props = { ...answer(), item: item!, isCantonese: false, difficultyConfig: PARAGRAPH_LEVEL_CONFIG[1] };
  const { rerender } = render(<ParagraphReadingAnswerView {...props} />);
  vi.advanceTimersByTime(300);
  // The engine draws the view anew at every tick of its clock.
  rerender(<ParagraphReadingAnswerView {...props} />);
  vi.advanceTimersByTime(300);
  expect(speakText).toHaveBeenCalledExactlyOnceWith(
    "早上有雾，渡船九点才开。",
    expect.objectContaining({ lang: "zh-CN", rate: 0.85 }),
  );
  const hint = "看看“渡船”后面的字。";
  expect(screen.queryByText(hint)).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "显示提示" }));
  expect(screen.getByText(hint)).toBeTruthy();
});

test("an everyday text of a harder level stays silent; one tap answers, and a failed one is given back", async () => {
  const [item] = buildFunctionalReadingItems("cantonese", 2, 1, ["39"]);
  const props = answer();
  props.submitInput.mockRejectedValueOnce(new Error("offline"));
  render(
    <FunctionalReadingAnswerView {...props} item={item!} isCantonese difficultyConfig={{ autoTTS: false }} />,
  );
  vi.advanceTimersByTime(5000);
  expect(speakText).not.toHaveBeenCalled();
  expect(screen.getByRole("heading").textContent).toBe("總共要畀幾多錢？");
  const total = screen.getByRole("button", { name: /\$28$/ });
  fireEvent.click(total);
  fireEvent.click(total);
  expect(props.submitInput).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(total).toHaveProperty("disabled", false));
  fireEvent.click(total);
  expect(props.submitInput).toHaveBeenCalledTimes(2);
});
