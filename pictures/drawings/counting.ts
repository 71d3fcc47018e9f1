/*
 * Gathers single objects under short names and republishes them under the file-like keys used for
 * counting pictures. Nearly all are borrowed from the neighbouring tables, while the card and the
 * mask are drawn here. The borrowed ones carry a non-null assertion, so a name removed from its
 * own table gives an undefined entry here rather than a compile error.
 */
import { at, type Drawings } from "../kit";
import { around } from "../parts";
import { box, disc, line, shape } from "../shapes";
import animal from "./animal";
import clothing from "./clothing";
import fruit from "./fruit";
import furniture from "./furniture";
import object from "./object";

/*
 * Things to count: up to nine of the same stand close together, so each is one plain thing.
 */

const things: Drawings = {
  cup: object.cup!,
  apple: fruit.apple!,
  // A card with a flower on it.
  card:
    box(66, 26, 380, 472, "#c3ccd6", 36) +
    box(66, 14, 380, 472, "#4f86c6", 36) +
    box(92, 40, 328, 420, "#fffaf0", 18) +
    line("M256 250V410", "#5dab62", 20) +
    shape("M256 390Q270 320 350 320Q340 390 256 390Z", "#5dab62") +
    at(around(6, disc(0, -62, 36, "#e2574c", 44)), { x: 256, y: 200 }) +
    disc(256, 200, 36, "#f3cf62"),
  chair: furniture.chair!,
  towel: object.towel!,
  spoon: object.spoon!,
  mask:
    line("M92 176C-10 150 -10 350 96 330M420 176C522 150 522 350 416 330", "#9fb3c5", 16) +
    shape("M82 150Q256 90 430 150V300Q400 420 256 426Q112 420 82 300Z", "#6fb5de") +
    shape("M82 150Q256 90 430 150V186Q256 126 82 186Z", "#a9d6ef") +
    line("M88 232Q256 190 424 232M90 284Q256 250 422 284M108 336Q256 314 404 336", "#4a94c0", 11),
  key: object.key!,
  toothbrush: object.toothbrush!,
  pencil: object.pencil!,
  book: object.book!,
  // Socks are counted in pairs.
  sock: clothing.socks!,
  cat: animal.cat!,
  dog: animal.dog!,
  bird: animal.bird!,
  fish: animal.fish!,
};

/**
 * The short name becomes part of the public key, so cup turns into count_object_cup.png, and
 * renaming an entry above renames its picture. The pair of socks is filed under the singular,
 * count_object_sock.png.
 */
const counting: Drawings = Object.fromEntries(
  Object.entries(things).map(([key, drawing]) => [`count_object_${key}.png`, drawing]),
);

export default counting;
