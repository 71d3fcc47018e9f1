// @vitest-environment node
import { expect, test, vi } from "vitest";
import type { Level } from "@/core/ui";
import type { GEFEvaluationResult } from "@/engine";
import { TONE_CONTOUR_PATHS } from "./display";
import { buildToneItem, pickToneItemIds } from "./items";
import { createToneJudge } from "./judgeTone";
import { createToneSession } from "./session";
import { CANTONESE_TONE_BANK, MANDARIN_TONE_BANK } from "./tones.bank";

const BANKS = { mandarin: MANDARIN_TONE_BANK, cantonese: CANTONESE_TONE_BANK };

// A tone score outweighs the written character: 汤 for 糖 is right with 85 and wrong with 30.
// Without a score the characters' tones decide, and 裤 passes for 褲 as the same sound in the other
// script.
test.each([
  { lang: "mandarin", target: "糖", heard: "塘", right: true },
  { lang: "mandarin", target: "糖", heard: "汤。", right: false },
  { lang: "mandarin", target: "糖", heard: "汤汤", right: false },
  // The scoring service listened for this very tone.
  { lang: "mandarin", target: "糖", heard: "汤", toneScore: 85, right: true },
  { lang: "mandarin", target: "糖", heard: "汤", toneScore: 30, right: false },
  { lang: "cantonese", target: "褲", heard: "裤", right: true },
  { lang: "cantonese", target: "褲", heard: "苦", right: false },
] as const)("$lang: $heard for $target, its tone scored $toneScore", async (answer) => {
  const { lang, target, heard, right } = answer;
  const item = buildToneItem(BANKS[lang].find(({ char }) => char === target)!, 0, lang);
  // Calls every answer right, so a wrong result can come only from the check of the tone that
  // `createToneJudge` adds.
  const sharedJudge = vi.fn(
    async (): Promise<GEFEvaluationResult> => ({
      ...{ target, actual: heard, isCorrect: true, matchType: "variant", errorType: "correct" },
      ...("toneScore" in answer && {
        pronunciationDetail: {
          ...{ toneScore: answer.toneScore!, initialScore: 90, finalScore: 90, perCharScores: [] },
        },
      }),
    }),
  );
  const judge = createToneJudge(lang, sharedJudge);
  const result = await judge(item, { type: "speech", value: "", timestamp: 0 }, { previousOutputs: [] });
  expect(result.isCorrect).toBe(right);
  // The learner must read what the right tone does, for 糖 the hint of tone 2, not that of the tone
  // heard.
  if (!right) expect(result.errorAnalysis?.feedback).toContain(item.hints.feature);
});

// 試 is si3 and 事 is si6. The shared judge reports no response here, and the tone judge has to turn
// that into a wrong sound.
test("another tone of the syllable is an answer, even where it makes a small word", async () => {
  const item = buildToneItem(CANTONESE_TONE_BANK.find(({ char }) => char === "事")!, 0, "cantonese");
  const judge = createToneJudge("cantonese", async () => ({
    ...{ target: "事", actual: "試", meant: "", isCorrect: false, matchType: "no_match" },
    errorType: "no_response",
  }));
  const result = await judge(item, { type: "speech", value: "", timestamp: 0 }, { previousOutputs: [] });
  expect(result.errorType).toBe("phonemic");
});

/** The heights of a contour at its start, halfway and at its end; higher notes have higher numbers. */
function readHeights(path: string): [number, number, number] {
  // "M 10 60 Q 50 20, 90 20" becomes 10, 60, Q, 50, 20, 90, 20 once M is cut off. Only whole
  // numbers and absolute commands can be read this way.
  const [, startY, command, ...rest] = path.match(/[A-Z]|\d+/g)!.slice(1);
  const numbers = rest.map(Number);
  const start = Number(startY);
  // H carries no height of its own, so the line stays at its start. Heights are negated because y
  // grows downwards in SVG.
  if (command === "H") return [-start, -start, -start];
  const end = numbers.at(-1)!;
  // A quadratic curve halfway lies at a quarter of start, twice the control point, and end. For
  // Mandarin tone 3 that is (40 + 210 + 28) / 4 = 69.5, below both ends.
  const middle = command === "Q" ? (start + 2 * numbers[1]! + end) / 4 : (start + end) / 2;
  return [-start, -middle, -end];
}

test.each([
  { lang: "mandarin", moves: { 1: "level", 2: "rises", 3: "falls, then rises", 4: "falls" } },
  {
    lang: "cantonese",
    moves: { 1: "level", 2: "rises", 3: "level", 4: "falls", 5: "rises", 6: "level" },
  },
] as const)("the contours of $lang move as the voice does", ({ lang, moves }) => {
  const drawn = Object.entries(TONE_CONTOUR_PATHS[lang]).map(([tone, contour]) => {
    const [start, middle, end] = readHeights(contour!.path);
    if (start === middle && middle === end) return [tone, "level"];
    // Has to come before the comparison of the ends: Mandarin tone 3 ends higher than it starts
    // and would otherwise count as rising.
    if (middle < start && middle < end) return [tone, "falls, then rises"];
    return [tone, end > start ? "rises" : "falls"];
  });
  expect(Object.fromEntries(drawn)).toEqual(moves);
});

test("a session asks for five different characters, in a room for those of the guide in their order", () => {
  for (const level of [1, 2, 3, 4, 5] as Level[]) {
    for (const lang of ["mandarin", "cantonese"] as const) {
      const ids = pickToneItemIds(level, lang);
      const { items } = createToneSession(level, lang, ids);
      expect(items.map(({ id }) => id)).toEqual(ids.map((id, place) => `tone_${id}_${place}`));
      const alone = createToneSession(level, lang).items.map(({ target }) => target.text);
      // Level 1 in Mandarin has four rows written by hand, so its fifth character must come from
      // the word list.
      expect([new Set(ids).size, new Set(alone).size]).toEqual([5, 5]);
    }
  }
  // Id 1 belongs to the Mandarin bank and is dropped. The places are counted after that, so 107
  // gets place 1, not 2.
  const { items, entries } = createToneSession(2, "cantonese", ["112", "1", "107"]);
  expect(items.map(({ id }) => id)).toEqual(["tone_112_0", "tone_107_1"]);
  expect(items[0]).toMatchObject({
    target: { text: "父" },
    hints: { category: "第6聲", feature: "聲音低而平", firstSound: "父" },
    instruction: "fu6",
  });
  expect(entries.get("tone_112_0")).toMatchObject({ tone: 6 });
});
