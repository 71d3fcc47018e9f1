const DAY_MS = 24 * 3_600_000;
/** So long must nobody have asked for anything. */
const QUIET_MS = 5000;
const STEP_MS = 1000;

const LIST = `select format('%I.%I', schemaname, relname) as name from pg_stat_user_tables`;

/**
 * Other databases clear away old rows and count anew by themselves; the embedded one doesn't, and its answers would
 * take longer from month to month. So it happens here once a day, in steps of a fraction of a second: whoever comes in
 * between is served first, and what a stopped server left is done after the next start.
 */
export function tidyDaily(run: (statement: string) => Promise<{ name: string }[]>) {
  let usedAt = Date.now();
  let begunAt = 0;
  let steps: string[] = [];

  async function takeStep() {
    const now = Date.now();
    if (now - usedAt < QUIET_MS) return;
    if (steps.length === 0 && now - begunAt >= DAY_MS) {
      begunAt = now;
      steps = (await run(LIST)).flatMap(({ name }) => [`vacuum ${name}`, `analyze ${name}`]);
    }
    const step = steps.shift();
    if (step) await run(step);
  }

  const timer = setInterval(() => void takeStep().catch(() => {}), STEP_MS).unref();
  return {
    /** Somebody wants something. */
    putOff() {
      usedAt = Date.now();
    },
    stop: () => clearInterval(timer),
  };
}
