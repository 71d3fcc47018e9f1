/*
 * Checks the pure functions that turn a room's events into commands for the runner, and a
 * learner's answer into what the guide may read. Each table row pairs a named case with its input
 * and expected result. The event constants are shared between rows, so the selection test can tell
 * which event object wins and not only which type.
 */
import { expect, test } from "vitest";
import {
  buildCloudLearnerInputPayload,
  type GEFRemoteCommand,
  mapRemoteTrainingCommand,
  selectLatestRemoteEvent,
} from "./cloudBridge";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "./cloudTypes";
import { say, tap, tapItem } from "./testSession";

/**
 * Fills only the fields that these functions read; the cast covers the rest.
 */
const event = (
  type: CloudRoomEventType,
  payload: Record<string, unknown> = {},
  senderRole: CloudRole = "therapist",
) => ({ type, payload, senderRole, clientEventId: type }) as CloudRoomEvent;
/**
 * On the guide's own device only events with this source count as commands.
 */
const controls = { source: "cloud-shell" };

test.each<[string, CloudRoomEvent, CloudRole, GEFRemoteCommand]>([
  [
    "the learner follows the guide",
    event("training.next_item", { itemIndex: 3 }),
    "patient",
    { kind: "go_to_item", itemIndex: 3 },
  ],
  [
    "an index that is none",
    event("training.next_item", { itemIndex: "3" }),
    "patient",
    { kind: "next_item" },
  ],
  [
    "the guide's own announcement",
    event("training.next_item", { itemIndex: 3 }),
    "therapist",
    { kind: "none" },
  ],
  ["the guide's controls", event("training.end", controls), "therapist", { kind: "end" }],
  ["a learner commands nobody", event("training.end", controls, "patient"), "patient", { kind: "none" }],
  ["any other event", event("chat.message"), "patient", { kind: "none" }],
])("remote command: %s", (_, remote, role, command) => {
  expect(mapRemoteTrainingCommand(remote, role)).toEqual(command);
});

const open = event("training.open");
const start = event("training.start", controls);
const next = event("training.next_item", { ...controls, itemIndex: 2 });
const announced = event("training.next_item", { itemIndex: 2 });
const end = event("training.end", controls);
const chat = event("chat.message");

// Lists run newest first. In the second row the newest "training.open" is at index 0, so no
// command is left after it and the fallback is the newest event, that same opening.
test.each<[string, CloudRoomEvent[], CloudRole | undefined, CloudRoomEvent | null]>([
  ["an empty room", [], undefined, null],
  ["the end of the first training doesn't end the second", [open, end, next, open], undefined, open],
  ["chat hides no command", [chat, start, open, end], undefined, start],
  ["a late joiner gets the item that the room is at", [chat, next, start, open], undefined, next],
  ["the learner follows the guide's runner", [announced, start, open], "patient", announced],
  ["the guide's runner doesn't hide the guide's command", [announced, next, start, open], "therapist", next],
])("latest remote event: %s", (_, newestFirst, role, latest) => {
  expect(selectLatestRemoteEvent(newestFirst, role)).toBe(latest);
});

// For "a,gone" one label stands against two ids, so the labels are dropped; the comma keeps the
// text from looking like an id, and it is shown whole.
test.each([
  ["an option", tap("a"), ["图a"]],
  ["two options", tap("a, a_x"), ["图a", "x"]],
  ["only one of two known", tap("a,gone"), ["a,gone"]],
  ["an unknown id with the label it was chosen by", { ...tap("opt_2"), source: "已完成" }, ["已完成"]],
  ["an unknown id with only the gesture named", { ...tap("opt_2"), source: "Tap" }, ["opt_2"]],
  ["a recording", say("AUDIO"), []],
])("what the guide reads of %s", (_, input, choiceLabels) => {
  const payload = buildCloudLearnerInputPayload(tapItem("a"), 4, input);
  expect(payload).toMatchObject({
    itemId: "a",
    itemIndex: 4,
    choiceLabels,
    hasAudio: input.type === "speech",
  });
  // The guide learns from hasAudio that there was a recording; its content must not leak through
  // another field.
  expect(JSON.stringify(payload)).not.toContain("AUDIO");
});
