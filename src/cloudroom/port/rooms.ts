/*
 * Creates, loads and lists rows of the `cloud_rooms` table for the signed-in user. Errors returned
 * for that table are thrown through `throwIfCloudError`, while the guide check and the name lookup
 * behind a list only make it poorer. A listing runs in order: backend time, query, check of one
 * ended room, guide names.
 */
import type { BackendClient, TrainingLanguage } from "@/core";
import type { CloudRole } from "@/engine";
import { type CloudRoomRow, mapCloudRoomRow } from "../events";
import type { CloudRoom } from "../types";
import { throwIfCloudError } from "./errors";

const LISTED_FOR_MS = 24 * 60 * 60 * 1000;
/**
 * Applied by the query, before ended rooms are dropped, so a list may come out shorter although
 * older rooms are still open.
 */
const LISTED_ROOMS = 20;

export async function requireCloudUserId({ auth }: BackendClient): Promise<string> {
  const { data, error } = await auth.getSession();
  throwIfCloudError(error, "load current Supabase user");
  const userId = data.session?.user.id;
  if (!userId) throw new Error("Cloud training room requires an authenticated user.");
  return userId;
}

export async function createRoom(client: BackendClient, appId: string, patientId: string): Promise<string> {
  const therapistId = await requireCloudUserId(client);
  const row = { app_id: appId, patient_id: patientId, therapist_id: therapistId, status: "waiting" };
  const { data, error, status } = await client.from("cloud_rooms").insert(row).select("id").maybeSingle();
  // The HTTP status belongs to the response, not to the error, so it is merged in. A null error
  // stays null and nothing is thrown.
  throwIfCloudError(error && { status, ...error }, "create cloud room");
  if (!data?.id) throw new Error("Cloud room insert did not return an id.");
  return String(data.id);
}

export async function getRoom(client: BackendClient, roomId: string): Promise<CloudRoom> {
  const { data, error, status } = await client.from("cloud_rooms").select("*").eq("id", roomId).maybeSingle();
  throwIfCloudError(error && { status, ...error }, "load cloud room");
  // `maybeSingle` answers a missing row with null data and no error, so the not-found cause is
  // built here.
  if (!data)
    throw new Error(`Cloud room ${roomId} was not found.`, { cause: { code: "PGRST116", status: 404 } });
  return mapCloudRoomRow(data as CloudRoomRow);
}

export async function findPatientLanguage(
  client: BackendClient,
  roomId: string,
): Promise<TrainingLanguage | undefined> {
  const { patientId } = await getRoom(client, roomId);
  const profile = client.from("profiles").select("training_language").eq("id", patientId);
  const { data, error, status } = await profile.maybeSingle();
  throwIfCloudError(error && { status, ...error }, "load the learner's language");
  const language = data?.training_language;
  // A missing profile or any other value gives undefined, which leaves the choice to the caller.
  return language === "cantonese" || language === "mandarin" ? language : undefined;
}

/** When the backend gave this device its session, by the backend's clock: the device's may be a day ahead. */
async function getBackendTime({ auth }: BackendClient): Promise<number | undefined> {
  const { session } = (await auth.getSession()).data;
  // Both fields are in seconds: `expires_at` 1700003600 less `expires_in` 3600 is 1700000000,
  // times 1000 for milliseconds. Without a session the result is undefined and the caller falls
  // back on `deviceTime`.
  return session?.expires_at && (session.expires_at - session.expires_in) * 1000;
}

async function isMyGuide(client: BackendClient, guideId: string): Promise<boolean> {
  // The error is not read: a failed call leaves no `true` in `data`, so it counts as "not my
  // guide".
  const { data } = await client.rpc("is_my_guide", { p_guide: guideId });
  return data === true;
}

interface RoomQuestion {
  /** Who asks, and joins. */
  role: CloudRole;
  appId: string;
  userId: string;
  deviceTime: number;
  isIn: (role: CloudRole, roomId: string) => Promise<boolean>;
}

/** The rooms that somebody can join, the newest first. One that has ended is among them while the other is in it. */
export async function listOpenRooms(
  client: BackendClient,
  { role, appId, userId, deviceTime, isIn }: RoomQuestion,
): Promise<CloudRoom[]> {
  const now = (await getBackendTime(client)) ?? deviceTime;
  const { data, error } = await client
    .from("cloud_rooms")
    .select("*")
    .eq("app_id", appId)
    .eq(`${role}_id`, userId)
    .in("status", ["waiting", "active", "ended"])
    .gte("created_at", new Date(now - LISTED_FOR_MS).toISOString())
    .order("created_at", { ascending: false })
    .limit(LISTED_ROOMS);
  throwIfCloudError(error, `list ${role === "patient" ? "learner" : "guide"} cloud rooms`);
  const rooms = ((data ?? []) as CloudRoomRow[]).map(mapCloudRoomRow);
  // The rows come newest first, so this is the newest ended room, the only one that is asked
  // about.
  const lastEnded = rooms.find(({ status }) => status === "ended");
  // Each step runs only if the one before held: without an ended room there is no further request.
  // A patient's list also needs the room's therapist to be still their guide.
  const goesOn =
    lastEnded &&
    (await isIn(role === "patient" ? "therapist" : "patient", lastEnded.id)) &&
    (role === "therapist" || (await isMyGuide(client, lastEnded.therapistId)));
  const open = rooms.flatMap((room): CloudRoom[] => {
    // The ended room is shown as "waiting" in the returned copy only; its stored row keeps its
    // status.
    if (room.status !== "ended") return [room];
    return goesOn && room === lastEnded ? [{ ...room, status: "waiting" }] : [];
  });
  return attachGuideNames(client, open);
}

/** A list without names is still good. */
async function attachGuideNames(client: BackendClient, rooms: CloudRoom[]): Promise<CloudRoom[]> {
  // Several rooms may share a guide, so each id is asked for once, and empty ones are left out.
  const guideIds = [...new Set(rooms.map(({ therapistId }) => therapistId).filter(Boolean))];
  if (guideIds.length === 0) return rooms;
  const { data, error } = await client.from("profiles").select("id, name, username").in("id", guideIds);
  if (error) {
    console.warn("[cloud-room] guide profile lookup failed:", error.message || error.code);
    return rooms;
  }
  const guides = new Map(data.map((guide) => [guide.id, guide]));
  return rooms.map((room) => {
    const guide = guides.get(room.therapistId);
    // A room whose guide has no profile row stays as it was, without the name fields.
    return guide
      ? { ...room, therapistName: guide.name ?? "", therapistUsername: guide.username ?? "" }
      : room;
  });
}
