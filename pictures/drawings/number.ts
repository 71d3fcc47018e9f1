/*
 * Builds the counting pictures from one to ten, each a numeral above as many dots, ready-made
 * under the number's English word.
 */
import { type Drawing, type Drawings, noto } from "../kit";
import { disc } from "../shapes";

const DIGITS = ["zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"] as const;

const digit = (value: number, x: number): Drawing =>
  noto(`digit-${DIGITS[value]}`, x - 244, -84, 488).replace(/#(757575|504f4f)/gi, "#2f4f7f");

/** The number above as many dots, at most five in a row. */
function number(value: number): Drawing {
  const digits = value === 10 ? digit(1, 166) + digit(0, 346) : digit(value, 256);
  const dots = Array.from({ length: value }, (_, i) => {
    const row = Math.floor(i / 5);
    const inRow = Math.min(5, value - row * 5);
    // Centres each row on 256 by its own count. For 7 the second row holds two dots, at 210 and
    // 302, while the first runs from 72 to 440.
    return disc(256 + ((i % 5) - (inRow - 1) / 2) * 92, (value > 5 ? 372 : 410) + row * 88, 36, "#e2574c");
  });
  return digits + dots.join("");
}

const numbers: Drawings = {
  one: number(1),
  two: number(2),
  three: number(3),
  four: number(4),
  five: number(5),
  six: number(6),
  seven: number(7),
  eight: number(8),
  nine: number(9),
  ten: number(10),
};

export default numbers;
