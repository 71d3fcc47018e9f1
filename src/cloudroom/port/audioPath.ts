import { createId } from "@/core";
import type { CloudRoomEvent } from "@/engine";
import type { CloudAudioUploadRequest } from "../types";

const EXTENSIONS = [
  { types: /mp4|aac/, extension: "mp4" },
  { types: /mpeg|mp3/, extension: "mp3" },
  { types: /wav/, extension: "wav" },
];

/** Without what browsers add to them, such as the codec. */
const PLAIN_TYPES = ["audio/webm", "audio/mp4", "audio/aac", "audio/mpeg", "audio/wav"];

const cloudAudioExtension = (mimeType: string): string =>
  EXTENSIONS.find(({ types }) => types.test(mimeType))?.extension ?? "webm";

export const normalizeCloudAudioMimeType = (mimeType: string): string =>
  PLAIN_TYPES.find((type) => mimeType.startsWith(type)) ?? mimeType;

const sanitizeCloudPathSegment = (text: string): string =>
  text
    .replace(/[^\w-]+/g, "-")
    .replace(/-+/g, "-")
    .replace(/^-|-$/g, "") || "unknown";

/** Where a recording is stored. The access rules read the room and the learner from it. */
export function buildCloudAudioPath(
  request: CloudAudioUploadRequest,
  { now = Date.now, randomId = createId } = {},
): string {
  const { appId, roomId, patientId, moduleOrGameId, mimeType } = request;
  const time = now();
  const folders = [appId, roomId, patientId, moduleOrGameId].map(sanitizeCloudPathSegment);
  const file = `${time}-${sanitizeCloudPathSegment(randomId())}.${cloudAudioExtension(mimeType)}`;
  return [...folders, new Date(time).toISOString().slice(0, 10), file].join("/");
}

/**
 * A recording's address begins with that of the backend as the learner's device knows it. This device may know it by
 * another: one in the same house as the server, or the very machine.
 */
export function reachRecording(event: CloudRoomEvent, backendUrl: string): CloudRoomEvent {
  const [, path] =
    /^https?:\/\/[^/]+(\/storage\/v1\/object\/sign\/.+)$/.exec(String(event.payload.playableUrl)) ?? [];
  return path ? { ...event, payload: { ...event.payload, playableUrl: backendUrl + path } } : event;
}
