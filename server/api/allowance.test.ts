/*
 * Checks how many texts countText lets each caller and each address have, on a clock that stands
 * still until the test moves it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { countText } from "./allowance";

afterEach(() => void vi.useRealTimers());

/** How many of so many texts somebody gets. */
function ask(callerId: string | null, address: string, times: number): number {
  let given = 0;
  for (let asked = 0; asked < times; asked++) {
    try {
      countText({ callerId, address });
      given += 1;
    } catch {}
  }
  return given;
}

test("each account has texts of its own, guests share theirs, and an address has ten times as many", () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  expect(ask("greedy", "clinic", 10_000)).toBe(600);
  expect(ask(null, "clinic", 700)).toBe(600);
  const learners = Array.from({ length: 30 }, (_, index) => ask(`learner ${index}`, "clinic", 150));
  expect(learners).toEqual(Array(30).fill(150));
  // The clinic has used 600 + 600 + 30 × 150 = 5700 of its 6000 by now, as refused texts aren't
  // counted.
  expect(ask("one more", "clinic", 600)).toBe(300);
  // The 300 from the clinic count here, too.
  expect(ask("one more", "at home", 600)).toBe(300);
  expect(ask(null, "at home", 1)).toBe(1);
  vi.advanceTimersByTime(3_600_000);
  expect(ask("greedy", "clinic", 1)).toBe(1);
});
