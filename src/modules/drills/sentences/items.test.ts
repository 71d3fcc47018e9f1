/*
 * Builds the 45 items of each of the five levels once and checks them from two sides: the wording
 * of the question, against the patterns in KINDS, and at the first two levels how the answers
 * relate to the quoted sentence. Both scripts go through the sentence checks, so a slip in one of
 * them is found even when the other is right.
 */
import { expect, test } from "vitest";
import { findQuestionFaults, type ItemKinds, listBroken } from "../items/questionFaults";
import type { NewAphasiaContentItem } from "../items/types";
import { buildSentencePracticeItem } from ".";

const PEOPLE = "爸爸 妈妈 爷爷 奶奶 外公 外婆 哥哥 姐姐 弟弟 妹妹 叔叔 姑姑 乐乐 小雨 我".split(" ");

/**
 * Each level's counts add up to 45; at level 1 that is 15 people with 3 sentences each. At level
 * 2, \1$ asks for a text that ends with the very words captured from the sentence.
 */
const KINDS: readonly ItemKinds[] = [
  Object.fromEntries(
    PEOPLE.map((person) => [person, [3, new RegExp(`^“${person}在.+。”句子里的人在做什么？`)]]),
  ),
  {
    "who acts": [24, /^“(.+).+。”.*谁.*？\1$/],
    "the other one": [21, /^“.+?(.+).*。”.*谁.*？\1$/],
  },
  {
    time: [5, /”.*(几点|哪天|什么时候|几月)/],
    place: [11, /”.*在哪里/],
    quantity: [9, /”.*(多少|几[个只部])/],
    colour: [4, /什么颜色/],
    state: [3, /”.*是什么样的/],
    manner: [11, /”.*怎[么样]/],
    content: [2, /”.*里(有|装着)什么/],
  },
  {
    "first, then: the first": [6, /先.+再.+”.+先做什么/],
    "first, then: the second": [6, /先.+再.+”.+接着做什么/],
    "at the same time": [12, /一边.+一边/],
    "two qualities": [6, /既.+又/],
    "a result with two qualities": [5, /得又.+又/],
    "holding or wearing something": [10, /[戴提端背抱拿穿]着.+”.*[戴提端背抱拿穿]着什么/],
  },
  {
    reason: [8, /因为.+所以.+”.+为什么/],
    condition: [8, /如果.+就/],
    concession: [8, /虽然.+但是/],
    negation: [7, /^“[^，]*[没不][^，]+”.+吗？/],
    "put somewhere": [4, /^“[^，]*把.+”.+哪里/],
    passive: [3, /被.+”.+被/],
    nonsense: [7, /什么不对/],
  },
];

/**
 * The outer place is the level less one, the same as in KINDS, so the two lists must keep one
 * order.
 */
const items = KINDS.map((_, place) =>
  Array.from({ length: 45 }, (_, index) =>
    buildSentencePracticeItem("reading_sentence_practice", place + 1, index + 1),
  ),
);

/** What the answers have to do with the sentence. */
function findSentenceFaults({ level, ...item }: NewAphasiaContentItem): string[] {
  const scripts = [
    { prompt: item.prompt, answer: item.answer, options: item.options.map(({ text }) => text) },
    {
      prompt: item.promptHant,
      answer: item.answerHant,
      options: item.options.map(({ textHant }) => textHant),
    },
  ];
  return scripts.flatMap(({ prompt, answer, options }) => {
    // The full stop has to stand right before the closing mark and is left out of the capture:
    // “爸爸在看书。” gives 爸爸在看书, which can then end with the answer 看书. Without a match the sentence is
    // empty and is reported.
    const sentence = /^[“「]([^“”「」。]+)。[”」]/.exec(prompt)?.[1] ?? "";
    // Options that stand in the sentence word for word. Level 1 allows the answer alone, level 2
    // the answer and one other person.
    const named = options.filter((option) => sentence.includes(option));
    return listBroken({
      "no sentence in quotation marks": sentence === "",
      "the right answer, and no other, is how the sentence ends":
        level === 1 && !(sentence.endsWith(answer) && named.length === 1),
      "the two people of the sentence, and two others":
        level === 2 && !(named.includes(answer) && named.length === 2),
    });
  });
}

test("every sentence has one right answer, in both languages, and its level's kinds of questions", () => {
  expect(
    items.flatMap((ofLevel, place) => findQuestionFaults(ofLevel, KINDS[place]!, findSentenceFaults)),
  ).toEqual([]);
});

test("twelve sentences begin with a time that their question doesn't ask for", () => {
  const openingTime = /^“([昨今前].+|上个?(月|星期).*|星期.|.+(以[前后]|的时候))，/;
  // Place 2 holds level 3. The number is exact, so adding or dropping such a sentence in the bank
  // means changing it here.
  expect(items[2]!.filter(({ prompt }) => openingTime.test(prompt))).toHaveLength(12);
});
