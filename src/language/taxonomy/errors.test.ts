/*
 * Checks that choices differing only in their numbers stay unclassified, while other swaps, such
 * as 上午 for 下午, are semantic.
 */
import { expect, test } from "vitest";
import { getWrongChoiceType } from "./errors";

test.each([
  ["35元", "53元", "unclassified"],
  ["下午两点", "下午5点", "unclassified"],
  ["下午2点", "上午2点", "semantic"],
  ["妈妈", "爸爸", "semantic"],
])("%s mistaken for %s is %s", (right, chosen, type) => {
  expect(getWrongChoiceType(right, chosen)).toBe(type);
});
