import type { PictureScene } from "./types";

export const LEVEL_4_SCENES: readonly PictureScene[] = [];
