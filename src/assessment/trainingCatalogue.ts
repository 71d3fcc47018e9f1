import { type PlannedTrainingId, TRAININGS, type TrainingId } from "@/core";

/** A training that a weekly plan may schedule. */
export interface TrainingCatalogueEntry {
  /** The view that opens it. */
  gameId: TrainingId;
  name: string;
  nameHant: string;
  /** Label of its group, in simplified script only. */
  module: string;
  /** The lowest and the highest level that a task may carry. */
  difficultyRange: readonly [min: number, max: number];
}

const GROUPS: readonly (readonly [module: string, ...trainings: PlannedTrainingId[]])[] = [
  [
    "听理解训练",
    "LISTENING_WORD",
    "LISTENING_SEMANTIC",
    "LISTENING_SENTENCE",
    "LISTENING_FUNCTIONAL",
    "LISTENING_SOUND_DISCRIMINATION",
    "LISTENING_SPEECH_DISCRIMINATION",
  ],
  [
    "表达训练",
    "EXPRESSION_INTENT",
    "EXPRESSION_NAMING",
    "EXPRESSION_STRUCTURE",
    "EXPRESSION_FUNCTIONAL",
    "EXPRESSION_NUMBER_PRACTICE",
    "EXPRESSION_PHRASE_PRACTICE",
  ],
  [
    "阅读理解训练",
    "READING_WORD_FORM",
    "READING_WORD",
    "READING_PARAGRAPH",
    "READING_FUNCTIONAL_LIFE",
    "READING_SEMANTIC_PRACTICE",
    "READING_SENTENCE_PRACTICE",
  ],
  [
    "书写表达训练",
    "WRITING_COPY",
    "WRITING_DICTATION",
    "WRITING_FREE",
    "WRITING_CATEGORY_COPY",
    "WRITING_CLOZE",
    "WRITING_SENTENCE_IMITATION",
  ],
  [
    "构音与语音训练",
    "SPEECH_PHONEME",
    "SPEECH_SYLLABLE",
    "SPEECH_ORAL_MOTOR",
    "SPEECH_TONE",
    "SPEECH_TONGUE_TWISTER",
  ],
  ["功能性交际训练", "AAC_BOARD", "AAC_SCENARIO"],
  ["音乐练习", "MUSIC_RAS", "MUSIC_MIT"],
  ["特色练习", "MUSIC_CREATION", "STORY", "SPECIAL_POEM_READING"],
];

/** In the order in which the plan writer is told of them and a guide picks from them. */
export const AVAILABLE_TRAININGS: readonly TrainingCatalogueEntry[] = /* @__PURE__ */ GROUPS.flatMap(
  ([module, ...trainings]) =>
    trainings.map((gameId) => {
      const { name, planLevels } = TRAININGS[gameId];
      return { gameId, name: name[0], nameHant: name[1], module, difficultyRange: planLevels };
    }),
);

const MODULE_NAME_TO_GAME_ID: ReadonlyMap<string, string> = /* @__PURE__ */ new Map(
  Object.entries(TRAININGS).flatMap(([gameId, training]) => {
    const formerNames = "formerNames" in training ? training.formerNames : [];
    // Cloud rooms save what they open under its label.
    const label = "label" in training ? training.label : [];
    return [...training.name, ...label, ...formerNames].map((name) => [name, gameId] as const);
  }),
);

/** The training that saves its records under this name; a view id stands for itself. */
export const findGameId = (moduleNameOrViewId: string): string =>
  MODULE_NAME_TO_GAME_ID.get(moduleNameOrViewId) ?? moduleNameOrViewId;

export const findTraining = (gameId: string): TrainingCatalogueEntry | undefined =>
  AVAILABLE_TRAININGS.find((training) => training.gameId === gameId);
