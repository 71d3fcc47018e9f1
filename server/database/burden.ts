import { readFileSync } from "node:fs";

/** A request may have the database for so long, or take so much memory, while all others wait. */
const LIMIT_MS = 8000;
const LIMIT_BYTES = 1024 ** 3;
const HOUR_MS = 3_600_000;

/** Shares of the time that a request may take. */
const SHARES = {
  /** A tenth of a second holds nobody up, however many ask for one. */
  moment: 1 / 80,
  /** No honest request computes for so long. On a busy machine each takes longer, without computing more. */
  honest: 1 / 4,
  /** What a request computes beyond this is held against its caller, on old machines, too: three times an honest one. */
  tolerated: 1 / 2,
  /** So much of it in an hour, as two requests make that were stopped, and the caller is refused. */
  allowance: 1,
  /** After so much computing a caller has to rest, */
  credit: 2,
};
/** and then gets one second in so many. */
const REST = 20;

export type Burden = { ms: number; computedMs: number; bytes: number };

export const isSlow = ({ computedMs }: Burden, limitMs = LIMIT_MS) => computedMs >= limitMs * SHARES.honest;
export const isTooMuch = (burden: Burden, limitMs = LIMIT_MS) =>
  burden.bytes >= LIMIT_BYTES || (burden.ms >= limitMs && isSlow(burden, limitMs));

/** Starts to measure; `thread` is the machine's name for the thread that does the work. */
export function measureBurden(thread: string | null): () => Burden {
  const look = () => {
    const ms = performance.now();
    return { ms, computedMs: readComputingTime(thread) ?? ms, bytes: process.memoryUsage.rss() };
  };
  const first = look();
  return () => {
    const now = look();
    return {
      ms: now.ms - first.ms,
      computedMs: now.computedMs - first.computedMs,
      bytes: now.bytes - first.bytes,
    };
  };
}

/** null where the machine doesn't tell: then all time counts. */
function readComputingTime(thread: string | null): number | null {
  try {
    const stat = readFileSync(`/proc/${thread}/stat`, "utf8");
    const fields = stat.slice(stat.lastIndexOf(")") + 2).split(" ");
    // In hundredths of a second: its own, and the machine's on its behalf. Opening the database took more than none.
    return 10 * (Number(fields[11]) + Number(fields[12])) || null;
  } catch {
    return null;
  }
}

/** Remembers who keeps the database from the others. */
export function createLedger(limitMs = LIMIT_MS) {
  const callers = new Map<string, { excessMs: number; until: number; restedAt: number; nextAt: number }>();
  const allowanceMs = limitMs * SHARES.allowance;
  return {
    charge(caller: string, burden: Burden) {
      if (burden.computedMs < limitMs * SHARES.moment && !isTooMuch(burden, limitMs)) return;
      const now = Date.now();
      for (const [name, { until, restedAt }] of callers) {
        if (Math.max(until, restedAt) <= now) callers.delete(name);
      }
      const known = callers.get(caller);
      const before = known && known.until > now ? known : { excessMs: 0, until: 0 };
      const excess = isTooMuch(burden, limitMs)
        ? allowanceMs / 2
        : Math.max(0, burden.computedMs - limitMs * SHARES.tolerated);
      const excessMs = before.excessMs + excess;
      // The hour begins with the first, and anew when it is enough.
      const isNewHour = excess > 0 && (before.excessMs === 0 || excessMs >= allowanceMs);
      callers.set(caller, {
        excessMs,
        until: isNewHour ? now + HOUR_MS : before.until,
        restedAt: Math.max(now, known?.restedAt ?? 0) + REST * burden.computedMs,
        nextAt: isSlow(burden, limitMs) ? now + 2 * burden.ms : 0,
      });
    },
    isRefused(caller: string): boolean {
      const known = callers.get(caller);
      return known !== undefined && known.until > Date.now() && known.excessMs >= allowanceMs;
    },
    /** How long the caller has to wait: after slow work others go first, for twice as long as it took. */
    restMs(caller: string): number {
      const { restedAt = 0, nextAt = 0 } = callers.get(caller) ?? {};
      return Math.max(0, nextAt - Date.now(), restedAt - REST * SHARES.credit * limitMs - Date.now());
    },
  };
}
