import type { ComponentType } from "react";
import type { PlannedTrainingId, TrainingId } from "@/core";
import { LazyPage } from "@/core/ui";
import type { NewAphasiaModuleId } from "./drills/catalogue";
import type { MusicTherapyMode } from "./music/record";
import type { TrainingPage, TrainingPageProps } from "./shared";
import type { WritingTrainingType } from "./writing/banks";

type OwnProps<Props> = Omit<Props, keyof TrainingPageProps>;

/** Several trainings may share one file; the properties tell them apart. */
function page<Props extends TrainingPageProps>(
  file: () => Promise<{ default: ComponentType<Props> }>,
  ...[props]: keyof OwnProps<Props> extends never ? [] : [props: OwnProps<Props>]
): TrainingPage {
  // What the file needs beside the common properties always comes along with it.
  return { page: new LazyPage(file) as unknown as TrainingPage["page"], props };
}

const writing = page(() => import("./writing/WritingTraining"), { initialType: "COPY" });

/** One page for three trainings: whoever goes from one to another takes the level and the way of writing along. */
const writingOf = (initialType: WritingTrainingType): TrainingPage => ({
  ...writing,
  props: { initialType },
  keepsState: true,
});

const music = page(() => import("./music/MusicTherapy"), { mode: "RAS" });

/** One page for three trainings: whoever goes from one to another takes the tempo along. */
const musicOf = (mode: MusicTherapyMode): TrainingPage => ({ ...music, props: { mode }, keepsState: true });

/** Ten trainings in one file, one page each. */
const drill = (module: NewAphasiaModuleId) =>
  page(() => import("./drills/NewAphasiaModuleTraining"), { module });

type TrainingPages = Readonly<
  Record<PlannedTrainingId, TrainingPage> & Partial<Record<TrainingId, TrainingPage>>
>;

/** Where each training is. The menus, the router, preloading and the cloud room open it by this list. */
export const TRAINING_PAGES: TrainingPages = {
  LISTENING_WORD: page(() => import("./listening/WordComprehension")),
  LISTENING_SEMANTIC: page(() => import("./listening/SemanticDistinction")),
  LISTENING_SENTENCE: page(() => import("./listening/SentenceComprehension")),
  LISTENING_FUNCTIONAL: page(() => import("./listening/FunctionalListening")),
  EXPRESSION_INTENT: page(() => import("./expression/RepetitionTraining")),
  EXPRESSION_NAMING: page(() => import("./expression/NamingTraining")),
  EXPRESSION_STRUCTURE: page(() => import("./expression/SentenceTraining")),
  EXPRESSION_FUNCTIONAL: page(() => import("./expression/DescriptionTraining")),
  READING_WORD_FORM: page(() => import("./reading/VisualWordForm")),
  READING_WORD: page(() => import("./reading/WordReading")),
  READING_PARAGRAPH: page(() => import("./reading/ParagraphReading")),
  READING_FUNCTIONAL_LIFE: page(() => import("./reading/FunctionalReading")),
  WRITING_COPY: writingOf("COPY"),
  WRITING_DICTATION: writingOf("DICTATION"),
  WRITING_FREE: writingOf("FREE"),
  SPEECH_PHONEME: page(() => import("./articulation/ArticulationTraining"), { category: "VOWEL" }),
  SPEECH_SYLLABLE: page(() => import("./articulation/ArticulationTraining"), { category: "COMPREHENSIVE" }),
  SPEECH_ORAL_MOTOR: page(() => import("./articulation/OralMotorExercises")),
  SPEECH_TONE: page(() => import("./articulation/ToneTraining")),
  SPEECH_TONGUE_TWISTER: page(() => import("./articulation/TongueTwister")),
  AAC_SCENARIO: page(() => import("./communication/ScenarioDialogue")),
  MUSIC_RAS: musicOf("RAS"),
  MUSIC_MIT: musicOf("MIT"),
  MUSIC_CREATION: musicOf("CREATION"),
  LISTENING_SOUND_DISCRIMINATION: drill("listening_sound_discrimination"),
  LISTENING_SPEECH_DISCRIMINATION: drill("listening_speech_discrimination"),
  EXPRESSION_NUMBER_PRACTICE: drill("expression_number_practice"),
  EXPRESSION_PHRASE_PRACTICE: drill("expression_phrase_practice"),
  READING_SEMANTIC_PRACTICE: drill("reading_semantic_practice"),
  READING_SENTENCE_PRACTICE: drill("reading_sentence_practice"),
  WRITING_CATEGORY_COPY: drill("writing_category_copy"),
  WRITING_CLOZE: drill("writing_cloze"),
  WRITING_SENTENCE_IMITATION: drill("writing_sentence_imitation"),
  SPECIAL_POEM_READING: drill("special_poem_reading"),
  AAC_BOARD: page(() => import("./communication/CommunicationBoard")),
  STORY: page(() => import("./story/StoryView")),
};
