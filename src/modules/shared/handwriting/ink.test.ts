/*
 * Checks where strokes come up on the screen after the pad was resized, tapped or undone, by
 * drawing them into a fake canvas context. Points go in as pixels of the pad, are kept from its
 * middle, and come back through the transform that drawing sets, so the two conversions are tested
 * against each other. A pad needs its size before the first stroke.
 */
import { expect, test } from "vitest";
import { createInk, type Point } from "./ink";

/** A pad that notes where on the screen its lines come up; each one ends in its last point. */
function openPad() {
  const ink = createInk();
  let lines: Point[][] = [];
  let scale = 1;
  let origin: Point = { x: 0, y: 0 };
  // Applies the transform as a canvas would, then halves the result, since the picture has two
  // pixels for one of the pad.
  const show = (x: number, y: number) =>
    lines.at(-1)!.push({ x: (x * scale + origin.x) / 2, y: (y * scale + origin.y) / 2 });
  const context = {
    canvas: { width: 0, height: 0 },
    setTransform(a: number, _b: number, _c: number, _d: number, x: number, y: number) {
      scale = a;
      origin = { x, y };
    },
    beginPath: () => lines.push([]),
    moveTo: show,
    lineTo: show,
    stroke() {},
    fillRect() {},
  } as unknown as CanvasRenderingContext2D;
  return {
    ink,
    write(...[first, ...others]: [Point, ...Point[]]) {
      ink.start(first);
      ink.extend(others);
    },
    look() {
      lines = [];
      ink.draw(context);
      return lines.map((line) => line.map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y) })));
    },
    // Compares the unrounded points of the last look, because a dot's 0.01 would vanish in
    // rounding.
    hasLength: () => lines.every((line) => line.some(({ x }) => x !== line[0]!.x)),
  };
}

const PORTRAIT = { width: 358, height: 240 };
const SIDEWAYS = { width: 728, height: 240 };

test("ink is under the finger before and after the phone is turned, and none of it gets lost", () => {
  const { ink, write, look } = openPad();
  const far = { x: 700, y: 200 };
  ink.resize(PORTRAIT);
  write({ x: 20, y: 30 }, { x: 60, y: 30 });
  expect(look()[0]!.at(-1)).toEqual({ x: 60, y: 30 });

  ink.resize(SIDEWAYS);
  write({ x: 650, y: 100 }, far);
  expect(look()[1]!.at(-1)).toEqual(far);
  const asWritten = look();

  // The paper is 728 wide by now, so the scale is 358 / 728, about 0.49: the point at 700 lies 336
  // from the middle and comes up near 179 + 165 = 344.
  ink.resize(PORTRAIT);
  expect(
    look()
      .flat()
      .filter(({ x, y }) => x < 0 || x > 358 || y < 0 || y > 240),
  ).toEqual([]);
  write({ x: 10, y: 10 }, { x: 350, y: 230 });
  expect(look()[2]!.at(-1)).toEqual({ x: 350, y: 230 });

  ink.resize(SIDEWAYS);
  expect(look().slice(0, 2)).toEqual(asWritten);
});

test("a tap is a dot, not a line without any length, which browsers leave out", () => {
  const { ink, write, look, hasLength } = openPad();
  ink.resize(PORTRAIT);
  write({ x: 100, y: 50 });
  expect(look()).toHaveLength(1);
  expect(hasLength()).toBe(true);
});

test("strokes are taken back one by one", () => {
  const { ink, write, look } = openPad();
  ink.resize(PORTRAIT);
  write({ x: 10, y: 10 }, { x: 20, y: 10 });
  write({ x: 30, y: 30 }, { x: 40, y: 30 });
  ink.undo();
  expect(look().map((line) => line.at(-1))).toEqual([{ x: 20, y: 10 }]);
  ink.undo();
  expect(ink.isEmpty()).toBe(true);
});
