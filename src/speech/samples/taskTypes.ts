/*
 * Sorts practice modules into the task type, format and stimulus id that label a speech sample.
 * One table lists the modules of each type; on loading it is turned round into a map, so that a
 * module id leads straight to its type. Stimulus ids contain that type, so moving a module to
 * another type changes the ids built from then on.
 */
import type { TaskFormat } from "./types";

const SPEECH_TASK_TYPES = {
  naming: ["expression_naming", "expression_intent"],
  repetition: ["expression_repetition"],
  expression: [
    "expression_sentence",
    "expression_fill_blank",
    "expression_structure",
    "expression_functional",
  ],
  comprehension: ["listening_word", "listening_semantic", "listening_sentence", "listening_functional"],
  reading: ["reading_word", "reading_word_form", "reading_sentence", "reading_functional"],
  writing: ["writing_copy", "writing_dictation", "writing_free"],
  articulation: [
    "speech_phoneme",
    "speech_syllable",
    "speech_oral_motor",
    "speech_tone",
    "speech_tongue_twister",
    "articulation",
  ],
  communication: ["aac_board", "aac_scenario"],
  music_therapy: ["music_ras", "music_mit", "music_creation"],
} as const;

export type SpeechTaskType = keyof typeof SPEECH_TASK_TYPES | "unknown";

/**
 * A module listed under two types would end up with the later one, since a Map keeps the last
 * value given for a key.
 */
const TASK_TYPE_OF_MODULE: ReadonlyMap<string, SpeechTaskType> = new Map(
  Object.entries(SPEECH_TASK_TYPES).flatMap(([taskType, modules]) =>
    modules.map((module) => [module, taskType as SpeechTaskType] as const),
  ),
);

/**
 * Typed as plain strings: the compiler doesn't notice a misspelt id here, and its module would
 * count as closed.
 */
const OPEN_MODULES: readonly string[] = [
  "expression_intent",
  "writing_free",
  "aac_scenario",
  "music_creation",
];

export const getSpeechTaskType = (moduleId: string): SpeechTaskType =>
  TASK_TYPE_OF_MODULE.get(moduleId) ?? "unknown";

/** Open tasks have no single expected answer. */
export const getSpeechTaskFormat = (moduleId: string): TaskFormat =>
  OPEN_MODULES.includes(moduleId) ? "open" : "closed";

/** The same stimulus has the same id over the years, so that its samples can be compared. */
export function buildStimulusId(
  item: { id: string; conceptId?: string; difficulty: number },
  moduleId: string,
  version = "v1",
): string {
  // "fruit_apple", "expression_naming" and difficulty 2 give "fruit_apple_naming_L2_v1". An empty
  // conceptId gives way to the item's id, just as a missing one does.
  return `${item.conceptId || item.id}_${getSpeechTaskType(moduleId)}_L${item.difficulty}_${version}`;
}
