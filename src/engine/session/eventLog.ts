/*
 * Keeps each session's events in memory, in the order they were logged, and copies them to the
 * device's store at every tenth one. The list in memory is the full one; the stored copy lacks the
 * speech recordings and may be missing, since a failing write is passed over. The functions
 * exported at the end share one log.
 */
import { type DeviceStore, getDeviceStore } from "@/core";
import type { GEFEvent, GEFEventMeta, GEFEventType } from "../types";

export const GEF_SNAPSHOT_KEY_PREFIX = "gef_snapshot_";
const SNAPSHOT_EVERY = 10;

export function createGEFSessionId(): string {
  return `gef_${Date.now()}_${Math.random().toString(36).slice(2, 8)}`;
}

export interface GEFEventLog {
  logGEFEvent: (
    sessionId: string,
    type: GEFEventType,
    data: Record<string, unknown>,
    meta?: GEFEventMeta,
  ) => GEFEvent;
  getGEFEvents: (sessionId: string) => GEFEvent[];
  clearGEFEvents: (sessionId: string) => void;
}

export function createEventLog(getStore: () => DeviceStore = getDeviceStore): GEFEventLog {
  const eventsBySession = new Map<string, GEFEvent[]>();
  // Counts across the sessions of one log, so two events of the same millisecond still get
  // different ids.
  let eventCount = 0;

  return {
    logGEFEvent(sessionId, type, data, meta = {}) {
      const now = Date.now();
      // `meta` is spread before the type, the time and the data, so it can't replace those.
      const event: GEFEvent = {
        id: `gef_evt_${now}_${++eventCount}`,
        sessionId,
        ...meta,
        type,
        timestamp: new Date(now).toISOString(),
        data,
      };
      const events = eventsBySession.get(sessionId) ?? [];
      eventsBySession.set(sessionId, events);
      events.push(event);
      // At 10, 20 or 30 events the whole list replaces the snapshot before it; up to nine later
      // events are in memory only.
      if (events.length % SNAPSHOT_EVERY === 0) saveSnapshot(getStore(), sessionId, events);
      return event;
    },

    // A new array, so later events don't lengthen a list already handed out. The event objects in
    // it are shared.
    getGEFEvents: (sessionId) => [...(eventsBySession.get(sessionId) ?? [])],

    clearGEFEvents(sessionId) {
      eventsBySession.delete(sessionId);
      try {
        getStore().removeItem(GEF_SNAPSHOT_KEY_PREFIX + sessionId);
      } catch {
        // The snapshot goes at sign-out at the latest.
      }
    },
  };
}

function saveSnapshot(store: DeviceStore, sessionId: string, events: readonly GEFEvent[]): void {
  try {
    store.setItem(GEF_SNAPSHOT_KEY_PREFIX + sessionId, JSON.stringify(withoutRecordings(events)));
  } catch {
    // A full store: the log lives on in memory.
  }
}

/** One recording would fill the device's small store and push out the learner's training history. */
export function withoutRecordings(events: readonly GEFEvent[]): GEFEvent[] {
  return events.map((event) =>
    event.type === "item_input_received" && event.data.inputType === "speech"
      ? { ...event, data: { ...event.data, inputValue: "" } }
      : event,
  );
}

export const { logGEFEvent, getGEFEvents, clearGEFEvents } = createEventLog();
