/*
 * Maps vehicle names to picture markup, joined from strings so that later parts cover earlier
 * ones. Some entries are one ready-made picture, some add shapes to one, and the bus is built
 * wholly from shapes. Coordinates refer to a picture 512 wide unless `at` moves them.
 */
import { at, type Drawings, noto } from "../kit";
import { each, inside, large } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/**
 * Painted from the largest disc inwards; in reverse order the tyre would hide the rest.
 */
const wheel = (x: number, y: number, r: number) =>
  disc(x, y, r, "#2f3540") + disc(x, y, r * 0.55, "#c6d0d9") + disc(x, y, r * 0.2, "#7f8a96");

const BUS = "#2f8f6b";
/**
 * Windows are 68 apart, with the step at 174 left out for the door, which fills 172 to 244. Each
 * wheel sits 4 below its arch, so more of the arch shows above it than below.
 */
const cityBus =
  box(8, 128, 496, 270, BUS, 30) +
  box(8, 128, 496, 40, shade(BUS, -0.3), 20) +
  box(8, 300, 496, 26, "#f6d04d", 0) +
  box(30, 168, 452, 112, "#33424f", 14) +
  [38, 106, 250, 318, 386]
    .map(
      (x) =>
        box(x, 176, 60, 96, "#a9dbf3", 6) +
        shape(`M${x + 8} 262L${x + 34} 182L${x + 50} 182L${x + 24} 262Z`, "#d6eefa"),
    )
    .join("") +
  box(452, 176, 46, 120, "#a9dbf3", 12) +
  box(172, 170, 72, 214, "#33424f", 6) +
  box(178, 178, 28, 198, "#a9dbf3", 3) +
  box(210, 178, 28, 198, "#a9dbf3", 3) +
  box(486, 336, 18, 26, "#ffe9a3", 5) +
  box(8, 336, 14, 30, "#e2574c", 5) +
  each(
    [
      [106, 398],
      [392, 398],
    ],
    (x, y) => disc(x, y, 54, shade(BUS, 0.3)) + wheel(x, y + 4, 46),
  );

const CAR = "#3b8f5e";
/**
 * `x` is the left edge of the body, and the roof overhangs it by 6 on both sides. The roof is 170
 * wide, so carriages placed 170 apart have roofs that just touch.
 */
const carriage = (x: number) =>
  box(x, 214, 158, 146, CAR, 10) +
  box(x - 6, 204, 170, 20, shade(CAR, 0.35), 9) +
  [0, 1, 2].map((i) => box(x + 14 + i * 46, 244, 36, 46, "#fff1bd", 5)).join("") +
  box(x, 310, 158, 12, "#f6d04d", 0) +
  box(x + 6, 356, 146, 14, "#4b5565", 4) +
  each(
    [
      [x + 36, 382],
      [x + 122, 382],
    ],
    (cx, cy) => wheel(cx, cy, 21),
  );

/**
 * The train's wheels end at 403, which becomes 403 * 1.25 - 98 = 405.75, right on the rail's upper
 * edge at 405.5; change the scale and shift together. The ambulance's `replaceAll` needs that
 * exact colour text and changes nothing if it is absent.
 */
const vehicle: Drawings = {
  car: large("automobile"),
  bus: cityBus,
  bike: large("bicycle"),
  train:
    line("M0 411L512 411", "#8a7560", 11) +
    line("M250 354L512 354", "#4b5565", 10) +
    at(carriage(0) + carriage(170), { x: 270, y: -98, scale: 1.25 }) +
    noto("locomotive", -6, 128, 284),
  taxi: large("taxi"),
  motorcycle: large("motorcycle"),
  truck: large("articulated-lorry"),
  fire_engine:
    noto("fire-engine", 16, 32, 480) +
    line("M196 168L470 60M206 196L484 88", "#8a97a5", 11) +
    line(
      "M226 156L238 184M266 140L278 168M306 124L318 152M346 108L358 136M386 92L398 120M426 76L438 104",
      "#8a97a5",
      9,
    ),
  ambulance:
    // The star on its side gives way to a red cross.
    large("ambulance").replaceAll("#1e86fe", "#e1e1e1") +
    disc(358, 222, 54, "#fff") +
    box(343, 180, 30, 84, "#e2343f", 3) +
    box(316, 207, 84, 30, "#e2343f", 3),
  airplane:
    disc(256, 256, 250, "#bfe3f7") +
    inside(
      "sky-of-plane",
      "M6 256a250 250 0 0 0 500 0a250 250 0 0 0 -500 0Z",
      band(
        [
          [60, 130, 34],
          [130, 130, 30],
          [96, 108, 36],
        ],
        "#fff",
      ) +
        band(
          [
            [350, 420, 34],
            [450, 420, 34],
            [400, 396, 40],
          ],
          "#fff",
        ),
    ) +
    noto("airplane", 66, 66, 380),
  subway: large("metro"),
  ship:
    noto("ship", 56, 16, 400) +
    shape("M0 400q32 -30 64 0t64 0t64 0t64 0t64 0t64 0t64 0t64 0L512 512L0 512Z", "#3f9fd8") +
    line("M50 446q22 -12 44 0t44 0M300 450q22 -12 44 0t44 0M170 484q22 -12 44 0t44 0", "#a9dcf0", 8),
  helicopter: large("helicopter"),
  tractor: large("tractor"),
  cable_car: at(noto("aerial-tramway", 0, 0, 460), { x: 26, y: 26 }),
};

export default vehicle;
