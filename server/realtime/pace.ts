/** Faster than any page sends. */
const EACH_MS = 100;
/** So many may come at once: a page that opens, in several tabs. */
const AT_ONCE = 50;

/** Ends when the account may send its next message, however many connections it has. */
export function createPace() {
  const nextAt = new Map<string, number>();
  return async (userId: string) => {
    const now = Date.now();
    for (const [id, at] of nextAt) {
      if (at > now) break;
      nextAt.delete(id);
    }
    const at = Math.max(now, nextAt.get(userId) ?? 0) + EACH_MS;
    nextAt.delete(userId);
    nextAt.set(userId, at);
    const early = at - now - AT_ONCE * EACH_MS;
    if (early > 0) await new Promise((over) => setTimeout(over, early).unref());
  };
}
