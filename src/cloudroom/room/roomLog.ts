import type { CloudRoomEvent, CloudRoomEventType } from "@/engine";

const SHOWN_EVENTS = 120;

/** From these the learner's record is built, however much is said in between: all of them are kept. */
const MILESTONES: readonly CloudRoomEventType[] = ["training.open", "therapist.score", "training.end"];

type Events = readonly CloudRoomEvent[];

/** What has happened in a room, the newest first. */
export interface RoomLog {
  /** The last ones of every kind. */
  events: Events;
  /** Every opened training, every score and every end. */
  milestones: Events;
}

export const EMPTY_LOG: RoomLog = { events: [], milestones: [] };

/**
 * Puts an event where the backend's number says, so that all devices agree on the order, whatever came first. One
 * without a number was just made here, or came by broadcast: it is newer than all that have one.
 */
function putInOrder(events: Events, event: CloudRoomEvent): Events {
  const known = events.find(({ clientEventId }) => clientEventId === event.clientEventId);
  if (known && (event.seq === undefined || known.seq !== undefined)) return events;
  const placed = known ? { ...known, id: event.id, seq: event.seq } : event;
  const others = events.filter((other) => other !== known);
  const firstOlder = others.findIndex(({ seq = Infinity }) => seq <= (placed.seq ?? Infinity));
  const place = firstOlder < 0 ? others.length : firstOlder;
  return [...others.slice(0, place), placed, ...others.slice(place)];
}

const isMilestone = ({ type }: CloudRoomEvent) => MILESTONES.includes(type);

export const addToLog = ({ events, milestones }: RoomLog, event: CloudRoomEvent): RoomLog => ({
  events: putInOrder(events, event).slice(0, SHOWN_EVENTS),
  milestones: isMilestone(event) ? putInOrder(milestones, event) : milestones,
});

export function removeFromLog({ events, milestones }: RoomLog, event: CloudRoomEvent): RoomLog {
  const isOther = ({ clientEventId }: CloudRoomEvent) => clientEventId !== event.clientEventId;
  return { events: events.filter(isOther), milestones: milestones.filter(isOther) };
}
