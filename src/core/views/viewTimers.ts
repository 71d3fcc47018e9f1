/** Longer timers belong to what outlives a page, such as a room or an upload. */
const VIEW_TIMER_MAX_MS = 10_000;

type Timer = ReturnType<typeof setTimeout>;

const shortTimers = new Set<Timer>();

/**
 * A timer of the page on screen: when the user moves on to another view, it no longer fires. Returns its cancel
 * function. Timers of services and of the backend client use `setTimeout` itself and run on.
 */
export function startViewTimer(callback: () => void, delayMs: number): () => void {
  const timer = setTimeout(() => {
    shortTimers.delete(timer);
    callback();
  }, delayMs);
  if (delayMs > 0 && delayMs < VIEW_TIMER_MAX_MS) shortTimers.add(timer);
  return () => {
    shortTimers.delete(timer);
    clearTimeout(timer);
  };
}

export function cancelViewTimers(): void {
  for (const timer of shortTimers) clearTimeout(timer);
  shortTimers.clear();
}
