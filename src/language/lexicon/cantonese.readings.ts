import type { OwnReading } from "./table";

/** Where the table's Jyutping differs on purpose from the dictionary library that the tests compare with. */
export const CANTONESE_OWN_READINGS: readonly OwnReading[] = [];
