/*
 * Ties each training that a room can open to its page, its label and a picker for the items of one
 * group. GROUPS holds the fixed part; getCloudModuleCatalogue adds the labels at each call, and
 * the flat list, the lookup, the default and the parsing of payloads all build on it. Pickers
 * import their content when first called, unless preloadCloudModules has done so before. The first
 * training of the first group stands in for an unknown id, so the order of the table decides more
 * than the display.
 */
import {
  getLanguagePreference,
  getTrainingLabel,
  getUiStrings,
  type TrainingId,
  type TrainingLanguage,
} from "@/core";
import type { Level } from "@/core/ui";
import type { NewAphasiaModuleId } from "@/modules/drills/catalogue";
import { TRAINING_PAGES } from "@/modules/trainingPages";
import { CLOUD_MODULE_IDS, type CloudModuleId, type CloudTrainingSelection } from "./types";

/**
 * A tuple, so that it can serve as the rest parameters of a picker and be passed on whole. A
 * picker that needs only the level may ignore the second value.
 */
type Choice = [level: Level, language: TrainingLanguage];
/** Chooses the items of one group. */
type PickItemIds = (...choice: Choice) => Promise<string[]>;

interface CloudModuleCatalogueEntry {
  id: CloudModuleId;
  /** Opens the same training outside a room. */
  viewState: TrainingId;
  /**
   * Fixed when the entry is built: an entry kept across a change of language still has the old
   * label.
   */
  label: string;
  /**
   * Repeats the label of the group, so that it is still known after listCloudModules has flattened
   * the groups.
   */
  groupLabel: string;
  pickItemIds: PickItemIds;
}

interface CloudModuleGroup {
  label: string;
  items: CloudModuleCatalogueEntry[];
}

/** The content is loaded when it is first needed. */
const from =
  <Banks>(
    load: () => Promise<Banks>,
    getPicker: (banks: Banks) => (...choice: Choice) => string[],
  ): PickItemIds =>
  async (...choice) =>
    getPicker(await load())(...choice);

/**
 * These are functions, so evaluating this module loads no content. Calling one again is cheap,
 * since import() returns a module that is already loaded.
 */
const listening = () => import("@/modules/listening");
const expression = () => import("@/modules/expression");
const reading = () => import("@/modules/reading");
const articulation = () => import("@/modules/articulation");
const drills = () => import("@/modules/drills/items");
/**
 * Makes a picker for one of the drills, which share a single content module. Only the module and
 * the level are handed on; the language of the choice is dropped here.
 */
const drill = (module: NewAphasiaModuleId): PickItemIds =>
  from(drills, (items) => (level) => items.pickNewAphasiaItemIds(module, level));

/**
 * The order matters: getCloudModuleCatalogue takes the tuple apart by position.
 */
type Module = readonly [id: CloudModuleId, viewState: TrainingId, pickItemIds: PickItemIds];

/**
 * The one group label kept here instead of in the UI strings, hence chosen by the language passed
 * to getLabel.
 */
const SPECIAL = { mandarin: "特色疗法", cantonese: "特色療法" };

// biome-ignore format: a table
const GROUPS: readonly { getLabel: (language: TrainingLanguage) => string; modules: readonly Module[] }[] = [
  {
    // A function, since a plain string would keep the language that was set when this module was
    // first evaluated.
    getLabel: () => getUiStrings().listeningComprehension,
    modules: [
      ["SoundDiscrimination", "LISTENING_SOUND_DISCRIMINATION", drill("listening_sound_discrimination")],
      ["SpeechDiscrimination", "LISTENING_SPEECH_DISCRIMINATION", drill("listening_speech_discrimination")],
      ["WordComprehension", "LISTENING_WORD", from(listening, (banks) => banks.pickWordComprehensionItemIds)],
      ["SemanticDistinction", "LISTENING_SEMANTIC", from(listening, (banks) => banks.pickSemanticItemIds)],
      ["SentenceComprehension", "LISTENING_SENTENCE", from(listening, (banks) => banks.pickSentenceItemIds)],
      ["FunctionalListeningComprehension", "LISTENING_FUNCTIONAL", from(listening, (banks) => banks.pickFunctionalListeningItemIds)],
    ],
  },
  {
    getLabel: () => getUiStrings().expression,
    modules: [
      ["NumberPractice", "EXPRESSION_NUMBER_PRACTICE", drill("expression_number_practice")],
      ["PhrasePractice", "EXPRESSION_PHRASE_PRACTICE", drill("expression_phrase_practice")],
      ["RepetitionTraining", "EXPRESSION_INTENT", from(expression, (banks) => banks.pickRepetitionItemIds)],
      ["NamingTraining", "EXPRESSION_NAMING", from(expression, (banks) => banks.pickNamingItemIds)],
      ["ExpressionStructureTraining", "EXPRESSION_STRUCTURE", from(expression, (banks) => banks.pickStructureItemIds)],
      ["PictureDescription", "EXPRESSION_FUNCTIONAL", from(expression, (banks) => (level) => banks.pickSceneItemIds(level))],
    ],
  },
  {
    getLabel: () => getUiStrings().readingTrainingTitle,
    modules: [
      ["VisualWordForm", "READING_WORD_FORM", from(reading, (banks) => banks.pickVisualWordFormItemIds)],
      ["WordReading", "READING_WORD", from(reading, (banks) => banks.pickWordReadingItemIds)],
      ["SemanticPractice", "READING_SEMANTIC_PRACTICE", drill("reading_semantic_practice")],
      ["SentencePractice", "READING_SENTENCE_PRACTICE", drill("reading_sentence_practice")],
      ["ParagraphReadingTraining", "READING_PARAGRAPH", from(reading, (banks) => banks.pickParagraphReadingItemIds)],
      ["FunctionalReading", "READING_FUNCTIONAL_LIFE", from(reading, (banks) => banks.pickFunctionalReadingItemIds)],
    ],
  },
  {
    getLabel: () => getUiStrings().writingTrainingTitle,
    modules: [
      ["CategoryCopy", "WRITING_CATEGORY_COPY", drill("writing_category_copy")],
      ["WritingCloze", "WRITING_CLOZE", drill("writing_cloze")],
      ["SentenceImitation", "WRITING_SENTENCE_IMITATION", drill("writing_sentence_imitation")],
    ],
  },
  {
    getLabel: () => getUiStrings().articulationTrainingTitle,
    modules: [
      ["ToneTraining", "SPEECH_TONE", from(articulation, (banks) => banks.pickToneItemIds)],
      ["TongueTwister", "SPEECH_TONGUE_TWISTER", from(articulation, (banks) => banks.pickTongueTwisterItemIds)],
    ],
  },
  {
    getLabel: (language) => SPECIAL[language],
    modules: [["AncientPoemReading", "SPECIAL_POEM_READING", drill("special_poem_reading")]],
  },
];

/** What a guide can open, as the picker shows it, in the language that this device now has. */
export function getCloudModuleCatalogue(): CloudModuleGroup[] {
  // Read once for each call, so that all training labels of one catalogue are in the same
  // language.
  const language = getLanguagePreference().trainingLanguage;
  return GROUPS.map(({ getLabel, modules }) => {
    const groupLabel = getLabel(language);
    const items = modules.map(([id, viewState, pickItemIds]) => {
      return { id, viewState, label: getTrainingLabel(viewState, language), groupLabel, pickItemIds };
    });
    return { label: groupLabel, items };
  });
}

/**
 * Keeps the order of the table, group after group. The tests expect it to equal the order of
 * CLOUD_MODULE_IDS, so a training that is added or moved must have the same place in both.
 */
export const listCloudModules = (): CloudModuleCatalogueEntry[] =>
  getCloudModuleCatalogue().flatMap(({ items }) => items);

/**
 * Loads whatever a room may need: a training then opens at once, and also if the application is updated while people are
 * in the room. One after the other, since a poor line has to carry the room, too.
 */
export async function preloadCloudModules(): Promise<void> {
  // The await inside the loop is what keeps the loads in sequence. A load that fails rejects the
  // whole call, and the ones after it aren't started.
  for (const load of [listening, expression, reading, articulation, drills]) await load();
  // Pages come after the content. A training without an entry in TRAINING_PAGES is skipped.
  for (const { viewState } of listCloudModules()) await TRAINING_PAGES[viewState]?.page.preload();
}

/**
 * Gives an entry for any string: an unknown id gets the first training, SoundDiscrimination.
 * Callers that must tell the two apart have to compare the id of the result.
 */
export function findCloudModule(moduleId: string): CloudModuleCatalogueEntry {
  const modules = listCloudModules();
  return modules.find(({ id }) => id === moduleId) ?? modules[0]!;
}

/**
 * Compares strictly with the known ids, so values of any type can be passed in and nothing is
 * converted.
 */
const isCloudModuleId = (value: unknown): value is CloudModuleId =>
  CLOUD_MODULE_IDS.some((id) => id === value);

/**
 * Accepts just the numbers 1 to 5: the text "3" and 2.5 both fail, and parseCloudSelection then
 * takes level 1.
 */
export const isCloudLevel = (value: unknown): value is Level =>
  [1, 2, 3, 4, 5].some((level) => level === value);

/**
 * The language of the training is always Mandarin here, while the label follows the device. No
 * items are chosen yet, so the list is empty.
 */
export function getDefaultCloudSelection(): CloudTrainingSelection {
  const { id, label } = listCloudModules()[0]!;
  return { moduleId: id, moduleName: label, level: 1, lang: "mandarin", itemIds: [] };
}

/** Numbers become text; an object is no id, and some can't even be turned into text. */
const readItemIds = (values: unknown[]): string[] =>
  values
    .filter((value) => typeof value !== "object")
    .map(String)
    .filter(Boolean);

/** What the payload of a "training.open" opens. It came over the network: whatever is unfit gives way to a default. */
export function parseCloudSelection(payload: Record<string, unknown>): CloudTrainingSelection {
  const { moduleId, moduleName, level, lang, itemIds, randomSeed } = payload;
  // The empty text matches no id, so a moduleId that is unknown or no text leads to the first
  // training.
  const { id, label } = findCloudModule(isCloudModuleId(moduleId) ? moduleId : "");
  // Each field is judged by itself, so one bad field doesn't cost the others: { level: 2.5, lang:
  // "cantonese" } gives level 1 in Cantonese. An empty moduleName is still text and stays.
  // Spreading false adds nothing, which leaves out the key randomSeed when there is no text for
  // it.
  return {
    moduleId: id,
    moduleName: typeof moduleName === "string" ? moduleName : label,
    level: isCloudLevel(level) ? level : 1,
    lang: lang === "cantonese" ? "cantonese" : "mandarin",
    itemIds: Array.isArray(itemIds) ? readItemIds(itemIds) : [],
    ...(typeof randomSeed === "string" && { randomSeed }),
  };
}
