/*
 * Checks that a change of language renames the number and phrase cards while the menu is open and
 * leaves the other four as they are.
 */
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { setTrainingLanguage } from "@/core";
import ExpressionTraining from "./ExpressionMenu";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

/**
 * A title is the text of a card up to its first two digits in a row; a card without them gives
 * undefined.
 */
const titles = () =>
  screen.getAllByRole("listitem").map((entry) => /^(.+?)\d\d/.exec(entry.textContent ?? "")?.[1]);

test("the numbers and the phrases follow the language at once, the other trainings never", () => {
  render(<ExpressionTraining onBack={() => {}} initialView="EXPRESSION_SENTENCE" />);
  const others = ["词语复述", "图片命名", "句子表达", "功能性叙述"];
  expect(titles()).toEqual(expect.arrayContaining([...others, "数字练习", "短语练习"]));
  // The menu is not rendered again by hand: the change has to reach it through its own
  // subscription.
  act(() => setTrainingLanguage("cantonese"));
  expect(titles()).toEqual(expect.arrayContaining([...others, "數字練習", "短語練習"]));
});
