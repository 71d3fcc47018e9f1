// @vitest-environment node
import { expect, test } from "vitest";
import type { Level } from "@/core/ui";
import { buildArticulationItems } from "./items";

const LEVELS: readonly Level[] = [1, 2, 3, 4, 5];

test("a final is shown in letters and said as a character; in Cantonese with Cantonese words", () => {
  // Twenty sessions together show nearly every final.
  const drawAll = (lang: "mandarin" | "cantonese") =>
    Array.from({ length: 20 }, () => buildArticulationItems("VOWEL", lang, 1)).flat();
  // Letters are shown, one Chinese character is said, and either is accepted. The finals carry no
  // level, so their difficulty falls back to 1.
  for (const { stimulus, target, instruction, difficulty } of drawAll("mandarin")) {
    expect(stimulus.content).toMatch(/^[a-zü]+$/);
    expect(instruction).toBe(stimulus.content);
    expect(target.text).toMatch(/^\p{Script=Han}$/u);
    expect(target.acceptableVariants).toEqual([stimulus.content, target.text]);
    expect(difficulty).toBe(1);
  }
  // The Cantonese bank has 15 finals and a session takes 5. If the draw is even, aa is absent from
  // a session two times in three, and from twenty in a row about three times in ten thousand.
  expect(drawAll("cantonese").find(({ stimulus }) => stimulus.content === "aa")).toMatchObject({
    target: { text: "鴉" },
    hints: { feature: "個口自然擘大，條脷平放，把聲拖長啲。" },
  });
});

test.each(["mandarin", "cantonese"] as const)(
  "%s: every level has five different texts of its own",
  (lang) => {
    for (const level of LEVELS) {
      const items = buildArticulationItems("COMPREHENSIVE", lang, level);
      // Five different texts prove two things: the level has enough entries, and none is drawn
      // twice.
      expect(new Set(items.map(({ target }) => target.text)).size).toBe(5);
      expect(items.every(({ difficulty }) => difficulty === level)).toBe(true);
      expect(items.every(({ stimulus, target }) => stimulus.content === target.text)).toBe(true);
    }
  },
);
