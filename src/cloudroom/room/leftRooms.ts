import { getDeviceStore } from "@/core";
import type { CloudRoom } from "../types";
import { createRecordKeeper } from "./recordKeeper";
import { addToLog } from "./roomLog";
import { type CloudRoomServices, getRealServices } from "./services";

const getKey = (userId: string) => `cloud-training-room-joined-${userId}`;

/**
 * A learner may leave a room before the guide has scored the last group, and no list leads back into an ended room. So
 * the lobby sees to it that the training comes into the history.
 */
export function createLeftRooms(
  given: Partial<CloudRoomServices> = {},
  store: Pick<Storage, "getItem" | "setItem" | "removeItem"> = getDeviceStore(),
) {
  return {
    remember(userId: string, roomId: string): void {
      try {
        store.setItem(getKey(userId), roomId);
      } catch {
        // Full: whoever stays until the end has the training in the history anyway.
      }
    },
    /** `openRooms`: all that the learner can join. */
    async settle(userId: string, openRooms: readonly CloudRoom[]): Promise<void> {
      const roomId = store.getItem(getKey(userId));
      if (!roomId || openRooms.some(({ id }) => id === roomId)) return;
      const services = { ...getRealServices(), ...given };
      const events = await services.getPort().fetchEventsAfter(roomId, 0);
      // Nobody else is told what has happened there.
      if (services.getUserId() !== userId) return;
      // Another room may have been joined meanwhile.
      if (store.getItem(getKey(userId)) === roomId) store.removeItem(getKey(userId));
      createRecordKeeper(services)(events.reduce(addToLog, []), (error) =>
        console.warn("[cloud-room] save cloud training history failed:", error),
      );
    },
  };
}
