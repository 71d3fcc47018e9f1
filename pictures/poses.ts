/*
 * Holds ready sets of limb angles under names, as plain data in the degrees that `Pose` describes.
 * Both numbers of a limb are directions in the picture, the second not counted from the first: in
 * `sit` the near leg is [88, 2], a thigh almost level and a shin hanging almost straight down. In
 * the front poses equal numbers on both sides give a mirrored figure, since 90 points outwards
 * there.
 */
import type { Pose } from "./pose";

/** Ready poses; change one with `{ ...POSES.sit, near: { to: "mouth" } }`. Those with "front" are for `facing: "front"`. */
export const POSES = {
  front: { near: [12, 6], far: [12, 6], nearLeg: [3, 2], farLeg: [3, 2] },
  frontSit: { near: [16, -12], far: [16, -12], nearLeg: [0, 0], farLeg: [0, 0], seated: true },
  frontCheer: { near: [150, 168], far: [150, 168], nearLeg: [6, 3], farLeg: [6, 3] },
  frontWave: { near: [118, 172], far: [12, 6], nearLeg: [3, 2], farLeg: [3, 2] },
  stand: { near: [-4, 10], far: [6, 18], nearLeg: [-2, -3], farLeg: [5, 3] },
  walk: { lean: 3, near: [-28, -8], far: [28, 48], nearLeg: [26, 8], farLeg: [-16, -36] },
  run: { lean: 14, near: [-58, 34], far: [46, 128], nearLeg: [72, 2], farLeg: [-24, -88] },
  sit: { near: [14, 62], far: [20, 70], nearLeg: [88, 2], farLeg: [84, 8] },
  reach: { lean: 4, near: [70, 84], far: [10, 30], nearLeg: [-4, -6], farLeg: [8, 3] },
  carry: { lean: -3, near: [20, 88], far: [26, 88], nearLeg: [-3, -5], farLeg: [8, 4] },
  bend: { lean: 58, head: 30, near: [14, 8], far: [24, 18], nearLeg: [8, -12], farLeg: [14, -6] },
  kneel: { lean: 4, near: [24, 60], far: [34, 70], nearLeg: [14, -86], farLeg: [86, 0] },
  jump: { lean: 4, near: [206, 192], far: [140, 160], nearLeg: [34, -40], farLeg: [12, -62] },
  lie: { near: [4, 8], far: [8, 12], nearLeg: [2, -2], farLeg: [6, 2] },
  wave: { near: [-4, 10], far: [120, 172], nearLeg: [-2, -3], farLeg: [5, 3] },
} satisfies Record<string, Pose>;

/**
 * Taken from the keys, so adding or renaming a pose above changes the allowed names too.
 */
export type PoseName = keyof typeof POSES;
