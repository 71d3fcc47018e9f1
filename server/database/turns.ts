/** Lets so many in at once; the others wait in line. */
export function createTurns(atOnce: number) {
  const waiting: (() => void)[] = [];
  let free = atOnce;
  const enter = async () => {
    if (free > 0) free -= 1;
    else await new Promise<void>((start) => waiting.push(start));
  };
  const leave = () => {
    const next = waiting.shift();
    // A moment later: the answer goes out first, or it would have to wait until the next one's work is done.
    if (next) setImmediate(next);
    else free += 1;
  };
  return {
    async take<T>(work: () => Promise<T>): Promise<T> {
      await enter();
      try {
        return await work();
      } finally {
        leave();
      }
    },
    /** Within a turn: others go ahead meanwhile. */
    async giveWay<T>(work: () => Promise<T>): Promise<T> {
      leave();
      try {
        return await work();
      } finally {
        await enter();
      }
    },
  };
}
