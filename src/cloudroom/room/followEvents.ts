import { type CloudRole, type CloudRoomEvent, selectLatestRemoteEvent } from "@/engine";
import { parseCloudSelection } from "../catalogue";
import { CLOUD_INTERACTION_EVENT_TYPES } from "../eventTexts";
import type { CloudRoomState } from "../types";
import type { RoomLog } from "./roomLog";
import { findNewestOpen, findScoresOf, isResultWaiting } from "./roomTrainings";

/** The panel tells of messages among the last ones only. */
const SHOWN_EVENTS = 120;

const STEPS: readonly CloudRoomEvent["type"][] = ["training.next_item", "training.previous_item"];

/** What the state has followed already, by `clientEventId`. */
export interface Followed {
  openId?: string;
  newsId?: string;
}

const findNewest = (events: RoomLog, ...types: CloudRoomEvent["type"][]) =>
  events.find(({ type }) => types.includes(type));

const isMessage = ({ type }: CloudRoomEvent) => CLOUD_INTERACTION_EVENT_TYPES.includes(type);

/** An answer is news for the guide alone, and only the learner's: the panel must not open over the next exercise. */
const isNews = (event: CloudRoomEvent, role: CloudRole) =>
  isMessage(event) &&
  (event.type !== "patient.input_submitted" || (role === "therapist" && event.senderRole === "patient"));

const isFromGuide = (event: CloudRoomEvent) => isMessage(event) && event.senderRole === "therapist";

/** Where the steps lead from the first item; one that names no item goes one further. */
function findItemIndex(sinceOpened: RoomLog): number {
  const steps = sinceOpened
    .filter(({ type }) => STEPS.includes(type))
    .map(({ payload }) => payload.itemIndex);
  const named = steps.findIndex(Number.isInteger);
  return named < 0 ? steps.length : Number(steps[named]) + named;
}

/**
 * With the start that follows each opening and the end that follows a last score: the guide's page may have been gone
 * before it had sent them, and the learner would never see an exercise, or never its end.
 */
function addImplied(log: RoomLog): RoomLog {
  const open = findNewestOpen(log);
  const [scored] = findScoresOf(log, open);
  return log.flatMap((event) => {
    const { payload } = event;
    if (event === open)
      return [{ ...event, type: "training.start", payload: { ...payload, itemIndex: 0 } }, event];
    if (event !== scored || payload.action !== "complete") return event;
    return [{ ...event, type: "training.end", payload: { ...payload, source: "cloud-shell" } }, event];
  });
}

/**
 * What the training on screen obeys. It leads to where the room is, which isn't always where the last command led: the
 * guide's training also moves on by itself, after an answer given there. So one that starts late begins at the right
 * item, and one that went ahead of what the backend then refused comes back.
 */
function findCommand(log: RoomLog, role: CloudRole, itemIndex: number): CloudRoomEvent | null {
  const command = selectLatestRemoteEvent(addImplied(log), role);
  const leadsToItem = command && ["training.start", ...STEPS].includes(command.type);
  if (!leadsToItem || command.payload.itemIndex === itemIndex) return command;
  return {
    ...command,
    // Each event is obeyed once only.
    clientEventId: `${command.clientEventId}:${itemIndex}`,
    type: "training.next_item",
    payload: { ...command.payload, itemIndex },
  };
}

/**
 * Only what was recorded since answers a request, for the item that it named or a later one. What the learner had begun
 * before, for another item, may well arrive after it.
 */
function isRecordingAwaited(sinceOpened: RoomLog): boolean {
  const request = sinceOpened.findIndex(({ type }) => type === "recording.request");
  const sinceRequest = sinceOpened.slice(0, request + 1);
  const uploads = sinceRequest.filter(({ type }) => type === "recording.uploaded");
  const itemsSince = sinceRequest
    .filter((event) => !uploads.includes(event))
    .map(({ payload }) => payload.itemId);
  return request >= 0 && !uploads.some(({ payload }) => itemsSince.includes(payload.itemId));
}

type Panel = Pick<
  CloudRoomState,
  "isPanelOpen" | "isPanelBrief" | "hint" | "isRecordingRequested" | "isRecordingHeld"
>;

/** A brief panel shows the guide's last words and the recording: without them it only takes room from the exercise. */
export const isPanelIdle = (panel: Panel): boolean =>
  panel.isPanelOpen &&
  panel.isPanelBrief &&
  !panel.hint &&
  !panel.isRecordingRequested &&
  !panel.isRecordingHeld;

/** What an opening shows on both devices. */
function openTraining({ payload }: CloudRoomEvent, state: CloudRoomState) {
  const { openCount, groupIndex, isPanelOpen, isRecordingHeld } = state;
  const selection = parseCloudSelection(payload);
  const group = Number.isInteger(payload.groupIndex) ? Number(payload.groupIndex) : groupIndex;
  return {
    selection,
    choice: { moduleId: selection.moduleId, level: selection.level },
    openCount: openCount + 1,
    groupIndex: group,
    isPanelOpen: isPanelOpen && isRecordingHeld,
    isPanelBrief: isRecordingHeld,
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
  const itemIndex = findItemIndex(sinceOpened);
  const isRecordingRequested = role === "patient" && isRecordingAwaited(sinceOpened);
  const hasTask = isRecordingRequested || state.isRecordingHeld;
  // On a phone the next exercise would lie behind what was said about the last one.
  if (role === "patient" && itemIndex !== state.itemIndex && state.chatText === "") {
    if (hasTask) changes.isPanelBrief = true;
    else changes.isPanelOpen = false;
  }

  const isWaiting = isResultWaiting(log);
  const lastStep = sinceOpened.findIndex(({ type }) => STEPS.includes(type));
  const sinceStep = lastStep < 0 ? sinceOpened : sinceOpened.slice(0, lastStep);
  const lastSaid = sinceStep.find(isFromGuide);
  const news = sinceOpened.find((event) => isNews(event, role));
  if (news && news.clientEventId !== followed.newsId) {
    // Whoever comes late finds the exercise, not what was said about the ones before it.
    const isOld = !sinceStep.includes(news);
    const { isPanelOpen, isPanelBrief } = { ...state, ...changes };
    const isSent = role === "patient" && news.type === "recording.uploaded";
    if (isSent) changes.isPanelOpen = isPanelOpen && (hasTask || state.chatText !== "");
    else if (role === "therapist" || !isOld || isRecordingRequested) changes.isPanelOpen = true;
    // Nothing of the exercise is covered, unless the learner has opened the panel for more.
    if (news.senderRole !== role) changes.isPanelBrief = role === "patient" && (!isPanelOpen || isPanelBrief);
  }

  const latestRemoteEvent = findCommand(log, role, itemIndex);
  return {
    changes: {
      ...changes,
      itemIndex,
      latestRemoteEvent,
      interactionEvents: log.slice(0, SHOWN_EVENTS).filter(isMessage),
      isRecordingRequested,
      isResultWaiting: role === "therapist" && isWaiting,
      hasEnded: !isWaiting && latestRemoteEvent?.type === "training.end",
      hint: role === "patient" && lastSaid && lastSaid.type !== "recording.request" ? lastSaid : null,
    },
    followed: {
      openId: open?.clientEventId,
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
