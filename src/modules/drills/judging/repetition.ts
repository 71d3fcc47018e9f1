import { inCommonSpelling } from "@/language";

/** Words that add nothing: 所以就下雨了 says no more than 因为下雨. */
const SMALL_WORDS = new RegExp(
  `[${inCommonSpelling("了着过就也都又还再很的地得嘅咗紧住喇啦吧呢啊呀嘛")}]`,
  "g",
);

/** 开门开门 says no more than 开门. */
const REPEATED = /^(.+?)\1+$/su;

/**
 * Whether the gaps hold only what was said before, as aphasia makes people do: the pattern's own words, 哥哥吃哥哥吃, or
 * the same twice, 因为下雨，所以下雨.
 */
export function repeatsItself(frame: string, fillings: readonly string[]): boolean {
  // A time before the comma is no part of what changes: 饭后，爷爷泡饭 is a dish.
  const [, time = "", pattern = ""] = /^(?:([^_，]+)，)?(.*)$/su.exec(frame) ?? [];
  const own = pattern.split(/_{2,}/).map(inCommonSpelling).filter(Boolean);
  const [first = ""] = own;
  const said = fillings.map((filling) => inCommonSpelling(filling).replaceAll(inCommonSpelling(time), ""));
  const news = said.map((filling) =>
    own
      .reduce((rest, words) => rest.replaceAll(words, ""), filling)
      .replace(SMALL_WORDS, "")
      .replace(REPEATED, "$1"),
  );
  return (
    said.some((filling) => [...filling].every((character) => own.join("").includes(character))) ||
    said.some((filling) => first.length > 2 && filling.startsWith(first)) ||
    new Set(news).size < news.length
  );
}
