/*
 * Picks calibration anchors, builds them as session items and mixes them in.
 * insertCalibrationAnchors drives the other functions: it checks the module, the research mode and
 * the day's flag, selects entries, builds an item from each, sets the flag and spreads the items.
 * That flag outlives the call, so a second call for the same module and day returns the items as
 * they came.
 */
import { getConceptById } from "@/content";
import type { TrainingLanguage } from "@/core";
import { getLexiconEntry } from "@/language";
import { buildStimulusId } from "@/speech";
import type { GEFItem, GEFModuleId, GEFOption } from "../types";
import {
  ANCHOR_SET_VERSION,
  ANCHOR_SETS,
  ANCHOR_TASK_BY_MODULE,
  type AnchorEntry,
  type AnchorTask,
} from "./anchors.bank";
import { cleanupAnchorFlags, hasAnchorDoneToday, isResearchMode, markAnchorDoneToday } from "./researchMode";

const DEFAULT_MAX_ANCHORS = 2;

/** In research mode, once a module and day, calibration anchors join the session's items. */
export function insertCalibrationAnchors(
  items: GEFItem[],
  module: GEFModuleId,
  level: number,
  lang: TrainingLanguage,
  max = DEFAULT_MAX_ANCHORS,
): GEFItem[] {
  const task = ANCHOR_TASK_BY_MODULE[module];
  if (!task || !isResearchMode() || hasAnchorDoneToday(module)) return items;
  const anchors = selectAnchorEntries(ANCHOR_SETS[task], level, max)
    .map((entry) => buildAnchorItem(entry, task, module, lang))
    .filter((item) => item !== undefined);
  // Before the flag is set, so a day on which no anchor could be built is not used up.
  if (!anchors.length) return items;
  // Set when the anchors join, not when they are answered: a session that is broken off still
  // counts for the day.
  markAnchorDoneToday(module);
  cleanupAnchorFlags();
  return spreadAnchorItems(items, anchors);
}

/** The highest levels that the session's own level allows. */
export function selectAnchorEntries(set: readonly AnchorEntry[], level: number, max: number): AnchorEntry[] {
  // filter makes a new array, so sort leaves the shared bank in its order. Naming at level 3 with
  // two anchors gives the watch (3) and the dog (2).
  return set
    .filter((entry) => entry.level <= level)
    .sort((a, b) => b.level - a.level)
    .slice(0, max);
}

/**
 * Puts the anchors at even distances and leaves the given array unchanged. Two items a, b and two
 * anchors X, Y become a, X, b, Y.
 */
export function spreadAnchorItems(items: readonly GEFItem[], anchors: readonly GEFItem[]): GEFItem[] {
  // At least 1: with two items and two anchors the division gives 0, which would put both anchors
  // in front of the first item.
  const gap = Math.max(1, Math.floor(items.length / (anchors.length + 1)));
  const spread = [...items];
  // From last to first, so that an insertion doesn't shift the places still to be filled.
  for (let j = anchors.length - 1; j >= 0; j--) {
    spread.splice(Math.min((j + 1) * gap, spread.length), 0, anchors[j]!);
  }
  // With no items the loop would add the anchors in reverse order, so they are returned in their
  // own.
  return items.length ? spread : [...anchors];
}

/** Nothing when a concept or its word is missing. */
export function buildAnchorItem(
  entry: AnchorEntry,
  task: AnchorTask,
  module: GEFModuleId,
  lang: TrainingLanguage,
): GEFItem | undefined {
  const { conceptId, level } = entry;
  // The difficulty is the entry's own level, not that of the session.
  const common = {
    id: `anchor_${conceptId}`,
    conceptId,
    module,
    difficulty: level,
    isAnchor: true,
    stimulusId: `anchor_${conceptId}_${task}_L${level}_${ANCHOR_SET_VERSION}`,
  } as const;
  // Naming entries have no sentence; their word comes from the lexicon further down.
  const text = entry[lang] ?? "";

  if (task === "repetition") {
    return {
      ...common,
      stimulus: { type: "text", content: text },
      target: { text, acceptableVariants: [] },
      responseType: "speech",
      hints: {},
      instruction: lang === "cantonese" ? "聽完跟住講一次" : "听完跟着说一次",
    };
  }
  if (task === "comprehension") {
    // Position alone marks the right answer: index 0 is correct.
    const options = (entry.options ?? []).map((id, i) => buildOption(id, i === 0, lang));
    const [right] = options;
    // An empty list or a single option that can't be built drops the whole item, which is also
    // what makes the cast below hold.
    if (!right || options.includes(undefined)) return undefined;
    return {
      ...common,
      stimulus: { type: "audio", content: text },
      // The summary and the history name an item by its target: a word, not the id of its picture.
      target: { text: right.text, acceptableVariants: [] },
      responseType: "selection",
      options: options as GEFOption[],
      hints: {},
      instruction: text,
    };
  }
  const concept = getConceptById(conceptId);
  const words = getLexiconEntry(conceptId, lang);
  if (!concept || !words) return undefined;
  const { category, feature, firstSound } = words.hints;
  const stimulusId = buildStimulusId({ id: common.id, conceptId, difficulty: level }, module);
  // The spread comes first so that the stimulusId after it replaces the common one. For
  // fruit_banana at level 1 the result is "anchor_fruit_banana_naming_L1_v1".
  return {
    ...common,
    stimulusId: `anchor_${stimulusId}`,
    stimulus: { type: "image", content: words.word, imageUrl: concept.imageUrl },
    target: { text: words.word, acceptableVariants: [] },
    responseType: "speech",
    hints: { category, feature, firstSound },
    instruction: "",
  };
}

function buildOption(conceptId: string, isCorrect: boolean, lang: TrainingLanguage): GEFOption | undefined {
  const concept = getConceptById(conceptId);
  const words = getLexiconEntry(conceptId, lang);
  // Undefined as soon as the concept or its word is missing, which the caller looks for.
  return concept && words && { id: conceptId, text: words.word, imageUrl: concept.imageUrl, isCorrect };
}
