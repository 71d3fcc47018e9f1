/*
 * Drives the practice clock with a made-up time, visibility and timer, so hours pass at once.
 * `openPage` holds that state in one object, and the clock reads it through the functions it is
 * given. Each case is set between ten and five seconds of visible practice, so the reading must be
 * 15 plus what the case adds.
 */
import { expect, test } from "vitest";
import { createPracticeClock } from "./practiceClock";

const SECOND = 1000;
const HOUR = 3_600_000;

/** A page on a device, with the clock that it asks how long somebody has practised. */
function openPage() {
  const page = { ms: 0, isHidden: false, looks: [] as (() => void)[], tell: () => {} };
  const clock = createPracticeClock({
    now: () => page.ms,
    isHidden: () => page.isHidden,
    onHiddenChange: (look) => {
      page.tell = look;
    },
    every: (_, look) => page.looks.push(look),
  });
  const run = (seconds: number, onSecond = () => {}) => {
    for (let second = 0; second < seconds; second++) {
      // The look falls in the middle of a second and the beat at its end. Were a hidden look to
      // move the clock's mark, each beat would count half a second instead of a whole one.
      page.ms += SECOND / 2;
      for (const look of page.looks) look();
      page.ms += SECOND / 2;
      onSecond();
    }
  };
  return {
    run,
    /** Nothing on the page runs meanwhile; what was due does as soon as it wakes. */
    sleep: (ms: number) => {
      page.ms += ms;
      for (const look of page.looks) look();
    },
    hide: (isHidden: boolean) => {
      page.isHidden = isHidden;
      page.tell();
    },
    beat: clock.countUnseen,
    // Rounding matters after a sleep: the half second since the last look goes with the gap, so
    // 9.5 + 5 = 14.5 s is read as 15.
    readSeconds: () => Math.round(clock.read() / SECOND),
  };
}

type Page = ReturnType<typeof openPage>;

test.each([
  { name: "a page that is looked at", during: (page: Page) => page.run(30), seconds: 30 },
  {
    name: "a call, or another tab",
    during: (page: Page) => {
      page.hide(true);
      page.run(1860);
      page.hide(false);
    },
    seconds: 0,
  },
  {
    name: "a locked phone that stops the page",
    during: (page: Page) => {
      page.hide(true);
      page.sleep(5 * HOUR);
      page.hide(false);
    },
    seconds: 0,
  },
  {
    name: "a phone that stops the page, and says so only as it wakes",
    during: (page: Page) => {
      // The look on waking comes before the page is told it was hidden, so the length of the gap
      // alone rules these hours out.
      page.sleep(5 * HOUR);
      page.hide(true);
      page.hide(false);
    },
    seconds: 0,
  },
  { name: "a closed lid, of which nobody tells", during: (page: Page) => page.sleep(5 * HOUR), seconds: 0 },
  {
    name: "a walk to the beat with the phone in a pocket",
    during: (page: Page) => {
      page.hide(true);
      page.run(600, page.beat);
      page.hide(false);
    },
    seconds: 600,
  },
  {
    name: "the rest in a pocket after the beat has stopped",
    during: (page: Page) => {
      page.hide(true);
      page.run(60, page.beat);
      page.run(600);
      page.hide(false);
    },
    seconds: 60,
  },
])("$name counts $seconds s", ({ during, seconds }) => {
  const page = openPage();
  page.run(10);
  during(page);
  page.run(5);
  expect(page.readSeconds()).toBe(15 + seconds);
});
