/*
 * Checks how a heard answer is judged against its target: right or wrong, naming another thing,
 * and which kind of error. The first test pits the words of each lexicon against each other; the
 * tables after it pin down single cases such as compounds, split verbs, pauses and synonyms. They
 * all go through compareWithTarget, which takes the spoken pair, a romanization, the earlier
 * answers and an optional concept id.
 */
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
    // Tones are dropped, so words that differ by tone alone count as sounding alike and are exempt
    // below.
    const letters = (romanization: string) => stripToneMarks(romanization).toLowerCase();
    // Longer words without a character in common are never taken for each other.
    const areComparable = (a: string, b: string) =>
      a.length + b.length === 2 || [...a].some((character) => b.includes(character));
    // Counts pairs that matchAnswer accepts by itself. Without the minimum at the end, the test
    // could pass simply because no pair was ever tempting.
    let temptations = 0;
    const wronglyRight = words.flatMap(({ word: target, romanization }) => {
      const { asrVariants, commonErrors, threshold } = getAnswerMappingData(target, lang);
      // Both sides are brought to simplified characters, or a listed variant in the other script
      // would look like a foreign word.
      const listed = [target, ...asrVariants, ...commonErrors].map(toSimplifiedChinese);
      return words
        .filter(({ word }) => areComparable(word, target))
        .filter(({ word: heard, romanization: sound }) => {
          if (listed.includes(toSimplifiedChinese(heard)) || letters(sound) === letters(romanization))
            return false;
          const rules = [asrVariants, commonErrors, threshold, null, lang, romanization] as const;
          // Only pairs the looser matcher lets through matter here; the full comparison then has
          // to refuse them.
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

// Being wrong and naming another thing are separate: 树 for 书 doesn't count as another thing. 三 for
// 山 does, except with the sichuan dialect.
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

// The first word of each string is the target and the rest is what was heard, so "雪糕 ice cream"
// tests "ice cream" against 雪糕.
test.each([
  // What ends in the name is a kind of it, but for a few; what goes on after it is another thing.
  ["cantonese", "right", "杯 茶杯", "狗 一隻狗仔", "遮 把遮", "花 一朵花", "漢堡包 漢堡"],
  ["cantonese", "wrong", "書 書包", "書 秘書", "杯 獎杯", "一 十一", "狗 熱狗", "水 水管"],
  ["mandarin", "right", "书 一本书", "苹果 红苹果", "杯子 杯", "雨伞 伞", "电视机 电视"],
  ["mandarin", "wrong", "火车 火车站", "手机 手机壳", "西红柿 西红柿炒蛋", "马 马路"],
  // A verb and its object may stand apart.
  ["cantonese", "right", "睇書 佢睇緊書", "着衫 着緊衫", "飲水 飲咗杯水"],
  ["mandarin", "right", "看书 看着书呢", "洗手 洗了手", "洗澡 洗了个澡", "打电话 打了个电话"],
  // Whoever is spoken to is no answer.
  ["cantonese", "right", "嫲嫲 嫲嫲，唔該姑娘。"],
  ["mandarin", "right", "医生 医生，谢谢老师。"],
  // Hong Kong says it in English, with or without a space.
  ["cantonese", "right", "巴士 係bus啩", "的士 Taxi。", "雪糕 ice cream", "冷氣機 air-con", "VR眼鏡 VR 眼鏡"],
  // A pause parts no word, but two answers stay two.
  ["mandarin", "right", "苹果 苹，果。", "熊猫 熊……猫", "草莓 草\n莓", "对不起 对……不起"],
  ["mandarin", "wrong", "碗 碗，杯子", "熊 熊……猫"],
] as const)("in %s these answers are %s: %s, %s …", (lang, verdict, ...answers) => {
  const judged = answers.map((answer) => {
    // Joining with a space restores answers that contain one themselves.
    const [target = "", ...heard] = answer.split(" ");
    const { match } = compareWithTarget({ target, heard: heard.join(" "), lang }, "", [], undefined);
    return `${answer}: ${match.isMatch ? "right" : "wrong"}`;
  });
  // Judging the whole row before comparing shows each failing pair at once, not just the first.
  expect(judged).toEqual(answers.map((answer) => `${answer}: ${verdict}`));
});

// A description counts as circumlocution only if it fits the concept: 会叫的 suits the dog, while
// 喝水用的 doesn't and is classed as a neologism. The concept id supplies what the target word alone
// can't tell.
test.each([
  ["狗", "animal_dog", "会叫的", "circumlocution"],
  ["放大镜", "object_magnifier", "看字用的", "circumlocution"],
  ["苹果", "fruit_apple", "吃的", "circumlocution"],
  ["狗", "animal_dog", "喝水用的", "neologism"],
  ["汉堡包", "food_hamburger", "汉", "partial_response"],
  ["狗", "animal_dog", "嗯……", "no_response"],
])("for %s (%s) %s is a %s", (target, conceptId, heard, errorType) => {
  const { classification } = compareWithTarget({ target, heard, lang: "mandarin" }, "", [], conceptId);
  expect(classification.primaryType).toBe(errorType);
});

test.each([
  { target: "菠萝", lang: "mandarin", other: "凤梨", own: "波罗" },
  { target: "猴子", lang: "mandarin", other: "小猴", own: "猴" },
  { target: "杯子", lang: "mandarin", other: "水杯", own: "杯子。" },
  { target: "檸檬", lang: "cantonese", other: "lemon", own: "寧檬" },
  { target: "單車", lang: "cantonese", other: "自行車", own: "单车" },
] as const)(
  "$other names the picture of $target, but doesn't repeat the word",
  ({ target, lang, other, own }) => {
    // hasModel says whether the word was given to be repeated. Naming a picture allows synonyms;
    // repeating asks for the word itself, though variants such as 波罗 for 菠萝 still pass.
    const isRight = (heard: string, hasModel: boolean) =>
      compareWithTarget({ target, heard, lang, asked: { hasModel } }, "", [], undefined).match.isMatch;
    expect([own, other].map((heard) => isRight(heard, false))).toEqual([true, true]);
    expect([own, other].map((heard) => isRight(heard, true))).toEqual([true, false]);
  },
);

test("the beginning of a name repeats no earlier answer", () => {
  const spoken = { target: "汉堡包", heard: "汉", lang: "mandarin" } as const;
  // 汉 is also passed as an earlier answer, so the test proves that a partial name takes precedence
  // over a repetition.
  const { classification } = compareWithTarget(spoken, "", ["汉"], "food_hamburger");
  expect(classification.primaryType).toBe("partial_response");
});
