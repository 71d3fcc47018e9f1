import type { GapRow } from "./gap";
import { LEVEL_1_ROWS } from "./level1.bank";
import { LEVEL_2_ROWS } from "./level2.bank";
import { LEVEL_3_ROWS } from "./level3.bank";
import { LEVEL_4_ROWS } from "./level4.bank";
import { LEVEL_5_ROWS } from "./level5.bank";

/** From level 1 up. A row's place decides on its picture, too: look at the pictures again after moving rows. */
export const PHRASE_CLOZE_BANK: readonly (readonly GapRow[])[] = [
  LEVEL_1_ROWS,
  LEVEL_2_ROWS,
  LEVEL_3_ROWS,
  LEVEL_4_ROWS,
  LEVEL_5_ROWS,
];
