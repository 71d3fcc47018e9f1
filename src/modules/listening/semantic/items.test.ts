/*
 * Checks how semantic items are built: first the single word 6 in both languages, then a room's
 * list of ids at level 3. The first test pins ids, hints and the right answer but sorts the answer
 * texts, because their places come from a shuffle. The second builds twice from one request and
 * expects equal results.
 */
import { expect, test } from "vitest";
import { buildSemanticItems, getSemanticItems, pickSemanticItemIds } from "./items";

test.each([
  {
    language: "mandarin",
    word: "钥匙",
    answers: ["开门用的", "梳头用的", "切菜用的"],
    hints: { category: "想想这个东西有什么用", feature: "和日常生活有关", firstSound: "开" },
  },
  {
    language: "cantonese",
    word: "鎖匙",
    answers: ["開門用嘅", "梳頭用嘅", "切餸用嘅"],
    hints: { category: "諗下呢樣嘢有咩用", feature: "同日常生活有關", firstSound: "開" },
  },
] as const)("$word, heard in $language", ({ language, word, answers, hints }) => {
  const [item] = buildSemanticItems({ language, level: 2, cloudItemIds: ["6"] });
  expect(item).toMatchObject({
    id: "semantic_6",
    stimulus: { type: "audio", content: word },
    target: { text: answers[0] },
    hints,
  });
  const options = item!.options!;
  expect(options.map(({ id }) => id)).toEqual(["6_opt_0", "6_opt_1", "6_opt_2"]);
  expect(options.map(({ text }) => text).sort()).toEqual([...answers].sort());
  expect(options.filter(({ isCorrect }) => isCorrect).map(({ text }) => text)).toEqual([answers[0]]);
});

test("two devices of a cloud room build the same items, in the guide's order", () => {
  const levelOf = new Map(getSemanticItems().map(({ id, level }) => [id, level]));
  const seeds = ["a", "b", undefined];
  const orders = seeds.map((randomSeed) => {
    // Word 1 has level 1 and "unknown" is in no list, so three of these five ids remain, in the
    // order given.
    const cloudItemIds = ["40", "gen_fruit_pineapple", "1", "unknown", "11"];
    const request = { language: "mandarin", level: 3, cloudItemIds, randomSeed } as const;
    const items = buildSemanticItems(request);
    expect(buildSemanticItems(request)).toEqual(items);
    expect(items.map(({ id }) => id)).toEqual(["semantic_40", "semantic_gen_fruit_pineapple", "semantic_11"]);
    return items.map(({ options = [] }) => options.map(({ text }) => text).join());
  });
  // If the seeds changed nothing, three items could give at most three different orders, so a
  // fourth shows that a seed had an effect.
  expect(new Set(orders.flat()).size, "each seed has orders of its own").toBeGreaterThan(3);

  const picked = pickSemanticItemIds(3);
  expect(picked.map((id) => levelOf.get(id))).toEqual([3, 3, 3, 3, 3]);
  expect(new Set(picked).size).toBe(5);
});
