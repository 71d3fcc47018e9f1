import { leaveOutCopies, type Question, randomShuffle, seededShuffle } from "@/content";

type Candidate = { id: string | number };

/**
 * How a session comes to its items. Alone it draws anew each time; in a cloud room every device takes what the guide
 * has chosen and mixes it in the same way.
 */
export function createDraw(cloudItemIds: readonly string[] = [], seed = "") {
  const inRoom = cloudItemIds.length > 0;
  return {
    inRoom,

    /**
     * The guide's items in their order, without those that nobody knows here; else `count` at random. `read` tells the
     * copies of a bank that repeats itself.
     */
    pick<Item extends Candidate>(
      candidates: readonly Item[],
      count: number,
      read?: (item: Item) => Question,
    ): Item[] {
      if (!inRoom) {
        const mixed = randomShuffle(candidates);
        return (read ? leaveOutCopies(mixed, read) : mixed).slice(0, count);
      }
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
export const drawItemIds = <Item extends Candidate>(
  candidates: readonly Item[],
  count: number,
  read?: (item: Item) => Question,
): string[] =>
  createDraw()
    .pick(candidates, count, read)
    .map(({ id }) => String(id));
