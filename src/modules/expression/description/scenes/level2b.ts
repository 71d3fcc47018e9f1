/*
 * Gives the scene bank an empty, read-only list to spread.
 */
import type { PictureScene } from "./types";

export const LEVEL_2_MORE_SCENES: readonly PictureScene[] = [];
