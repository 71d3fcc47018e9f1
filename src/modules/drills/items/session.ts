/*
 * Decides which items a session practises, as a list of ids, and then looks the items up. Ids from
 * a cloud session and ids picked here take the same way through the lookup.
 */
import { leaveOutCopies, seededShuffle } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { CloudSession } from "@/engine";
import {
  getNewAphasiaModuleDescriptor,
  NEW_APHASIA_SESSION_SIZE,
  type NewAphasiaModuleId,
} from "../catalogue";
import { findNewAphasiaItem, listNewAphasiaItems } from "./table";
import type { NewAphasiaContentItem } from "./types";

/** The items of one session. A poem is read whole, line by line. */
export function pickNewAphasiaItemIds(
  module: NewAphasiaModuleId,
  level: number,
  _lang?: TrainingLanguage,
  { count = NEW_APHASIA_SESSION_SIZE, randomSeed = `${module}-${level}-${Math.random()}` } = {},
): string[] {
  const pool = listNewAphasiaItems(getNewAphasiaModuleDescriptor(module).module, level);
  if (module !== "special_poem_reading") {
    const readQuestion = ({ options, ...item }: NewAphasiaContentItem) => ({
      ...item,
      options: options.map(({ text }) => text),
    });
    // Copies go before the cut, so they take no places from other items. A pool with fewer than
    // count items left gives a shorter session.
    return leaveOutCopies(seededShuffle(pool, randomSeed), readQuestion)
      .slice(0, count)
      .map(({ id }) => id);
  }
  // Each title stands here once, so a long poem weighs no more in the draw than a short one. The
  // count is not applied to poems.
  const poems = [...new Set(pool.map(({ poemTitle }) => poemTitle))];
  const [chosen] = seededShuffle(poems, randomSeed);
  return pool
    .filter(({ poemTitle }) => poemTitle === chosen)
    .sort((a, b) => (a.activeSegmentIndex ?? 0) - (b.activeSegmentIndex ?? 0))
    .map(({ id }) => id);
}

/** In a cloud room those that the guide has chosen, in their order. */
export function getNewAphasiaSessionItems(
  module: NewAphasiaModuleId,
  level: number,
  cloudSession?: Pick<CloudSession, "itemIds">,
): NewAphasiaContentItem[] {
  // An empty list from the cloud session counts as no choice, and items are picked here instead.
  const ids = cloudSession?.itemIds.length ? cloudSession.itemIds : pickNewAphasiaItemIds(module, level);
  // An id that the table doesn't have is skipped, which shortens the session.
  return ids.flatMap((id) => findNewAphasiaItem(id) ?? []);
}
