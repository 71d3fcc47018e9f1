/*
 * Draws electrical devices as SVG text, mostly from plain boxes, discs and lines, with a few taken
 * whole from ready-made emoji through large. Within a device each piece covers the ones before it,
 * so cases come first and screens, keys and highlights after. Repeated parts such as icons, keys
 * and buttons are computed from an index and joined with an empty string, since an array added to
 * text would bring commas along. The helpers apps, landscape and rotor serve several devices or
 * several places in one. A few shapes are written as raw SVG where an outline or a see-through
 * fill is wanted.
 */
import { LADY } from "../cast";
import { bust } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { sound } from "../motion";
import { inside, large } from "../parts";
import { ground } from "../places";
import { finger } from "../props";
import { band, box, disc, line, shape } from "../shapes";

/**
 * The charger repeats this value by hand in the raw outline of its battery, so a change here has
 * to be made there as well.
 */
const INK = "#3f4650";
const GREY = "#8a97a5";
const PALE = "#dfe6ec";
/**
 * Used in a cycle, so a grid may hold more icons than there are colours. The phone shows twelve
 * icons in three columns, and its fourth row therefore repeats the colours of the first.
 */
const APPS = [
  "#e2574c",
  "#3f8fd2",
  "#f0b145",
  "#5dab62",
  "#a56aa8",
  "#ef8f6b",
  "#4fb8c4",
  "#e88b9c",
  "#6a7fd0",
] as const;

/** Coloured squares of a home screen. */
const apps = (x: number, y: number, columns: number, rows: number, step: number): Drawing =>
  Array.from({ length: columns * rows }, (_, i) =>
    box(
      x + (i % columns) * step,
      y + Math.floor(i / columns) * step,
      step * 0.7,
      step * 0.7,
      APPS[i % APPS.length]!,
      step * 0.17,
    ),
  ).join("");

/**
 * Positions are fractions of the given frame, so the same view fits the computer and the projector
 * screen. For the computer, at 54, 38 and 404 by 240, the sun lands at about 369, 100 with a
 * radius of 28.8. The hill is an ellipse centred below the frame, at y 326, and 96 high above its
 * centre, so its top shows at 230 while the rest spills past the bottom and sides. That is why the
 * drawing goes through inside with the frame as its outline. The id should differ from one use to
 * the next, as SVG ids count for a whole document.
 */
const landscape = (id: string, x: number, y: number, width: number, height: number): Drawing =>
  inside(
    id,
    `M${x} ${y}h${width}v${height}h${-width}Z`,
    box(x, y, width, height, "#a9dcf7", 0) +
      disc(x + width * 0.78, y + height * 0.26, height * 0.12, "#ffd75e") +
      shape(
        `M${x} ${y + height}L${x + width * 0.34} ${y + height * 0.26}L${x + width * 0.62} ${y + height * 0.8}L${x + width * 0.76} ${y + height * 0.5}L${x + width} ${y + height}Z`,
        "#7d9cc0",
      ) +
      disc(x + width / 2, y + height * 1.2, width * 0.7, "#6fbb6c", height * 0.4),
  );

/**
 * The origin is where the rotor meets the arm: the mast runs from 30 above it to 14 below. The two
 * blades are flat ellipses centred 46 to either side with a half width of 48, so they overlap by 4
 * in the middle, where the hub covers the join. A rotor is thus 188 wide at full scale; at 0.98
 * the front pair, at x 96 and 416, just fits the picture.
 */
const rotor = (x: number, y: number, scale = 1): Drawing =>
  at(
    box(-9, -30, 18, 44, INK, 6) +
      disc(-46, -34, 48, "#8fb3cd", 11) +
      disc(46, -34, 48, "#8fb3cd", 11) +
      disc(0, -34, 11, INK),
    { x, y, scale },
  );

/**
 * The drone adds its small rear rotors before the arms and the larger front ones after them, which
 * gives it depth. The flashlight lays down its beam first, so that the lamp covers the narrow end.
 * The speaker's sound marks sit at 386 and 126, both 130 from the centre line, with the left one
 * turned by 180. The headset is passed as the hat of the look, which lets it follow the head; it
 * must come after the spread of LADY, or a hat set there would win.
 */
const electronics: Drawings = {
  "3d_printer":
    ground(256, 492, 460) +
    box(36, 20, 440, 40, "#4b5563", 12) +
    box(36, 20, 36, 440, "#4b5563", 10) +
    box(440, 20, 36, 440, "#4b5563", 10) +
    box(20, 430, 472, 56, INK, 14) +
    box(340, 444, 110, 28, "#8fd0f2", 6) +
    box(72, 150, 368, 22, GREY, 6) +
    box(204, 120, 104, 84, "#e2574c", 12) +
    shape("M232 204L280 204L262 238L250 238Z", "#f3cf62") +
    line("M256 120Q256 30 380 70", "#f08a2c", 9) +
    box(110, 396, 292, 22, GREY, 6) +
    // The cube is still open at its top.
    shape("M166 280L256 304L256 396L166 372Z", "#f7a13c") +
    shape("M346 280L256 304L256 396L346 372Z", "#d9801f") +
    shape("M166 280L256 256L346 280L256 304Z", "#ffd08a") +
    line("M168 304L256 328L344 304M168 328L256 352L344 328M168 350L256 374L344 350", "#c26f16", 4) +
    line("M256 238L256 262", "#f08a2c", 8),
  calculator:
    box(88, 10, 336, 492, INK, 34) +
    box(116, 40, 280, 96, "#cfe3c4", 12) +
    noto("digit-eight", 312, 50, 76) +
    noto("digit-two", 252, 50, 76) +
    ["seven", "eight", "nine", "four", "five", "six", "one", "two", "three"]
      .map((digit, i) => {
        // Turns the index into a column and a row, with the digits listed from the top row down.
        // Six has index 5, so it gets column 2 and row 1, at 260, 240. The row step of 80 also
        // fits the zero key at 400 and the operator keys beside them.
        const [x, y] = [116 + (i % 3) * 72, 160 + Math.floor(i / 3) * 80];
        // Offsets of 6 and 8 centre the 50 wide digit on a key of 62 by 66, and the digit follows
        // its key so as not to be covered.
        return box(x, y, 62, 66, "#f4f7f9", 12) + noto(`digit-${digit}`, x + 6, y + 8, 50);
      })
      .join("") +
    box(116, 400, 134, 66, "#f4f7f9", 12) +
    noto("digit-zero", 158, 408, 50) +
    box(260, 400, 62, 66, "#f4f7f9", 12) +
    disc(291, 448, 6, INK) +
    [160, 240, 320, 400].map((y, i) => box(332, y, 64, 66, i === 3 ? "#e2574c" : "#f0a04b", 12)).join("") +
    line(
      "M350 193L378 193M364 179L364 207M350 273L378 273M353 342L375 364M375 342L353 364M350 426L378 426M350 440L378 440",
      "#fff",
      8,
    ),
  camera: large("camera"),
  charger:
    box(300, 20, 190, 352, "#2f3742", 28) +
    box(314, 44, 162, 304, "#eaf6ec", 12) +
    `<rect x="354" y="112" width="82" height="150" rx="12" fill="none" stroke="#3f4650" stroke-width="9"/>` +
    box(378, 96, 34, 16, INK, 4) +
    box(364, 164, 62, 88, "#4cc38a", 5) +
    shape("M402 128L374 190L392 190L384 236L418 174L398 174Z", "#f3b52f") +
    box(380, 372, 30, 36, "#b9c3cc", 5) +
    line("M395 408L395 440Q395 484 340 484L170 484Q112 484 112 430L112 330", "#7c8794", 15) +
    box(40, 150, 144, 170, "#f7f9fb", 24) +
    `<rect x="40" y="150" width="144" height="170" rx="24" fill="#e3e9ee"/>` +
    box(88, 306, 48, 24, "#b9c3cc", 5) +
    box(72, 84, 20, 68, GREY, 5) +
    box(132, 84, 20, 68, GREY, 5),
  computer:
    box(36, 20, 440, 290, INK, 20) +
    landscape("computer-screen", 54, 38, 404, 240) +
    shape("M220 310L292 310L306 364L206 364Z", GREY) +
    box(166, 356, 180, 20, GREY, 8) +
    box(50, 398, 340, 96, "#c3ccd6", 14) +
    [0, 1, 2]
      .map((row) =>
        Array.from({ length: 10 }, (_, i) => box(64 + i * 32, 408 + row * 26, 25, 19, "#fff", 4)).join(""),
      )
      .join("") +
    disc(444, 446, 31, "#c3ccd6", 45) +
    line("M444 404L444 432", INK, 7),
  drone:
    rotor(150, 130, 0.8) +
    rotor(362, 130, 0.8) +
    line("M150 142L256 226L362 142", INK, 19) +
    line("M96 258L256 250L416 258", INK, 24) +
    rotor(96, 246, 0.98) +
    rotor(416, 246, 0.98) +
    band(
      [
        [190, 244, 42],
        [322, 244, 42],
        [220, 280, 30],
        [292, 280, 30],
      ],
      "#e2574c",
    ) +
    shape("M176 226Q256 186 336 226Q256 244 176 226Z", "#f2998f") +
    disc(256, 318, 36, INK) +
    disc(256, 318, 20, "#8fd0f2") +
    line("M190 300L150 380L104 380M322 300L362 380L408 380", INK, 13) +
    line("M180 440L332 440M216 472L296 472", "#c9d6e0", 11),
  flashlight:
    shape("M226 190L512 20L512 420L270 276Z", "#fff0a8") +
    shape("M226 200L512 106L512 334L262 262Z", "#ffe27a") +
    at(
      box(-230, -38, 200, 76, "#3f7fa8", 20) +
        shape("M-40 -38L30 -72L66 -72L66 72L30 72L-40 38Z", "#2f6285") +
        disc(66, 0, 20, "#fff8d6", 74) +
        box(-150, -50, 66, 22, "#e2574c", 10) +
        line("M-206 -22L-206 22M-186 -22L-186 22", "#2f6285", 8),
      { x: 222, y: 236, turn: -8, scale: 0.94 },
    ),
  game_console:
    box(10, 126, 492, 260, INK, 70) +
    box(10, 126, 110, 260, "#7a63c4", 56) +
    box(70, 126, 54, 260, "#7a63c4", 0) +
    box(392, 126, 110, 260, "#7a63c4", 56) +
    box(388, 126, 54, 260, "#7a63c4", 0) +
    inside(
      "console-screen",
      "M138 148H374V364H138Z",
      box(138, 148, 236, 216, "#8fd6f7", 0) +
        box(138, 320, 236, 50, "#7a4a2c", 0) +
        box(138, 308, 236, 18, "#5dab62", 0) +
        box(290, 230, 70, 22, "#e9a94a", 3) +
        disc(326, 204, 14, "#ffd75e") +
        disc(180, 180, 18, "#fff", 11) +
        disc(202, 180, 20, "#fff", 13),
    ) +
    fluent("rabbit", 156, 234, 84) +
    disc(66, 206, 28, INK) +
    disc(66, 202, 18, "#59616d") +
    line("M66 280L66 328M42 304L90 304", INK, 19) +
    disc(446, 190, 14, INK) +
    disc(446, 246, 14, INK) +
    disc(418, 218, 14, INK) +
    disc(474, 218, 14, INK) +
    disc(446, 310, 24, INK),
  headphones: large("headphone"),
  keyboard:
    shape("M30 140L482 140L506 372L6 372Z", GREY) +
    shape("M30 134L482 134L502 356L10 356Z", "#c3ccd6") +
    [0, 1, 2, 3]
      .map((row) => {
        // Rows widen towards the viewer to follow the slanted case: both ends move out by 4 a row,
        // from 44 to 468 in the first down to 32 to 480 in the last.
        const [left, wide] = [44 - row * 4, 424 + row * 8];
        // Fewer keys share a wider row, so they grow from about 26.6 wide in the first row, with
        // 13 keys, to 38.8 in the last, with 10.
        const count = 13 - row;
        // The gap of 6 is taken off the right of each key, so a row ends 6 short of its full
        // width. The last key is blue except in the first row.
        return Array.from({ length: count }, (_, i) =>
          box(
            left + (i * wide) / count,
            150 + row * 40,
            wide / count - 6,
            32,
            i === count - 1 && row > 0 ? "#8fb3cd" : "#fff",
            6,
          ),
        ).join("");
      })
      .join("") +
    box(30, 312, 88, 34, "#8fb3cd", 6) +
    box(126, 312, 258, 34, "#fff", 6) +
    box(392, 312, 90, 34, "#8fb3cd", 6),
  microphone: large("microphone"),
  computer_mouse:
    line("M256 130C256 60 330 90 330 40Q330 8 400 10", "#7c8794", 13) +
    disc(256, 478, 120, "#e6e9ee", 16) +
    shape(
      "M256 110C360 110 392 200 392 310C392 420 340 482 256 482S120 420 120 310C120 200 152 110 256 110Z",
      "#59616d",
    ) +
    shape("M256 110C360 110 390 190 392 280Q256 320 120 280C122 190 152 110 256 110Z", "#6f7a87") +
    line("M256 112L256 296", INK, 7) +
    box(236, 164, 40, 84, "#2f3742", 20) +
    box(245, 176, 22, 44, "#8fd0f2", 11),
  phone:
    box(116, 6, 280, 500, "#2f3742", 44) +
    box(132, 30, 248, 452, "#cfeaf8", 26) +
    box(216, 38, 80, 16, "#2f3742", 8) +
    apps(156, 84, 3, 4, 75) +
    box(146, 396, 220, 74, "#f3f9fd", 20) +
    box(166, 408, 50, 50, "#5dab62", 12) +
    box(231, 408, 50, 50, "#3f8fd2", 12) +
    box(296, 408, 50, 50, "#f0b145", 12),
  printer:
    box(136, 20, 240, 170, "#eef4f9", 8) +
    box(136, 20, 240, 170, "#dfe8f0", 8) +
    box(40, 150, 432, 220, "#7c8fa1", 28) +
    box(40, 150, 432, 74, "#93a6b8", 28) +
    disc(420, 190, 12, "#4cc38a") +
    disc(384, 190, 12, "#f0b145") +
    box(96, 266, 320, 34, INK, 12) +
    shape("M120 284L392 284L420 492L92 492Z", "#f1f6fa") +
    shape("M120 284L392 284L395 306L117 306Z", "#c9d6e0") +
    shape("M150 330L362 330L374 430L138 430Z", "#a9dcf7") +
    shape("M138 430L212 356L266 410L300 378L374 430Z", "#5dab62") +
    disc(326, 354, 12, "#ffd75e") +
    line("M140 458L320 458", "#b9c3cc", 9),
  projector:
    box(166, 12, 334, 252, "#4b5563", 10) +
    landscape("projected", 178, 24, 310, 228) +
    `<g opacity=".55">${shape("M178 250L488 250L180 404L150 380Z", "#fff0a8")}</g>` +
    ground(150, 492, 300) +
    box(20, 366, 260, 110, "#7c8fa1", 24) +
    box(20, 366, 260, 42, "#a9bccb", 22) +
    disc(206, 424, 46, INK) +
    disc(206, 424, 31, "#fff4bd") +
    line("M54 430L120 430M54 448L120 448", INK, 8) +
    box(50, 470, 36, 20, INK, 5) +
    box(214, 470, 36, 20, INK, 5),
  radio: large("radio"),
  remote:
    box(156, 6, 200, 500, INK, 50) +
    disc(206, 56, 19, "#e2574c") +
    box(280, 44, 50, 22, "#8fd0f2", 10) +
    [0, 1, 2]
      .map((row) => [0, 1, 2].map((i) => disc(202 + i * 54, 112 + row * 46, 17, PALE)).join(""))
      .join("") +
    disc(256, 308, 66, GREY) +
    disc(256, 308, 27, PALE) +
    line(
      "M246 264L256 254L266 264M246 352L256 362L266 352M212 298L202 308L212 318M300 298L310 308L300 318",
      "#fff",
      7,
    ) +
    ["#e2574c", "#5dab62", "#f0b145", "#3f8fd2"]
      .map((c, i) => box(180 + i * 40, 398, 31, 19, c, 8))
      .join("") +
    [0, 1].map((row) => [0, 1, 2].map((i) => disc(202 + i * 54, 440 + row * 34, 12, PALE)).join("")).join(""),
  speaker:
    box(146, 14, 220, 484, "#5e361e", 20) +
    box(162, 30, 188, 452, INK, 12) +
    disc(256, 116, 56, GREY) +
    disc(256, 116, 42, "#59616d") +
    disc(256, 116, 17, "#c3ccd6") +
    disc(256, 328, 88, GREY) +
    disc(256, 328, 72, "#59616d") +
    disc(256, 328, 31, "#c3ccd6") +
    sound(386, 256) +
    sound(126, 256, { turn: 180 }),
  tablet:
    box(10, 50, 492, 352, "#2f3742", 34) +
    box(34, 74, 444, 304, "#cfeaf8", 12) +
    apps(66, 104, 5, 3, 82) +
    `<circle cx="270" cy="262" r="42" fill="#fff" fill-opacity=".8"/>` +
    finger(270, 246),
  telephone:
    line("M66 230C10 250 20 330 50 340S20 390 60 400S40 450 100 440", INK, 13) +
    shape("M130 210L382 210L466 420Q470 460 430 460L82 460Q42 460 46 420Z", "#e2574c") +
    shape("M62 380L450 380L466 420Q470 460 430 460L82 460Q42 460 46 420Z", "#b5443c") +
    box(150, 170, 40, 60, "#b5443c", 8) +
    box(322, 170, 40, 60, "#b5443c", 8) +
    [0, 1, 2, 3]
      .map((row) => [0, 1, 2].map((i) => box(188 + i * 50, 234 + row * 34, 36, 24, "#fff", 6)).join(""))
      .join("") +
    shape(
      "M40 190C30 50 160 50 256 50S482 50 472 190Q470 214 440 214L376 214Q352 214 354 190Q354 144 320 140L192 140Q158 144 158 190Q160 214 136 214L72 214Q42 214 40 190Z",
      "#c94f45",
    ) +
    shape("M70 120Q110 76 256 74T442 120Q380 96 256 96T70 120Z", "#f08d84"),
  vr_headset: bust({
    look: {
      ...LADY,
      hat:
        box(-42, -17, 84, 10, INK, 4) +
        box(-39, -24, 78, 35, "#f1f5f8", 14) +
        box(-39, -24, 78, 35, "#dbe4ec", 14) +
        box(-33, -19, 66, 25, "#2f3742", 10) +
        line("M-24 -10L-8 -10", "#7fc8f0", 4),
    },
    face: "laughing",
    y: 540,
    height: 860,
    pose: { near: [28, 152], far: [28, 152] },
    hands: { near: "open", far: "open" },
  }),
};

export default electronics;
