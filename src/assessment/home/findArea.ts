/*
 * Finds a training's area by what precedes the first underscore: "SPEECH_TONE" gives
 * "articulation"; a prefix not listed, like "STORY", gives "stories".
 */
import type { Area } from "@/core/ui";

const AREAS_BY_VIEW: Readonly<Record<string, Area>> = {
  LISTENING: "listening",
  EXPRESSION: "expression",
  READING: "reading",
  WRITING: "writing",
  SPEECH: "articulation",
  AAC: "communication",
  MUSIC: "music",
};

/** The area that a training belongs to. */
export const findArea = (view: string): Area => AREAS_BY_VIEW[view.split("_")[0]!] ?? "stories";
