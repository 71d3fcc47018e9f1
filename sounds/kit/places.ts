import { type Dice, drift } from "./dice";
import { hiss } from "./noise";
import { add, type Curve, fade, type Signal, valueAt } from "./signal";
import { harmonics, tone } from "./tone";

/** Far traffic, so that a horn or a siren stands in a street and not in a studio. */
export const street = (seconds: number, throws: Dice): Signal =>
  fade(hiss(seconds, throws, { 50: 0, 200: -3, 900: -8, 2500: -22, 8000: -40 }), drift(throws, 0.7, 0.8));

/** A piston engine with so many strokes a second: uneven, and rattling as it works. */
export function engine(seconds: number, throws: Dice, strokes: Curve): Signal {
  const uneven = drift(throws, 30, 0.03);
  const sound = tone(seconds, (now) => valueAt(strokes, now) * uneven(now), harmonics(70, 4.5));
  const rattle = hiss(seconds, throws, { 200: 0, 1200: -4, 4000: -18, 10000: -36 });
  let stroke = 0;
  let before = 0;
  // The rattle comes with each stroke.
  fade(rattle, (now) => {
    stroke += (now - before) * valueAt(strokes, now);
    before = now;
    return (1 - (stroke % 1)) ** 2;
  });
  return add(sound, rattle, 0, 0.8);
}
