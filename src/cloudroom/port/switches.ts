type Environment = Record<string, unknown>;

/** The build's own record first; a process environment exists only when tests or tools run this in Node. */
function readSwitch(name: string): string {
  const built = (import.meta.env as Environment | undefined)?.[name];
  return String(built ?? globalThis.process?.env?.[name] ?? "")
    .trim()
    .toLowerCase();
}

/** Whether an event also goes straight to the others in the room, besides the feed of the stored rows. */
export const isCloudBroadcastEnabled = (): boolean =>
  !["0", "false", "off", "disabled"].includes(readSwitch("CLOUD_ROOM_BROADCAST_ENABLED"));

/** Whether the backend itself keeps the room's progress, so that the sender of an event needn't. */
export const isCloudServerSnapshotEnabled = (): boolean =>
  ["1", "true", "on", "enabled", "yes"].includes(readSwitch("CLOUD_ROOM_SERVER_SNAPSHOT_ENABLED"));
