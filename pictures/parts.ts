import { SKIN } from "./head";
import { at, type Drawing, noto } from "./kit";
import { band, box, disc, line, type Point, shade, shape } from "./shapes";

/** A ready icon that fills the picture to its margins, for tired eyes. */
export const large = (name: string): Drawing => noto(name, 16, 16, 480);

/** A ready icon of a body part in the skin of our people. */
export const inSkin = (part: Drawing): Drawing =>
  part
    .replace(/#ffca28/gi, SKIN)
    .replace(/#faa700/gi, shade(SKIN, 0.16))
    .replace(/#b55e19/gi, shade(SKIN, 0.42));

/** Evenly strewn points in an ellipse, from its middle outwards: seeds, bumps, grains, blossoms. */
export const strewn = (count: number, x: number, y: number, width: number, height = width): Point[] =>
  Array.from({ length: count }, (_, i): Point => {
    const [angle, reach] = [i * 2.39996, Math.sqrt((i + 0.5) / count) / 2];
    return [
      Math.round(x + width * reach * Math.cos(angle)),
      Math.round(y + height * reach * Math.sin(angle)),
    ];
  });

/** The same part at many points. */
export const each = (points: readonly Point[], draw: (x: number, y: number, i: number) => Drawing): Drawing =>
  points.map(([x, y], i) => draw(x, y, i)).join("");

/** The same part turned around the origin in equal steps. */
export const around = (count: number, part: Drawing, from = 0): Drawing =>
  Array.from({ length: count }, (_, i) => at(part, { turn: from + (i * 360) / count })).join("");

/** Shows a drawing only inside a path. The id must be the drawing's own. */
export const inside = (id: string, d: string, drawing: Drawing): Drawing =>
  `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">${drawing}</g>`;

/** The same without an id, for parts that come back within one picture. */
export const within = (d: string, drawing: Drawing): Drawing => inside(d.replace(/\W/g, "_"), d, drawing);

/** A thought of something, from the head at the lower left. */
export const thought = (x: number, y: number, what: Drawing): Drawing =>
  disc(x - 84, y + 84, 9, "#dbe6f2") +
  disc(x - 66, y + 62, 15, "#dbe6f2") +
  band(
    [
      [x - 36, y, 52],
      [x + 36, y - 8, 56],
      [x, y + 18, 48],
      [x, y - 26, 50],
    ],
    "#dbe6f2",
  ) +
  at(what, { x, y });

export const steam = (x: number, y: number, scale = 1): Drawing =>
  at(line("M-60 0q-22 -26 0 -52t0 -52M0 0q-22 -26 0 -52t0 -52M60 0q-22 -26 0 -52t0 -52", "#cfd9e3", 13), {
    x,
    y,
    scale,
  });

/** A round plate seen from the side and a little from above. */
export const plate = (x: number, y: number, width: number, colour = "#dfe9f2"): Drawing =>
  disc(x, y + 16, width / 2 - 8, shade(colour, 0.16), width / 7) +
  disc(x, y, width / 2, colour, width / 7) +
  disc(x, y, width * 0.38, shade(colour, -0.5), width / 10);

/** A bowl 420 wide, its opening at the given point. What lies on the soup goes on top of it. */
export const bowl = (x: number, y: number, soup: string, colour = "#4f86c6"): Drawing =>
  at(
    box(-84, 176, 168, 34, shade(colour, 0.2), 10) +
      shape("M-210 0C-206 120 -120 194 0 194S206 120 210 0Z", colour) +
      shape("M-204 40Q0 150 204 40L198 66Q0 178 -198 66Z", shade(colour, -0.65)) +
      disc(0, 0, 210, shade(colour, -0.75), 74) +
      disc(0, 6, 186, soup, 58),
    { x, y },
  );

/** A glass 200 wide and 340 high with something to drink in it, placed by its foot. */
export const tumbler = (x: number, y: number, drink: string, level = 250): Drawing =>
  at(
    shape("M-100 -340L100 -340L80 -14Q78 0 62 0L-62 0Q-78 0 -80 -14Z", "#cfe6f4") +
      shape(
        `M${-80 - level / 19} ${-level}L${80 + level / 19} ${-level}L70 -24Q68 -14 56 -14L-56 -14Q-68 -14 -70 -24Z`,
        drink,
      ) +
      disc(0, -level, 80 + level / 19, shade(drink, -0.35), 15) +
      `<ellipse cx="0" cy="-340" rx="98" ry="17" fill="#e6f3fa" stroke="#a9cde2" stroke-width="5"/>` +
      line(`M-74 -300L-60 -60`, "#fff", 11),
    { x, y },
  );

/** The bars of a price code, without its digits. */
export const barcode = (x: number, y: number, width: number, height: number): Drawing =>
  Array.from({ length: Math.floor(width / 11) }, (_, i) =>
    box(x + i * 11, y, [7, 3, 5, 3, 8, 4][i % 6]!, height, "#3f4650", 0),
  ).join("");
