/*
 * Turns a description of a person into one group of picture markup. `skeleton` works out the
 * joints, measured from the hips; `drawArm` and `drawLeg` clothe the limbs; `person` adds torso,
 * neck and head and stacks the parts by the way the figure faces. The outer group alone applies
 * position, turn, size and mirroring, so the parts inside never deal with them. `bust` is `person`
 * with defaults for a large front view; callers may override these, but not `from`, which is set
 * last.
 */
import { head, headFromBehind, SKIN } from "./head";
import type { Drawing } from "./kit";
import type { Hand } from "./pose";
import { band, type Disc, disc, line, type Point, shade, shape } from "./shapes";
import { angle, ball, between, type Limb, type Look, type Person, skeleton } from "./skeleton";

export type { FaceName, Hair } from "./head";
export type { Pose } from "./pose";
export { POSES, type PoseName } from "./poses";
export { joints, type Look, type Person } from "./skeleton";

/**
 * Each hand is drawn around 0, 0 with its fingers towards positive y; `drawArm` relies on that
 * when it turns the hand along the forearm.
 */
const HANDS: Record<Hand, (skin: string) => Drawing> = {
  relaxed: (skin) =>
    band(
      [
        [0, -3, 8.5],
        [1, 8, 7],
      ],
      skin,
    ) + line("M5 -3L10 5", skin, 6),
  fist: (skin) => disc(0, 1, 10.5, skin) + line("M-4 4L6 5", shade(skin, 0.12), 2),
  open: (skin) =>
    disc(0, 0, 10, skin) +
    line("M-7 2L-10 15M-2.5 4L-3.5 19M2.5 4L3.5 19M7 2L9.5 15", skin, 5.4) +
    line("M6 -3L15 3", skin, 5.4),
  point: (skin) =>
    disc(0, 0, 10, skin) + line("M2 4L2 22", skin, 6) + line("M-5 6L-1 7", shade(skin, 0.12), 2),
};

/** A sleeve leaves the body in the body's own tone and ends in the arm's. */
function blending(from: string, to: string, a: Point, b: Point): { defs: Drawing; fill: string } {
  const [x1, y1, x2, y2] = [...a, ...b].map((n) => Math.round(n));
  // The id spells out both colours and the rounded ends, so two sleeves that share an id also
  // share the same gradient, and repeats on one page do no harm. The leading # is cut off, as it
  // would upset the `url(#...)` reference.
  const id = `sleeve${[from.slice(1), to.slice(1), x1, y1, x2, y2].join("_")}`;
  return {
    defs: `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"><stop offset=".1" stop-color="${from}"/><stop offset=".75" stop-color="${to}"/></linearGradient>`,
    fill: `url(#${id})`,
  };
}

function drawArm(
  { root, joint, end }: Limb,
  w: number,
  look: Look,
  tone: number,
  hand: Hand,
  mirror: boolean,
  onFace: boolean,
  prop = "",
): Drawing {
  const top = look.top ?? "#3f8fd2";
  const sleeve = shade(top, tone);
  const blend = blending(top, sleeve, root, joint);
  const skin = shade(SKIN, tone * 0.45);
  const sleeves = look.sleeves ?? "long";
  const wrist = between(joint, end, 0.84);
  const bare = band([ball(joint, 10.5 * w), ball(wrist, 8 * w)], skin);
  const upper = (to: Point, r: number) =>
    blend.defs + band([ball(root, 15.5 * w), ball(to, r * w)], blend.fill);
  // Kept as functions so that only the chosen style is built. A long sleeve stops at 0.74 of the
  // forearm, before the bare arm's end at 0.84, so some skin shows above the hand.
  const parts = {
    long: () =>
      upper(joint, 12.5) + band([ball(joint, 12.5 * w), ball(between(joint, end, 0.74), 10.5 * w)], sleeve),
    short: () =>
      band([ball(root, 12 * w), ball(joint, 10.5 * w)], skin) + upper(between(root, joint, 0.55), 14.5),
    none: () => band([ball(root, 13 * w), ball(joint, 10.5 * w)], skin),
  };
  const turned = -angle(joint, end);
  // The prop comes before the hand, so the fingers close over it, and it stays outside the
  // rotation, so it does not tilt with the forearm. A hand on the face takes a fixed shade of 0.1;
  // the usual 0.07 * 0.45 = 0.0315 would barely stand out from the skin.
  return `${bare}${parts[sleeves]()}<g transform="translate(${end[0]} ${end[1]})">${prop}<g transform="rotate(${turned}) scale(${mirror ? -w : w} ${w})">${HANDS[hand](onFace ? shade(SKIN, 0.1) : skin)}</g></g>`;
}

function drawLeg(
  { root, joint, end }: Limb,
  w: number,
  look: Look,
  tone: number,
  front: boolean,
  side: number,
): Drawing {
  const wears = look.wears ?? "trousers";
  const cloth = shade(look.bottom ?? "#3b4a6b", tone);
  const skin = shade(SKIN, tone * 0.45);
  // Skirts and shorts leave the leg bare here; `person` adds the skirt itself as `tail`.
  const long = wears === "trousers" || wears === "coat";
  const thigh = band([ball(root, 22 * w), ball(joint, 16 * w)], long ? cloth : skin);
  const shin = band(
    [ball(joint, (long ? 16 : 14) * w), ball(between(joint, end, long ? 0.9 : 1), (long ? 12.5 : 9) * w)],
    long ? cloth : skin,
  );
  const shorts =
    wears === "shorts" ? band([ball(root, 23 * w), ball(between(root, joint, 0.75), 20 * w)], cloth) : "";
  const shoe = front
    ? shape("M-11 -4C-13 8 -15 14 -8 14L10 14C17 14 13 6 11 -4Z", shade(look.shoes ?? "#4a4340", tone))
    : shape("M-12 -6C-14 4 -14 14 -10 14L24 14C32 14 30 4 20 1L10 -6Z", shade(look.shoes ?? "#4a4340", tone));
  // From the side the foot follows only three quarters of the shin's angle: 20 degrees tilts the
  // shoe by 15. From the front each shoe turns 4 degrees, in opposite directions.
  const tilt = front ? -side * 4 : -angle(joint, end) * 0.75;
  return `<g transform="translate(${end[0]} ${end[1]}) rotate(${tilt}) scale(${w})">${look.soles ?? ""}${shoe}</g>${shin}${thigh}${shorts}`;
}

/** A person from rounded parts; see README.md for examples. */
export function person(given: Person): Drawing {
  const { look = {}, face = "calm", holds = {}, hands = {}, turn = 0 } = given;
  const s = skeleton(given);
  const { front, build, across, neck, chest, skull } = s;
  const w = build.width;
  const top = look.top ?? "#3f8fd2";
  const wears = look.wears ?? "trousers";
  const woman = look.woman ? 0.9 : 1;
  // An explicit hand wins; otherwise holding something makes a fist.
  const hand = (which: "near" | "far") => hands[which] ?? (holds[which] ? "fist" : "relaxed");
  const nearArm = drawArm(
    s.near,
    w,
    look,
    front ? 0.07 : 0.1,
    hand("near"),
    !front,
    s.onFace.near,
    holds.near,
  );
  const farArm = drawArm(s.far, w, look, front ? 0.07 : 0.24, hand("far"), true, s.onFace.far, holds.far);
  const legs =
    drawLeg(s.farLeg, w, look, front ? 0 : 0.22, front, -1) +
    drawLeg(s.nearLeg, w, look, front ? 0 : 0.04, front, 1);
  const hips: Disc[] = front
    ? [
        [-15 * w, 0, 21 * w],
        [15 * w, 0, 21 * w],
      ]
    : [[0, 0, 25 * w]];
  // Spans the hips and 0.85 of both thighs, so the cloth follows the stride. A coat takes the
  // colour of the top, a skirt that of the bottom.
  const tail =
    wears === "skirt" || wears === "coat"
      ? band(
          [
            ...hips,
            ...[s.nearLeg, s.farLeg].map((l) =>
              ball(between(l.root, l.joint, 0.85), (wears === "coat" ? 21 : 27) * w),
            ),
          ],
          wears === "coat" ? top : (look.bottom ?? "#3b4a6b"),
        )
      : "";
  const torso = front
    ? [
        ...[-1, 1].map((side) => ball(across(chest, side * 33 * w * woman), 18 * w)),
        ...hips.map(([x, y, r]): Disc => [x, y - 4, r]),
      ]
    : [ball(across(chest, -9 * w), 20 * w), ball(across(chest, 9 * w), 21 * w * woman), ...hips];
  const behind = given.facing === "back";
  const headParts = behind ? { behind: "", front: headFromBehind(look) } : head(look, face, !front);
  // Both layers of the head share this transform, which keeps what lies behind the body in line
  // with the face.
  const onHead = (part: Drawing) =>
    `<g transform="translate(${skull[0]} ${skull[1]}) rotate(${s.bow}) scale(${build.head})">${part}</g>`;
  const neckline = across(neck, front ? 0 : 4 * w);
  // Stacking depends on the view: from the side the far arm lies under the body and the near arm
  // over it; from the front both come last, even over the face; from behind both go under the
  // body.
  return `<g transform="translate(${s.hips[0]} ${s.hips[1]}) rotate(${turn}) scale(${s.scale * s.flip} ${s.scale})">${[
    onHead(headParts.behind),
    front && !behind ? "" : farArm,
    behind ? nearArm : "",
    legs,
    tail,
    band(torso, top),
    band([ball(neckline, 13.5 * w), ball(between(neckline, skull, 0.55), 12 * w)], shade(SKIN, 0.13)),
    look.chest && !behind
      ? `<g transform="translate(${chest[0]} ${chest[1]}) rotate(${s.lean}) scale(${w})">${look.chest}</g>`
      : "",
    onHead(headParts.front),
    front && !behind ? farArm : "",
    behind ? "" : nearArm,
  ].join("")}</g>`;
}

/** Head, shoulders and arms from the front, filling the picture: for feelings and jobs. */
export const bust = (
  given: Omit<Person, "x" | "y" | "from" | "facing"> & { facing?: Person["facing"]; x?: number; y?: number },
): Drawing => person({ x: 256, y: 560, height: 980, facing: "front", ...given, from: "hips" });
