/*
 * Runs the double-tap guard against a small page and a clock held in `now`, so the 600 ms window
 * is tested to the millisecond without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { guardDoubleTaps } from "./pageGuards";

let now = 0;
let removeGuard: () => void;

beforeEach(() => {
  now = 0;
  removeGuard = guardDoubleTaps(() => now);
  document.body.innerHTML = `
    <button id="next">next</button><button id="skip"><span>skip</span></button>
    <label class="cursor-pointer"><input type="checkbox" id="agree"> I agree</label>`;
});
afterEach(() => removeGuard());

const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;
/**
 * The guard judges a click only after a press, so a pointerdown goes before it.
 */
const tap = (selector: string, at: number) => {
  now = at;
  find(selector).dispatchEvent(new Event("pointerdown", { bubbles: true }));
  find(selector).click();
};

test("the second of two quick taps is dropped, on whatever button", () => {
  const pressed = vi.fn((event: Event) => (event.currentTarget as Element).id);
  for (const id of ["#next", "#skip"]) find(id).addEventListener("click", pressed);
  // The guard accepts 1000 and drops 1300 and 1599, since a dropped tap doesn't move the window.
  // At 1600 the gap is exactly 600, which is no longer below the limit.
  tap("#next", 1_000);
  tap("#skip span", 1_300);
  tap("#next", 1_599);
  tap("#skip span", 1_600);
  expect(pressed.mock.results.map(({ value }) => value)).toEqual(["next", "skip"]);
});

test("clicks that follow from a press get through: a label ticks its box, a button opens a picker", () => {
  tap("label", 1_000);
  expect((find("#agree") as HTMLInputElement).checked).toBe(true);

  const opened = vi.fn();
  find("#skip").addEventListener("click", opened);
  find("#next").addEventListener("click", () => find("#skip").click());
  tap("#next", 2_000);
  expect(opened).toHaveBeenCalledOnce();
});
