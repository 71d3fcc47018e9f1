import type { DeviceStore } from "../config";

const STORE_KEY = "aphasia_due_plan_ticks";
/** Longer than any plan. */
const KEPT_MS = 14 * 24 * 60 * 60 * 1000;

/** A saved training that the weekly plan hasn't heard of yet. */
interface DueTick {
  /** The training's record. */
  id: string;
  userId: string;
  module: string;
  /** Plans go by the day. */
  day: string;
}

/** Who closes the page right after a training, or in the middle of one, finds it ticked off the next time. */
export function createDueTicks(store: DeviceStore, now: () => number) {
  const isKept = ({ day }: DueTick) => now() - Date.parse(day) < KEPT_MS;
  /** What this page ticks off itself. */
  const own = new Set<string>();

  function read(): DueTick[] {
    try {
      const ticks = JSON.parse(store.getItem(STORE_KEY) ?? "[]");
      return Array.isArray(ticks) ? ticks : [];
    } catch {
      return [];
    }
  }

  function write(ticks: readonly DueTick[]): void {
    try {
      if (ticks.length > 0) store.setItem(STORE_KEY, JSON.stringify(ticks));
      else store.removeItem(STORE_KEY);
    } catch {
      // A full device: the tick is lost only if the page closes now.
    }
  }

  return {
    add(id: string, userId: string, module: string, endedAt: Date): void {
      own.add(id);
      write([
        ...read().filter((tick) => isKept(tick) && tick.id !== id),
        { id, userId, module, day: endedAt.toDateString() },
      ]);
    },
    remove(id: string): void {
      const ticks = read();
      if (ticks.length > 0) write(ticks.filter((tick) => tick.id !== id));
    },
    /** What an earlier page has left undone. */
    findLeft: (userId: string): DueTick[] =>
      read().filter((tick) => tick.userId === userId && isKept(tick) && !own.has(tick.id)),
  };
}
