const TIMED_FROM_LEVEL = 3;
const ITEM_TIMEOUT_MS = 30_000;

/** Easy items wait for as long as the learner needs. */
export const getItemTimeoutMs = (level: number): number => (level < TIMED_FROM_LEVEL ? 0 : ITEM_TIMEOUT_MS);
