/*
 * Turns content entries into picture-choice items. A draw made from the room's item ids and seed
 * picks the words, then shuffles the wrong pictures and finally the three options. Each shuffle is
 * named after the concept, so that devices with the same ids and seed agree. The guide's picker
 * gives out the same concept ids that the builder looks up.
 */
import { type ContentEntry, canStandBeside, getTrainingContent } from "@/content";
import type { TrainingLanguage } from "@/core";
import { buildGEFSelectionItem, compareByConceptId, type GEFItem, PLACEHOLDER_IMAGE_URL } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";

export const WORD_READING_SESSION_SIZE = 5;
const DISTRACTOR_COUNT = 2;
/** Until then the pictures beside the right one show other kinds of things. */
const OWN_KIND_FROM_LEVEL = 3;

/**
 * Builder and picker both go through this, so a room's item ids are concept ids on either side.
 */
const withId = (entry: ContentEntry) => ({ ...entry, id: entry.concept.id });

/** A word to read and three pictures, of which it names one. */
export function buildWordReadingItems(
  entries: readonly ContentEntry[],
  level: number,
  count: number,
  cloudItemIds?: readonly string[],
  seed = "",
): GEFItem[] {
  // Three entries are the least that can work: the word itself and two wrong pictures.
  if (entries.length <= DISTRACTOR_COUNT) return [];
  const draw = createDraw(cloudItemIds, seed);

  const pickDistractors = ({ concept }: ContentEntry) => {
    const others = entries
      .filter((other) => other.concept.id !== concept.id && canStandBeside(other.concept, concept))
      // Every device of a room has the entries in another order.
      .sort(compareByConceptId);
    // The comparison with the level is evaluated first. At level 2 it is false and entries of
    // another category stay; at level 3 it is true and those of the same category stay.
    const preferred = others.filter(
      (other) => (other.concept.category === concept.category) === level >= OWN_KIND_FROM_LEVEL,
    );
    // If just one entry of the wanted kind fits among four, all four become candidates; the Set
    // removes the one that is in both lists.
    const candidates =
      preferred.length < DISTRACTOR_COUNT ? [...new Set([...preferred, ...others])] : preferred;
    return draw.shuffle(candidates, `${concept.id}:distractors`).slice(0, DISTRACTOR_COUNT);
  };

  return draw.pick(entries.map(withId), count).map((target, position) => {
    const { id, lexical } = target;
    const { category, feature, firstSound } = lexical.hints;
    const options = [
      toOption(target, `${id}_correct`, true),
      ...pickDistractors(target).map((entry, place) =>
        toOption(entry, `${entry.concept.id}_dist_${place}`, false),
      ),
    ];
    // The place in a wrong option's id dates from before this shuffle, so it doesn't tell where
    // the picture is shown.
    return buildGEFSelectionItem({
      id: `word_reading_${id}_${position}`,
      module: "reading_word",
      difficulty: level,
      stimulusType: "text",
      stimulusContent: lexical.word,
      targetText: lexical.word,
      options: draw.shuffle(options, `${id}:options`),
      hints: { category, feature, firstSound },
    });
  });
}

/**
 * An empty image address gets the placeholder too, because || is used and not ??.
 */
const toOption = ({ concept, lexical }: ContentEntry, id: string, isCorrect: boolean) => ({
  id,
  text: lexical.word,
  imageUrl: concept.imageUrl || PLACEHOLDER_IMAGE_URL,
  isCorrect,
});

/** What a guide's device chooses for the next group of a cloud room. */
export const pickWordReadingItemIds = (level: number, language: TrainingLanguage): string[] =>
  drawItemIds(getTrainingContent("reading_word", level, language).map(withId), WORD_READING_SESSION_SIZE);
