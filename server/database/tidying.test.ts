/*
 * Runs tidyDaily on a false clock and records its statements, to check the quiet spell, the
 * putting off and the daily round.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { tidyDaily } from "./tidying";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

test("tidies once a day, and goes on another time when somebody comes", async () => {
  const done: string[] = [];
  const tidying = tidyDaily(async (statement) => {
    if (statement.startsWith("select")) return [{ name: "plans" }, { name: "trainings" }];
    done.push(statement);
    return [];
  });
  // Nothing happens until five quiet seconds have passed: the fifth tick lists the tables and
  // vacuums plans, the sixth analyzes it.
  await seconds(6);
  expect(done).toEqual(["vacuum plans", "analyze plans"]);
  for (let asked = 0; asked < 20; asked++) {
    tidying.putOff();
    await seconds(4);
  }
  expect(done).toHaveLength(2);
  await seconds(3600);
  expect(done.slice(2)).toEqual(["vacuum trainings", "analyze trainings"]);
  await seconds(24 * 3600);
  expect(done).toHaveLength(8);
  tidying.stop();
});
