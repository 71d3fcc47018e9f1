import type { CloudRoomEvent } from "@/engine";
import type { CloudTrainingRoomPort } from "./types";

type OnEvent = (event: CloudRoomEvent) => void;

const MAX_SEEN_IDS = 500;

interface CloudEventReceiverOptions {
  maxSeenClientEventIds?: number;
  /** A repeat may bring the number that the event lacked when it came first. */
  onRepeated?: OnEvent;
}

export interface CloudEventReceiver {
  /** False for an event that had come before, by whichever road. */
  receive: (event: CloudRoomEvent) => boolean;
  /** Takes what a catch-up has read: all events stored after the last number before a gap. */
  replay: (events: readonly CloudRoomEvent[]) => void;
  /** The highest number seen. Events below it may still be missing. */
  getLastSeq: () => number;
  /** Up to here nothing is missing. */
  getSeqBeforeGap: () => number;
  getSeenClientEventIdCount: () => number;
  reset: () => void;
}

/** Hands an event on unless it is among the last ones seen. */
function acceptCloudEventOnce(
  event: CloudRoomEvent,
  seenIds: Set<string>,
  onAccepted: OnEvent,
  limit = MAX_SEEN_IDS,
): boolean {
  if (seenIds.has(event.clientEventId)) return false;
  seenIds.add(event.clientEventId);
  for (const oldest of seenIds) {
    if (seenIds.size <= limit) break;
    seenIds.delete(oldest);
  }
  onAccepted(event);
  return true;
}

/** All roads by which an event reaches a room end here. Each event is accepted once. */
export function createCloudEventReceiver(
  onAccepted: OnEvent,
  { maxSeenClientEventIds = MAX_SEEN_IDS, onRepeated }: CloudEventReceiverOptions = {},
): CloudEventReceiver {
  const limit = Math.max(0, Math.floor(maxSeenClientEventIds));
  const seenIds = new Set<string>();
  let lastSeq = 0;
  let seqBeforeGap = 0;
  /** The backend numbers a room's events 1, 2, 3, …: these came before one that is missing. */
  const seqsAfterGap = new Set<number>();

  function closeGaps(): void {
    while (seqsAfterGap.delete(seqBeforeGap + 1)) seqBeforeGap += 1;
  }

  function noteSeq({ seq }: CloudRoomEvent): void {
    if (typeof seq !== "number") return;
    lastSeq = Math.max(lastSeq, seq);
    if (seq > seqBeforeGap) seqsAfterGap.add(seq);
    closeGaps();
  }

  function receive(event: CloudRoomEvent): boolean {
    noteSeq(event);
    const isNew = acceptCloudEventOnce(event, seenIds, onAccepted, limit);
    if (!isNew) onRepeated?.(event);
    return isNew;
  }

  return {
    receive,
    replay(events) {
      for (const event of events) receive(event);
      const readUpTo = events.at(-1)?.seq ?? 0;
      if (readUpTo <= seqBeforeGap) return;
      // A number that the backend hasn't got will not come: asking for it again and again would read all behind it.
      seqBeforeGap = readUpTo;
      for (const seq of seqsAfterGap) if (seq <= readUpTo) seqsAfterGap.delete(seq);
      closeGaps();
    },
    getLastSeq: () => lastSeq,
    getSeqBeforeGap: () => seqBeforeGap,
    getSeenClientEventIdCount: () => seenIds.size,
    reset() {
      seenIds.clear();
      seqsAfterGap.clear();
      lastSeq = 0;
      seqBeforeGap = 0;
    },
  };
}

/** Reads the stored events that no other road has brought; returns how many came, repeats included. */
export async function catchUpCloudEvents(
  port: Pick<CloudTrainingRoomPort, "fetchEventsAfter">,
  roomId: string,
  receiver: CloudEventReceiver,
): Promise<number> {
  const events = await port.fetchEventsAfter(roomId, receiver.getSeqBeforeGap());
  receiver.replay(events);
  return events.length;
}
