/*
 * Checks that Cantonese answers survive a recognizer that writes simplified characters. Texts are
 * gathered from the bank modules, simplified, brought back by asHongKongWrites and then judged
 * with the other services down, so that the restored spelling has to carry the answer. A table of
 * fixed sentences pins characters whose simplified form stands for several traditional ones, such
 * as 只 for both 隻 and 只.
 */
import { Converter } from "opencc-js";
import { expect, test } from "vitest";
import { asHongKongWrites } from "../../server/recogniser/hongKong.mjs";
import { judgeAll } from "./judgeSpoken";

const simplify = Converter({ from: "hk", to: "cn" });

/** The texts that simplified characters would change. Those with spaces are lists. */
const findCantonese = (value: unknown): string[] => {
  if (typeof value === "string") return !/\s/.test(value) && simplify(value) !== value ? [value] : [];
  return value && typeof value === "object" ? Object.values(value).flatMap(findCantonese) : [];
};
const banks = import.meta.glob("../../src/**/*.bank.ts", { eager: true });

test("whoever says a Cantonese text of ours is right, though the model knows simplified characters alone", async () => {
  const texts = [...new Set(Object.values(banks).flatMap(findCantonese))].filter(
    ({ length }) => length <= 40,
  );
  // An empty list would pass the last check, so this catches a glob or a filter that finds too
  // little.
  expect(texts.length).toBeGreaterThan(4000);
  const answers = texts.flatMap((target) =>
    [true, false].map((strict) => ({
      ...{ target, strict, right: true },
      said: asHongKongWrites(simplify(target)),
    })),
  );
  const { misjudged } = await judgeAll(answers, "cantonese", false);
  expect(misjudged.map(({ target, said }) => `${target}: ${said}`)).toEqual([]);
});

test.each([
  ["呢只药一日食几次", "呢隻藥一日食幾次"],
  ["佢系好叻，唔系唔识", "佢係好叻，唔係唔識"],
  ["只猫喺张台上面瞓晒觉", "隻貓喺張枱上面瞓晒覺"],
  ["我揾到个系统，只系睇吓", "我搵到個系統，只係睇吓"],
  ["台风嚟喇，关系到啲衫干唔干", "颱風嚟喇，關係到啲衫乾唔乾"],
])("%s is written %s in Hong Kong", (heard, written) => {
  expect(asHongKongWrites(heard)).toBe(written);
});
