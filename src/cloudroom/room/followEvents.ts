import { type CloudRole, type CloudRoomEvent, selectLatestRemoteEvent } from "@/engine";
import { parseCloudSelection } from "../catalogue";
import { CLOUD_INTERACTION_EVENT_TYPES } from "../eventTexts";
import type { CloudRoomState } from "../types";
import type { RoomLog } from "./roomLog";
import { findNewestOpen } from "./roomTrainings";

/** The panel tells of messages among the last ones only. */
const SHOWN_EVENTS = 120;

/** What the state has followed already, by `clientEventId`. */
export interface Followed {
  openId?: string;
  itemId?: string;
  newsId?: string;
}

const findNewest = (events: RoomLog, ...types: CloudRoomEvent["type"][]) =>
  events.find(({ type }) => types.includes(type));

const isMessage = ({ type }: CloudRoomEvent) => CLOUD_INTERACTION_EVENT_TYPES.includes(type);

/** An answer given on this side is no news here, least of all over the next exercise. */
const isNews = (event: CloudRoomEvent, role: CloudRole) =>
  isMessage(event) && !(event.type === "patient.input_submitted" && event.senderRole === role);

/** What an opening shows on both devices, from its first item on. */
function openTraining({ payload }: CloudRoomEvent, { openCount, groupIndex }: CloudRoomState) {
  const group = Number.isInteger(payload.groupIndex) ? Number(payload.groupIndex) : groupIndex;
  return {
    selection: parseCloudSelection(payload),
    itemIndex: 0,
    openCount: openCount + 1,
    groupIndex: group,
    isPanelOpen: false,
  };
}

/** Brings the state up to what has happened in the room. Each event changes it once, however often it comes. */
export function followEvents(
  state: CloudRoomState,
  followed: Followed,
  log: RoomLog,
  role: CloudRole,
): { changes: Partial<CloudRoomState>; followed: Followed } {
  const open = findNewestOpen(log);
  const isNewlyOpened = !!open && open.clientEventId !== followed.openId;
  const changes: Partial<CloudRoomState> = isNewlyOpened ? openTraining(open, state) : {};
  // The backend has refused the only opening: the other device never got it.
  if (!open && followed.openId) changes.selection = { ...state.selection, itemIds: [] };

  // What was done before the training was opened belongs to another one.
  const sinceOpened = open ? log.slice(0, log.indexOf(open)) : log;
  const step = findNewest(sinceOpened, "training.next_item", "training.previous_item");
  if (step && (isNewlyOpened || step.clientEventId !== followed.itemId)) {
    const { itemIndex } = step.payload;
    const current = changes.itemIndex ?? state.itemIndex;
    changes.itemIndex = Number.isInteger(itemIndex) ? Number(itemIndex) : current + 1;
  }

  const news = sinceOpened.find((event) => isNews(event, role));
  if (news && news.clientEventId !== followed.newsId) changes.isPanelOpen = true;

  const recording = findNewest(log, "recording.request", "recording.uploaded");
  return {
    changes: {
      ...changes,
      latestRemoteEvent: selectLatestRemoteEvent(log, role),
      interactionEvents: log.slice(0, SHOWN_EVENTS).filter(isMessage),
      isRecordingRequested: role === "patient" && recording?.type === "recording.request",
    },
    followed: {
      openId: open?.clientEventId,
      itemId: step?.clientEventId,
      newsId: news?.clientEventId,
    },
  };
}

/** The item on screen, also when a training has gone beyond the ones that were chosen for it. */
export function findCurrentItemId(
  { selection, itemIndex }: CloudRoomState,
  log: RoomLog,
): string | undefined {
  const announced = findNewest(log, "training.next_item")?.payload.itemId;
  return selection.itemIds[itemIndex] ?? (typeof announced === "string" ? announced : undefined);
}
