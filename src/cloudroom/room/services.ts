import {
  AUTH_SESSION_KEY,
  createPageHold,
  forgetRoomScore,
  getCurrentUser,
  getDeviceStore,
  keepRoomScore,
  type RoomScoreRow,
} from "@/core";
import { createCloudId, getDeviceSessionId } from "../events";
import { getCloudTrainingRoomPort } from "../port";
import type { CloudTrainingRoomPort } from "../types";
import { keepRoomResults } from "./roomResults";

/** What a room needs from outside; tests give their own. */
export interface CloudRoomServices {
  getPort: () => CloudTrainingRoomPort;
  now: () => number;
  newId: (prefix: string) => string;
  deviceSessionId: string;
  /** Empty once nobody is signed in. */
  getUserId: () => string;
  watchReturn: (onReturn: (trigger: "focus" | "visibility") => void) => () => void;
  /** While held, the page isn't closed or reloaded without a question. */
  holdPage: (isHeld: boolean) => void;
  confirm: (question: string) => boolean;
  /** Holds a score on the device until it is stored: the page may be gone before that. */
  keepRoomScore: (score: RoomScoreRow) => void;
  forgetRoomScore: (eventId: string) => void;
  /** Brings what the guide has scored into the learner's history. */
  keepRoomResults: () => Promise<void>;
}

function watchReturn(onReturn: (trigger: "focus" | "visibility") => void): () => void {
  const onFocus = () => onReturn("focus");
  const onVisibility = () => document.visibilityState === "visible" && onReturn("visibility");
  window.addEventListener("focus", onFocus);
  document.addEventListener("visibilitychange", onVisibility);
  return () => {
    window.removeEventListener("focus", onFocus);
    document.removeEventListener("visibilitychange", onVisibility);
  };
}

/** The device remembers a user for a while after the backend has ended the session. */
export const getSignedInUserId = (): string =>
  getDeviceStore().getItem(AUTH_SESSION_KEY) === null ? "" : (getCurrentUser()?.id ?? "");

export const getRealServices = (): CloudRoomServices => ({
  getPort: getCloudTrainingRoomPort,
  now: Date.now,
  newId: createCloudId,
  deviceSessionId: getDeviceSessionId(),
  getUserId: getSignedInUserId,
  watchReturn,
  holdPage: createPageHold(),
  confirm: (question) => window.confirm(question),
  keepRoomScore,
  forgetRoomScore,
  keepRoomResults,
});
