const TICK_MS = 200;

/** Tells the seconds left, counted from the start and not by ticks, which a busy device delays. */
export function createCountdown(now: () => number, show: (secondsLeft: number) => void) {
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => {
    clearInterval(timer);
    timer = undefined;
  };
  return {
    stop,
    isRunning: () => timer !== undefined,
    start(limitMs: number, onEnd: () => void): void {
      stop();
      const startedAt = now();
      show(Math.ceil(limitMs / 1000));
      timer = setInterval(() => {
        const secondsLeft = Math.max(0, Math.ceil((limitMs - (now() - startedAt)) / 1000));
        show(secondsLeft);
        if (secondsLeft > 0) return;
        stop();
        onEnd();
      }, TICK_MS);
    },
  };
}
