/*
 * Renders a real telephone item through NewAphasiaInputArea and checks that its heading keeps the
 * digits, while the speaker button hands speakText the same number spelt out in characters.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { speakText } from "@/speech";
import { findNewAphasiaItem } from "../items";
import { buildGEFItems } from "../session";
import { NewAphasiaInputArea } from ".";
import type { NewAphasiaInputProps } from "./types";

vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
}));
// The dock renders nothing here, so nothing calls onRecordingChange and the screen stays in its
// state of not recording.
vi.mock("@/modules/shared", async (original) => ({
  ...(await original<object>()),
  SpokenAnswerDock: () => null,
}));

test("a telephone number is shown as one writes it, and said digit by digit", () => {
  const sourceItem = findNewAphasiaItem("expression_number_practice_L5_002")!;
  const [item] = buildGEFItems([sourceItem], "mandarin");
  render(<NewAphasiaInputArea {...({ sourceItem, item, isCantonese: false } as NewAphasiaInputProps)} />);
  expect(screen.getByRole("heading").textContent).toBe("读出电话片段：130740182");
  fireEvent.click(screen.getByRole("button", { name: "播放语音" }));
  expect(vi.mocked(speakText).mock.lastCall?.[0]).toBe("读出电话片段：一三零七四零一八二");
});
