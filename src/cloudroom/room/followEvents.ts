import { type CloudRole, type CloudRoomEvent, selectLatestRemoteEvent } from "@/engine";
import { parseCloudSelection } from "../catalogue";
import { CLOUD_INTERACTION_EVENT_TYPES } from "../eventTexts";
import type { CloudRoomState } from "../types";
import type { RoomLog } from "./roomLog";
import { findNewestOpen } from "./roomTrainings";

/** What the state has followed already, by `clientEventId`. */
export interface Followed {
  openId?: string;
  itemId?: string;
  messageId?: string;
}

const findNewest = (events: readonly CloudRoomEvent[], ...types: CloudRoomEvent["type"][]) =>
  events.find(({ type }) => types.includes(type));

/** The learner's own answer needs no message, least of all one over the next exercise. */
const isOwnAnswer = ({ type, senderRole }: CloudRoomEvent, role: CloudRole) =>
  type === "patient.input_submitted" && senderRole === role;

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
  { events, milestones }: RoomLog,
  role: CloudRole,
): { changes: Partial<CloudRoomState>; followed: Followed } {
  const open = findNewestOpen(milestones);
  const isNewlyOpened = !!open && open.clientEventId !== followed.openId;
  const changes: Partial<CloudRoomState> = isNewlyOpened ? openTraining(open, state) : {};
  // The backend has refused the only opening: the other device never got it.
  if (!open && followed.openId) changes.selection = { ...state.selection, itemIds: [] };

  // What was done before the training was opened belongs to another one.
  const openedAt = events.findIndex(({ clientEventId }) => clientEventId === open?.clientEventId);
  const sinceOpened = openedAt < 0 ? events : events.slice(0, openedAt);
  const step = findNewest(sinceOpened, "training.next_item", "training.previous_item");
  if (step && (isNewlyOpened || step.clientEventId !== followed.itemId)) {
    const { itemIndex } = step.payload;
    const current = changes.itemIndex ?? state.itemIndex;
    changes.itemIndex = Number.isInteger(itemIndex) ? Number(itemIndex) : current + 1;
  }

  const message = findNewest(sinceOpened, ...CLOUD_INTERACTION_EVENT_TYPES);
  if (message && message.clientEventId !== followed.messageId && !isOwnAnswer(message, role)) {
    changes.isPanelOpen = true;
  }

  const recording = findNewest(events, "recording.request", "recording.uploaded");
  return {
    changes: {
      ...changes,
      latestRemoteEvent: selectLatestRemoteEvent(events, role),
      interactionEvents: events.filter(({ type }) => CLOUD_INTERACTION_EVENT_TYPES.includes(type)),
      isRecordingRequested: role === "patient" && recording?.type === "recording.request",
    },
    followed: {
      openId: open?.clientEventId,
      itemId: step?.clientEventId,
      messageId: message?.clientEventId,
    },
  };
}

/** The item on screen, also when a training has gone beyond the ones that were chosen for it. */
export function findCurrentItemId(
  { selection, itemIndex }: CloudRoomState,
  { events }: RoomLog,
): string | undefined {
  const announced = findNewest(events, "training.next_item")?.payload.itemId;
  return selection.itemIds[itemIndex] ?? (typeof announced === "string" ? announced : undefined);
}
