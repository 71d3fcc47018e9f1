import type { Level } from "@/core/ui";
import { LEVEL_1_MATERIALS } from "./materials.level1.bank";
import { LEVEL_2_MATERIALS } from "./materials.level2.bank";
import { LEVEL_3_MATERIALS } from "./materials.level3.bank";
import { LEVEL_4_MATERIALS } from "./materials.level4.bank";
import { LEVEL_5_MATERIALS } from "./materials.level5.bank";
import type { FunctionalReadingMaterial } from "./types";

/**
 * The bank numbers them in this order and hangs pictures on the numbers: a new text takes the place of an old one of
 * its kind. A line "name amount" is a charge, "name：amount" a total.
 */
export const FUNCTIONAL_READING_MATERIALS: Readonly<Record<Level, readonly FunctionalReadingMaterial[]>> = {
  1: LEVEL_1_MATERIALS,
  2: LEVEL_2_MATERIALS,
  3: LEVEL_3_MATERIALS,
  4: LEVEL_4_MATERIALS,
  5: LEVEL_5_MATERIALS,
};
