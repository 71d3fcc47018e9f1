/*
 * Gives the scene bank an empty, read-only list to spread.
 */
import type { PictureScene } from "./types";

export const LEVEL_5_SCENES: readonly PictureScene[] = [];
