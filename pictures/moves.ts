/*
 * Builds one picture string for each movement of lips, jaw, cheeks or tongue when the module
 * loads. Each is a posed face, or a side view for what happens inside the mouth, followed by its
 * arrows, which therefore lie on top. Helpers that take a way of -1 or 1 mirror a pose to the
 * picture's left or right.
 */
import { SKIN } from "./head";
import type { Drawing } from "./kit";
import { arrow, knock } from "./motion";
import { face, MOUTHS, type Mouth, TONGUE } from "./mouth";
import { side } from "./profile";
import { band, disc, line, shade } from "./shapes";
import type { TongueName } from "./tongue";

/*
 * One movement a drawing, its arrows with it. Exercises show one of them, or several one after the other.
 */

const tongueTo = (x: number, y: number) => face({ ...MOUTHS.ajar, tongue: [x, y] }, { jaw: [16, 0] });
const PUFFED: Mouth = { wide: 50, thick: 15 };

/** The tongue pushes the cheek out from inside; where skin covers it, it shimmers through. */
function pushCheek(way: -1 | 1): Drawing {
  const x = (n: number) => 256 + n * way;
  // Placed in coordinates of the whole picture, because the mouth undoes its own shift and
  // enlargement for what is inside; so the same shape also fits over the cheek.
  const tongue = band(
    [
      [x(-10), 334, 26],
      [x(160), 322, 34],
    ],
    TONGUE,
  );
  // The arc's sweep flag flips with the side, or the mirrored tip would bulge inwards.
  const edge = `M${x(40)} 302L${x(150)} 288A34 34 0 0 ${way > 0 ? 1 : 0} ${x(158)} 356L${x(40)} 360`;
  // The skin-coloured bump must be painted before the shimmer, or it would hide it.
  const bump = disc(x(160), 322, 56, SKIN, 60);
  const shimmer = `<g opacity=".55">${tongue}</g><g stroke-dasharray="12 14">${line(edge, shade(TONGUE, 0.35), 6)}</g>`;
  return (
    face({ ...MOUTHS.ajar, inside: tongue }, { under: bump + shimmer }) + arrow(x(110), 422, x(214), 422)
  );
}

/**
 * The skew carries the lower lip further than the upper one, along with the chin, which moves 46.
 */
const moveJaw = (way: -1 | 1) =>
  face({ ...MOUTHS.rest, open: [4, 12], aside: 14 * way, skew: 20 * way }, { jaw: [8, 46 * way] }) +
  arrow(256 - 30 * way, 424, 256 + 116 * way, 424);

const moveLips = (way: -1 | 1) =>
  face({ ...MOUTHS.rest, aside: 54 * way, corners: way < 0 ? [14, 0] : [0, 14] }) +
  arrow(256 - 14 * way, 390, 256 + 106 * way, 390);

export const press = face("pressed") + arrow(256, 250, 256, 302) + arrow(256, 396, 256, 332);
export const kiss = face("kiss") + arrow(136, 316, 206, 316) + arrow(376, 316, 306, 316);
export const smile = face("smile") + arrow(160, 256, 116, 232) + arrow(352, 256, 396, 232);
export const openWide = face("open", { jaw: [50, 0] }) + arrow(256, 460, 256, 530);
export const puff = face(PUFFED, { cheeks: [1, 1] }) + arrow(134, 318, 56, 318) + arrow(378, 318, 456, 318);
export const suck =
  face({ ...MOUTHS.kiss, wide: 30 }, { cheeks: [-1, -1] }) +
  arrow(58, 330, 136, 330) +
  arrow(454, 330, 376, 330);
export const puffLeft = face(PUFFED, { cheeks: [1, 0] }) + arrow(134, 318, 56, 318);
export const puffRight = face(PUFFED, { cheeks: [0, 1] }) + arrow(378, 318, 456, 318);
export const [lipsLeft, lipsRight] = [moveLips(-1), moveLips(1)];
export const [jawLeft, jawRight] = [moveJaw(-1), moveJaw(1)];
export const [cheekLeft, cheekRight] = [pushCheek(-1), pushCheek(1)];

/**
 * The tongue's place counts from the mouth's middle and is enlarged with it: -64 puts the tip near
 * 316 - 64 × 1.16 = 242.
 */
export const tongueUp = tongueTo(0, -64) + arrow(356, 346, 356, 250);
export const tongueDown = tongueTo(0, 110) + arrow(342, 372, 342, 462);
export const tongueLeft = tongueTo(-74, 2) + arrow(270, 410, 150, 410);
export const tongueRight = tongueTo(74, 2) + arrow(242, 410, 362, 410);

const cut = (tongue: TongueName) => side({ tongue, open: 16 });
export const tipUp = cut("ridge") + arrow(318, 380, 346, 296);
export const tipDown = cut("low") + arrow(334, 250, 346, 330);
export const backUp = cut("back") + arrow(250, 400, 248, 296);
export const suckRoof = cut("roof") + arrow(296, 390, 290, 290);
/**
 * The knock fans out upwards above the arrow's start: with radius 26, its middle ray runs from y =
 * 200 to y = 170.
 */
export const dropFromRoof =
  cut("low") + arrow(290, 240, 290, 326) + knock(290, 226, 26, [-60, -30, 0, 30, 60]);
