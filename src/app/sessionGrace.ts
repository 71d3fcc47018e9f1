const SESSION_GRACE_MS = 90_000;

/** Phones cut connections in the background: a lost session counts only when it lasts after the return or offline. */
export function createSessionGrace({ now, isOnline }: { now(): number; isOnline(): boolean }) {
  let resumedAt: number | null = null;
  let startedAt: number | null = null;
  const end = () => {
    startedAt = null;
  };
  return {
    end,
    /** Starts the grace when there is a reason for it. */
    isRunning(): boolean {
      const time = now();
      const hasJustResumed = resumedAt !== null && time - resumedAt <= SESSION_GRACE_MS;
      if (!hasJustResumed && isOnline()) {
        end();
        return false;
      }
      startedAt ??= time;
      return time - startedAt <= SESSION_GRACE_MS;
    },
    pageCameForward() {
      resumedAt = now();
      end();
    },
  };
}
