/*
 * Recolours one paint splatter into ten pictures by swapping three hex codes in its SVG text for a
 * base, a shadow and a light colour.
 */
import { type Drawing, type Drawings, noto } from "../kit";
import { shade } from "../shapes";

/** A splash of paint in one colour, with its lights and shadows. */
function splash(colour: string, shadow = shade(colour, 0.2), light = shade(colour, -0.45)): Drawing {
  // The swaps run one after another over the same text, so a colour passed in that equals a later
  // search code would itself be replaced.
  return noto("splatter", 6, 6, 500)
    .replace(/#907bf3/gi, colour)
    .replace(/#004fac/gi, shadow)
    .replace(/#d8bdf4/gi, light);
}

/**
 * White closes its quoted attribute early to slip in a grey outline, and leaves the last quote to
 * the one already in the drawing. Its shadow and light must be given, as shade would otherwise
 * receive that whole string.
 */
const color: Drawings = {
  color_black: splash("#1d1d1f", "#000", "#6b6b70"),
  color_blue: splash("#1f6fe0"),
  color_brown: splash("#7b4a24"),
  color_green: splash("#2ea043"),
  color_orange: splash("#ff8a1f"),
  color_pink: splash("#ff8fbd"),
  color_purple: splash("#8a3fc4"),
  color_red: splash("#e2231a"),
  color_white: splash('#fff" stroke="#848e97" stroke-width="2.6', "#e3e8ec", "#eef2f5"),
  color_yellow: splash("#ffd91f"),
};

export default color;
