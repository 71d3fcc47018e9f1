import type { CloudRoomEvent } from "@/engine";

/** All that has happened in a room, the newest first. */
export type RoomLog = readonly CloudRoomEvent[];

/**
 * Puts an event where the backend's number says, so that all devices agree on the order, whatever came first. One
 * without a number was just made here, or came by broadcast: it is newer than all that have one.
 */
export function addToLog(log: RoomLog, event: CloudRoomEvent): RoomLog {
  const known = log.find(({ clientEventId }) => clientEventId === event.clientEventId);
  if (known && (event.seq === undefined || known.seq !== undefined)) return log;
  const placed = known ? { ...known, id: event.id, seq: event.seq } : event;
  const others = log.filter((other) => other !== known);
  const firstOlder = others.findIndex(({ seq = Infinity }) => seq <= (placed.seq ?? Infinity));
  const place = firstOlder < 0 ? others.length : firstOlder;
  return [...others.slice(0, place), placed, ...others.slice(place)];
}

const leads = ({ type, senderRole }: CloudRoomEvent): boolean =>
  senderRole === "therapist" && /^training\.|^recording\.request$/.test(type);

/** Whether the guide has gone on at another device since: sent late, this would call the learner back. */
export const isOvertaken = (log: RoomLog, event: CloudRoomEvent): boolean =>
  leads(event) &&
  log.some(
    (other) =>
      leads(other) &&
      other.seq !== undefined &&
      other.deviceSessionId !== event.deviceSessionId &&
      other.createdAt > event.createdAt,
  );

/** One with a number is stored, whatever was refused after that: the other device has it, too. */
export const removeFromLog = (log: RoomLog, event: CloudRoomEvent): RoomLog =>
  log.filter(({ clientEventId, seq }) => clientEventId !== event.clientEventId || seq !== undefined);
