/*
 * Builds a map of illustrated scenes, each a string of SVG markup on a 512 by 512 canvas. An entry
 * concatenates a backdrop, props and people, so the order of the terms is the depth order:
 * whatever is added later covers what came before. The finished sum goes to closer with a point
 * and a factor for that scene. Figures stand at canvas coordinates, while things they hold are
 * drawn around an origin of their own. The small pieces above the map have no state and are shared
 * by the entries, as RUNNING is by the airport, sports day and rain scenes.
 */
import { BOY, FRIEND, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { POSES, type Pose, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, strewn } from "../parts";
import { beach, park, sofa, stall, stool, tree } from "../places";
import * as props from "../props";
import { closer, pavement, rain, wall } from "../scenery";
import { box, disc, line, type Point, shape } from "../shapes";

/**
 * Stacks four shapes from back to front: a sky over the whole canvas, two hills, then a grass band
 * from y 390 to 512. The hills are centred at y 400, ten below the top edge of the grass, so the
 * grass has to come last to hide their lower halves and leave only the crests above the horizon.
 * Both parameters are optional, and the hills keep fixed greens whatever is passed. The sports day
 * scene uses this to swap the grass for a reddish track with "#d98a5c" while the green hills stay
 * behind it; the zoo, tree planting and cleanup scenes take the defaults.
 */
const field = (sky = "#cfeaf8", grass = "#8fca7d"): Drawing =>
  box(0, 0, 512, 512, sky, 0) +
  disc(120, 400, 260, "#b9e0a8", 80) +
  disc(430, 400, 260, "#a9d79b", 90) +
  box(0, 390, 512, 122, grass, 0);

/**
 * Draws around the local origin rather than on the canvas, since the rain scene passes the result
 * as holds.near: the shaft runs from 6 below the origin to 196 above it. The canopy is added
 * second so that it hides the shaft's upper end. Its hem lies at y -176 and the top of its curve
 * at about -227, so a shaft ending at -196 stops inside the fabric; shortening it above the hem
 * line would leave a gap. The hem is six scallops, each a quadratic curve with its control point
 * 12 higher, which lifts the middle of the edge by 6, to y -182.
 */
const umbrella = (colour: string): Drawing =>
  line("M0 6V-196", "#59616d", 5) +
  shape(
    "M-94 -176C-84 -244 84 -244 94 -176Q78 -188 62 -176Q46 -188 31 -176Q16 -188 0 -176Q-16 -188 -31 -176Q-46 -188 -62 -176Q-78 -188 -94 -176Z",
    colour,
  );

/** One foot on the ground, the other high behind. */
const RUNNING = { ...POSES.run, nearLeg: [40, 0], farLeg: [-14, -80] } satisfies Pose;

/**
 * Lies flat with the body around the origin and the neck pointing right; the street music scene
 * tilts it with at. The body discs follow the neck so that they cover its inner end, and the
 * strings come last, running from inside the bridge at x -42 to the edge of the head at 150. The
 * musician's hands are aimed separately in canvas coordinates. With the guitar at 140, 270 and a
 * turn of -28, a point 97 along the neck lands near 226, 224, which matches his near hand at 226,
 * 226. Moving or turning the guitar means moving both hands and both grips.
 */
const acousticGuitar =
  box(0, -7, 150, 14, "#6f4526", 3) +
  box(142, -11, 28, 22, "#4a3020", 4) +
  disc(-24, 0, 44, "#d98f45", 42) +
  disc(28, 0, 32, "#d98f45", 32) +
  disc(8, 0, 14, "#4a3020") +
  box(-46, -14, 8, 28, "#4a3020", 2) +
  line("M-42 -3H150M-42 3H150", "#f4e6cf", 1.5);

/**
 * Where a callback picks a look or an emoji by index, the list must be as long as the list of
 * points, because the "!" silences the compiler and a missing entry would pass undefined. The
 * sports day flag numbers its 20 squares by column i % 10 and row floor(i / 10), and adding the
 * row to i before the parity test makes a checkerboard: square 0 is white, square 10 right below
 * it gives 11 and is dark. In the rain scene, replace with a string pattern changes just the first
 * "/>", so adding opacity relies on box returning one self-closing tag.
 */
const scenes5b: Drawings = {
  scene_parkmorning: closer(
    park() +
      person({
        x: 70,
        y: 470,
        height: 330,
        look: { ...OLD_WOMAN, top: "#d9413f" },
        face: "happy",
        pose: { near: [100, 150], far: [60, 130], nearLeg: [4, -4], farLeg: [14, -20] },
        hands: { near: "open", far: "open" },
      }) +
      person({
        x: 160,
        y: 490,
        height: 335,
        look: { ...WOMAN, top: "#d9413f" },
        face: "laughing",
        pose: { near: [100, 150], far: [60, 130], nearLeg: [4, -4], farLeg: [14, -20] },
        hands: { near: "open", far: "open" },
      }) +
      fluent("radio", 208, 430, 62) +
      fluent("musical-notes", 214, 372, 50) +
      stool(306, 490, { scale: 0.75, colour: "#a9b3bd" }) +
      stool(450, 490, { scale: 0.75, colour: "#a9b3bd" }) +
      person({
        x: 378,
        y: 440,
        height: 320,
        facing: "front",
        look: { ...FRIEND, glasses: true },
        pose: { near: { to: "chin" }, far: [12, 6] },
        face: "thinking",
      }) +
      person({
        x: 306,
        y: 490,
        height: 330,
        look: OLD_MAN,
        face: "serious",
        pose: { ...POSES.sit, near: { to: [360, 366] } },
      }) +
      person({
        x: 450,
        y: 490,
        height: 330,
        facing: "left",
        look: { ...OLD_MAN, top: "#4f86c6" },
        face: "happy",
        pose: { ...POSES.sit, near: { to: [404, 368] } },
      }) +
      line("M380 390V486", "#8a95a3", 18) +
      box(334, 380, 92, 14, "#b9c3cc", 6) +
      each(
        [
          [350, 376],
          [372, 376],
          [396, 376],
          [412, 376],
        ],
        (x, y, i) => disc(x, y, 8, i % 2 ? "#d9413f" : "#333a46", 4),
      ),
    [256, 300],
    1.08,
  ),
  scene_vegmarket: closer(
    wall("#e6eef0") +
      box(0, 400, 512, 112, "#b9c3cc", 0) +
      person({
        x: 214,
        y: 322,
        from: "hips",
        height: 330,
        look: WOMAN,
        face: "friendly",
        pose: { near: { to: [286, 232] } },
        holds: { near: noto("tomato", -24, -40, 48) },
      }) +
      person({
        x: 84,
        y: 322,
        from: "hips",
        height: 335,
        facing: "front",
        look: MAN,
        face: "singing",
        pose: { near: [12, 6], far: { to: "cheek" } },
        hands: { far: "open" },
      }) +
      at(stall(0, 0, { colour: "#5dab62" }), { x: 140, y: 480, scale: 1.2 }) +
      box(-64, 430, 408, 68, "#b07a48", 6) +
      each(
        [0, 1, 2, 3, 4, 5].map((i): Point => [2 + i * 54, 252]),
        (x, y, i) =>
          fluent(["leafy-green", "carrot", "eggplant", "potato", "cucumber", "broccoli"][i]!, x, y, 54),
      ) +
      person({
        x: 466,
        y: 490,
        height: 380,
        facing: "left",
        look: FRIEND,
        pose: { near: [2, 4], far: [20, 40] },
        holds: { near: props.bag("#e2574c") },
      }) +
      person({
        x: 392,
        y: 496,
        height: 365,
        facing: "left",
        look: OLD_WOMAN,
        face: "happy",
        pose: { far: { to: [316, 274] }, near: [2, 8] },
        holds: { near: props.shopping() },
      }),
    [256, 290],
    1.04,
  ),
  scene_zoo: closer(
    field() +
      fluent("giraffe", 262, 46, 290) +
      fluent("elephant", 6, 176, 210) +
      line("M0 384H512M0 420H512", "#a9703f", 12) +
      [20, 120, 220, 320, 420, 500].map((x) => line(`M${x} 360V450`, "#98673f", 13)).join("") +
      box(0, 450, 512, 62, "#d9c39a", 0) +
      person({
        x: 250,
        y: 500,
        height: 250,
        facing: "back",
        look: MAN,
        pose: { near: { to: [300, 292] }, far: [12, 6] },
        hands: { near: "point" },
      }) +
      person({
        x: 176,
        y: 502,
        height: 165,
        facing: "back",
        look: BOY,
        pose: { near: [140, 160], far: [140, 160] },
      }) +
      person({
        x: 326,
        y: 502,
        height: 160,
        facing: "back",
        look: GIRL,
        pose: { near: [12, 6], far: [12, 6] },
      }) +
      person({
        x: 400,
        y: 500,
        height: 240,
        facing: "back",
        look: WOMAN,
        pose: { near: [12, 6], far: { to: [348, 420] } },
      }),
    [256, 290],
    1.04,
  ),
  scene_airport: closer(
    wall("#e4edf4") +
      box(0, 60, 512, 220, "#bfe3f7", 0) +
      fluent("airplane", 196, 84, 110) +
      line("M0 60H512M0 280H512M128 60V280M384 60V280", "#8a95a3", 8) +
      box(0, 400, 512, 112, "#cfd6de", 0) +
      fluent("luggage", 388, 344, 146) +
      person({
        x: 380,
        y: 494,
        height: 400,
        facing: "left",
        look: { ...MAN, top: "#34548a" },
        face: "laughing",
        pose: { near: { to: [312, 250] }, far: { to: [452, 344] } },
        hands: { near: "open" },
      }) +
      person({
        x: 50,
        y: 490,
        height: 370,
        look: OLD_WOMAN,
        face: "happy",
        pose: { near: [4, 10], far: [100, 165] },
        hands: { far: "open" },
      }) +
      person({
        x: 150,
        y: 492,
        height: 380,
        look: LADY,
        face: "happy",
        pose: { near: { to: [224, 270] }, far: [10, 20] },
        holds: { near: noto("bouquet", -30, -50, 72) },
      }) +
      person({
        x: 258,
        y: 500,
        height: 235,
        look: GIRL,
        face: "laughing",
        pose: { ...RUNNING, near: [90, 110], far: [100, 120] },
        hands: { near: "open", far: "open" },
      }),
    [256, 290],
    1.06,
  ),
  scene_choir: closer(
    wall("#8a2f3c") +
      box(66, 0, 380, 380, "#f7e2c0", 0) +
      [0, 22, 44, 446, 468, 490]
        .map((x, i) => box(x, 0, 24, 400, i % 2 ? "#b5443c" : "#c9524a", 10))
        .join("") +
      box(0, 380, 512, 60, "#c98d55", 0) +
      each(
        [
          [112, 372],
          [188, 366],
          [326, 366],
          [402, 372],
        ],
        (x, y, i) =>
          person({
            x,
            y,
            height: 250,
            facing: "front",
            look: { ...[LADY, OLD_MAN, OLD_WOMAN, MAN][i]!, top: "#4f86c6", bottom: "#34457a" },
            face: "singing",
            pose: { near: { to: "belly" }, far: { to: "belly" } },
          }),
      ) +
      person({
        x: 257,
        y: 440,
        height: 250,
        facing: "back",
        look: { ...FRIEND, top: "#333a46", bottom: "#333a46" },
        pose: { near: [110, 150], far: [110, 150] },
        holds: { near: line("M0 0L14 -50", "#fff", 5) },
      }) +
      box(0, 436, 512, 76, "#5b2630", 0) +
      each(
        [
          [40, 520],
          [126, 526],
          [212, 520],
          [300, 526],
          [386, 520],
          [470, 526],
        ],
        (x, y, i) =>
          person({
            x,
            y: y + 60,
            from: "hips",
            height: 260,
            facing: "back",
            look: [FRIEND, LADY, OLD_MAN, GIRL, OLD_WOMAN, MAN][i]!,
          }),
      ),
    [256, 256],
    1,
  ),
  scene_sportsday: closer(
    field("#cfeaf8", "#d98a5c") +
      line("M0 420H512M0 462H512", "#fff", 5) +
      each(
        [
          [50, 392],
          [150, 388],
          [250, 392],
        ],
        (x, y, i) =>
          person({
            x,
            y,
            height: 220,
            facing: "front",
            look: [WOMAN, OLD_MAN, LADY][i]!,
            face: "laughing",
            pose: "frontCheer",
          }),
      ) +
      line("M392 150V450M492 170V490", "#8a5a3a", 10) +
      each(
        Array.from(
          { length: 20 },
          (_, i): Point => [388 + (i % 10) * 11, 140 + Math.floor(i / 10) * 14 + (i % 10) * 2],
        ),
        (x, y, i) => box(x, y, 11, 14, (i + Math.floor(i / 10)) % 2 ? "#333a46" : "#fff", 0),
      ) +
      line("M392 330L492 356", "#e2574c", 9) +
      person({
        x: 340,
        y: 486,
        height: 270,
        look: { ...GIRL, top: "#e2574c", wears: "shorts" },
        face: "laughing",
        pose: RUNNING,
      }) +
      person({ x: 206, y: 492, height: 270, look: BOY, face: "friendly", pose: RUNNING }) +
      person({
        x: 74,
        y: 496,
        height: 270,
        look: { ...BOY, top: "#5dab62", glasses: true },
        face: "serious",
        pose: RUNNING,
      }),
    [256, 300],
    1.04,
  ),
  scene_barbecue: closer(
    park() +
      person({
        x: 118,
        y: 486,
        height: 400,
        look: { ...MAN, chest: box(-26, -10, 52, 120, "#e2574c", 8) },
        face: "happy",
        pose: { near: { to: [196, 300] }, far: [30, 60] },
        holds: { near: line("M0 0L50 10", "#8a95a3", 6) },
      }) +
      line("M190 350L170 486M300 350L320 486M244 350V486", "#59616d", 9) +
      shape("M172 320H318Q312 372 245 372T172 320Z", "#3f4650") +
      box(164, 308, 162, 14, "#59616d", 5) +
      fluent("meat-on-bone", 176, 262, 52) +
      fluent("ear-of-corn", 222, 266, 48) +
      fluent("fried-shrimp", 266, 264, 50) +
      line(
        "M210 250q-12 -16 0 -32t0 -32M250 246q-12 -16 0 -32t0 -32M286 250q-12 -16 0 -32t0 -32",
        "#e3e9ee",
        7,
      ) +
      person({
        x: 368,
        y: 490,
        height: 380,
        facing: "left",
        look: WOMAN,
        face: "laughing",
        pose: { near: { to: [330, 268] }, far: [6, 12] },
        holds: { near: props.glass("#f3a53c") },
      }) +
      person({
        x: 446,
        y: 494,
        height: 250,
        facing: "left",
        look: BOY,
        face: "eating",
        pose: { near: { to: "mouth" } },
        holds: { near: fluent("ear-of-corn", -26, -26, 50) },
      }),
    [256, 290],
    1.08,
  ),
  scene_beachday: closer(
    beach() +
      line("M110 150L126 470", "#a9703f", 10) +
      shape(
        "M-20 190C0 70 210 60 236 170Q204 150 180 174Q146 150 112 178Q80 158 48 184Q14 166 -20 190Z",
        "#e2574c",
      ) +
      shape(
        "M48 184C50 120 90 90 106 88Q110 130 112 178Q80 158 48 184ZM180 174C170 110 130 92 106 88Q110 130 112 178Q146 150 180 174Z",
        "#fff4e3",
      ) +
      shape("M10 470H200L224 506H-10Z", "#6aa7d0") +
      person({
        x: 60,
        y: 470,
        from: "hips",
        height: 350,
        look: {
          ...LADY,
          wears: "shorts",
          sleeves: "none",
          hat:
            shape("M-52 -20Q0 -36 52 -20Q0 -6 -52 -20Z", "#e9c25f") +
            shape("M-30 -24Q-26 -60 0 -60T30 -24Z", "#f0d27a"),
        },
        face: "relaxed",
        pose: { lean: -8, near: [-20, 10], far: [14, 40], nearLeg: [110, 40], farLeg: [96, 60] },
      }) +
      person({
        x: 268,
        y: 452,
        from: "hips",
        height: 250,
        look: { ...GIRL, sleeves: "none" },
        face: "happy",
        pose: { ...POSES.kneel, near: { to: [322, 414] }, far: { to: [330, 400] } },
      }) +
      shape("M312 480L324 430H340V414H352V430H372V414H384V430H400L414 480Z", "#e0b763") +
      shape("M356 480V456Q364 446 372 456V480Z", "#b98c3f") +
      fluent("triangular-flag", 352, 376, 40) +
      person({
        x: 446,
        y: 420,
        height: 330,
        facing: "left",
        look: { ...MAN, wears: "shorts", sleeves: "none" },
        face: "laughing",
        pose: { near: [20, 40], far: [120, 160] },
        hands: { far: "open" },
        holds: { near: fluent("ring-buoy", -40, -20, 80) },
      }),
    [256, 290],
    1.04,
  ),
  scene_movinghouse: closer(
    pavement() +
      at(fluent("delivery-truck", -150, -150, 300), { x: 366, y: 300, mirror: true }) +
      person({
        x: 44,
        y: 484,
        height: 370,
        look: { ...FRIEND, top: "#f0a03c" },
        face: "serious",
        pose: { lean: 4, near: { to: [106, 336] }, far: { to: [112, 330] } },
      }) +
      person({
        x: 316,
        y: 484,
        height: 370,
        facing: "left",
        look: { ...MAN, top: "#f0a03c" },
        face: "serious",
        pose: { lean: 4, near: { to: [254, 336] }, far: { to: [250, 330] } },
      }) +
      sofa(180, 388, { scale: 0.5 }) +
      props.grip(100, 340, 0.9) +
      props.grip(260, 340, 0.9) +
      person({
        x: 446,
        y: 494,
        height: 360,
        facing: "left",
        look: LADY,
        face: "happy",
        pose: { near: { to: [390, 330] }, far: { to: [386, 336] } },
      }) +
      fluent("package", 340, 262, 84) +
      props.grip(394, 330, 0.8),
    [256, 300],
    1.04,
  ),
  scene_treeplanting: closer(
    field() +
      tree(470, 400, { scale: 0.7 }) +
      disc(250, 476, 70, "#98673f", 18) +
      disc(250, 472, 44, "#6f4526", 10) +
      line("M250 470V300", "#98673f", 9) +
      disc(250, 270, 44, "#5cae5a") +
      disc(224, 296, 28, "#4f9c4d") +
      disc(278, 296, 28, "#4f9c4d") +
      person({
        x: 340,
        y: 488,
        height: 380,
        facing: "left",
        look: WOMAN,
        face: "happy",
        pose: { lean: 6, near: { to: [256, 346] }, far: { to: [256, 380] } },
      }) +
      person({
        x: 120,
        y: 492,
        height: 390,
        look: { ...MAN, hat: props.cap("#f0b145") },
        face: "friendly",
        pose: { lean: 14, near: { to: [176, 350] }, far: { to: [154, 300] } },
        holds: { near: "" },
      }) +
      line("M136 270L206 440", "#a9703f", 9) +
      shape("M190 432L216 422L232 468Q218 482 204 472Z", "#8a95a3") +
      person({
        x: 446,
        y: 498,
        height: 250,
        facing: "left",
        look: GIRL,
        face: "happy",
        pose: { near: [10, 14] },
        holds: { near: noto("bucket", -34, -8, 74) },
      }),
    [256, 300],
    1.06,
  ),
  scene_playground: closer(
    park() +
      fluent("playground-slide", 226, 226, 250) +
      line("M40 170H206M58 170L24 484M188 170L218 484", "#e2574c", 10) +
      line("M92 172L116 390M140 172L164 390", "#8a95a3", 4) +
      person({
        x: 40,
        y: 490,
        height: 350,
        look: OLD_MAN,
        face: "happy",
        pose: { lean: 6, near: { to: [100, 318] }, far: { to: [104, 340] } },
      }) +
      person({
        x: 142,
        y: 386,
        from: "hips",
        height: 240,
        look: GIRL,
        face: "laughing",
        pose: {
          lean: -10,
          near: { to: [164, 300] },
          far: { to: [150, 300] },
          nearLeg: [96, 60],
          farLeg: [90, 60],
        },
      }) +
      box(116, 392, 54, 10, "#a9703f", 4) +
      person({
        x: 352,
        y: 322,
        from: "hips",
        height: 210,
        look: { ...BOY, top: "#4f86c6" },
        face: "laughing",
        pose: { lean: -12, near: [150, 170], far: [140, 160], nearLeg: [64, 50], farLeg: [60, 46] },
      }) +
      person({
        x: 474,
        y: 494,
        height: 330,
        facing: "left",
        look: WOMAN,
        face: "friendly",
        pose: { near: [50, 80], far: [40, 70] },
        hands: { near: "open", far: "open" },
      }),
    [256, 290],
    1.02,
  ),
  scene_cleanup: closer(
    field() +
      tree(60, 410, { colour: "#e9a23c" }) +
      each(strewn(16, 210, 470, 300, 50), (x, y, i) =>
        fluent(i % 2 ? "fallen-leaf" : "maple-leaf", x, y - 10, 26),
      ) +
      person({
        x: 130,
        y: 490,
        height: 380,
        look: OLD_MAN,
        face: "happy",
        pose: { lean: 8, near: { to: [184, 320] }, far: { to: [172, 280] } },
        holds: { near: at(props.broom(), { scale: 0.75 }) },
      }) +
      person({
        x: 284,
        y: 486,
        height: 370,
        look: { ...LADY, hair: "ponytail" },
        pose: { ...POSES.bend, near: { to: [352, 440] }, far: { to: [366, 430] } },
      }) +
      shape("M366 488Q350 390 384 350H424Q458 390 442 488Z", "#3f4650") +
      line("M380 352Q404 340 428 352", "#59616d", 6) +
      person({
        x: 464,
        y: 490,
        height: 380,
        facing: "left",
        look: FRIEND,
        face: "friendly",
        pose: { near: { to: [424, 350] }, far: { to: [386, 350] } },
      }),
    [256, 300],
    1.06,
  ),
  scene_suddenrain: closer(
    pavement() +
      box(0, 0, 512, 512, "#5f738c", 0).replace("/>", ' opacity=".35"/>') +
      box(330, 150, 200, 16, "#59616d", 5) +
      line("M346 160V470", "#59616d", 10) +
      box(352, 172, 170, 240, "#bfe3f7", 4).replace("/>", ' opacity=".5"/>') +
      person({ x: 400, y: 480, height: 300, facing: "left", look: OLD_MAN, face: "friendly" }) +
      person({ x: 470, y: 482, height: 290, facing: "left", look: OLD_WOMAN, face: "calm" }) +
      person({
        x: 72,
        y: 490,
        height: 340,
        look: LADY,
        face: "calm",
        pose: { ...POSES.walk, near: { to: [104, 300] } },
        holds: { near: umbrella("#e2574c") },
      }) +
      person({
        x: 236,
        y: 486,
        height: 340,
        look: MAN,
        face: "worried",
        pose: { ...RUNNING, near: { to: "crown" }, far: { to: "crown" } },
        holds: { near: box(-40, -26, 84, 22, "#8a5a3a", 5) },
      }) +
      rain(),
    [256, 300],
    1.06,
  ),
  scene_streetmusic: closer(
    pavement() +
      person({
        x: 150,
        y: 476,
        height: 400,
        facing: "front",
        look: {
          ...MAN,
          hat:
            shape("M-48 -24Q0 -40 48 -24Q0 -8 -48 -24Z", "#6f4526") +
            shape("M-30 -28Q-26 -64 0 -62T30 -28Z", "#8a5a3a"),
        },
        face: "singing",
        pose: { near: { to: [226, 226] }, far: { to: [134, 274] } },
      }) +
      at(acousticGuitar, { x: 140, y: 270, turn: -28 }) +
      props.grip(220, 228, 0.8) +
      props.grip(140, 264, 0.9) +
      fluent("musical-notes", 30, 110, 70) +
      disc(206, 478, 40, "#6f4526", 10) +
      shape("M178 478Q182 500 206 500T234 478Z", "#8a5a3a") +
      disc(206, 476, 26, "#4a3020", 6) +
      disc(198, 475, 7, "#ffd75e", 3) +
      disc(214, 477, 7, "#ffd75e", 3) +
      person({
        x: 334,
        y: 476,
        height: 370,
        facing: "left",
        look: WOMAN,
        face: "happy",
        pose: { near: { to: [288, 290] }, far: { to: [292, 280] } },
        hands: { near: "open", far: "open" },
      }) +
      person({ x: 450, y: 486, height: 385, facing: "left", look: OLD_MAN, face: "happy" }) +
      person({
        x: 384,
        y: 498,
        height: 240,
        facing: "left",
        look: GIRL,
        face: "laughing",
        pose: { near: { to: [350, 380] }, far: { to: [352, 372] } },
        hands: { near: "open", far: "open" },
      }),
    [256, 290],
    1.06,
  ),
};

/**
 * Importers receive finished strings, because every entry is an expression evaluated while the
 * module loads, not a function called on demand. The scattered leaves of the cleanup scene are
 * therefore laid out once per load and stay the same on every later read. It also means that an
 * exception in one helper call stops the whole module from loading, which takes all the scenes
 * with it and not just the one being edited.
 */
export default scenes5b;
