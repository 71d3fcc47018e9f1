/*
 * Builds a table of scenes as SVG text, joining scenery, people, props and single shapes with plus
 * signs. Later pieces cover earlier ones, so the order of the terms is the depth of the scene:
 * backdrop first, then the person, then whatever stands in front. Shapes may run past the 512 wide
 * picture, as the bus body does from -40 to 560, so that its two ends fall outside. The sweater,
 * trousers and cup come from neighbouring tables with a non-null assertion in place of a check, so
 * they must keep their names there.
 */
import { BOY, MAN, OLD_MAN, WOMAN } from "../cast";
import { bust, person } from "../figure";
import { at, type Drawings, fluent } from "../kit";
import { each, strewn } from "../parts";
import { table } from "../places";
import * as props from "../props";
import { pavement, tiles, view, wall } from "../scenery";
import { box, disc, line, shade, shape } from "../shapes";
import clothing from "./clothing";
import object from "./object";

/*
 * Pictures that stand beside a sentence with a gap. Each shows the missing word itself.
 */

const WOOD = "#c98d55";

/**
 * In cup_on_table the replace takes a plain string, so it recolours the first #e6e9ee alone, to a
 * shade of WOOD; if the cup stops using that code, the call changes nothing and reports nothing.
 * In sleep the blanket must follow the bust, because it covers the body from y 300 down, and the
 * pale hem from 300 to 354 must follow the dots to hide any that fall there. In washface the basin
 * comes last for the same reason. In taking_bus the woman follows the doorway and the wheel, so
 * she stands in front of both.
 */
const cues: Drawings = {
  clothing:
    at(clothing.sweater!, { x: -6, y: 24, scale: 0.62 }) +
    at(clothing.trousers!, { x: 226, y: 150, scale: 0.66 }),
  washface:
    tiles("#e6eef7") +
    line("M470 480V250Q470 214 434 214H400Q366 214 366 246", "#8f9ba8", 30) +
    line("M440 286H500", "#8f9ba8", 20) +
    line("M366 262V430", "#8fd0f5", 24) +
    person({
      x: 90,
      y: 520,
      from: "hips",
      height: 860,
      look: { ...MAN, sleeves: "short" },
      face: "relaxed",
      pose: { lean: 22, head: 12, near: { to: "cheek" }, far: { to: "chin" } },
      hands: { near: "open", far: "open" },
    }) +
    props.foam([
      [196, 236, 16],
      [222, 250, 13],
      [250, 262, 15],
      [182, 262, 12],
      [236, 288, 11],
      [272, 246, 10],
    ]) +
    props.drops(
      [
        [292, 330],
        [262, 372],
        [310, 392],
      ],
      1.3,
    ) +
    box(150, 430, 400, 34, "#fff", 16) +
    shape("M170 464H520V512H200Q176 500 170 464Z", "#dbe5ee"),
  drinking_water:
    wall("#f3e4cf") +
    person({
      x: 210,
      y: 615,
      from: "hips",
      height: 1060,
      look: OLD_MAN,
      face: "drinking",
      pose: { head: -10, near: { to: [322, 296] } },
      holds: { near: at(props.sippedGlass(), { x: -8, y: -4 }) },
    }),
  waterbottle:
    box(206, 8, 100, 54, "#2f7fc4", 10) +
    shape(
      "M216 62H296V96Q356 120 356 190V456Q356 496 316 496H196Q156 496 156 456V190Q156 120 216 96Z",
      "#bfe3f7",
    ) +
    shape("M164 176Q256 200 348 176V456Q348 488 316 488H196Q164 488 164 456Z", "#7cc4ee") +
    box(156, 236, 200, 130, "#2f7fc4", 0) +
    props.drops([[256, 300]], 3, "#fff") +
    line("M186 190V222M186 384V450", "#fff", 12),
  cup_on_table:
    wall("#f3ead9") +
    table(256, 560, { scale: 1.9 }) +
    at(object.cup!.replace("#e6e9ee", shade(WOOD, 0.12)), { x: 128, y: 14, scale: 0.56 }),
  boy_eating:
    wall("#e9f2e4") +
    view(420, 190, "evening", 0.86) +
    person({
      x: 160,
      y: 590,
      from: "hips",
      height: 860,
      look: BOY,
      face: "eating",
      pose: { near: { to: [316, 410] }, far: { to: [312, 300] } },
      holds: {
        near: at(props.bowl(), { x: 14, y: -12, scale: 0.9 }),
        far: at(props.chopsticks(-88), { scale: 0.9 }),
      },
    }) +
    box(0, 470, 512, 42, WOOD, 0),
  traffic_light:
    box(236, 400, 40, 112, "#7c8794", 0) +
    box(146, 8, 220, 410, "#2f3742", 44) +
    disc(256, 86, 60, "#ff4436") +
    disc(256, 213, 60, "#5c5330") +
    disc(256, 340, 60, "#2a5a3c"),
  taking_bus:
    pavement() +
    box(-40, 40, 600, 390, "#2f8a5c", 30) +
    box(-40, 290, 600, 26, "#f3cf62", 0) +
    box(-10, 78, 112, 150, "#bfe3f7", 10) +
    box(120, 78, 112, 150, "#bfe3f7", 10) +
    box(256, 70, 150, 372, "#25303b", 8) +
    box(266, 80, 130, 334, "#ffedb8", 4) +
    box(256, 416, 150, 26, "#59616d", 4) +
    box(430, 78, 120, 150, "#bfe3f7", 10) +
    disc(120, 430, 52, "#333a46") +
    disc(120, 430, 24, "#c3ccd6") +
    person({
      x: 262,
      y: 492,
      height: 390,
      look: WOMAN,
      face: "happy",
      pose: {
        lean: 6,
        near: { to: [392, 250] },
        far: [-10, 10],
        nearLeg: { to: [336, 404] },
        farLeg: [-10, -16],
      },
    }),
  sleep:
    wall("#5d6f9e") +
    fluent("crescent-moon", 6, 14, 84) +
    box(84, -40, 344, 90, "#b47a4c", 26) +
    box(100, 20, 312, 520, "#f4f1ea", 16) +
    box(118, 44, 276, 220, "#cfe0f2", 56) +
    bust({
      x: 250,
      y: 520,
      height: 880,
      look: { ...WOMAN, hair: "bun" },
      face: "relaxed",
      pose: { head: 14 },
    }) +
    box(80, 300, 352, 260, "#e88b9c", 34) +
    each(strewn(16, 256, 440, 330, 200), (x, y) => disc(x, y, 11, "#f6c3cc")) +
    box(80, 300, 352, 54, "#fdf0f2", 27),
};

export default cues;
