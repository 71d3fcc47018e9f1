import type { Age, FaceName, HeadLook } from "./head";
import type { Drawing } from "./kit";
import type { Arm, Bend, Hand, Leg, Pose, Spot } from "./pose";
import { POSES, type PoseName } from "./poses";
import type { Disc, Point } from "./shapes";

export interface Look extends HeadLook {
  woman?: boolean;
  top?: string;
  sleeves?: "long" | "short" | "none";
  /** Colour of trousers, shorts or skirt; with "coat" the top reaches down over the trousers. */
  bottom?: string;
  wears?: "trousers" | "shorts" | "skirt" | "coat";
  shoes?: string;
  /** Drawn under each shoe, whose ankle is 0,0 and sole 14 below: skates, skis. */
  soles?: Drawing;
  /** Drawn on the chest, whose middle is 0,0: an apron, a tie, a stethoscope. */
  chest?: Drawing;
}

export interface Person {
  /** Where the person stands: the ground under the hips, or with `from: "hips"` the hips themselves. */
  x: number;
  y: number;
  from?: "feet" | "hips";
  /** Height when standing upright, in the picture's units. */
  height?: number;
  facing?: "front" | "right" | "left" | "back";
  /** Turns the whole body around the hips: 90 lies face down, -90 on the back. */
  turn?: number;
  look?: Look;
  pose?: PoseName | Pose;
  face?: FaceName;
  /** Props, drawn around 0,0 = the palm, upright, sized for a person 440 high. "near" is the hand nearer to us; from the front, the one on our right. */
  holds?: { near?: Drawing; far?: Drawing };
  hands?: { near?: Hand; far?: Hand };
}

interface Build {
  height: number;
  leg: number;
  torso: number;
  arm: number;
  width: number;
  head: number;
}
const BUILDS: Record<Age, Build> = {
  adult: { height: 446, leg: 102, torso: 122, arm: 72, width: 1, head: 1.1 },
  old: { height: 434, leg: 97, torso: 118, arm: 71, width: 1, head: 1.1 },
  child: { height: 304, leg: 60, torso: 84, arm: 47, width: 0.74, head: 0.9 },
};
const SOLE = 14;

const towards = ([x, y]: Point, degrees: number, length: number): Point => {
  const a = (degrees * Math.PI) / 180;
  return [x + Math.sin(a) * length, y + Math.cos(a) * length];
};
export const between = (a: Point, b: Point, part: number): Point => [
  a[0] + (b[0] - a[0]) * part,
  a[1] + (b[1] - a[1]) * part,
];
export const angle = (from: Point, to: Point) =>
  (Math.atan2(to[0] - from[0], to[1] - from[1]) * 180) / Math.PI;
export const ball = ([x, y]: Point, r: number): Disc => [x, y, r];

const FACE_SPOTS: readonly Spot[] = ["mouth", "chin", "cheek", "ear", "eyes", "forehead"];
const touchesFace = (arm: Arm) => "to" in arm && FACE_SPOTS.some((spot) => spot === arm.to);

type Limbs = Required<Pick<Pose, "near" | "far" | "nearLeg" | "farLeg">>;

export interface Limb {
  root: Point;
  joint: Point;
  end: Point;
}

/** The two ways to reach a point with a limb of two equal parts; an arm a little too short stretches. */
function reach(root: Point, end: Point, part: number): [Limb, Limb] {
  const distance = Math.hypot(end[0] - root[0], end[1] - root[1]);
  const stretched = Math.min(distance, part * 2 * 1.15);
  const length = Math.max(part, stretched / 2);
  const direct = angle(root, end);
  const open = (Math.acos(Math.min(1, stretched / (2 * length))) * 180) / Math.PI;
  const limb = (side: number): Limb => ({
    root,
    joint: towards(root, direct + side * open, length),
    end: towards(root, direct, stretched),
  });
  return [limb(1), limb(-1)];
}

const bent = (root: Point, [upper, lower]: Bend, part: number, side: number): Limb => {
  const joint = towards(root, side * upper, part);
  return { root, joint, end: towards(joint, side * lower, part) };
};

export function skeleton(person: Person) {
  const { x, y, from = "feet", facing = "right", turn = 0, look = {}, height = 440 } = person;
  const named = typeof person.pose === "string" ? POSES[person.pose] : (person.pose ?? {});
  const front = facing === "front" || facing === "back";
  const rest = front ? POSES.front : POSES.stand;
  const pose: Pose & Limbs = { ...rest, ...named };
  const build = BUILDS[look.age ?? "adult"];
  const scale = height / build.height;
  const flip = facing === "left" ? -1 : 1;
  const w = build.width;

  const lean = (pose.lean ?? 0) * -1 + 180;
  const neck = towards([0, 0], lean, build.torso);
  const bow = pose.head ?? (pose.lean ?? 0) * 0.4;
  const skull = towards(neck, 180 - ((pose.lean ?? 0) + bow) / 2, 40 * build.head + 7 * w);
  const chest = towards([0, 0], lean, build.torso - 16 * w);
  const across = (p: Point, by: number) => towards(p, lean - 90, by);

  const hip = (side: number): Point => [front ? side * 15 * w : side * -2, 4];
  const legBend = (leg: Leg, side: number): Limb | null => {
    const root = hip(side);
    if (pose.seated) {
      const joint: Point = [root[0] + side * 6 * w, root[1] + 24 * w];
      return { root, joint, end: [joint[0], joint[1] + build.leg * 0.9] };
    }
    return "to" in leg ? null : bent(root, leg, build.leg, front ? side : 1);
  };
  const standing = [legBend(pose.nearLeg, 1), legBend(pose.farLeg, -1)].filter((leg) => leg !== null);
  const drop = from === "hips" ? 0 : Math.max(0, ...standing.map((leg) => leg.end[1])) + SOLE * w;
  const hips: Point = [x, y - drop * scale];

  const toBody = ([px, py]: Point): Point => {
    const [dx, dy] = [px - hips[0], py - hips[1]];
    const a = (-turn * Math.PI) / 180;
    return [
      ((dx * Math.cos(a) - dy * Math.sin(a)) * flip) / scale,
      (dx * Math.sin(a) + dy * Math.cos(a)) / scale,
    ];
  };
  const toPicture = ([bx, by]: Point): Point => {
    const [dx, dy] = [bx * scale * flip, by * scale];
    const a = (turn * Math.PI) / 180;
    return [hips[0] + dx * Math.cos(a) - dy * Math.sin(a), hips[1] + dx * Math.sin(a) + dy * Math.cos(a)];
  };
  const onHead = (hx: number, hy: number): Point => {
    const a = (bow * Math.PI) / 180;
    const [sx, sy] = [hx * build.head, hy * build.head];
    return [skull[0] + sx * Math.cos(a) - sy * Math.sin(a), skull[1] + sx * Math.sin(a) + sy * Math.cos(a)];
  };

  const leg = (given: Leg, side: number): Limb => {
    const posed = legBend(given, side);
    if (posed || !("to" in given)) return posed!;
    const [a, b] = reach(hip(side), toBody(given.to), build.leg);
    const forwards = front ? side : 1;
    return a.joint[0] * forwards > b.joint[0] * forwards ? a : b;
  };
  const nearLeg = leg(pose.nearLeg, 1);
  const farLeg = leg(pose.farLeg, -1);

  const spot = (name: Spot, side: number): Point => {
    const s = front ? side : 1;
    const head: Partial<Record<Spot, Point>> = front
      ? {
          mouth: [s * 4, 30],
          chin: [s * 8, 42],
          cheek: [s * 30, 27],
          ear: [s * 42, 4],
          eyes: [s * 16, 2],
          forehead: [s * 16, -20],
          crown: [s * 22, -46],
        }
      : {
          mouth: [26, 27],
          chin: [16, 42],
          cheek: [8, 24],
          ear: [-16, 6],
          eyes: [26, 2],
          forehead: [22, -20],
          crown: [0, -48],
        };
    const onFace = head[name];
    if (onFace) return onHead(...onFace);
    if (name === "knee") return side > 0 ? nearLeg.joint : farLeg.joint;
    const body: Partial<Record<Spot, Point>> = front
      ? { chest: [s * 10, -82], belly: [s * 12, -36], hip: [s * 36, -12], back: [s * 20, -20] }
      : { chest: [22, -80], belly: [26, -38], hip: [4, -10], back: [-26, -22] };
    const [bx, by] = body[name] ?? [0, 0];
    return across(towards([0, 0], lean, (-by * build.torso) / 124), bx * w);
  };
  const arm = (given: Arm, side: number): Limb => {
    const root = across(chest, (front ? side * 36 : side * -4) * w);
    if (!("to" in given)) return bent(root, given, build.arm, front ? side : 1);
    const end = typeof given.to === "string" ? spot(given.to, side) : toBody(given.to);
    // Seen from the front, an arm bent up to the face points towards us and so looks shorter.
    if (front && typeof given.to === "string" && end[1] < root[1] - 10 && given.elbow !== "up")
      return {
        root,
        joint:
          given.to === "crown"
            ? [root[0] + side * 62 * w, root[1] - 34 * w]
            : [root[0] + side * 26 * w, root[1] + 34 * w],
        end,
      };
    const [a, b] = reach(root, end, build.arm);
    const outwards = front ? side : -1;
    const lowness = (l: Limb) => l.joint[1] + l.joint[0] * outwards * 0.6;
    return lowness(a) > lowness(b) === (given.elbow !== "up") ? a : b;
  };
  return {
    front,
    build,
    scale,
    flip,
    hips,
    neck,
    skull,
    chest,
    bow,
    across,
    toPicture,
    onHead,
    nearLeg,
    farLeg,
    lean: pose.lean ?? 0,
    // A hand on the face needs its own tone to be seen.
    onFace: { near: touchesFace(pose.near), far: touchesFace(pose.far) },
    near: arm(pose.near, 1),
    far: arm(pose.far, -1),
  };
}

/** Where parts of a person are in the picture, for what is tied, held or laid there. */
export function joints(
  person: Person,
): Record<"near" | "far" | "head" | "mouth" | "hips" | "nearFoot" | "farFoot", Point> {
  const s = skeleton(person);
  return {
    near: s.toPicture(s.near.end),
    far: s.toPicture(s.far.end),
    head: s.toPicture(s.skull),
    mouth: s.toPicture(s.onHead(s.front ? 0 : 14, 22)),
    hips: s.hips,
    nearFoot: s.toPicture(s.nearLeg.end),
    farFoot: s.toPicture(s.farLeg.end),
  };
}
