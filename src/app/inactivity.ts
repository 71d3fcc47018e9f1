const INACTIVITY_WARNING_MS = 25 * 60_000;
const INACTIVITY_LOGOUT_MS = 30 * 60_000;
const INACTIVITY_TICK_MS = 30_000;
const ACTIVITY_EVENTS = ["pointerdown", "keydown", "touchstart", "scroll", "visibilitychange"];

interface InactivityOptions {
  warningMs?: number;
  logoutMs?: number;
  onWarning(idleMs: number): void;
  onTimeout(idleMs: number): void;
  /** While this answers true, for instance during a practice, nobody is signed out. */
  shouldDeferTimeout?(): boolean;
}

/** Warns and then signs out once for each stretch without input. Returns the stop function. */
export function startInactivityWatch({
  warningMs = INACTIVITY_WARNING_MS,
  logoutMs = INACTIVITY_LOGOUT_MS,
  onWarning,
  onTimeout,
  shouldDeferTimeout,
}: InactivityOptions): () => void {
  if (typeof window === "undefined") return () => {};
  let idleSince = Date.now();
  let hasWarned = false;
  let hasTimedOut = false;

  const onActivity = () => {
    idleSince = Date.now();
    hasWarned = false;
    hasTimedOut = false;
  };
  const tick = setInterval(() => {
    const idleMs = Date.now() - idleSince;
    if (!hasWarned && idleMs >= warningMs) {
      hasWarned = true;
      onWarning(idleMs);
    }
    if (!hasTimedOut && idleMs >= logoutMs && !shouldDeferTimeout?.()) {
      hasTimedOut = true;
      onTimeout(idleMs);
    }
  }, INACTIVITY_TICK_MS);

  for (const event of ACTIVITY_EVENTS) window.addEventListener(event, onActivity, { passive: true });
  return () => {
    clearInterval(tick);
    for (const event of ACTIVITY_EVENTS) window.removeEventListener(event, onActivity);
  };
}
