import { expect, test } from "vitest";
import {
  getAnswerMappingData,
  getLexicon,
  matchAnswer,
  stripToneMarks,
  toSimplifiedChinese,
} from "@/language";
import { compareWithTarget } from "./speechComparison";

test.each(["mandarin", "cantonese"] as const)(
  "no %s word counts as the word of another thing, unless that one lists it or sounds alike",
  (lang) => {
    const words = getLexicon(lang);
    const letters = (romanization: string) => stripToneMarks(romanization).toLowerCase();
    // Longer words without a character in common are never taken for each other.
    const areComparable = (a: string, b: string) =>
      a.length + b.length === 2 || [...a].some((character) => b.includes(character));
    let temptations = 0;
    const wronglyRight = words.flatMap(({ word: target, romanization }) => {
      const { asrVariants, commonErrors, threshold } = getAnswerMappingData(target, lang);
      const listed = [target, ...asrVariants, ...commonErrors].map(toSimplifiedChinese);
      return words
        .filter(({ word }) => areComparable(word, target))
        .filter(({ word: heard, romanization: sound }) => {
          if (listed.includes(toSimplifiedChinese(heard)) || letters(sound) === letters(romanization))
            return false;
          const rules = [asrVariants, commonErrors, threshold, null, lang, romanization] as const;
          if (!matchAnswer(target, heard, ...rules).isMatch) return false;
          temptations++;
          return compareWithTarget({ target, heard, lang }, romanization, [], undefined).match.isMatch;
        })
        .map(({ word: heard }) => `${target}: ${heard}`);
    });
    expect(temptations).toBeGreaterThan(lang === "mandarin" ? 20 : 100);
    expect(wronglyRight).toEqual([]);
  },
);

test.each([
  { target: "電視", heard: "係電視櫃呀。", lang: "cantonese", another: true },
  { target: "電視", heard: "係電視呀。", lang: "cantonese", another: false },
  { target: "馬", heard: "马骝", lang: "cantonese", another: true },
  { target: "馬", heard: "一隻馬", lang: "cantonese", another: false },
  { target: "凳仔", heard: "凳", lang: "cantonese", another: false },
  { target: "乾淨", heard: "唔乾淨", lang: "cantonese", another: true },
  { target: "消防车", heard: "消防员", lang: "mandarin", another: true },
  { target: "书", heard: "树", lang: "mandarin", another: false },
  { target: "山", heard: "三", lang: "mandarin", dialect: "sichuan", another: false },
  { target: "山", heard: "三", lang: "mandarin", another: true },
  { target: "我想喝水", heard: "喝水", lang: "mandarin", another: false },
] as const)("$heard names another thing than $target: $another", ({ another, ...spoken }) => {
  expect(compareWithTarget(spoken, "", [], undefined).namesAnother).toBe(another);
});
