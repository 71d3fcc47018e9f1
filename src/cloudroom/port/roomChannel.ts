import type { RealtimeChannel } from "@supabase/supabase-js";
import type { BackendClient } from "@/core";
import type { CloudRoomEvent } from "@/engine";
import { type CloudEventRow, mapCloudEventRow } from "../events";
import type { CloudPresenceParticipant, CloudPresenceSummary, CloudRoomSubscribeOptions } from "../types";
import { summarizeCloudPresence } from "./presence";

type BackendServices = Awaited<ReturnType<BackendClient["loadServices"]>>;
type OpenChannel = (services: BackendServices) => RealtimeChannel;

const getTopic = (roomId: string): string => `cloud-room:${roomId}`;

const readPresence = (channel: RealtimeChannel) =>
  summarizeCloudPresence(channel.presenceState<CloudPresenceParticipant>() ?? {});

const RETRY_MS = 5_000;

/** A broadcast brings the event as it was sent; it may also be a bare row. */
function readBroadcast(message: Record<string, unknown> | undefined): CloudRoomEvent | undefined {
  const content = (message?.event ?? message) as CloudRoomEvent | CloudEventRow | undefined;
  if (!content) return undefined;
  return "roomId" in content ? content : mapCloudEventRow(content);
}

/** Sees from outside who is in a room. */
export function watchPresence(
  services: BackendServices,
  roomId: string,
  onChange: (presence: CloudPresenceSummary) => void,
): RealtimeChannel {
  const channel = services.channel(getTopic(roomId), { config: { private: true } });
  return channel
    .on("presence", { event: "sync" }, () => onChange(readPresence(channel)))
    .subscribe((status) => status !== "SUBSCRIBED" && onChange(summarizeCloudPresence({})));
}

export function openRoomChannel(
  services: BackendServices,
  options: CloudRoomSubscribeOptions,
): RealtimeChannel {
  const { roomId, userId, role, deviceSessionId, onEvent, onPresenceChange } = options;
  const channel = services.channel(getTopic(roomId), {
    config: { private: true, broadcast: { self: false }, presence: { key: deviceSessionId } },
  });
  const rows = {
    event: "INSERT",
    schema: "public",
    table: "cloud_room_events",
    filter: `room_id=eq.${roomId}`,
  } as const;
  return channel
    .on<CloudEventRow>("postgres_changes", rows, ({ new: row }) => {
      if (row?.client_event_id) onEvent(mapCloudEventRow(row));
    })
    .on("broadcast", { event: "cloud_training_event" }, ({ payload }) => {
      const event = readBroadcast(payload);
      if (event) onEvent(event);
    })
    .on("presence", { event: "sync" }, () => onPresenceChange(readPresence(channel)))
    .subscribe((status) => {
      // Without the channel nobody knows who is still there.
      if (status !== "SUBSCRIBED") return onPresenceChange(summarizeCloudPresence({}));
      // Also after every lost connection, when the others had seen this tab leave.
      void channel.track({ userId, role, deviceSessionId, onlineAt: new Date().toISOString() });
    });
}

/** Joins the rooms' live channels, one at a time. What they miss, the room reads from the stored events. */
export function createRoomChannels(client: BackendClient) {
  let leaving: Promise<unknown> = Promise.resolve();

  return function joinRoomChannel(open: OpenChannel) {
    let hasLeft = false;
    let joined: { services: BackendServices; channel: RealtimeChannel } | undefined;

    async function join(): Promise<void> {
      try {
        const services = await client.loadServices();
        // The library would hand out the channel that is just being left.
        await leaving;
        // Its first token is fixed: it may have run out since, or be another account's.
        await services.realtime.setAuth();
        if (!hasLeft) joined = { services, channel: open(services) };
      } catch (error) {
        console.warn("[cloud-room] joining the live channel failed:", error);
        setTimeout(() => hasLeft || void join(), RETRY_MS);
      }
    }
    void join();

    return {
      getChannel: () => joined?.channel,
      leave() {
        hasLeft = true;
        if (!joined) return;
        const { services, channel } = joined;
        joined = undefined;
        leaving = services.removeChannel(channel).catch(() => {});
      },
    };
  };
}

export type JoinRoomChannel = ReturnType<typeof createRoomChannels>;
