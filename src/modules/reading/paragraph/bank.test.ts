// @vitest-environment node
import { expect, test } from "vitest";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { PARAGRAPH_READING_BANK } from "./bank";
import type { ParagraphPassage } from "./types";

/**
 * Both ends are included: from(1, 3) gives 1, 2, 3.
 */
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/**
 * The ids that must exist, in ascending order, as the bank is sorted and arrays are compared place
 * by place. They come to 41 below 1000 and 71 above, 112 in all, which is also the sum of the
 * counts in FORMS. Adding or removing a passage therefore means changing both.
 */
const IDS = [
  ...from(1, 50).filter((id) => ![2, 19, 22, 27, 31, 34, 37, 39, 40].includes(id)),
  ...[...from(1001, 1038), ...from(1041, 1055), ...from(1061, 1073), ...from(1094, 1098)],
];

/** How many passages there are of each form: level, topic, which option is right of how many. */
const FORMS = {
  "1 天气/天氣: A of 2": 3,
  "1 食物/食物: A of 2": 3,
  "1 家庭/家庭: A of 2": 3,
  "1 综合阅读/綜合閱讀: A of 2": 19,
  "1 综合阅读/綜合閱讀: B of 2": 1,
  "2 购物/購物: A of 3": 2,
  "2 购物/購物: A of 2": 1,
  "2 公园/公園: A of 3": 2,
  "2 公园/公園: A of 2": 1,
  "2 日常出行/日常出行: A of 3": 2,
  "2 日常出行/日常出行: A of 2": 1,
  "2 综合阅读/綜合閱讀: A of 3": 15,
  "2 综合阅读/綜合閱讀: B of 3": 3,
  "3 活动/活動: A of 3": 3,
  "3 书信/書信: A of 3": 3,
  "3 新闻摘要/新聞摘要: A of 3": 2,
  "3 综合阅读/綜合閱讀: A of 3": 1,
  "3 综合阅读/綜合閱讀: B of 3": 14,
  "4 旅行计划/旅行計劃: A of 3": 1,
  "4 旅行计划/旅行計劃: A of 4": 2,
  "4 操作说明/操作說明: A of 4": 2,
  "4 综合阅读/綜合閱讀: B of 4": 11,
  "4 综合阅读/綜合閱讀: C of 4": 2,
  "5 观点文章/觀點文章: A of 4": 3,
  "5 含转折故事/含轉折故事: A of 4": 4,
  "5 正式文件/正式文件: A of 4": 3,
  "5 综合阅读/綜合閱讀: B of 4": 3,
  "5 综合阅读/綜合閱讀: C of 4": 2,
};

/**
 * Tallies the passages under keys such as "1 天气/天氣: A of 2". A right answer missing from the
 * options gives "undefined" instead of a letter, a key FORMS doesn't have.
 */
function countForms(passages: readonly ParagraphPassage[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { level, category, categoryHant, options, correctAnswer } of passages) {
    const form = `${level} ${category}/${categoryHant}: ${"ABCD"[options.indexOf(correctAnswer)]} of ${options.length}`;
    counts[form] = (counts[form] ?? 0) + 1;
  }
  return counts;
}

/** Shortest and longest passage of each level. */
const LENGTHS = [
  [11, 21],
  [25, 47],
  [52, 74],
  [92, 144],
  [173, 231],
] as const;

/** 的士, 其他, 總是, 是時候 and 不過 are Cantonese words. */
const MANDARIN_WORDS = /的(?!士)|(?<!其)他|(?<!總)是(?!時候)|不(?!過)|[她它們這哪誰嗎沒吧了在很后]|什麼|怎麼/;

/** What is wrong with a passage, in words for its author. */
function findFaults(passage: ParagraphPassage): string[] {
  // Each check yields a sentence that names the passage, and all of them run, so an author sees
  // every fault of a passage together.
  const { id, level, paragraph, paragraphHant, question, questionHant, options, optionsHant } = passage;
  const { correctAnswer, correctAnswerHant, hint = "", hintHant = "" } = passage;
  // Levels count from 1, the list from 0. Both languages share the same bounds.
  const [shortest, longest] = LENGTHS[level - 1]!;
  // Everything the learner can read in one language, joined so that the checks on script and
  // punctuation cover it in one go. The answer is left out because it is one of the options.
  const mandarin = [paragraph, question, ...options, hint].join("");
  const cantonese = [paragraphHant, questionHant, ...optionsHant, hintHant].join("");
  const isMisfit = (text: string) => text.length < shortest || text.length > longest;
  // Only ids 1 to 20 carry hints, and they must have one in both languages. The other passages of
  // levels 1 and 2, numbered from 1001, must have none.
  const isTopicalBeginner = id <= 20;
  // Ids tell the level: up to 1000 each level has ten, above that twenty. So 10 belongs to level 1
  // and 11 to level 2, while 1020 gives 20 / 20 = 1 and 1021 gives 21 / 20, rounded up to 2.
  const checks: [isWrong: boolean, fault: string][] = [
    [isMisfit(paragraph), `${paragraph.length} characters, not ${shortest} to ${longest}`],
    [isMisfit(paragraphHant), `${paragraphHant.length} Cantonese characters, not ${shortest} to ${longest}`],
    [level !== Math.ceil(id > 1000 ? (id - 1000) / 20 : id / 10), "its id belongs to another level"],
    [
      ![question, questionHant].every((text) => /^[^？]+？$/.test(text)),
      "a question without its one “？” at the end",
    ],
    [
      [...options, ...optionsHant].some((text) => !text || text.length > 16),
      "an option is empty or over 16 characters",
    ],
    [[options, optionsHant].some((list) => new Set(list).size < list.length), "an option stands there twice"],
    [options.length !== optionsHant.length, "one language has more options"],
    [
      options.indexOf(correctAnswer) !== optionsHant.indexOf(correctAnswerHant),
      "the right answer stands at another place in Cantonese",
    ],
    [
      [hint, hintHant].some((text) => (text !== "") !== isTopicalBeginner),
      isTopicalBeginner ? "a hint is missing" : "a hint where none belongs",
    ],
    [hint.includes(correctAnswer) || hintHant.includes(correctAnswerHant), "the hint tells the answer"],
    [
      paragraph === paragraphHant || question === questionHant,
      "the Cantonese text only repeats the Mandarin one",
    ],
    [
      /[^\p{Script=Han}，。：；？！、“”（）]/u.test(mandarin) ||
        /[^\p{Script=Han}，。：；？！、「」（）]/u.test(cantonese),
      "a line break, or a mark that isn't a Chinese one",
    ],
    [findTraditional(mandarin) !== "", `not simplified: ${findTraditional(mandarin)}`],
    [findSimplified(cantonese) !== "", `not traditional: ${findSimplified(cantonese)}`],
    [MANDARIN_WORDS.test(cantonese), `a Mandarin word in Cantonese: ${cantonese.match(MANDARIN_WORDS)}`],
    [rewriteMedicalTerms(mandarin + cantonese) !== mandarin + cantonese, "a medical word"],
  ];
  // Passages without faults add nothing, as flatMap drops empty arrays.
  return checks.flatMap(([isWrong, fault]) => (isWrong ? `passage ${id}: ${fault}` : []));
}

test("every passage can be read and answered in both languages", () => {
  const bank = PARAGRAPH_READING_BANK;
  const texts = bank.flatMap(({ paragraph, paragraphHant }) => [paragraph, paragraphHant]);
  // One comparison of the whole object shows all differences in a single run. Passages 12, 15, 18
  // and 33 are the accepted exceptions with one option fewer than their level has; any further one
  // fails.
  expect({
    faults: bank.flatMap(findFaults),
    repeated: texts.filter((text, place) => texts.indexOf(text) !== place),
    ids: bank.map(({ id }) => id),
    forms: countForms(bank),
    withFewerOptions: bank
      .filter(({ level, options }) => options.length < [2, 3, 3, 4, 4][level - 1]!)
      .map(({ id }) => id),
    withSameOptionsInBoth: bank.filter(({ options, optionsHant }) => `${options}` === `${optionsHant}`)
      .length,
  }).toEqual({
    faults: [],
    repeated: [],
    ids: IDS,
    forms: FORMS,
    withFewerOptions: [12, 15, 18, 33],
    withSameOptionsInBoth: 8,
  });
});
