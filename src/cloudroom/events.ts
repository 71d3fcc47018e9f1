/*
 * Translates events and rooms between the backend's rows and the objects used in the app, and
 * makes the ids that events carry. The device id is kept in the tab's session storage, with a
 * store in memory behind it for when the former is blocked or full.
 */
import { createId, createMemoryStore } from "@/core";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "@/engine";
import type { CloudRoom, CloudRoomStatus } from "./types";

export const CLOUD_APP_ID = "aphasia";

export const createCloudId = (prefix: string): string => `${prefix}-${createId()}`;

const DEVICE_KEY = "cloud-training-room-device-session-id";

/**
 * One store for the whole page: getTabStore falls back to it, and getDeviceSessionId keeps its
 * copy there.
 */
const memory = createMemoryStore();

/** A browser that blocks site data throws on the mere mention of the tab's store. */
export function getTabStore(): Pick<Storage, "getItem" | "setItem"> {
  try {
    // The fallback here is for surroundings that have no sessionStorage at all, where reading it
    // gives undefined and doesn't throw.
    return globalThis.sessionStorage ?? memory;
  } catch {
    return memory;
  }
}

/** The same in every room that this browser tab enters. */
export function getDeviceSessionId(store = getTabStore()): string {
  // The second lookup finds an id that the tab's store refused earlier; without it, each call
  // would then make a new one.
  const known = store.getItem(DEVICE_KEY) ?? memory.getItem(DEVICE_KEY);
  if (known) return known;
  const id = createCloudId("device-session");
  // Written before the tab's store, so the id is already remembered if that one throws.
  memory.setItem(DEVICE_KEY, id);
  try {
    store.setItem(DEVICE_KEY, id);
  } catch {
    // Full: the page remembers it by itself.
  }
  return id;
}

export interface CloudEventRow {
  /** Given by the backend, as is `seq`. */
  id?: string;
  room_id: string;
  session_id: string;
  seq?: number;
  client_event_id: string;
  device_session_id: string;
  sender_id: string;
  sender_role: CloudRole;
  event_type: CloudRoomEventType;
  payload: Record<string, unknown> | null;
  created_at: string;
}

/**
 * The one event_type fills both type and eventType, and a null payload becomes an empty object.
 */
export function mapCloudEventRow(row: CloudEventRow): CloudRoomEvent {
  return {
    id: row.id,
    roomId: row.room_id,
    sessionId: row.session_id,
    seq: row.seq,
    clientEventId: row.client_event_id,
    deviceSessionId: row.device_session_id,
    senderId: row.sender_id,
    senderRole: row.sender_role,
    type: row.event_type,
    eventType: row.event_type,
    payload: row.payload ?? {},
    createdAt: row.created_at,
  };
}

/**
 * The id isn't sent, as the backend gives it. The key seq is left out when undefined, and
 * eventType wins over type if the two differ.
 */
export function toCloudEventRow(event: CloudRoomEvent): CloudEventRow {
  return {
    room_id: event.roomId,
    session_id: event.sessionId,
    ...(event.seq !== undefined && { seq: event.seq }),
    client_event_id: event.clientEventId,
    device_session_id: event.deviceSessionId,
    sender_id: event.senderId,
    sender_role: event.senderRole,
    event_type: event.eventType ?? event.type,
    payload: event.payload ?? {},
    created_at: event.createdAt,
  };
}

export interface CloudRoomRow {
  id: string;
  app_id: string;
  patient_id: string;
  therapist_id: string;
  status: CloudRoomStatus;
  current_view: string | null;
  current_session: Record<string, unknown> | null;
  control_owner: string | null;
  created_at: string;
  started_at: string | null;
  ended_at: string | null;
}

/**
 * Null in a row means "not set" and becomes undefined, which the optional fields of CloudRoom use
 * for it.
 */
export function mapCloudRoomRow(row: CloudRoomRow): CloudRoom {
  return {
    id: row.id,
    appId: row.app_id,
    patientId: row.patient_id,
    therapistId: row.therapist_id,
    status: row.status,
    currentView: row.current_view ?? undefined,
    currentSession: row.current_session ?? undefined,
    controlOwner: row.control_owner ?? undefined,
    createdAt: row.created_at,
    startedAt: row.started_at ?? undefined,
    endedAt: row.ended_at ?? undefined,
  };
}
