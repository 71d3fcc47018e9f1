/*
 * Checks the room watch with a fake join function and a faked clock, so no client or network is
 * needed. The fake keeps a list of the rooms being watched, which grows when a channel opens and
 * shrinks when it is left.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JoinRoomChannel } from "./roomChannel";
import { createRoomWatch } from "./roomWatch";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A live channel that begins with an empty list and then tells that the guide is there, and the rooms that are watched through it. */
function openChannels({ answersAfterMs = 50 } = {}) {
  const watched: string[] = [];
  const join = ((open) => {
    let roomId = "";
    let state = {};
    const channel = {
      on(_kind: string, _filter: object, tell: () => void) {
        // The empty list comes first and the guide 5 ms later, well within the 300 ms for which
        // the watch distrusts an empty list.
        setTimeout(tell, answersAfterMs);
        setTimeout(() => {
          state = { tab: [{ userId: "guide", role: "therapist", deviceSessionId: "tab" }] };
          tell();
        }, answersAfterMs + 5);
        return channel;
      },
      subscribe: () => channel,
      presenceState: () => state,
    };
    // Opens at once, so the room is listed as soon as isIn has been called.
    open({
      channel(topic: string) {
        roomId = topic.replace("cloud-room:", "");
        watched.push(roomId);
        return channel;
      },
    } as never);
    return { getChannel: () => undefined, leave: () => void watched.splice(watched.indexOf(roomId), 1) };
  }) as JoinRoomChannel;
  return { watch: createRoomWatch(join), watched };
}

async function answer(asked: Promise<boolean>): Promise<boolean> {
  // As long as the watch waits for first news, so the question is settled even if the channel
  // stays silent.
  await vi.advanceTimersByTimeAsync(2_000);
  return asked;
}

test("one room is watched, for as long as somebody asks", async () => {
  const { watch, watched } = openChannels();
  for (const room of ["old", "new", "new", "new"]) {
    expect(await answer(watch.isIn("therapist", room))).toBe(true);
    // Together with the 2 s above, 7 s pass between questions, less than the 15 s after which the
    // watch stops.
    await vi.advanceTimersByTimeAsync(5_000);
    expect(watched).toEqual([room]);
  }
  await vi.advanceTimersByTimeAsync(15_000);
  expect(watched).toEqual([]);
});

test("a channel that doesn't answer holds the list up once", async () => {
  const { watch } = openChannels({ answersAfterMs: 60_000 });
  expect(await answer(watch.isIn("therapist", "room"))).toBe(false);
  // Needs no advance of the clock: the same watch is still there and its wait is already over.
  expect(await watch.isIn("therapist", "room")).toBe(false);
});

test("whoever enters a room watches none: the same device can't be in a channel twice", async () => {
  const { watch, watched } = openChannels();
  await answer(watch.isIn("therapist", "room"));
  const leave = watch.enterRoom();
  expect(watched).toEqual([]);
  expect(await watch.isIn("therapist", "room")).toBe(false);
  leave();
  expect(await answer(watch.isIn("therapist", "room"))).toBe(true);
});
