import type { Point } from "./shapes";

/** Directions of a limb's two parts in degrees: 0 hangs down, 90 points forwards (from the front: outwards), 180 up. */
export type Bend = readonly [upper: number, lower: number];
export type Hand = "relaxed" | "fist" | "open" | "point";
/** Places on the body that a hand can go to. */
export type Spot =
  | "mouth"
  | "chin"
  | "cheek"
  | "ear"
  | "eyes"
  | "forehead"
  | "crown"
  | "chest"
  | "belly"
  | "hip"
  | "back"
  | "knee";
/** An arm is given by its bend, or by where its hand goes: a spot on the body or a point of the picture. */
export type Arm = Bend | { to: Spot | Point; elbow?: "down" | "up" };
export type Leg = Bend | { to: Point };

export interface Pose {
  /** Degrees that the body leans forwards. */
  lean?: number;
  /** Degrees that the head bows forwards; from the front, to the viewer's right. */
  head?: number;
  near?: Arm;
  far?: Arm;
  nearLeg?: Leg;
  farLeg?: Leg;
  /** Sits facing us: the thighs point out of the picture. */
  seated?: boolean;
}
