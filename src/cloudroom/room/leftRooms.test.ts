/*
 * Plays a learner who leaves a room early, then drives `settle` by hand through the visits that
 * follow: room still open, line cut, signed out, signed in again. Guide, learner and `settle`
 * share one test backend, and time passes only through `pass`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createMemoryStore } from "@/core";
import { createTestBackend, createTestHistory, enter } from "../testRoom";
import type { CloudRoom } from "../types";
import { createLeftRooms } from "./leftRooms";

beforeEach(() => void vi.useFakeTimers({ now: new Date("2027-03-01T09:00:00.000Z") }));
afterEach(() => void vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

test("who leaves before the guide has scored the last group finds the training in the history", async () => {
  const backend = createTestBackend();
  const history = createTestHistory();
  const guide = enter("therapist", backend);
  const learner = enter("patient", backend, history);
  // A copy, so that only the port used by `settle` is cut; the learner's room keeps its own line.
  const line = { ...learner.line, isCut: true };
  let signedIn = "patient-user";
  const services = { ...history, getPort: () => backend.connect(line), getUserId: () => signedIn };
  const rooms = createLeftRooms(services, createMemoryStore());
  const open = { id: "room-1" } as CloudRoom;
  const settle = async (openRooms: CloudRoom[]) => {
    const settled = rooms.settle("patient-user", openRooms);
    // The rejection may come during `pass`, before anybody awaits it; without this handler it
    // would count as unhandled.
    settled.catch(() => {});
    await pass(1);
    return settled;
  };

  rooms.remember("patient-user", open.id);
  void guide.room.openCloudTraining();
  await vi.dynamicImportSettled();
  await pass(1);
  learner.leave();
  await settle([open]);
  guide.room.openScoreDialog("complete");
  guide.room.editScore({ scoreText: "80", sessionComment: "今天听得很仔细" });
  void guide.room.submitCloudGroupScore();
  await pass(1);
  expect(history.records).toEqual([]);

  // The fetch fails before the room is forgotten, so a later visit can still settle it.
  await expect(settle([])).rejects.toThrow("Failed to fetch");
  line.isCut = false;
  signedIn = "";
  await settle([]);
  expect(history.records).toEqual([]);
  signedIn = "patient-user";
  await settle([]);
  // By now the room is forgotten, so the one record stays the only one.
  await settle([]);
  expect(history.records).toMatchObject([
    { totalScore: 80, metadata: { roomId: "room-1", sessionComment: "今天听得很仔细" } },
  ]);
});
