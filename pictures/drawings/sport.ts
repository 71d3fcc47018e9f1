/*
 * Draws sports as SVG strings in a table that is filled once, at load. Most entries describe a
 * person by look, pose and held things, and paint ground, gear and water before or after the
 * figure to set what lies in front. Where gear has to meet the hands, as with the rope, the
 * barbell and the bow, a function first asks joints where the hands of that figure are and draws
 * the gear from those points, so a changed pose carries the gear along. Sports without a scene of
 * their own use one large ready-made picture.
 */
import { MAN } from "../cast";
import { bust, joints, type Look, type Person, person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { large } from "../parts";
import { ground } from "../places";
import * as props from "../props";
import { band, box, disc, line, shape } from "../shapes";

/**
 * The weightlifter is a copy of this with darker shoes, so a change of colour or sleeves shows in
 * both pictures.
 */
const RUNNER: Look = {
  top: "#e2574c",
  bottom: "#34507f",
  wears: "shorts",
  sleeves: "none",
  shoes: "#f0b145",
};
/**
 * The volleyball player wears this as it is. The cyclist, golfer, surfer and climber spread it and
 * then name their own values, which win because they come later; the golfer, for instance, keeps
 * the shirt and shoes but gets trousers and a cap.
 */
const PLAYER: Look = {
  top: "#3f8fd2",
  bottom: "#fdfdfd",
  wears: "shorts",
  sleeves: "short",
  shoes: "#e2574c",
};
const SPORTSWOMAN: Look = {
  woman: true,
  hair: "ponytail",
  top: "#d95b8a",
  bottom: "#3b4350",
  sleeves: "none",
  shoes: "#fff",
};

/**
 * The middle stroke starts 24 to the left of x, so x has to stay above that to keep it in the
 * picture. The runner passes 30, which puts it at 6.
 */
const speed = (x: number, y: number): Drawing =>
  line(
    `M${x} ${y}L${x + 70} ${y}M${x - 24} ${y + 46}L${x + 50} ${y + 46}M${x + 6} ${y + 92}L${x + 60} ${y + 92}`,
    "#b9c6d4",
    8,
  );
/**
 * Each repeat is 128 wide, a crest and then a trough, since "t" mirrors the control point before
 * it; four repeats give exactly 512. Crests rise 11 above y, half of the control point's 22. The
 * fill is solid down to the bottom edge, so a figure drawn before it is hidden from the waterline
 * down, as the swimmer is, while the diver, drawn after it, stays whole.
 */
const waves = (y: number, colour = "#4fb0dc"): Drawing =>
  shape(`M0 ${y}${"q32 -22 64 0t64 0".repeat(4)}L512 512L0 512Z`, colour) +
  line(
    `M40 ${y + 60}q22 -12 44 0t44 0M300 ${y + 70}q22 -12 44 0t44 0M150 ${y + 120}q22 -12 44 0t44 0`,
    "#a9dcf0",
    6,
  );
/**
 * Measured from the wearer's head, not from the picture, because it is handed over as a hat.
 * Goggles or a back panel can therefore be added to the string in the same coordinates, as the
 * skier and climber do.
 */
const helmet = (colour: string): Drawing => shape("M-38 -12C-44 -62 44 -62 38 -12Q0 -24 -38 -12Z", colour);
/**
 * The spokes reach 70, the inner edge of the rim (76 less half of its stroke of 12). The slanting
 * ones use 50 each way, which is about 70.7 long. With the centre at 410 the tyre ends at 492,
 * just above the middle of the ground's shadow at 494.
 */
const wheel = (x: number, y: number): Drawing =>
  `<circle cx="${x}" cy="${y}" r="76" fill="none" stroke="#3b4350" stroke-width="12"/>${line(`M${x - 70} ${y}L${x + 70} ${y}M${x} ${y - 70}L${x} ${y + 70}M${x - 50} ${y - 50}L${x + 50} ${y + 50}M${x + 50} ${y - 50}L${x - 50} ${y + 50}`, "#c3ccd6", 3)}${disc(x, y, 9, "#3b4350")}`;

/**
 * The rope has to end in the hands, so the figure is described once and used both to find them and
 * to draw her.
 */
function skipping(): Drawing {
  // Her y is 450 while the shadow lies at 494, and this gap is what shows her in the air. Equal
  // angles for both arms keep the rope level.
  const skipper: Person = {
    x: 256,
    y: 450,
    height: 390,
    facing: "front",
    look: SPORTSWOMAN,
    face: "happy",
    pose: { near: [24, 84], far: [24, 84], nearLeg: [4, -4], farLeg: [4, -4] },
  };
  const { near, far } = joints(skipper);
  // The rope goes first so that it passes behind her. Its highest point is a quarter of the hands'
  // y less 45: hands at 260 put it at 20. Hands higher than 180 would push it out at the top of
  // the picture.
  return (
    ground(256, 494, 180) +
    line(`M${far[0]} ${far[1]}C${far[0] - 90} -60 ${near[0] + 90} -60 ${near[0]} ${near[1]}`, "#f0a63c", 7) +
    person(skipper) +
    line("M0 0", "#fff", 0)
  );
}

function lifting(): Drawing {
  // Both arms share the same angles, and the barbell depends on it, because its height is read
  // from one hand only.
  const lifter: Person = {
    x: 256,
    y: 492,
    height: 400,
    facing: "front",
    look: { ...RUNNER, shoes: "#333a46" },
    face: "straining",
    pose: { near: [122, 180], far: [122, 180], nearLeg: [24, 2], farLeg: [24, 2] },
  };
  // The near hand gives the height of the bar, the plates and their centres. With unequal arms the
  // level bar would miss the far hand.
  const { near } = joints(lifter);
  // A side of 1 or -1 mirrors the pair about the middle, 256. On the right the big plate covers
  // 419-445 and the small one 450-470; on the left they cover 67-93 and 42-62. The bar runs from
  // 24 to 488, so 18 sticks out at both ends.
  const plates = (side: number) =>
    box(256 + side * 176 - 13, near[1] - 66, 26, 132, "#3b4350", 9) +
    box(256 + side * 204 - 10, near[1] - 48, 20, 96, "#e2574c", 8);
  // The lifter comes last so that his fists close over the bar. They are added in a copy only
  // here, which fits the bar as long as the kind of hand doesn't shift the end of the arm.
  return `${line(`M24 ${near[1]}L488 ${near[1]}`, "#8a95a3", 11)}${plates(-1)}${plates(1)}${person({ ...lifter, hands: { near: "fist", far: "fist" } })}`;
}

/**
 * Drawn in head coordinates, for use as a hat. The mesh lines lie over the dark face, and the pale
 * hood comes last to cover their ends at the back of the head.
 */
const mask =
  band(
    [
      [2, -10, 38],
      [6, 14, 32],
    ],
    "#4b5565",
  ) +
  line(
    "M-14 -30L28 -30M-20 -16L36 -16M-22 -2L38 -2M-20 12L36 12M-14 26L28 26M0 -44L0 40M18 -42L18 38",
    "#7f8a96",
    2.5,
  ) +
  shape("M-38 -20C-40 -60 20 -60 24 -46C-4 -44 -14 -20 -16 36C-32 24 -38 0 -38 -20Z", "#dfe6ec");
/**
 * The blade starts at the far hand and rises at 45 degrees, with the guard painted over its lower
 * end. The opponent is the same figure built at x = 0, mirrored and then moved to 406. Zero
 * matters there: the flip is about the figure's own origin, so a point 66 ahead of it lands at 406
 * - 66 = 340, facing the first fencer.
 */
const fencer = (x: number): Drawing =>
  person({
    x,
    y: 490,
    height: 360,
    look: { top: "#dde5ee", bottom: "#d3dce6", shoes: "#5c6470", hat: mask },
    pose: { lean: 8, near: [-84, -170], far: [66, 96], nearLeg: [-40, -36], farLeg: [64, -2] },
    holds: { far: line("M0 0L92 -92", "#6f7d8c", 5) + disc(6, -6, 11, "#f0b429", 13) },
  });

function archer(): Drawing {
  // The bow hand is given a fixed target and the drawing hand only angles, so the string's bend
  // follows from the pose.
  const shooter: Person = {
    x: 130,
    y: 492,
    height: 440,
    look: { ...MAN, top: "#5d9b7c" },
    face: "serious",
    pose: { near: [-78, 98], far: { to: [268, 190] }, nearLeg: [-12, -8], farLeg: [18, 8] },
  };
  // Here near is the hand that pulls the string and far the one that holds the bow.
  const { near, far } = joints(shooter);
  // The curve's control point is 36 ahead of the hand and the tips 34 behind, so the middle of the
  // bow passes (-34 + 72 - 34) / 4 = 1 from the hand and seems to be gripped. With the hand at
  // (268, 190) the tips are at (234, 60) and (234, 320). The string uses the same tips and bends
  // at the other hand, so tips must change in both paths.
  const bow = `${line(`M${far[0] - 34} ${far[1] - 130}Q${far[0] + 36} ${far[1]} ${far[0] - 34} ${far[1] + 130}`, "#9a5b34", 11)}${line(`M${far[0] - 34} ${far[1] - 130}L${near[0]} ${near[1]}L${far[0] - 34} ${far[1] + 130}`, "#5c6470", 3)}`;
  // The shaft runs 44 past the bow hand and the head starts at 40, an overlap of 4 that leaves no
  // gap. The head is always level, so it fits best when both hands are at about the same height.
  const arrow = `${line(`M${near[0]} ${near[1]}L${far[0] + 44} ${far[1]}`, "#5c6470", 5)}${shape(`M${far[0] + 40} ${far[1] - 10}L${far[0] + 66} ${far[1]}L${far[0] + 40} ${far[1] + 10}Z`, "#3b4350")}`;
  return bow + arrow + person(shooter);
}

/**
 * Water, boats and ground hide what was painted before them: the rower's legs vanish because the
 * hull follows him. Hand targets written as "to" are points in the picture, so the cyclist's
 * handlebar, the golfer's club and the climber's holds need checking when a figure or its gear is
 * moved. In "archery" the rings go from large to small, or the outer one would cover the rest; the
 * widest is 66 * 0.8 by 66 * 1.3, about 53 by 86, which the outline repeats. The Number and String
 * calls are there because each ring's list mixes both types.
 */
const sport: Drawings = {
  running:
    ground(256, 490, 300) +
    speed(30, 180) +
    person({ x: 270, y: 470, height: 480, look: RUNNER, pose: "run", face: "calm" }),
  swimming:
    person({
      x: 176,
      y: 330,
      from: "hips",
      height: 620,
      turn: 76,
      face: "calm",
      look: {
        top: SKIN,
        sleeves: "none",
        wears: "shorts",
        bottom: "#e2574c",
        hat: shape("M-38 -8C-44 -60 40 -62 35 -12Q0 -26 -38 -8Z", "#e2574c"),
      },
      pose: { lean: 0, head: -72, near: [50, 30], far: [226, 148] },
    }) + waves(330),
  volleyball:
    ground(256, 494, 440) +
    person({ x: 104, y: 456, height: 380, look: PLAYER, pose: "jump", face: "happy" }) +
    person({
      x: 410,
      y: 490,
      height: 380,
      facing: "left",
      look: SPORTSWOMAN,
      pose: { near: [120, 150], far: [120, 150] },
    }) +
    line("M232 160L232 492M296 124L296 470", "#7f8a96", 10) +
    shape("M232 164L296 128L296 242L232 282Z", "#f2f5f8") +
    line(
      "M232 194L296 157M232 223L296 185M232 252L296 214M248 156L248 272M264 147L264 262M280 138L280 252",
      "#a3afbb",
      3,
    ) +
    line("M232 164L296 128M232 282L296 242", "#f0a63c", 8) +
    fluent("volleyball", 196, 10, 96),
  cycling:
    ground(256, 494, 420) +
    wheel(130, 410) +
    wheel(392, 410) +
    line(
      "M130 410L210 290L350 290L240 410ZM210 290L240 410M196 258L210 290M392 410L340 250L372 238",
      "#e2574c",
      11,
    ) +
    box(170, 246, 56, 14, "#3b4350", 7) +
    disc(240, 410, 18, "#7f8a96") +
    person({
      x: 200,
      y: 226,
      from: "hips",
      height: 400,
      look: { ...PLAYER, bottom: "#34507f", hat: helmet("#f0b145") },
      face: "happy",
      pose: {
        lean: 28,
        head: 6,
        near: { to: [366, 238] },
        far: { to: [372, 238] },
        nearLeg: { to: [256, 420] },
        farLeg: { to: [238, 372] },
      },
    }),
  tai_chi:
    ground(256, 490, 360) +
    person({
      x: 250,
      y: 486,
      height: 480,
      look: {
        age: "old",
        hair: "thin",
        hairColour: "#d5d8df",
        top: "#dfe7ee",
        bottom: "#cfd9e3",
        shoes: "#333a46",
        chest: [0, 26, 52, 78].map((y) => line(`M4 ${y}L20 ${y}`, "#8fa3b5", 4)).join(""),
      },
      face: "relaxed",
      pose: { lean: 0, near: [78, 96], far: [60, 150], nearLeg: [-38, -30], farLeg: [64, -6] },
      hands: { near: "open", far: "open" },
    }),
  jump_rope: skipping(),
  hiking:
    shape("M-20 440L150 130L320 440Z", "#8fa3b8") +
    shape("M150 130L112 199L140 214L160 192L188 199Z", "#e6eef5") +
    shape("M300 440L420 190L560 440Z", "#a9bacb") +
    shape("M0 512L0 420Q140 440 260 390T512 300L512 512Z", "#7fbf6a") +
    box(166, 196, 66, 92, "#e08a3c", 22) +
    box(158, 246, 34, 38, "#c06f28", 10) +
    box(162, 176, 66, 22, "#4f86c6", 11) +
    person({
      x: 240,
      y: 420,
      height: 360,
      look: { ...MAN, hat: props.cap("#e9bf5f"), chest: line("M-12 -18Q22 0 -6 50", "#c06f28", 8) },
      face: "happy",
      pose: { lean: 12, near: { to: [330, 250] }, far: [30, 70], nearLeg: [58, 0], farLeg: [-14, -30] },
      holds: { near: line("M0 -20L22 150", "#8a5a3a", 7) },
    }),
  boxing:
    bust({
      y: 590,
      look: { top: "#34507f", sleeves: "none" },
      face: "serious",
      pose: { near: { to: "cheek" }, far: { to: "cheek" } },
    }) +
    [-1, 1]
      .map((side) =>
        at(
          band(
            [
              [0, -8, 46],
              [4, 20, 38],
            ],
            "#d93a34",
          ) +
            band(
              [
                [-34, 2, 15],
                [-26, 26, 13],
              ],
              "#b92b28",
            ) +
            box(-32, 46, 68, 26, "#fdfdfd", 8) +
            line("M-14 -34Q6 -44 26 -30", "#ec7a72", 7),
          { x: 256 + side * 88, y: 318, mirror: side < 0 },
        ),
      )
      .join(""),
  yoga:
    box(70, 478, 372, 18, "#6cb6a4", 9) +
    person({
      x: 256,
      y: 480,
      height: 400,
      facing: "front",
      look: { ...SPORTSWOMAN, shoes: "#eabf97" },
      face: "relaxed",
      pose: { near: [160, 200], far: [160, 200], nearLeg: [64, -56], farLeg: [0, 0] },
    }),
  weightlifting: ground(256, 494, 300) + lifting(),
  skiing:
    shape("M0 250L512 440L512 512L0 512Z", "#d5e6f2") +
    shape("M0 250L512 440L512 456L0 268Z", "#f3f9fd") +
    fluent("evergreen-tree", 20, 140, 120) +
    fluent("evergreen-tree", 400, 290, 110) +
    person({
      x: 250,
      y: 282,
      from: "hips",
      height: 430,
      turn: 20,
      look: {
        ...MAN,
        top: "#e2574c",
        bottom: "#34507f",
        shoes: "#f0b145",
        hat: helmet("#f0b145") + line("M-34 -2L34 -2", "#34507f", 6) + box(-6, -10, 42, 20, "#4f9fd9", 9),
        soles: line("M-74 44L82 -24Q98 -32 100 -46", "#34507f", 7),
      },
      face: "calm",
      pose: { lean: 34, near: [20, 84], far: [34, 96], nearLeg: [52, -34], farLeg: [60, -26] },
      holds: { near: line("M6 -10L-110 64", "#5c6470", 5) + disc(-98, 56, 8, "#5c6470") },
    }),
  skating:
    disc(256, 470, 250, "#cfe6f4", 36) +
    line("M90 474L190 468M320 486L430 478M230 458L280 456", "#fff", 6) +
    person({
      x: 250,
      y: 462,
      height: 440,
      look: {
        ...SPORTSWOMAN,
        bottom: "#d95b8a",
        wears: "skirt",
        sleeves: "long",
        shoes: "#fdfdfd",
        soles:
          box(-14, 18, 46, 5, "#6f7d8c", 2) +
          line("M-6 12L-6 18M18 12L18 18", "#6f7d8c", 5) +
          shape("M-14 -10C-16 6 -16 15 -12 15L26 15C33 15 31 3 21 0L12 -10Z", "#9fb6c9"),
      },
      face: "happy",
      pose: { lean: 26, head: 4, near: [-70, -84], far: [96, 100], nearLeg: [-62, -78], farLeg: [10, -6] },
    }),
  golf:
    shape("M0 470Q256 430 512 470L512 512L0 512Z", "#7fbf6a") +
    line("M430 200L430 460", "#7f8a96", 7) +
    shape("M430 200L500 226L430 254Z", "#e2574c") +
    disc(430, 462, 20, "#4f8a45", 6) +
    person({
      x: 170,
      y: 474,
      height: 410,
      look: { ...PLAYER, bottom: "#cdb58a", wears: "trousers", hat: props.cap("#e2574c") },
      face: "calm",
      pose: {
        lean: 14,
        head: 8,
        near: { to: [236, 300] },
        far: { to: [240, 310] },
        nearLeg: [-6, -10],
        farLeg: [16, 2],
      },
      holds: {
        near: line("M-4 -12L40 154", "#5c6470", 6) + shape("M34 146L64 152L62 166L36 162Z", "#3b4350"),
      },
    }) +
    disc(306, 452, 12, "#fff") +
    `<circle cx="306" cy="452" r="12" fill="none" stroke="#b9c6d4" stroke-width="3"/>`,
  rowing:
    person({
      x: 220,
      y: 330,
      from: "hips",
      height: 460,
      look: { ...MAN, top: "#e2574c", sleeves: "short" },
      face: "happy",
      pose: {
        lean: -10,
        near: { to: [322, 262] },
        far: { to: [336, 258] },
        nearLeg: [96, 40],
        farLeg: [92, 46],
      },
    }) +
    shape("M40 330L472 330C456 400 420 420 380 420L130 420C90 420 56 400 40 330Z", "#b97a4b") +
    shape("M36 322L476 322L470 344L42 344Z", "#d99a68") +
    waves(396) +
    line("M338 240L170 470", "#8a5a3a", 12) +
    at(
      band(
        [
          [0, 0, 12],
          [0, 56, 20],
        ],
        "#f0b145",
      ),
      { x: 178, y: 450, turn: 36 },
    ) +
    disc(322, 262, 12, "#eabf97"),
  surfing:
    shape("M512 512L0 512L0 420C120 420 180 380 240 300C300 220 360 130 512 100Z", "#4fb0dc") +
    shape("M512 100C420 90 330 130 300 190C350 160 400 170 420 200C450 170 490 180 512 200Z", "#dff2fb") +
    line("M330 300Q400 240 500 250M260 400Q360 330 500 340M120 470Q300 440 480 430", "#a9dcf0", 7) +
    at(
      band(
        [
          [-130, 0, 6],
          [0, 0, 15],
          [140, -12, 5],
        ],
        "#f0b145",
      ) + line("M-110 0L120 -6", "#e2574c", 5),
      { x: 200, y: 408, turn: -14 },
    ) +
    person({
      x: 196,
      y: 396,
      height: 370,
      look: { ...PLAYER, bottom: "#e2574c", shoes: "#eabf97", top: "#34507f" },
      face: "happy",
      pose: { lean: 16, near: [-74, -96], far: [86, 100], nearLeg: [-24, -30], farLeg: [64, 4] },
      hands: { near: "open", far: "open" },
    }),
  baseball:
    ground(210, 494, 320) +
    person({
      x: 180,
      y: 492,
      height: 450,
      look: {
        top: "#e2574c",
        bottom: "#e1e7ee",
        shoes: "#333a46",
        sleeves: "short",
        hat: props.cap("#2f5fa8"),
        chest: "",
      },
      face: "serious",
      pose: {
        lean: 6,
        near: { to: [236, 234] },
        far: { to: [248, 226] },
        nearLeg: [-24, -20],
        farLeg: [36, 4],
      },
      holds: {
        near: at(
          band(
            [
              [0, 8, 6],
              [0, -60, 8],
              [0, -120, 13],
            ],
            "#c98d55",
          ),
          { turn: 24 },
        ),
      },
    }) +
    fluent("baseball", 380, 150, 84) +
    line("M474 170L506 160M478 196L510 196M474 222L506 232", "#b9c6d4", 7),
  fencing: ground(256, 494, 470) + fencer(106) + at(fencer(0), { x: 406, mirror: true }),
  archery:
    ground(150, 494, 220) +
    archer() +
    line("M430 340L404 492M430 340L462 492", "#8a5a3a", 10) +
    [
      [66, "#fdfdfd"],
      [56, "#4f9fd9"],
      [40, "#e2574c"],
      [22, "#f3cf62"],
    ]
      .map(([r, c]) => disc(430, 234, Number(r) * 0.8, String(c), Number(r) * 1.3))
      .join("") +
    `<ellipse cx="430" cy="234" rx="53" ry="86" fill="none" stroke="#b9c6d4" stroke-width="4"/>`,
  diving:
    waves(420) +
    box(0, 150, 170, 18, "#7f8a96", 5) +
    box(30, 160, 22, 280, "#b9c6d4", 0) +
    line("M30 220L52 220M30 270L52 270M30 320L52 320M30 370L52 370", "#7f8a96", 7) +
    person({
      x: 290,
      y: 190,
      from: "hips",
      height: 400,
      turn: 142,
      look: {
        ...MAN,
        top: SKIN,
        sleeves: "none",
        wears: "shorts",
        bottom: "#e2574c",
        shoes: "#eabf97",
        hat: shape("M-38 -8C-44 -60 40 -62 35 -12Q0 -26 -38 -8Z", "#2f5fa8"),
      },
      pose: { lean: 8, near: [196, 186], far: [184, 178], nearLeg: [-8, -14], farLeg: [-4, -10] },
    }) +
    line("M180 110Q220 60 280 70", "#b9c6d4", 7),
  rock_climbing:
    shape("M60 512L80 0L470 0L450 512Z", "#b9a58f") +
    shape("M80 0L200 0L150 200L190 340L120 512L60 512Z", "#a5917b") +
    shape("M360 0L470 0L450 512L380 512L410 300L350 160Z", "#c7b5a0") +
    [
      [170, 92, "#e2574c"],
      [340, 66, "#f0b145"],
      [352, 360, "#4f86c6"],
      [196, 440, "#6cb65c"],
      [130, 250, "#f0b145"],
      [400, 200, "#6cb65c"],
      [260, 30, "#4f86c6"],
      [300, 470, "#e2574c"],
    ]
      .map(([x, y, c]) =>
        band(
          [
            [Number(x) - 8, Number(y), 15],
            [Number(x) + 12, Number(y) + 5, 11],
          ],
          String(c),
        ),
      )
      .join("") +
    line("M256 0L256 300", "#e2574c", 7) +
    person({
      x: 256,
      y: 290,
      from: "hips",
      height: 430,
      facing: "back",
      look: {
        ...PLAYER,
        bottom: "#34507f",
        wears: "trousers",
        hat: helmet("#f0b145") + disc(0, -24, 37, "#f0b145", 26),
      },
      pose: {
        near: { to: [338, 78], elbow: "down" },
        far: { to: [174, 104] },
        nearLeg: { to: [346, 350] },
        farLeg: { to: [202, 430] },
      },
    }) +
    box(212, 284, 88, 12, "#e2574c", 5) +
    disc(256, 290, 9, "#dfe6ec"),
  basketball: large("basketball"),
  football: large("soccer-ball"),
  ping_pong: large("ping-pong"),
  badminton: large("badminton"),
  tennis: large("tennis"),
  bowling: large("bowling"),
};

export default sport;
