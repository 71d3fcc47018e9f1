/*
 * Builds the items of all modules and levels once, while the module loads, and then serves them by
 * id or by module and level. The builders and levels must stand above the table, which uses them
 * at once. Both lookups hand out the table's own objects, not copies, so a change to one would
 * show everywhere.
 */
import { NEW_APHASIA_MODULES, type NewAphasiaModuleId } from "../catalogue";
import { buildWritingClozeItem } from "../cloze";
import { buildCategoryCopyItem } from "../copying";
import { buildSentenceImitationItem } from "../imitation";
import { buildNumberPracticeItem } from "../numbers";
import { buildPhrasePracticeItem } from "../phrases";
import { buildPoemReadingItem, countPoemItems } from "../poems";
import { buildSemanticPracticeItem } from "../semantics";
import { buildSentencePracticeItem } from "../sentences";
import { buildSoundDiscriminationItem } from "../sounds/items";
import { buildSpeechDiscriminationItem } from "../speechSounds";
import type { NewAphasiaItemBuilder } from "./makeItem";
import type { NewAphasiaContentItem } from "./types";

/**
 * The Record type makes the compiler ask for a builder for each module id, so a new module can't
 * be left out here.
 */
const BUILDERS: Readonly<Record<NewAphasiaModuleId, NewAphasiaItemBuilder>> = {
  listening_sound_discrimination: buildSoundDiscriminationItem,
  listening_speech_discrimination: buildSpeechDiscriminationItem,
  expression_number_practice: buildNumberPracticeItem,
  expression_phrase_practice: buildPhrasePracticeItem,
  reading_semantic_practice: buildSemanticPracticeItem,
  reading_sentence_practice: buildSentencePracticeItem,
  writing_category_copy: buildCategoryCopyItem,
  writing_cloze: buildWritingClozeItem,
  writing_sentence_imitation: buildSentenceImitationItem,
  special_poem_reading: buildPoemReadingItem,
};

const LEVELS = [1, 2, 3, 4, 5];

/** Every item there is. Each device builds the same, so an item's id means the same everywhere. */
const NEW_APHASIA_ITEM_TABLE: readonly NewAphasiaContentItem[] = NEW_APHASIA_MODULES.flatMap(
  ({ module, itemsPerLevel }) =>
    LEVELS.flatMap((level) => {
      // Poems decide by level how many items there are; other modules have the same number at each
      // level.
      const count = module === "special_poem_reading" ? countPoemItems(level) : itemsPerLevel;
      // Builders count places from 1: a count of 3 calls them with 1, 2 and 3.
      return Array.from({ length: count }, (_, place) => BUILDERS[module](module, level, place + 1));
    }),
);

/**
 * Ids have to be unique across modules and levels, since a later item would replace an earlier one
 * with the same id.
 */
const byId = new Map(NEW_APHASIA_ITEM_TABLE.map((item) => [item.id, item]));

export const findNewAphasiaItem = (id: string): NewAphasiaContentItem | undefined => byId.get(id);

/**
 * Gives a new array in table order at each call, so callers may sort it; a level without items
 * gives an empty one.
 */
export const listNewAphasiaItems = (module: NewAphasiaModuleId, level: number): NewAphasiaContentItem[] =>
  NEW_APHASIA_ITEM_TABLE.filter((item) => item.module === module && item.level === level);
