/*
 * Builds the port through which a cloud room reaches the backend: rooms, stored events, recordings
 * and the live channel. Reading and sending events each run under a deadline that adapts to the
 * line. An event gets the same address rewriting whether it was fetched from the table or arrived
 * live, so a recording plays on this device either way. Subscribing to a room also ends any
 * watching from outside, because the device can't be in one channel twice.
 */
import { BACKEND_URL, type BackendClient } from "@/core";
import type { CloudRole, CloudRoomEvent } from "@/engine";
import { type CloudEventRow, mapCloudEventRow } from "../events";
import type { CloudAudioUploadRequest, CloudAudioUploadResult, CloudTrainingRoomPort } from "../types";
import { buildCloudAudioPath, normalizeCloudAudioMimeType, reachRecording } from "./audioPath";
import { throwIfCloudError } from "./errors";
import { type AskPatiently, createPatience } from "./patience";
import { createRoomChannels, openRoomChannel } from "./roomChannel";
import { createRoom, findPatientLanguage, getRoom, listOpenRooms, requireCloudUserId } from "./rooms";
import { createRoomWatch } from "./roomWatch";
import { sendCloudEvent } from "./sendEvent";

const AUDIO_BUCKET = "cloud-audio";
const PLAYABLE_FOR_SECONDS = 3600;
const EVENT_PAGE = 200;
const READ_PATIENCE_MS = 10_000;
const SEND_PATIENCE_MS = 5_000;

/** Reads on until nothing more comes: the backend may answer fewer rows at a time than asked for. */
async function fetchEventsAfter(
  client: BackendClient,
  roomId: string,
  seq: number,
  ask: AskPatiently,
): Promise<CloudRoomEvent[]> {
  const events: CloudRoomEvent[] = [];
  for (;;) {
    // Each page starts after the last event already read, or after the caller's seq at first. The
    // ascending order makes that last event the highest, so none is repeated.
    const { data, error } = await ask((signal) =>
      client
        .from("cloud_room_events")
        .select("*")
        .eq("room_id", roomId)
        .gt("seq", events.at(-1)?.seq ?? seq)
        .order("seq", { ascending: true })
        .limit(EVENT_PAGE)
        .abortSignal(signal)
        // The room asks again in a moment anyway.
        .retry(false),
    );
    throwIfCloudError(error, "fetch cloud room events");
    const rows = (data ?? []) as CloudEventRow[];
    // Only an empty page ends the loop, as a short one may just be the backend's own limit. Events
    // 5 to 8, given two at a time, take three requests: after 4, after 6 and after 8.
    if (rows.length === 0) return events;
    events.push(...rows.map(mapCloudEventRow));
  }
}

async function uploadAudio(
  client: BackendClient,
  request: CloudAudioUploadRequest,
  now: () => number,
): Promise<CloudAudioUploadResult> {
  // Comes before the upload, so that a failure here leaves no file behind.
  const uploaderId = await requireCloudUserId(client);
  const bucket = (await client.loadServices()).storage.from(AUDIO_BUCKET);
  const storagePath = buildCloudAudioPath(request, { now });
  const mimeType = normalizeCloudAudioMimeType(request.mimeType);

  // The library sends a blob's own type, whatever it is told.
  const sound = new Blob([request.blob], { type: mimeType });
  // With upsert off, a path already in use gives an error and the file there is kept.
  const stored = await bucket.upload(storagePath, sound, { contentType: mimeType, upsert: false });
  throwIfCloudError(stored.error, "upload cloud room audio");

  const row = {
    room_id: request.roomId,
    patient_id: request.patientId,
    app_id: request.appId,
    module_or_game_id: request.moduleOrGameId,
    item_id: request.itemId ?? null,
    storage_path: storagePath,
    mime_type: mimeType,
    duration_ms: request.durationMs,
    uploaded_by: uploaderId,
  };
  // The row follows the file, so it can't name a path under which nothing was stored.
  const indexed = await client.from("cloud_audio_index").insert(row).select("id").maybeSingle();
  throwIfCloudError(indexed.error, "save cloud room audio index");

  const signed = await bucket.createSignedUrl(storagePath, PLAYABLE_FOR_SECONDS);
  throwIfCloudError(signed.error, "create cloud room audio signed URL");
  return {
    audioId: String(indexed.data?.id ?? ""),
    storagePath,
    playableUrl: signed.data?.signedUrl ?? "",
  };
}

export function createBackendCloudRoomPort(
  client: BackendClient,
  { now = Date.now, backendUrl = BACKEND_URL } = {},
): CloudTrainingRoomPort {
  const joinRoomChannel = createRoomChannels(client);
  const roomWatch = createRoomWatch(joinRoomChannel);
  // Both live as long as the port and learn separately: a slow read lengthens the wait of later
  // reads, not of sends.
  const askToRead = createPatience(READ_PATIENCE_MS);
  const askToSend = createPatience(SEND_PATIENCE_MS);
  const receive = (event: CloudRoomEvent) => reachRecording(event, backendUrl);
  const listRooms = (role: CloudRole, appId: string, userId: string) =>
    listOpenRooms(client, { role, appId, userId, deviceTime: now(), isIn: roomWatch.isIn });
  return {
    createRoom: (appId, patientId) => createRoom(client, appId, patientId),
    getRoom: (roomId) => getRoom(client, roomId),
    findPatientLanguage: (roomId) => findPatientLanguage(client, roomId),
    listPatientRooms: (appId, patientId) => listRooms("patient", appId, patientId),
    listTherapistRooms: (appId, therapistId) => listRooms("therapist", appId, therapistId),
    fetchEventsAfter: async (roomId, seq) =>
      (await fetchEventsAfter(client, roomId, seq, askToRead)).map(receive),
    uploadAudio: (request) => uploadAudio(client, request, now),
    subscribeRoom(options) {
      const onEvent = (event: CloudRoomEvent) => options.onEvent(receive(event));
      // Stops the outside watch and keeps it off while this subscription lasts.
      const leaveRoom = roomWatch.enterRoom();
      const { getChannel, leave } = joinRoomChannel((services) =>
        openRoomChannel(services, { ...options, onEvent }),
      );
      return {
        // Gets a function, not a channel: there is none until joining has finished, nor after
        // leaving.
        send: (event) => sendCloudEvent(client, event, getChannel, askToSend),
        unsubscribe() {
          leave();
          // Lowers the count of entered rooms by one, so unsubscribe belongs to a subscription
          // once.
          leaveRoom();
        },
      };
    },
  };
}
