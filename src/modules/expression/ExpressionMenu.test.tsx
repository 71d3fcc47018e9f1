import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { setTrainingLanguage } from "@/core";
import ExpressionTraining from "./ExpressionMenu";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

const titles = () =>
  screen.getAllByRole("listitem").map((entry) => /^(.+?)(\d\d)/.exec(entry.textContent ?? "")?.slice(1));

test("six trainings, of which the last two follow the language at once", () => {
  render(<ExpressionTraining onBack={() => {}} initialView="EXPRESSION_SENTENCE" />);
  const first = [
    ["词语复述", "01"],
    ["图片命名", "02"],
    ["句子表达", "03"],
    ["功能性叙述", "04"],
  ];
  expect(titles()).toEqual([...first, ["数字练习", "05"], ["短语练习", "06"]]);
  act(() => setTrainingLanguage("cantonese"));
  expect(titles()).toEqual([...first, ["數字練習", "05"], ["短語練習", "06"]]);
});
