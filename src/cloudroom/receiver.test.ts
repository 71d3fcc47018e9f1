/*
 * Checks that the receiver accepts each remembered event once, forgets the oldest ids beyond its
 * limit, and reads from before a gap when it catches up. The events carry just a number and an id,
 * and the accepted ids are recorded in order.
 */
import { expect, test } from "vitest";
import type { CloudRoomEvent } from "@/engine";
import { catchUpCloudEvents, createCloudEventReceiver } from "./receiver";

/**
 * The id follows from the number by default, so the same `seq` twice is a repeat.
 */
const event = (seq: number | undefined, clientEventId = `event-${seq}`) =>
  ({ seq, clientEventId }) as CloudRoomEvent;

function createReceiver(maxSeenClientEventIds?: number) {
  const accepted: string[] = [];
  const receiver = createCloudEventReceiver(({ clientEventId }) => accepted.push(clientEventId), {
    maxSeenClientEventIds,
  });
  return { receiver, accepted };
}

test("an event is accepted once, by whichever road it comes first", () => {
  const { receiver, accepted } = createReceiver();
  expect(receiver.receive(event(undefined, "mine"))).toBe(true);
  expect(receiver.getLastSeq()).toBe(0);
  // The repeat is refused, yet its number still counts.
  expect(receiver.receive(event(17, "mine"))).toBe(false);
  expect(receiver.getLastSeq()).toBe(17);
  expect(accepted).toEqual(["mine"]);
});

// 2.9 is floored to 2: after 1, 2, 3 the ids of 2 and 3 remain, so 1 is accepted again while 3 is
// refused.
test.each([
  ["remembers the last ones only", 2.9, [1, 2, 3, 1, 3], [1, 2, 3, 1], 2],
  ["remembers nothing", 0, [1, 1], [1, 1], 0],
  ["takes less than nothing as nothing", -3, [1, 1], [1, 1], 0],
])("%s", (_, limit, received, expected, count) => {
  const { receiver, accepted } = createReceiver(limit);
  receiver.replay(received.map((seq) => event(seq)));
  expect(accepted).toEqual(expected.map((seq) => `event-${seq}`));
  expect(receiver.getSeenClientEventIdCount()).toBe(count);
});

test("after a cut the missed events are read, though the feed has gone on behind them", async () => {
  const { receiver, accepted } = createReceiver();
  // The backend has no 6, and never will.
  const stored = [1, 2, 3, 4, 5, 7, 8, 9].map((seq) => event(seq));
  const asked: number[] = [];
  const port = {
    fetchEventsAfter: async (_: string, after: number) => {
      asked.push(after);
      return stored.filter(({ seq }) => seq! > after);
    },
  };
  receiver.receive(event(1));
  receiver.receive(event(2));
  receiver.receive(event(5));
  expect(receiver.getLastSeq()).toBe(5);
  // Read from 2, the last number before the gap: 3, 4, 5, 7, 8 and 9 make six, the repeated 5
  // included.
  expect(await catchUpCloudEvents(port, "room", receiver)).toBe(6);
  expect(accepted).toEqual([1, 2, 5, 3, 4, 7, 8, 9].map((seq) => `event-${seq}`));
  receiver.receive(event(10));
  await catchUpCloudEvents(port, "room", receiver);
  // The first catch-up moved the mark past the absent 6 to 9, so 10 follows on directly.
  expect(asked).toEqual([2, 10]);

  receiver.reset();
  expect(await catchUpCloudEvents(port, "room", receiver)).toBe(8);
  // Eight before the reset, then 10, then the eight stored ones again.
  expect(accepted).toHaveLength(17);
});
