/*
 * Makes reading exercises out of classical poems, one item for one line. The poems of a level are
 * laid end to end as a list of lines, and the item number picks from that list, so counting and
 * building must both use it to agree. An item asks for a single line but carries the whole poem
 * along, with the place of the line in it.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import { CLASSICAL_POEMS } from "./poems.bank";

/** Every line of every poem, in order: an item each. */
const listPoemLines = (level: number) =>
  CLASSICAL_POEMS[level]!.poems.flatMap((poem) =>
    poem.lines.map((_, activeSegmentIndex) => ({ poem, activeSegmentIndex })),
  );

/** "五言绝句" of "高频五言绝句": a reader needn't know how well known a poem is. */
const poemFormLabel = (tier: string): string => tier.replace(/^[高低][频頻]/, "");

/**
 * Gives 20 for levels 1 to 4, which have five poems of four lines, and 42 for level 5, from 8 + 8
 * + 10 + 8 + 8. A level that the bank doesn't have throws instead of giving 0.
 */
export const countPoemItems = (level: number): number => listPoemLines(level).length;

/**
 * The same poem is copied into the items of all its lines; they differ in the answer, what is made
 * from it, and activeSegmentIndex. At level 5, item 17 is the first line of the third poem,
 * because the two before it take up 16.
 */
export const buildPoemReadingItem: NewAphasiaItemBuilder = (module, level, index) => {
  // The tier goes into the subtype as it is, while the category hint loses a leading 高频 or 低频. 长歌
  // has no such beginning and stays whole.
  const { tier, tierHant } = CLASSICAL_POEMS[level]!;
  // activeSegmentIndex counts from 0 within the poem, not within the level, so that it fits the
  // poemSegments lists below.
  const { poem, activeSegmentIndex } = pickFromNewAphasiaPool(listPoemLines(level), index);
  const { title, titleHant, author, lines } = poem;
  // Only the two texts of the active line are needed here. The readings are handed over for the
  // whole poem, in lists that run parallel to the text, so the active line's reading is found at
  // the same index.
  const [answer, answerHant] = lines[activeSegmentIndex]!;
  // No acceptableAnswers are given here, unlike for the phrases; the finished item still has them,
  // with the simplified line as the only one. The sentenceFrame hint holds the poem's title, not
  // the line, which the prompt already shows.
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype: tier,
    prompt: `跟读古诗：${answer}`,
    promptHant: `跟讀古詩：${answerHant}`,
    answer,
    answerHant,
    options: [],
    instruction: "听示范朗读后，录音跟读这一句或这首古诗。",
    instructionHant: "聽示範朗讀後，錄音跟讀呢一句或者呢首古詩。",
    hints: {
      category: poemFormLabel(tier),
      categoryHant: poemFormLabel(tierHant),
      feature: `${title} · ${author}`,
      firstSound: answer[0]!,
      sentenceFrame: title,
    },
    poemTitle: title,
    poemTitleHant: titleHant,
    poemAuthor: author,
    poemSegments: lines.map(([text]) => text),
    poemSegmentsHant: lines.map(([, textHant]) => textHant),
    poemSegmentsPinyin: lines.map(([, , pinyin]) => pinyin),
    poemSegmentsJyutping: lines.map(([, , , jyutping]) => jyutping),
    activeSegmentIndex,
    scoringTags: ["special_therapy", "poem_reading"],
  });
};
