import type { GEFInput, GEFInputType, GEFItem } from "../types";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "./cloudTypes";

/** What the guide sees of a learner's answer. The recording itself is not sent. */
export type CloudLearnerInputPayload = {
  itemId: string;
  itemIndex: number;
  inputType: GEFInputType;
  hasAudio: boolean;
  choiceValue?: string;
  choiceLabels: string[];
};

export type GEFRemoteCommand =
  | { kind: "none" | "start" | "pause" | "resume" | "next_item" | "end" }
  | { kind: "go_to_item"; itemIndex: number };

const GUIDE_CONTROLS = "cloud-shell";
const TAP_SOURCE_LABELS: readonly string[] = ["tap", "click", "manual"];

const SIMPLE_COMMANDS: Partial<Record<CloudRoomEventType, "start" | "pause" | "resume" | "end">> = {
  "training.start": "start",
  "training.pause": "pause",
  "training.resume": "resume",
  "training.end": "end",
};

/** The guide's own device obeys only the guide's controls, never the announcements of its own runner. */
export function mapRemoteTrainingCommand(
  event: CloudRoomEvent | null | undefined,
  role: CloudRole,
): GEFRemoteCommand {
  if (event?.senderRole !== "therapist") return { kind: "none" };
  const obeys = role === "patient" || (role === "therapist" && event.payload.source === GUIDE_CONTROLS);
  if (!obeys) return { kind: "none" };
  if (event.type === "training.previous_item" || event.type === "training.next_item") {
    const { itemIndex } = event.payload;
    return Number.isInteger(itemIndex) && (itemIndex as number) >= 0
      ? { kind: "go_to_item", itemIndex: itemIndex as number }
      : { kind: "next_item" };
  }
  return { kind: SIMPLE_COMMANDS[event.type] ?? "none" };
}

const COMMAND_TYPES: readonly CloudRoomEventType[] = [
  "training.start",
  "training.previous_item",
  "training.next_item",
  "training.restart",
  "training.end",
];

/**
 * The room's latest command, from its events with the newest first. What was said before the training now open
 * was opened is over: an old "training.end" must not end it. Whoever joins late still gets the newest of its commands.
 * For the guide's device (`role`), its runner's own announcements don't hide the guide's last command.
 */
export function selectLatestRemoteEvent(
  events: readonly CloudRoomEvent[],
  role?: CloudRole,
): CloudRoomEvent | null {
  const openedAt = events.findIndex(({ type }) => type === "training.open");
  const sinceOpened = openedAt < 0 ? events : events.slice(0, openedAt);
  const isOwnAnnouncement = ({ type, payload }: CloudRoomEvent) =>
    role === "therapist" && type === "training.next_item" && payload.source === undefined;
  const command = sinceOpened.find(
    (event) => COMMAND_TYPES.includes(event.type) && !isOwnAnnouncement(event),
  );
  return command ?? events[0] ?? null;
}

export function buildCloudLearnerInputPayload(
  item: GEFItem,
  itemIndex: number,
  input: GEFInput,
): CloudLearnerInputPayload {
  const isChoice = input.type === "selection";
  return {
    itemId: item.id,
    itemIndex,
    inputType: input.type,
    hasAudio: input.type === "speech",
    ...(isChoice && { choiceValue: input.value }),
    choiceLabels: isChoice ? resolveChoiceLabels(item, input) : [],
  };
}

/** The labels of the chosen options; failing that, whatever tells the guide most about the choice. */
function resolveChoiceLabels(item: GEFItem, { value, source }: GEFInput): string[] {
  const ids = value
    .split(",")
    .map((id) => id.trim())
    .filter(Boolean);
  const labels = ids
    .map((id) => item.options?.find((option) => option.id === id)?.text)
    .filter((label) => !!label) as string[];
  if (labels.length === ids.length) return labels;

  const text = value.trim();
  const sourceLabel = normalizeSourceLabel(source);
  const looksLikeId = /^[\w-]+$/.test(text);
  const label = text && !looksLikeId ? text : sourceLabel || text;
  return label ? [label] : [];
}

function normalizeSourceLabel(source = ""): string {
  const label = source.trim();
  return TAP_SOURCE_LABELS.includes(label.toLowerCase()) ? "" : label;
}
