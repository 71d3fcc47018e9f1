/*
 * Checks the listening menu through what it renders: the card titles in both languages, and the
 * way into a training and back out.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setTrainingLanguage } from "@/core";
import ListeningMenu from "./ListeningMenu";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

/**
 * Reads the title as the text before the first two digits in a row, so a card text of "词汇理解01"
 * gives "词汇理解". A card without such digits gives undefined.
 */
const titles = () =>
  screen.getAllByRole("listitem").map((card) => /^(.+?)\d\d/.exec(card.textContent ?? "")?.[1]);

test("telling sounds and speech apart is named in the learner's language, the other trainings never", () => {
  render(<ListeningMenu onBack={() => {}} />);
  const others = ["词汇理解", "语义辨析", "句子理解", "功能性听理解"];
  expect(titles()).toEqual(expect.arrayContaining([...others, "声音辨析", "语音辨析"]));
  // The switch comes after the first render, so the mounted menu itself has to follow it.
  act(() => setTrainingLanguage("cantonese"));
  expect(titles()).toEqual(expect.arrayContaining([...others, "聲音辨析", "語音辨析"]));
});

test("a view opens its training at once, and the way back leaves the menu too", async () => {
  const onBack = vi.fn();
  render(<ListeningMenu onBack={onBack} initialView="LISTENING_WORD" />);
  expect(await screen.findByRole("heading", { name: /^词汇理解训练/, level: 1 })).toBeTruthy();
  fireEvent.click(screen.getAllByRole("button", { name: "返回" })[0]!);
  expect(onBack).toHaveBeenCalledTimes(1);
});
