import type { RealtimeChannel } from "@supabase/supabase-js";
import { type BackendClient, errorMessage, wait } from "@/core";
import type { CloudRoomEvent, CloudRoomEventType } from "@/engine";
import { type CloudEventRow, type CloudRoomRow, toCloudEventRow } from "../events";
import { type CloudError, isRetryableCloudError, throwIfCloudError, toCloudError } from "./errors";
import type { AskPatiently } from "./patience";
import { isCloudBroadcastEnabled, isCloudServerSnapshotEnabled } from "./switches";

const ATTEMPTS = 3;
const RETRY_DELAY_MS = 150;
const BROADCAST_PATIENCE_MS = 5_000;

/** The backend has a row with this `client_event_id`: an earlier answer got lost on its way. */
const ALREADY_STORED = "23505";

async function insertEvent(
  client: BackendClient,
  row: CloudEventRow,
  ask: AskPatiently,
): Promise<CloudError | null> {
  try {
    const { error, status } = await ask((signal) =>
      client.from("cloud_room_events").insert(row).abortSignal(signal),
    );
    // Each browser words a lost connection differently; the status is 0 in all of them.
    return error && { status, ...error };
  } catch (thrown) {
    return toCloudError(thrown);
  }
}

async function insertCloudEventWithRetry(
  client: BackendClient,
  row: CloudEventRow,
  ask: AskPatiently,
): Promise<CloudError | null> {
  for (let attempt = 1; ; attempt += 1) {
    const error = await insertEvent(client, row, ask);
    const isFinal = !error || error.code === ALREADY_STORED || !isRetryableCloudError(error);
    if (isFinal || attempt === ATTEMPTS) return error;
    await wait(RETRY_DELAY_MS * attempt);
  }
}

type RoomSnapshot = Partial<Pick<CloudRoomRow, "current_session" | "status" | "started_at" | "ended_at">>;

const SNAPSHOTS: Partial<Record<CloudRoomEventType, (event: CloudRoomEvent) => RoomSnapshot>> = {
  "training.open": ({ payload }) => ({ current_session: payload ?? {} }),
  "training.start": ({ createdAt }) => ({ status: "active", started_at: createdAt }),
  "training.pause": () => ({ status: "paused" }),
  "training.resume": () => ({ status: "active" }),
  "training.end": ({ createdAt }) => ({ status: "ended", ended_at: createdAt }),
};

/** How an event changes what the lobby shows of its room. */
const buildRoomSnapshotUpdate = (event: CloudRoomEvent): RoomSnapshot | undefined =>
  SNAPSHOTS[event.eventType ?? event.type]?.(event);

async function writeSnapshot(client: BackendClient, event: CloudRoomEvent, ask: AskPatiently): Promise<void> {
  const snapshot = isCloudServerSnapshotEnabled() ? undefined : buildRoomSnapshotUpdate(event);
  if (!snapshot) return;
  const { error, status } = await ask((signal) =>
    client.from("cloud_rooms").update(snapshot).eq("id", event.roomId).abortSignal(signal),
  );
  throwIfCloudError(error && { status, ...error }, "update cloud room snapshot");
}

/** The event is stored already, so the others get it anyway, a moment later. */
async function broadcastCloudEvent(channel: RealtimeChannel, event: CloudRoomEvent): Promise<void> {
  try {
    await channel.httpSend("cloud_training_event", { event }, { timeout: BROADCAST_PATIENCE_MS });
  } catch (error) {
    console.warn(
      "[cloud-room] realtime broadcast failed after event persisted; catch-up polling will deliver it:",
      errorMessage(error),
    );
  }
}

/** Stores an event, for the others to receive. Sent again after a failure, it is still stored only once. */
export async function sendCloudEvent(
  client: BackendClient,
  event: CloudRoomEvent,
  getChannel: () => RealtimeChannel | undefined,
  ask: AskPatiently,
): Promise<void> {
  const error = await insertCloudEventWithRetry(client, toCloudEventRow(event), ask);
  const wasStored = error?.code === ALREADY_STORED;
  if (!wasStored) throwIfCloudError(error, "send cloud room event");
  // The earlier attempt may have ended before the snapshot.
  await writeSnapshot(client, event, ask);
  const channel = getChannel();
  if (channel && !wasStored && isCloudBroadcastEnabled()) void broadcastCloudEvent(channel, event);
}
