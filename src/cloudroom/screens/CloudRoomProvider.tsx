import { type ReactNode, useMemo } from "react";
import type { CloudRoomContext } from "@/engine";

type CloudRoomProviderProps = Omit<CloudRoomContext, "latestRemoteEvent"> & {
  latestRemoteEvent?: CloudRoomContext["latestRemoteEvent"];
  children: (cloudRoom: CloudRoomContext) => ReactNode;
};

/** Hands the room on to the training on screen, as a new value only when something in it has changed. */
export function CloudRoomProvider(props: CloudRoomProviderProps) {
  const { roomId, role, emitCloudEvent, latestRemoteEvent = null, isGuideGone, children } = props;
  const cloudRoom = useMemo(
    () => ({ roomId, role, emitCloudEvent, latestRemoteEvent, isGuideGone }),
    [roomId, role, emitCloudEvent, latestRemoteEvent, isGuideGone],
  );
  return children(cloudRoom);
}
