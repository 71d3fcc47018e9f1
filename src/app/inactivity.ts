import { type DeviceStore, getDeviceStore } from "@/core";

const INACTIVITY_WARNING_MS = 25 * 60_000;
const INACTIVITY_LOGOUT_MS = 30 * 60_000;
const INACTIVITY_TICK_MS = 30_000;
const ACTIVITY_EVENTS = ["pointerdown", "keydown", "touchstart", "scroll", "visibilitychange"];

/** A watch that hasn't ticked for so long was asleep, with its tab or with the whole device. */
const ASLEEP_MS = 3 * INACTIVITY_TICK_MS;
/** Whoever wakes the device has looked at one of the tabs by then, and a practice in another has made itself known. */
const WAKING_MS = 2_000;

/** When somebody last used one of the tabs. A time, not a mark: what a crashed tab leaves behind grows old by itself. */
export const LAST_INPUT_KEY = "aphasia_last_input";

interface InactivityOptions {
  warningMs?: number;
  logoutMs?: number;
  onWarning(idleMs: number): void;
  onTimeout(idleMs: number): void;
  /** While this answers true, for instance during a practice, nobody is signed out, in no tab. */
  shouldDeferTimeout?(): boolean;
  /** What all tabs of the device share. */
  store?: Pick<DeviceStore, "getItem" | "setItem">;
}

/** Warns and then signs out once for each stretch without input in any tab. Returns the stop function. */
export function startInactivityWatch({
  warningMs = INACTIVITY_WARNING_MS,
  logoutMs = INACTIVITY_LOGOUT_MS,
  onWarning,
  onTimeout,
  shouldDeferTimeout,
  store = getDeviceStore(),
}: InactivityOptions): () => void {
  if (typeof window === "undefined") return () => {};
  let ownInput = 0;
  let lastShared = 0;
  let lastTick = Date.now();
  /** The stretches, by their beginning, for which this has been done. */
  let warnedFor = 0;
  let endedFor = 0;
  let waking: ReturnType<typeof setTimeout> | undefined;

  function noteInput(): void {
    ownInput = Date.now();
    // The first one after a pause at once; then now and then, since each wakes the other tabs.
    if (Math.abs(ownInput - lastShared) < INACTIVITY_TICK_MS) return;
    lastShared = ownInput;
    try {
      store.setItem(LAST_INPUT_KEY, String(ownInput));
    } catch {
      // A full device: each tab then goes by its own input.
    }
  }

  function findLastInput(): number {
    const last = Math.max(ownInput, Number(store.getItem(LAST_INPUT_KEY)) || 0);
    if (last <= Date.now()) return last;
    // The clock was put back.
    lastShared = 0;
    noteInput();
    return ownInput;
  }

  function look(): void {
    if (shouldDeferTimeout?.()) {
      noteInput();
      return;
    }
    const idleSince = findLastInput();
    const idleMs = Date.now() - idleSince;
    if (warnedFor !== idleSince && idleMs >= warningMs) {
      warnedFor = idleSince;
      onWarning(idleMs);
    }
    if (endedFor !== idleSince && idleMs >= logoutMs) {
      endedFor = idleSince;
      onTimeout(idleMs);
    }
  }

  function tick(): void {
    const wasAsleep = Date.now() - lastTick > ASLEEP_MS;
    lastTick = Date.now();
    clearTimeout(waking);
    if (wasAsleep) waking = setTimeout(look, WAKING_MS);
    else look();
  }

  noteInput();
  const ticking = setInterval(tick, INACTIVITY_TICK_MS);
  for (const event of ACTIVITY_EVENTS) window.addEventListener(event, noteInput, { passive: true });
  return () => {
    clearInterval(ticking);
    clearTimeout(waking);
    for (const event of ACTIVITY_EVENTS) window.removeEventListener(event, noteInput);
  };
}
