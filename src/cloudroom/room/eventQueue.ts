import type { CloudRoomEvent } from "@/engine";
import { isPassingFailure } from "../port";

const RETRY_MS = 1_500;

/** "waiting": the network is away, and the event goes out as soon as it is back. "refused": it never will. */
export type SendOutcome = "stored" | "waiting" | "refused";

interface QueueOptions {
  send: (event: CloudRoomEvent) => Promise<void>;
  onFailure: (event: CloudRoomEvent, error: unknown, outcome: SendOutcome) => void;
  /** All that waited has gone out. */
  onEmpty: () => void;
}

/**
 * Sends a room's events one after the other, so that they are stored in the order in which they happened here, also
 * after the connection was lost. None is dropped unless the backend refuses it.
 */
export function createEventQueue({ send, onFailure, onEmpty }: QueueOptions) {
  const entries: { event: CloudRoomEvent; settle: (outcome: SendOutcome) => void }[] = [];
  let isSending = false;
  let retry: ReturnType<typeof setTimeout> | undefined;

  async function sendAll(): Promise<void> {
    if (isSending) return;
    isSending = true;
    clearTimeout(retry);
    for (let entry = entries[0]; entry; entry = entries[0]) {
      try {
        await send(entry.event);
        entry.settle("stored");
      } catch (error) {
        const outcome = isPassingFailure(error) ? "waiting" : "refused";
        onFailure(entry.event, error, outcome);
        entry.settle(outcome);
        if (outcome === "waiting") break;
      }
      entries.shift();
    }
    isSending = false;
    if (entries.length === 0) return onEmpty();
    for (const { settle } of entries) settle("waiting");
    retry = setTimeout(sendAll, RETRY_MS);
  }

  return {
    isEmpty: () => entries.length === 0,
    /** Answers when the event is stored, or when that has failed for now. */
    add(event: CloudRoomEvent): Promise<SendOutcome> {
      return new Promise((settle) => {
        entries.push({ event, settle });
        void sendAll();
      });
    },
  };
}
