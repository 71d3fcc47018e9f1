/*
 * Checks that an event can be taken out of the log only while it has no number from the backend.
 */
import { expect, test } from "vitest";
import type { CloudRoomEvent } from "@/engine";
import { addToLog, removeFromLog } from "./roomLog";

test("a refused event goes, unless it was stored and only what follows from it was refused", () => {
  const sent = { clientEventId: "training-open" } as CloudRoomEvent;
  const stored = { ...sent, id: "row-4", seq: 4 };
  const log = addToLog([], sent);
  expect(removeFromLog(log, sent)).toEqual([]);
  expect(removeFromLog(addToLog(log, stored), sent)).toEqual([stored]);
});
