import { side } from "../cutaway";
import { SKIN } from "../head";
import { at, type Drawings, noto } from "../kit";
import { arrow, breath, knock, roundArrow } from "../motion";
import { face, MOUTHS } from "../mouth";
import * as move from "../moves";
import { inSkin } from "../parts";
import { box, line, type Point, shade, shape } from "../shapes";
import { inTurn, near, steps } from "../steps";

const hand = (name: string, x: number, y: number, size: number, turn = 0) =>
  at(inSkin(noto(name, -size / 2, -size / 2, size)).replaceAll(SKIN, shade(SKIN, 0.1)), { x, y, turn });

const straw =
  box(404, 242, 170, 20, "#f4b740", 10) + line("M450 246l-12 12M490 246l-12 12M530 246l-12 12", "#fff", 7);

/** A paper tissue, held at its top, that the breath blows away from the mouth. */
const tissue =
  shape("M560 90L640 90Q640 220 736 300L650 342Q566 240 560 90Z", "#fff") +
  line("M560 90L640 90Q640 220 736 300L650 342Q566 240 560 90Z", "#8fa8bd", 7) +
  hand("pinching-hand", 680, 40, 200, -60);

/** Squeezes the whole face, or opens it. */
const fromAllSides = (from: number, to: number) =>
  arrow(256, 230 - from * 1.3, 256, 230 - to * 1.3) +
  arrow(256, 230 + from * 1.3, 256, 230 + to * 1.3) +
  arrow(256 - from, 230, 256 - to, 230) +
  arrow(256 + from, 230, 256 + to, 230);

const WHOLE_FACE = { zoom: 0.6 };
const CUT = { zoom: 0.78, middle: [300, 260] as Point };

const oral: Drawings = {
  // Lips
  "oral_pucker.png": near(side({ lips: 40 }) + arrow(392, 330, 500, 330), 1.25, [330, 230]),
  "oral_smile.png": near(move.smile),
  "oral_press_lips.png": near(move.press),
  "oral_pop_lips.png": steps([
    move.press,
    face({ wide: 60, open: [26, 30] }) + knock(256, 318, 84, [45, 90, 135, 225, 270, 315]),
  ]),
  "oral_blow_tissue.png": near(side({ lips: 30 }) + breath([474, 250], [574, 250]) + tissue, 0.8, [440, 230]),
  "oral_hold_straw.png": near(
    straw + side({ lips: 20 }) + arrow(436, 150, 436, 214) + arrow(436, 350, 436, 290),
    1.2,
    [350, 250],
  ),
  "oral_pucker_smile.png": inTurn(move.kiss, move.smile),
  "oral_lips_aside.png": inTurn(move.lipsLeft, move.lipsRight),
  "oral_teeth_on_lip.png": near(
    face({ wide: 84, open: [24, 4], thick: 34, teeth: "bite" }) + arrow(256, 440, 256, 374),
    1.4,
    [256, 310],
  ),

  // Tongue
  "oral_tongue_out.png": near(
    side({ tongue: "out", jaw: [0, 50] }) + arrow(420, 380, 520, 380),
    1.1,
    [300, 250],
  ),
  "oral_tongue_corners.png": inTurn(move.tongueLeft, move.tongueRight),
  "oral_tongue_up.png": near(move.tongueUp, 1.3),
  "oral_lick_round.png": near(
    face({ ...MOUTHS.ajar, open: [30, 50], tongue: [62, -34] }, { jaw: [16, 0] }) +
      roundArrow(256, 326, [148, 128]),
    1.3,
    [256, 316],
  ),
  "oral_tongue_roof.png": near(move.suckRoof, 1.2, [290, 250]),
  "oral_tongue_cheek.png": inTurn(at(move.cheekLeft, { x: 42 }), at(move.cheekRight, { x: -42 }), {
    zoom: 0.68,
  }),
  "oral_tongue_click.png": steps([move.suckRoof, move.dropFromRoof], CUT),
  "oral_tongue_up_down.png": inTurn(move.tongueUp, move.tongueDown),
  "oral_tongue_back.png": near(move.backUp, 1.2, [270, 250]),
  "oral_tongue_curl.png": near(
    side({ tongue: "curled", jaw: [0, 56] }) + arrow(262, 216, 186, 262),
    1.2,
    [270, 250],
  ),

  // Jaw
  "oral_open_wide.png": near(move.openWide, 1, [256, 320]),
  "oral_tap_teeth.png": inTurn(
    face({ wide: 80, open: [26, 44], teeth: "both" }, { jaw: [14, 0] }) + arrow(256, 410, 256, 466),
    face({ wide: 80, open: [20, 30], teeth: "shut" }) +
      arrow(256, 466, 256, 400) +
      knock(256, 322, 96, [70, 90, 110, 250, 270, 290]),
    { zoom: 0.8 },
  ),
  "oral_jaw_aside.png": inTurn(move.jawLeft, move.jawRight, { zoom: 0.66 }),
  "oral_jaw_forward.png": near(side({ jaw: [34, 6] }) + arrow(330, 350, 470, 350), 1.2, [310, 250]),
  "oral_open_against_hand.png": near(
    face({ ...MOUTHS.ajar, open: [26, 56] }, { jaw: [26, 0] }) +
      hand("raised-fist", 256, 570, 200) +
      arrow(256, 404, 256, 472) +
      arrow(400, 640, 400, 520),
    0.86,
    [256, 400],
  ),

  // Face
  "oral_puff_cheeks.png": near(move.puff, 1, [256, 280]),
  "oral_suck_cheeks.png": near(move.suck, 1.1, [256, 290]),
  "oral_raise_brows.png": near(
    face("rest", { eyes: "wide", brows: 34 }) + arrow(178, 16, 178, -70) + arrow(334, 16, 334, -70),
    1,
    [256, 120],
  ),
  "oral_cheek_to_cheek.png": inTurn(move.puffLeft, move.puffRight, WHOLE_FACE),
  "oral_press_cheeks.png": near(
    face({ wide: 50, thick: 15 }, { cheeks: [1, 1] }) +
      hand("backhand-index-pointing-right", 6, 340, 220) +
      hand("backhand-index-pointing-left", 506, 340, 220),
    0.8,
    [256, 280],
  ),
  "oral_squeeze_face.png": inTurn(
    face({ wide: 40, open: [5, 6], thick: 20 }, { eyes: "squeezed", brows: -14 }) + fromAllSides(200, 140),
    face("open", { eyes: "wide", brows: 20, jaw: [46, 0] }) + fromAllSides(140, 200),
    { zoom: 0.6, middle: [256, 230] },
  ),

  // Several at once
  "oral_breathe_blow.png": steps(
    [side() + breath([560, 290], [448, 202], [30, 14]), side({ lips: 30 }) + breath([474, 250], [580, 250])],
    { zoom: 0.95, middle: [452, 235] },
  ),
  "oral_open_tongue_out.png": steps([
    move.openWide,
    face({ ...MOUTHS.open, tongue: [0, 170] }, { jaw: [50, 0] }) + arrow(340, 370, 340, 480),
  ]),
  "oral_pucker_tongue.png": inTurn(move.kiss, move.tongueDown),
  "oral_lip_tip_back.png": steps([move.press, move.tipUp, move.backUp], { zoom: 0.7, middle: [300, 260] }),
  "oral_tongue_four.png": steps([move.tongueUp, move.tongueRight, move.tongueDown, move.tongueLeft], {
    middle: [256, 320],
    zoom: 0.75,
  }),
  "oral_open_spread_round.png": steps([move.openWide, move.smile, move.kiss], {
    middle: [256, 355],
    zoom: 0.66,
  }),
  "oral_puff_suck.png": inTurn(move.puff, move.suck, WHOLE_FACE),
  "oral_sweep_teeth.png": near(
    face({ ...MOUTHS.smile, open: [22, 50], teeth: "upper", tongue: [-66, -2] }, { jaw: [16, 0] }) +
      roundArrow(256, 330, [150, 96], [-50, 50]),
  ),
  "oral_still_jaw.png": inTurn(move.tipUp, move.tipDown, CUT),
  "oral_pucker_round.png": near(face("kiss") + roundArrow(256, 316, [110, 100]), 1.3),
};

export default oral;
