import { type GapRow, PHRASE_CLOZE_BANK } from "../phrases";
import { LEVEL_1_ROWS } from "./level1.bank";
import { LEVEL_3_ROWS } from "./level3.bank";
import { LEVEL_2_ONLY_WRITTEN, LEVEL_4_ONLY_WRITTEN, LEVEL_5_ONLY_WRITTEN } from "./onlyWritten.bank";

/** The first sentences of a level of phrase practice: who has said them also writes them. */
const getSpokenRows = (level: number, count: number): readonly GapRow[] =>
  PHRASE_CLOZE_BANK[level - 1]!.slice(0, count);

const endSentence = ([prompt, promptHant, ...answers]: GapRow): GapRow => [
  `${prompt}。`,
  `${promptHant}。`,
  ...answers,
];

/** From level 1 up. */
export const WRITING_CLOZE_BANK: readonly (readonly GapRow[])[] = [
  LEVEL_1_ROWS,
  [...getSpokenRows(2, 36), ...LEVEL_2_ONLY_WRITTEN],
  LEVEL_3_ROWS,
  [...getSpokenRows(4, 41).map(endSentence), ...LEVEL_4_ONLY_WRITTEN],
  [...getSpokenRows(5, 41), ...LEVEL_5_ONLY_WRITTEN],
];
