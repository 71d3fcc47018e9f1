import { wait } from "@/core";
import type { CloudRole } from "@/engine";
import type { CloudPresenceSummary } from "../types";
import { summarizeCloudPresence } from "./presence";
import { type JoinRoomChannel, watchPresence } from "./roomChannel";

/** So long a list of rooms waits for the first word from the channel. */
const PATIENCE_MS = 2_000;
/** A channel may begin with an empty list, right before the one that tells who is there. */
const EMPTY_MS = 300;
/** The lobby asks again every few seconds; when it doesn't, it has been left. */
const IDLE_MS = 15_000;

interface Watch {
  roomId: string;
  presence: CloudPresenceSummary;
  firstNews: Promise<void>;
  leave: () => void;
}

/**
 * Tells who is in a room that looks as if it were over: between two trainings it does. One room at a time, and only from
 * outside, since a device can't be in the same channel twice.
 */
export function createRoomWatch(joinChannel: JoinRoomChannel) {
  let watch: Watch | undefined;
  let idle: ReturnType<typeof setTimeout> | undefined;
  let roomsEntered = 0;

  function stop(): void {
    clearTimeout(idle);
    watch?.leave();
    watch = undefined;
  }

  function start(roomId: string): Watch {
    let tellFirst = () => {};
    const news = new Promise<void>((resolve) => {
      tellFirst = resolve;
    });
    const firstNews = Promise.race([news, wait(PATIENCE_MS)]);
    const started: Watch = { roomId, presence: summarizeCloudPresence({}), firstNews, leave: () => {} };
    const show = (presence: CloudPresenceSummary) => {
      started.presence = presence;
      if (presence.participants.length > 0) tellFirst();
      else setTimeout(tellFirst, EMPTY_MS);
    };
    started.leave = joinChannel((services) => watchPresence(services, roomId, show)).leave;
    return started;
  }

  return {
    async isIn(role: CloudRole, roomId: string): Promise<boolean> {
      if (roomsEntered > 0) return false;
      if (watch?.roomId !== roomId) stop();
      watch ??= start(roomId);
      const asked = watch;
      clearTimeout(idle);
      idle = setTimeout(stop, IDLE_MS);
      await asked.firstNews;
      return asked.presence[`${role}Online`];
    },
    /** The device enters a room itself; the returned function tells that it has left. */
    enterRoom(): () => void {
      stop();
      roomsEntered += 1;
      return () => {
        roomsEntered -= 1;
      };
    },
  };
}
