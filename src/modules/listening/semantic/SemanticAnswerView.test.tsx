import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { speakText } from "@/speech";
import { buildSemanticItems } from "./items";
import { SemanticAnswerView } from "./SemanticAnswerView";

vi.mock("@/speech", async (importOriginal) => ({
  ...(await importOriginal<typeof import("@/speech")>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

afterEach(cleanup);

test("the word is heard once and read on request; the first tap counts, also on a ruled-out answer", () => {
  const [item] = buildSemanticItems({ language: "cantonese", level: 1, cloudItemIds: ["2"] });
  const submitInput = vi.fn(async () => {});
  const registerInteraction = vi.fn();
  const wrong = item!.options!.find(({ isCorrect }) => !isCorrect)!;
  render(
    <SemanticAnswerView
      {...{ item: item!, submitInput, registerInteraction }}
      isCantonese
      eliminatedOptionIds={[wrong.id]}
    />,
  );
  expect(speakText).toHaveBeenCalledExactlyOnceWith("老虎", expect.objectContaining({ lang: "zh-HK" }));
  fireEvent.click(screen.getByRole("button", { name: "點擊顯示文字" }));
  expect(screen.getByRole("heading").textContent).toBe("請選擇與「老虎」最相關的選項");

  fireEvent.click(screen.getByRole("button", { name: "傢俬" }));
  fireEvent.click(screen.getByRole("button", { name: "動物" }));
  expect(registerInteraction).toHaveBeenCalledOnce();
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ type: "selection", value: wrong.id, source: "傢俬", confidence: 1 }),
  );
});
