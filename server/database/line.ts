import { createTurns } from "./turns";

type Line = {
  atOnce: number;
  /** So many of them may be one caller's. */
  ofEach?: number;
  /** Ends when this caller may go on; meanwhile only they wait. */
  rest?: (caller: string) => Promise<void>;
};

/** Lets so many in at once, and few of one caller: whoever sends hundreds waits for themselves. */
export function createLine({ atOnce, ofEach = 1, rest }: Line) {
  const turns = createTurns(atOnce);
  const callers = new Map<string, { turns: typeof turns; count: number }>();
  return async <T>(caller: string, work: () => Promise<T>): Promise<T> => {
    const own = callers.get(caller) ?? { turns: createTurns(ofEach), count: 0 };
    callers.set(caller, own);
    own.count += 1;
    try {
      return await own.turns.take(async () => {
        await rest?.(caller);
        return turns.take(work);
      });
    } finally {
      own.count -= 1;
      if (own.count === 0) callers.delete(caller);
    }
  };
}
