import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setTrainingLanguage } from "@/core";
import ListeningMenu from "./ListeningMenu";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

const cards = () => screen.getAllByRole("listitem").map((card) => card.textContent);

test("of the six trainings the last two are named in the learner's language", () => {
  render(<ListeningMenu onBack={() => {}} />);
  expect(cards()).toMatchObject([
    expect.stringContaining("词汇理解01"),
    expect.stringContaining("语义辨析02"),
    expect.stringContaining("句子理解03"),
    expect.stringContaining("功能性听理解04"),
    expect.stringContaining("声音辨析05"),
    expect.stringContaining("语音辨析06"),
  ]);
  const before = cards();
  act(() => setTrainingLanguage("cantonese"));
  expect(cards().slice(0, 4)).toEqual(before.slice(0, 4));
  expect(cards()[4]).toContain("聲音辨析");
  expect(cards()[5]).toContain("語音辨析");
});

test("a view opens its training at once, and the way back leaves the menu too", async () => {
  const onBack = vi.fn();
  render(<ListeningMenu onBack={onBack} initialView="LISTENING_WORD" />);
  expect(await screen.findByRole("heading", { name: /^词汇理解训练/, level: 1 })).toBeTruthy();
  fireEvent.click(screen.getAllByRole("button", { name: "返回" })[0]!);
  expect(onBack).toHaveBeenCalledTimes(1);
});
