import { createTurns } from "./turns";

/** Lets so many in at once, and of one account only one: whoever sends hundreds waits for themselves. */
export function createLine(atOnce: number) {
  const turns = createTurns(atOnce);
  const accounts = new Map<string, { turns: typeof turns; count: number }>();
  return async <T>(account: string | null, work: () => Promise<T>): Promise<T> => {
    if (account === null) return turns.take(work);
    const own = accounts.get(account) ?? { turns: createTurns(1), count: 0 };
    accounts.set(account, own);
    own.count += 1;
    try {
      return await own.turns.take(() => turns.take(work));
    } finally {
      own.count -= 1;
      if (own.count === 0) accounts.delete(account);
    }
  };
}
