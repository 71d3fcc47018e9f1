/*
 * Orders exercise content so that pictures shown rarely of late come first. Concepts and scenes
 * are both reduced to candidates with an id and image URLs, and one generic function sorts them.
 * The result depends only on the candidates, the recent images and the seed, so equal input gives
 * equal order.
 */
import { type ContentEntry, fnv1aHash, getConceptById } from "@/content";
import type { WordSceneItem } from "@/engine";

export interface ExposureCandidate<Item> {
  item: Item;
  id: string;
  imageUrls: readonly string[];
}

/** What the learner has seen least comes first; the seed decides between equals. */
export function orderByImageExposure<Item>(
  candidates: readonly ExposureCandidate<Item>[],
  recentImages: readonly string[],
  seed = "",
): Item[] {
  // With recent images a, a, b, the candidates a, b and c score 2, 1 and 0 and come out as c, b,
  // a.
  const counts = new Map<string, number>();
  for (const image of recentImages) counts.set(image, (counts.get(image) ?? 0) + 1);
  // Mapping makes a new array, so the sort leaves the caller's list as it was.
  return candidates
    .map(({ item, id, imageUrls }) => ({
      item,
      exposure: uniqueNonBlank(imageUrls).reduce((sum, image) => sum + (counts.get(image) ?? 0), 0),
      tieBreak: fnv1aHash(`${seed}:${id}`),
    }))
    .sort((a, b) => a.exposure - b.exposure || a.tieBreak - b.tieBreak)
    .map(({ item }) => item);
}

export function orderConceptEntriesByExposure(
  entries: readonly ContentEntry[],
  recentImages: readonly string[],
  seed?: string,
): ContentEntry[] {
  const candidates = entries.map((item) => ({
    item,
    id: item.concept.id,
    imageUrls: [item.concept.imageUrl],
  }));
  return orderByImageExposure(candidates, recentImages, seed);
}

export function orderSceneItemsByExposure(
  items: readonly WordSceneItem[],
  recentImages: readonly string[],
  seed?: string,
): WordSceneItem[] {
  const candidates = items.map((item) => ({ item, id: item.id, imageUrls: getSceneItemImages(item) }));
  return orderByImageExposure(candidates, recentImages, seed);
}

export function getSceneItemImages({ targetConceptIds, distractorConceptIds }: WordSceneItem): string[] {
  const ids = [...targetConceptIds, ...distractorConceptIds];
  // An id without a concept becomes "" and is dropped here, so it adds no exposure.
  return uniqueNonBlank(ids.map((id) => getConceptById(id)?.imageUrl ?? ""));
}

export function uniqueNonBlank(texts: readonly string[]): string[] {
  return [...new Set(texts)].filter((text) => text.trim());
}
