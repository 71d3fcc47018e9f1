/*
 * Builds the pictures of mouth exercises, stored under image file names. A front face or a side
 * view of the head is joined with arrows, breath or knock marks that show the movement, and the
 * result goes through a layout helper: one for a single pose, one for a pair, one for a list.
 * Everything is string joining done at load, so later terms cover earlier ones. Hands are first
 * given the common skin colour and then have that exact colour swapped for another tone, so those
 * two steps cannot change places.
 */
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, noto } from "../kit";
import { arrow, breath, knock, roundArrow } from "../motion";
import { face, MOUTHS } from "../mouth";
import * as move from "../moves";
import { inSkin } from "../parts";
import { side } from "../profile";
import { box, line, type Point, shade, shape } from "../shapes";
import { inTurn, steps, whole } from "../steps";

/** On the face a hand needs its own tone to be seen. */
const hand = (name: string, x: number, y: number, size: number, turn = 0, tone = 0.1) =>
  at(inSkin(noto(name, -size / 2, -size / 2, size)).replaceAll(SKIN, shade(SKIN, tone)), { x, y, turn });

/**
 * The bar is centred on y 302, the height at which the breath leaves the lips in the side views.
 * Its picture puts it before the head, so the head covers the end in the mouth, and the two arrows
 * there stop 36 above and 36 below that line.
 */
const straw =
  box(408, 292, 170, 20, "#f4b740", 10) + line("M454 296l-12 12M494 296l-12 12M534 296l-12 12", "#fff", 7);

/** A paper tissue, held at its top, that the breath blows away from the mouth. */
const tissue =
  shape("M560 140L640 140Q640 270 736 350L650 392Q566 290 560 140Z", "#fff") +
  line("M560 140L640 140Q640 270 736 350L650 392Q566 290 560 140Z", "#8fa8bd", 7) +
  hand("pinching-hand", 680, 90, 200, -60);

/** Squeezes the whole face, or opens it. */
const fromAllSides = (from: number, to: number) =>
  arrow(256, 230 - from * 1.3, 256, 230 - to * 1.3) +
  arrow(256, 230 + from * 1.3, 256, 230 + to * 1.3) +
  arrow(256 - from, 230, 256 - to, 230) +
  arrow(256 + from, 230, 256 + to, 230);

/** The whole head from the side, with room in front of it. */
const profile = (drawing: Drawing, zoom = 0.84, x = 300): Drawing => whole(drawing, zoom, [x, 262]);
/** With room for full cheeks. */
const CHEEKS = { zoom: 0.55 };
/**
 * Framing for side views shown next to each other, as in the tongue click and the still jaw. The
 * cast keeps the pair typed as a Point, as a bare array in an object literal would widen to
 * number[].
 */
const PROFILES = { middle: [250, 270] as Point, zoom: 0.6 };

/**
 * Arrows take start and end, so swapping the two reverses the exercise. In the face squeeze,
 * fromAllSides(200, 140) draws the top arrow from -30 down to 48, and the second pose passes 140,
 * 200 to point outward again. Where a mouth preset is spread, the keys written after it win: ajar
 * with its own open value keeps the rest of the preset. The spread therefore has to come first.
 * The list order in steps is the order of the exercise, and a pose from move can serve in several
 * pictures, so a change there shows in all of them.
 */
const oral: Drawings = {
  // Lips
  "oral_pucker.png": profile(side({ lips: 34 }) + arrow(440, 390, 540, 390)),
  "oral_smile.png": whole(move.smile),
  "oral_press_lips.png": whole(move.press),
  "oral_pop_lips.png": steps([
    move.press,
    face({ wide: 60, open: [26, 30] }) + knock(256, 318, 84, [45, 90, 135, 225, 270, 315]),
  ]),
  "oral_blow_tissue.png": profile(side({ lips: 26 }) + breath([476, 302], [576, 302]) + tissue, 0.64, 400),
  "oral_hold_straw.png": profile(
    straw + side({ lips: 16 }) + arrow(470, 200, 470, 266) + arrow(470, 404, 470, 338),
  ),
  "oral_pucker_smile.png": inTurn(move.kiss, move.smile),
  "oral_lips_aside.png": inTurn(move.lipsLeft, move.lipsRight),
  "oral_teeth_on_lip.png": whole(
    face({ wide: 80, open: [20, 2], thick: 36, teeth: "bite" }) + arrow(256, 456, 256, 386),
  ),

  // Tongue
  "oral_tongue_out.png": profile(side({ out: true, open: 16 }) + arrow(440, 420, 540, 420)),
  "oral_tongue_corners.png": inTurn(move.tongueLeft, move.tongueRight),
  "oral_tongue_up.png": whole(move.tongueUp),
  "oral_lick_round.png": whole(
    face({ ...MOUTHS.ajar, open: [30, 50], tongue: [62, -34] }, { jaw: [16, 0] }) +
      roundArrow(256, 326, [138, 118]),
  ),
  "oral_tongue_roof.png": profile(move.suckRoof, 0.84, 250),
  "oral_tongue_cheek.png": inTurn(move.cheekLeft, move.cheekRight, CHEEKS),
  "oral_tongue_click.png": steps([move.suckRoof, move.dropFromRoof], PROFILES),
  "oral_tongue_up_down.png": inTurn(move.tongueUp, move.tongueDown),
  "oral_tongue_back.png": profile(move.backUp, 0.84, 250),
  "oral_tongue_curl.png": profile(
    side({ tongue: "curled", open: 16 }) + arrow(330, 236, 250, 270),
    0.84,
    250,
  ),

  // Jaw
  "oral_open_wide.png": whole(move.openWide),
  "oral_tap_teeth.png": inTurn(
    face({ wide: 80, open: [26, 44], teeth: "both" }, { jaw: [14, 0] }) + arrow(256, 410, 256, 466),
    face({ wide: 80, open: [20, 30], teeth: "shut" }) +
      arrow(256, 466, 256, 400) +
      knock(256, 322, 96, [70, 90, 110, 250, 270, 290]),
  ),
  "oral_jaw_aside.png": inTurn(move.jawLeft, move.jawRight),
  "oral_jaw_forward.png": profile(side({ jaw: 34 }) + arrow(340, 484, 480, 484)),
  "oral_open_against_hand.png": whole(
    face({ ...MOUTHS.ajar, open: [26, 56] }, { jaw: [26, 0] }) +
      hand("raised-fist", 256, 566, 210, 0, 0) +
      arrow(256, 404, 256, 472) +
      arrow(396, 640, 396, 540),
    0.74,
    [256, 300],
  ),

  // Face
  "oral_puff_cheeks.png": whole(move.puff),
  "oral_suck_cheeks.png": whole(move.suck),
  "oral_raise_brows.png": whole(
    face("rest", { eyes: "wide", brows: 24 }) + arrow(180, 62, 180, -24) + arrow(332, 62, 332, -24),
  ),
  "oral_cheek_to_cheek.png": inTurn(move.puffLeft, move.puffRight, CHEEKS),
  "oral_press_cheeks.png": whole(
    face({ wide: 50, thick: 15 }, { cheeks: [1, 1] }) +
      hand("backhand-index-pointing-right", 6, 340, 220) +
      hand("backhand-index-pointing-left", 506, 340, 220),
    0.8,
    [256, 280],
  ),
  "oral_squeeze_face.png": inTurn(
    face({ wide: 40, open: [5, 6], thick: 20 }, { eyes: "squeezed", brows: -14 }) + fromAllSides(200, 140),
    face("open", { eyes: "wide", brows: 20, jaw: [46, 0] }) + fromAllSides(140, 200),
    { zoom: 0.56 },
  ),

  // Several at once
  "oral_breathe_blow.png": steps(
    [side() + breath([560, 320], [452, 250], [38, 19]), side({ lips: 26 }) + breath([476, 302], [580, 302])],
    { zoom: 0.44, middle: [310, 270] },
  ),
  "oral_open_tongue_out.png": steps([
    move.openWide,
    face({ ...MOUTHS.open, tongue: [0, 170] }, { jaw: [50, 0] }) + arrow(340, 370, 340, 480),
  ]),
  "oral_pucker_tongue.png": inTurn(move.kiss, move.tongueDown),
  "oral_lip_tip_back.png": steps([move.press, move.tipUp, move.backUp]),
  "oral_tongue_four.png": steps([move.tongueUp, move.tongueRight, move.tongueDown, move.tongueLeft]),
  "oral_open_spread_round.png": steps([move.openWide, move.smile, move.kiss], {
    zoom: 0.43,
    middle: [256, 248],
  }),
  "oral_puff_suck.png": inTurn(move.puff, move.suck, CHEEKS),
  "oral_sweep_teeth.png": whole(
    face({ ...MOUTHS.smile, open: [22, 50], teeth: "upper", tongue: [-66, -2] }, { jaw: [16, 0] }) +
      roundArrow(256, 330, [150, 96], [-50, 50]),
  ),
  "oral_still_jaw.png": inTurn(move.tipUp, move.tipDown, PROFILES),
  "oral_pucker_round.png": whole(face("kiss") + roundArrow(256, 316, [110, 100])),
};

export default oral;
