import { side } from "./cutaway";
import { SKIN } from "./head";
import type { Drawing } from "./kit";
import { arrow, knock } from "./motion";
import { face, MOUTHS, type Mouth, TONGUE } from "./mouth";
import { band, disc, line, shade } from "./shapes";

/*
 * One movement a drawing, its arrows with it. Exercises show one of them, or several one after the other.
 */

const tongueTo = (x: number, y: number) => face({ ...MOUTHS.ajar, tongue: [x, y] }, { jaw: [16, 0] });
const PUFFED: Mouth = { wide: 50, thick: 15 };

/** The tongue pushes the cheek out from inside; where skin covers it, it shimmers through. */
function pushCheek(way: -1 | 1): Drawing {
  const x = (n: number) => 256 + n * way;
  const tongue = band(
    [
      [x(-10), 334, 26],
      [x(160), 322, 34],
    ],
    TONGUE,
  );
  const edge = `M${x(40)} 302L${x(150)} 288A34 34 0 0 ${way > 0 ? 1 : 0} ${x(158)} 356L${x(40)} 360`;
  const bump = disc(x(160), 322, 56, SKIN, 60);
  const shimmer = `<g opacity=".55">${tongue}</g><g stroke-dasharray="12 14">${line(edge, shade(TONGUE, 0.35), 6)}</g>`;
  return (
    face({ ...MOUTHS.ajar, inside: tongue }, { under: bump + shimmer }) + arrow(x(110), 422, x(214), 422)
  );
}

const moveJaw = (way: -1 | 1) =>
  face({ ...MOUTHS.rest, open: [4, 12], aside: 20 * way, skew: 24 * way }, { jaw: [8, 66 * way] }) +
  arrow(256 - 30 * way, 424, 256 + 116 * way, 424);

const moveLips = (way: -1 | 1) =>
  face({ ...MOUTHS.rest, aside: 54 * way, corners: way < 0 ? [14, 0] : [0, 14] }) +
  arrow(256 - 14 * way, 390, 256 + 106 * way, 390);

export const press = face("pressed") + arrow(256, 240, 256, 300) + arrow(256, 400, 256, 334);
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

export const tongueUp = tongueTo(0, -64) + arrow(330, 290, 330, 200);
export const tongueDown = tongueTo(0, 110) + arrow(330, 350, 330, 440);
export const tongueLeft = tongueTo(-84, 8) + arrow(270, 410, 150, 410);
export const tongueRight = tongueTo(84, 8) + arrow(242, 410, 362, 410);

export const tipUp = side({ tongue: "ridge", jaw: [0, 44] }) + arrow(330, 340, 350, 262);
export const tipDown = side({ tongue: "low", jaw: [0, 44] }) + arrow(350, 240, 356, 322);
export const backUp = side({ tongue: "back", jaw: [0, 44] }) + arrow(216, 340, 216, 236);
export const suckRoof = side({ tongue: "roof", jaw: [0, 44] }) + arrow(286, 330, 286, 230);
export const dropFromRoof =
  side({ tongue: "low", jaw: [0, 44] }) +
  arrow(270, 200, 270, 286) +
  knock(270, 190, 46, [-60, -30, 0, 30, 60]);
