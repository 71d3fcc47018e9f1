import type { DeviceStore } from "../config";

const STORE_KEY = "aphasia_due_plan_ticks";
/** Longer than any plan. */
const KEPT_MS = 14 * 24 * 60 * 60 * 1000;

/** A finished training that the weekly plan hasn't heard of yet. */
interface DueTick {
  /** The training's record. */
  id: string;
  userId: string;
  module: string;
  /** Plans go by the day. */
  day: string;
}

/** They wait until the plan can be read, on this page or a later one. */
export function createDueTicks(store: DeviceStore, now: () => number) {
  /** What the device had no room for waits as long as the page is open. */
  let unkept: DueTick[] = [];
  const isKept = ({ day }: DueTick) => now() - Date.parse(day) < KEPT_MS;

  function read(): DueTick[] {
    try {
      const ticks = JSON.parse(store.getItem(STORE_KEY) ?? "[]");
      return Array.isArray(ticks) ? ticks.filter(isKept) : [];
    } catch {
      return [];
    }
  }

  function write(ticks: readonly DueTick[]): void {
    if (ticks.length > 0) store.setItem(STORE_KEY, JSON.stringify(ticks));
    else store.removeItem(STORE_KEY);
  }

  function remove(id: string): void {
    unkept = unkept.filter((tick) => tick.id !== id);
    const ticks = read();
    if (ticks.some((tick) => tick.id === id)) write(ticks.filter((tick) => tick.id !== id));
  }

  return {
    add(id: string, userId: string, module: string, endedAt: Date): void {
      remove(id);
      const tick = { id, userId, module, day: endedAt.toDateString() };
      try {
        write([...read(), tick]);
      } catch {
        unkept.push(tick);
      }
    },
    remove,
    find: (userId: string): DueTick[] => [...read(), ...unkept].filter((tick) => tick.userId === userId),
  };
}
