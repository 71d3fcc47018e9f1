/** How often the clock looks whether the page still runs. */
const LOOK_MS = 1000;
/** After a longer gap the device has slept: phones and lids stop a page, at times without a word to it. */
const SLEPT_MS = 10_000;

const SERVICES = {
  /** Unlike the device's own time this is never set. */
  now: () => performance.now(),
  isHidden: () => document.hidden,
  onHiddenChange: (look: () => void) => document.addEventListener("visibilitychange", look),
  every: (ms: number, look: () => void): unknown => setInterval(look, ms),
};

export function createPracticeClock({ now, isHidden, onHiddenChange, every } = SERVICES) {
  let practisedMs = 0;
  let lookedAt = now();
  let wasHidden = isHidden();

  function look(isPractising = !wasHidden): void {
    // The time since the last beat is the next one's to count.
    if (!isPractising && isHidden()) return;
    const passed = now() - lookedAt;
    if (isPractising && passed < SLEPT_MS) practisedMs += passed;
    lookedAt += passed;
    wasHidden = isHidden();
  }
  onHiddenChange(() => look());
  every(LOOK_MS, () => look());

  return {
    read(): number {
      look();
      return practisedMs;
    },
    countUnseen: () => look(true),
  };
}

let clock: ReturnType<typeof createPracticeClock> | undefined;

function getClock() {
  clock ??= createPracticeClock();
  return clock;
}

/**
 * In milliseconds. It stands still while the page is out of sight: in a pocket, behind a call or in another tab nobody
 * practises. All that trainings tell of time is the difference between two readings.
 */
export const readPracticeClock = (): number => getClock().read();

/** For each beat that somebody moves to: the time since the last one is practice, though the phone is in a pocket. */
export const countUnseenPractice = (): void => getClock().countUnseen();
