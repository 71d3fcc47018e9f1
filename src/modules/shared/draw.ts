import { randomShuffle, seededShuffle } from "@/content";

/**
 * How a session comes to its items. Alone it draws anew each time; in a cloud room every device takes what the guide
 * has chosen and mixes it in the same way.
 */
export function createDraw(cloudItemIds: readonly string[] = [], seed = "") {
  const inRoom = cloudItemIds.length > 0;
  return {
    inRoom,

    /** The guide's items in their order, without those that nobody knows here; else `count` at random. */
    pick<Item extends { id: string | number }>(candidates: readonly Item[], count: number): Item[] {
      if (!inRoom) return randomShuffle(candidates).slice(0, count);
      const byId = new Map(candidates.map((item) => [String(item.id), item]));
      return [...new Set(cloudItemIds)].flatMap((id) => byId.get(id) ?? []);
    },

    /** `purpose` names what is mixed, so that two lists of one room don't end up in one order. */
    shuffle: <T>(list: readonly T[], purpose: string): T[] =>
      inRoom ? seededShuffle(list, `${seed}:${purpose}`) : randomShuffle(list),
  };
}

export type Draw = ReturnType<typeof createDraw>;

/** What a guide's device chooses for the next group of a cloud room. */
export const drawItemIds = (candidates: readonly { id: string | number }[], count: number): string[] =>
  createDraw()
    .pick(candidates, count)
    .map(({ id }) => String(id));
