// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingList } from "to-jyutping";
import { expect, test } from "vitest";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { listBroken } from "../items/questionFaults";
import { buildSpeechDiscriminationItem } from ".";
import { NEAR_SOUND_PAIRS } from "./pairs.bank";

/**
 * Compared part by part in findDifferences, so both readers have to keep this order.
 */
type Syllable = readonly [initial: string, final: string, tone: string];

/**
 * Asks for each part separately and joins the three lists by place. The finals come without tone
 * marks; otherwise a change of tone would be counted as a change of final too.
 */
function readMandarin(text: string): Syllable[] {
  const read = (pattern: "initial" | "final" | "num") =>
    pinyin(text, { pattern, type: "array", toneType: "none" });
  const [finals, tones] = [read("final"), read("num")];
  return read("initial").map((initial, i) => [initial, finals[i]!, tones[i]!]);
}

/** As most of Hong Kong speaks: n like l, no ng before a vowel, gw and kw like g and k before o. */
const readCantonese = (text: string): Syllable[] =>
  getJyutpingList(text).map(([, jyutping]) => {
    // So nei5 becomes lei5, ngo5 becomes o5 and gwok3 becomes gok3. The first step leaves ng
    // alone, as no vowel follows its n. A character without a reading becomes an empty text.
    const heard = (jyutping ?? "")
      .replace(/^n(?=[aeiou])/, "l")
      .replace(/^ng(?=[aeiou])/, "")
      .replace(/^([gk])w(?=o)/, "$1");
    // Takes gw and kw as one initial, so gwaa1 gives gw, aa and 1. The initial may be missing: o5
    // gives an empty one, o and 5.
    const [, initial = "", final = "", tone = ""] = /^([gk]w|[^aeiou])?(.+)(\d)$/.exec(heard) ?? [];
    return [initial, final, tone];
  });

/** Where two texts sound different, such as "initial z/zh". */
const findDifferences = (one: readonly Syllable[], other: readonly Syllable[]): string[] =>
  one.flatMap((syllable, place) =>
    ["initial", "final", "tone"].flatMap((part, i) =>
      syllable[i] === other[place]?.[i] ? [] : `${part} ${syllable[i]}/${other[place]?.[i]}`,
    ),
  );

/**
 * Differences are joined with a comma and a space, and \S* can't cross a space, so a second
 * difference fails this pattern.
 */
const ONE_PART = /^(initial|final|tone) \S*$/;
/**
 * Allows one more difference behind the first. 报纸 and 白纸 need that in Mandarin: final ao/ai and
 * tone 4/2.
 */
const UP_TO_TWO_PARTS = /^\w+ \S*(, \w+ \S*)?$/;

/** For each level: how long its texts are, and what parts them in each language. */
const LEVELS = [
  { lengths: [1, 1], mandarin: /^initial \S*$/, cantonese: /^initial \S*$/ },
  { lengths: [1, 1], mandarin: /^(final|tone) \S*$/, cantonese: /^(final|tone) \S*$/ },
  {
    lengths: [1, 1],
    mandarin:
      /^(initial (z\/zh|c\/ch|s\/sh|l\/n|b\/p|d\/t|g\/k|j\/q|zh\/ch)|final (?<front>\w+)\/\k<front>g|tone \S*)$/,
    cantonese: ONE_PART,
  },
  { lengths: [2, 2], mandarin: UP_TO_TWO_PARTS, cantonese: UP_TO_TWO_PARTS },
  { lengths: [4, 11], mandarin: UP_TO_TWO_PARTS, cantonese: UP_TO_TWO_PARTS },
];

/** Many in Hong Kong say and hear these tones alike. */
const TONES_RUN_TOGETHER = /^tone (2\/5|5\/2|3\/6|6\/3|4\/6|6\/4)$/;

// The level is the entry's place plus one, so the order of LEVELS matters.
test.each(LEVELS.map((level, i) => ({ ...level, level: i + 1 })))(
  "the pairs of level $level sound nearly alike, but not quite, in both languages",
  ({ level, lengths: [shortest = 0, longest = 0], mandarin, cantonese }) => {
    const rows = NEAR_SOUND_PAIRS[level]!;
    // Simplified texts of both sides in one list, so that a word is also found when it is first in
    // one pair and second in another.
    const texts = rows.flatMap(([word, , nearWord]) => [word, nearWord]);
    const faults = rows.flatMap((row) => {
      const [word, wordHant, nearWord, nearWordHant] = row;
      // Mandarin is read from the Simplified texts and Cantonese from the Traditional ones, as the
      // words themselves may differ. For 他想买车 and 他想卖车 this gives tone 3/4.
      const inMandarin = findDifferences(readMandarin(word), readMandarin(nearWord)).join(", ");
      const inCantonese = findDifferences(readCantonese(wordHant), readCantonese(nearWordHant)).join(", ");
      const [simplified, traditional] = [word + nearWord, wordHant + nearWordHant];
      // Tones that run together are at fault only when they are the whole difference; with another
      // part beside them the pair can still be told apart. The differences are written into the
      // two messages about nearness, so a failure shows what was heard.
      return listBroken({
        "the same by ear in Mandarin": inMandarin === "",
        "the same by ear in Cantonese": inCantonese === "" || TONES_RUN_TOGETHER.test(inCantonese),
        [`not near in its level's way in Mandarin: ${inMandarin}`]: !mandarin.test(inMandarin),
        [`not near in its level's way in Cantonese: ${inCantonese}`]: !cantonese.test(inCantonese),
        "the same to the eye": word === nearWord || wordHant === nearWordHant,
        "one longer than the other":
          word.length !== nearWord.length || wordHant.length !== nearWordHant.length,
        "too short or too long": row.some(({ length }) => length < shortest || length > longest),
        "something else than characters": !/^\p{Script=Han}+$/u.test(row.join("")),
        "in the other script": findTraditional(simplified) + findSimplified(traditional) !== "",
        "twice at its level": [word, nearWord].some(
          (text) => texts.indexOf(text) !== texts.lastIndexOf(text),
        ),
        "a word that the application avoids": rewriteMedicalTerms(simplified) !== simplified,
      }).map((fault) => `${word}/${nearWord} ${wordHant}/${nearWordHant}: ${fault}`);
    });
    // Faults and number are compared in one go, so a failure lists every faulty pair of the level
    // along with a wrong count.
    expect({ faults, pairs: rows.length }).toEqual({ faults: [], pairs: 50 });
  },
);

// The word that is said isn't tied to a side of the feature hint: the first item says the second
// of 刀 / 高, the next one the first of 山 / 班.
test.each([
  { level: 1, index: 1, says: "高", firstSound: "高", feature: "刀 / 高" },
  { level: 1, index: 2, says: "山", firstSound: "山", feature: "山 / 班" },
  { level: 4, index: 50, says: "报纸", firstSound: "报", feature: "报纸 / 白纸" },
  { level: 5, index: 1, says: "他想买车", firstSound: "他", feature: "他想买车 / 他想卖车" },
])("item $index of level $level says $says", ({ level, index, says, firstSound, feature }) => {
  const item = buildSpeechDiscriminationItem("listening_speech_discrimination", level, index);
  expect(item).toMatchObject({ answer: says, hints: { firstSound, feature } });
  // Exactly one option may carry the answer's text, and its Traditional text must belong to the
  // same word.
  expect(item.options.filter(({ text }) => text === item.answer)).toEqual([
    { text: item.answer, textHant: item.answerHant },
  ]);
});
