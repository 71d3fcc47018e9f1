import { readFileSync } from "node:fs";

/** A request may have the database for so long, or take so much memory, while all others wait. */
const LIMIT_MS = 8000;
const LIMIT_BYTES = 1024 ** 3;
/** No honest request computes for so long. On a busy machine each takes longer, without computing more. */
const HONEST_MS = 2000;
/** What a request computes beyond this is held against its account, on old machines, too: three times an honest one. */
const TOLERATED_MS = LIMIT_MS / 2;
/** So much of it in an hour, as two requests make that were stopped, and the account is refused. */
const ALLOWANCE_MS = 2 * (LIMIT_MS - TOLERATED_MS);
const HOUR_MS = 3_600_000;

export type Burden = { ms: number; computedMs: number; bytes: number };

export const isSlow = ({ computedMs }: Burden) => computedMs >= HONEST_MS;
export const isTooMuch = (burden: Burden) =>
  burden.bytes >= LIMIT_BYTES || (burden.ms >= LIMIT_MS && isSlow(burden));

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

/** Remembers which accounts keep the database from the others. */
export function createLedger() {
  const accounts = new Map<string, { excessMs: number; until: number }>();
  return {
    charge(account: string, burden: Burden) {
      const known = accounts.get(account);
      const current = known && known.until > Date.now() ? known : null;
      const excess = isTooMuch(burden) ? ALLOWANCE_MS / 2 : Math.max(0, burden.computedMs - TOLERATED_MS);
      const excessMs = (current?.excessMs ?? 0) + excess;
      // The hour begins with the first, and anew when it is enough.
      const until = current && excessMs < ALLOWANCE_MS ? current.until : Date.now() + HOUR_MS;
      if (excess > 0) accounts.set(account, { excessMs, until });
    },
    isRefused(account: string): boolean {
      const known = accounts.get(account);
      if (known && known.until <= Date.now()) accounts.delete(account);
      return known !== undefined && known.until > Date.now() && known.excessMs >= ALLOWANCE_MS;
    },
  };
}
