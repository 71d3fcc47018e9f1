/*
 * Gathers the texts that learners see with a reading, from the poems, the repetition bank and the
 * lexicons, into one list of pairs for each language. Where a text occurs twice, the later pair
 * wins once the reader makes a map of the list, so a lexicon overrules the poems.
 */
import { CANTONESE_LEXICON, type LexiconEntry, MANDARIN_LEXICON } from "../../src/language/lexicon";
import { CLASSICAL_POEMS } from "../../src/modules/drills/poems/poems.bank";
// The banks themselves: their folders' index files bring the screens along.
import { REPETITION_BANK } from "../../src/modules/expression/repetition/repetition.bank";

type ShownReading = readonly [text: string, reading: string];

/**
 * The map of shown texts is asked only for unbroken runs of Han characters, so a word with
 * anything else in it would never match there.
 */
const isChinese = ({ word }: LexiconEntry) => /^\p{Script=Han}+$/u.test(word);
const toPairs = (lexicon: readonly LexiconEntry[]) =>
  lexicon.filter(isChinese).map(({ word, romanization }): ShownReading => [word, romanization]);

const poemLines = Object.values(CLASSICAL_POEMS).flatMap(({ poems }) => poems.flatMap(({ lines }) => lines));

/** Texts beside which learners see a reading: they hear the same. */
export const SHOWN_PINYIN: readonly ShownReading[] = [
  ...poemLines.map(([text, , pinyin]): ShownReading => [text, pinyin]),
  ...REPETITION_BANK.map(({ zh, pinyin }): ShownReading => [zh, pinyin]),
  ...toPairs(MANDARIN_LEXICON),
];
export const SHOWN_JYUTPING: readonly ShownReading[] = [
  ...poemLines.map(([, text, , jyutping]): ShownReading => [text, jyutping]),
  ...REPETITION_BANK.map(({ zhHant, pinyinHant }): ShownReading => [zhHant, pinyinHant]),
  ...toPairs(CANTONESE_LEXICON),
];
