/*
 * Renders the reading menu and checks its card titles in both training languages.
 */
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { setTrainingLanguage } from "@/core";
import ReadingTraining from "./ReadingMenu";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

/**
 * The lazy group stops before the first two digits in a row, so "段落阅读05" gives "段落阅读".
 */
const titles = () =>
  screen.getAllByRole("listitem").map((entry) => /^(.+?)\d\d/.exec(entry.textContent ?? "")?.[1]);
const MANDARIN = ["字形识别", "单词阅读", "段落阅读", "功能性阅读", "语义练习", "语句练习"];
const CANTONESE = ["字形識別", "單詞閱讀", "段落閱讀", "功能性閱讀", "語義練習", "語句練習"];

test("a view that no card has shows all cards, which follow the language at once", () => {
  // The cards have `READING_FUNCTIONAL_LIFE`, not this view.
  render(<ReadingTraining onBack={() => {}} initialView="READING_FUNCTIONAL" />);
  expect(titles()).toEqual(expect.arrayContaining(MANDARIN));
  // `act` lets React finish drawing before the titles are read again.
  act(() => setTrainingLanguage("cantonese"));
  expect(titles()).toEqual(expect.arrayContaining(CANTONESE));
  expect(screen.getByRole("heading", { name: "閱讀理解訓練" })).toBeTruthy();
});
