/*
 * Builds two medical pictures, one of them from shapes painted one over the other.
 */
import { at, type Drawings } from "../kit";
import { around, each, large } from "../parts";
import { disc, line } from "../shapes";

/**
 * The stalk starts at 140, inside the body's 156, so the body painted later hides its foot.
 */
const spike = line("M0 -140L0 -206", "#4c9a3f", 15) + disc(0, -214, 24, "#e2574c", 18);

const medical: Drawings = {
  virus:
    at(around(12, spike), { x: 256, y: 256 }) +
    disc(256, 256, 156, "#6fbf55") +
    disc(240, 240, 126, "#8ad26e") +
    each(
      [
        [256, 256],
        [176, 216],
        [320, 190],
        [216, 344],
        [338, 312],
      ],
      (x, y, i) => disc(x, y, i ? 20 : 34, "#4c9a3f"),
    ),
  xray: large("x-ray"),
};

export default medical;
