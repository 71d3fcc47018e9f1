import { type ContentEntry, canStandBeside, getTrainingContent } from "@/content";
import type { TrainingLanguage } from "@/core";
import {
  buildGEFConceptSelectionItems,
  buildGEFMultiTargetListeningItems,
  type CloudSession,
  type GEFAdapter,
  type GEFItem,
} from "@/engine";
import { orderConceptEntriesByExposure, orderSceneItemsByExposure } from "./exposure";
import { readRecentImages } from "./recentImages";
import { getWordSceneItems } from "./scenes";

export const WORD_COMPREHENSION_ITEM_COUNT = 5;

interface WordLevel {
  pictures: number;
  /** How many of the pictures the learner looks for. */
  targets: number;
  /** 0: the item waits for as long as the learner needs. */
  itemTimeoutMs: number;
}

const LEVELS: readonly WordLevel[] = [
  { pictures: 2, targets: 1, itemTimeoutMs: 0 },
  { pictures: 4, targets: 1, itemTimeoutMs: 0 },
  { pictures: 4, targets: 1, itemTimeoutMs: 30_000 },
  { pictures: 6, targets: 2, itemTimeoutMs: 45_000 },
  { pictures: 9, targets: 3, itemTimeoutMs: 60_000 },
];

export const getWordLevel = (level: number): WordLevel => LEVELS[level - 1] ?? LEVELS[0]!;

/** From level 4 on several words are heard and all their pictures picked. */
export const isSceneLevel = (level: number): boolean => getWordLevel(level).targets > 1;

interface WordSession {
  level: number;
  lang: TrainingLanguage;
  /** Differs from one session to the next, so that each has other items and another order. */
  restart: number;
  /** Levels 1 to 3 choose from these. */
  entries: readonly ContentEntry[];
  cloudSession?: Pick<CloudSession, "itemIds" | "randomSeed">;
}

/** The items of one session. In a cloud room every device builds the same ones in the same order. */
export function buildWordComprehensionItems(session: WordSession): GEFItem[] {
  const { level, lang, restart, entries, cloudSession } = session;
  const recentImages = readRecentImages();
  const sessionSeed = `session:${level}:${lang}:${restart}`;
  const seed = cloudSession?.randomSeed || sessionSeed;
  const itemIds = cloudSession?.itemIds ?? [];

  if (isSceneLevel(level)) {
    const scenes = getWordSceneItems(level);
    const chosen = itemIds.length
      ? pickInOrder(scenes, itemIds, ({ id }) => id)
      : orderSceneItemsByExposure(scenes, recentImages, sessionSeed);
    const items = buildGEFMultiTargetListeningItems(chosen, lang, WORD_COMPREHENSION_ITEM_COUNT, true, seed);
    // The summary and the history name an item by its target: words, not the ids of their pictures.
    return items.map((item) => ({ ...item, target: { ...item.target, text: item.stimulus.content } }));
  }

  let ordered: ContentEntry[];
  if (itemIds.length) {
    const given = pickInOrder(entries, itemIds, ({ concept }) => concept.id);
    ordered = [...given, ...entries.filter((entry) => !given.includes(entry))];
  } else {
    ordered = orderConceptEntriesByExposure(entries, recentImages, sessionSeed);
  }
  const { pictures } = getWordLevel(level);
  return ordered.slice(0, WORD_COMPREHENSION_ITEM_COUNT).flatMap((target) => {
    const others = ordered.filter(
      (entry) => entry !== target && canStandBeside(entry.concept, target.concept),
    );
    return buildGEFConceptSelectionItems(
      [target, ...others],
      "listening_word",
      level,
      1,
      pictures,
      true,
      seed,
    );
  });
}

/** Ids that name nothing are skipped. */
function pickInOrder<Item>(
  items: readonly Item[],
  ids: readonly string[],
  getId: (item: Item) => string,
): Item[] {
  const byId = new Map(items.map((item) => [getId(item), item]));
  return [...new Set(ids)].flatMap((id) => byId.get(id) ?? []);
}

/** What a guide's device chooses for the next group of a cloud room. */
export function pickWordComprehensionItemIds(
  level: number,
  lang: TrainingLanguage,
  now: () => number = Date.now,
): string[] {
  const recentImages = readRecentImages();
  const seed = `pick:${level}:${lang}:${now()}`;
  const ids = isSceneLevel(level)
    ? orderSceneItemsByExposure(getWordSceneItems(level), recentImages, seed).map(({ id }) => id)
    : orderConceptEntriesByExposure(
        getTrainingContent("listening_word", level, lang),
        recentImages,
        seed,
      ).map(({ concept }) => concept.id);
  return ids.slice(0, WORD_COMPREHENSION_ITEM_COUNT);
}

/** How a choice of several options is submitted, in whatever order they were tapped. */
export const joinOptionIds = (ids: readonly string[]): string => [...ids].sort().join(",");

/** All the right pictures and no other: a partly right selection is not enough. */
export const exactSelectionAdapter: GEFAdapter = {
  taskType: "selection",
  evaluation: {
    async evaluate({ target, options = [] }, { value }) {
      const isCorrect = value === joinOptionIds(options.filter((one) => one.isCorrect).map(({ id }) => id));
      return {
        target: target.text,
        actual: value,
        isCorrect,
        matchType: isCorrect ? "exact" : "no_match",
        confidence: isCorrect ? 1 : 0,
        // Which word was missed says nothing about the kind of error.
        errorType: "",
      };
    },
  },
};
