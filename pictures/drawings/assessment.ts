/*
 * Composes scenes in which one person or animal does something to another, plus one crowded
 * kitchen. Small builders take the looks of the people as arguments, so swapping two arguments
 * swaps the roles while places, poses and props stay the same. People stand on a ground line and
 * reach for canvas points; what they hold is drawn around its own origin and travels with the
 * hand. Later pieces paint over earlier ones, so whoever or whatever is nearer comes later in each
 * sum.
 */
import { BOY, GIRL, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { type Look, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { steam } from "../parts";
import { ground, kitchenUnit, stove, table, tiledRoom, window } from "../places";
import { bowl, drops, grip, held, wateringCan } from "../props";
import { box, disc, line, shape } from "../shapes";

/*
 * The pictures of the standard assessment. Its four options of one item differ in one point alone, so each person looks
 * and does the same wherever they come back.
 */

const SON: Look = { ...BOY, top: "#4f9fb5" };

/** Seen from its side, with its light flashing. */
const camera = (): Drawing =>
  box(-12, -17, 22, 36, "#3f4650", 5) +
  box(9, -10, 17, 22, "#5c6470", 4) +
  box(-6, -23, 12, 8, "#e2574c", 3) +
  line("M38 -22l13 -9M42 0h16M38 22l13 9", "#f3b52e", 5);

/** Whoever does something stands at the left. */
const photographing = (who: Look, whom: Look): Drawing =>
  ground(256, 478, 440) +
  person({
    x: 388,
    y: 476,
    height: 384,
    facing: "front",
    look: whom,
    face: "happy",
    pose: "frontWave",
    hands: { near: "open" },
  }) +
  person({
    x: 118,
    y: 476,
    height: 384,
    look: who,
    pose: { near: { to: [176, 158] }, far: { to: [184, 160] } },
    holds: { near: camera() },
  });

/**
 * The receiver is drawn first, so the giver's outstretched hands and the bouquet lie on top. The
 * bouquet is shifted by (14, -38) from the near hand, which holds it by its lower part. Both hand
 * targets are canvas points between the two figures; if the giver's x or height changes, they need
 * to change too.
 */
const givingFlowers = (who: Look, whom: Look): Drawing =>
  ground(256, 478, 440) +
  person({
    x: 404,
    y: 476,
    height: 384,
    facing: "left",
    look: whom,
    face: "happy",
    pose: { near: { to: "chest" }, far: { to: "chest" } },
  }) +
  person({
    x: 116,
    y: 476,
    height: 384,
    look: who,
    face: "happy",
    pose: { lean: 6, near: { to: [226, 286] }, far: { to: [218, 300] } },
    holds: { near: at(held("bouquet", 112), { x: 14, y: -38 }) },
  });

/**
 * The point (x, y) is the middle of the pot's foot. The outer tulips reach down to y - 152 + 104 =
 * y - 48, below the pot's upper edge at y - 64, so the pot and its rim must come after them to
 * hide the stems. The middle tulip ends at y - 72, just under the top of the rim at y - 76.
 */
const flowerpot = (x: number, y: number): Drawing =>
  fluent("tulip", x - 84, y - 152, 104) +
  fluent("tulip", x - 20, y - 152, 104) +
  fluent("tulip", x - 52, y - 176, 104) +
  shape(`M${x - 58} ${y - 64}h116l-16 64h-84Z`, "#c96f43") +
  box(x - 66, y - 76, 132, 20, "#b45f36", 6);

/**
 * The pot comes before the person, so the can is painted over the flowers where they meet. The
 * hand goes to the same point for every age, which keeps the can in the same place above the pot.
 */
const watering = (who: Look): Drawing => {
  // Age alone decides the sizes. A child is 350 high with a can at 1.05, anyone else 420 with a
  // can at 1.25; both ratios are close to 0.83, so the can keeps its proportion to the body.
  const isChild = who.age === "child";
  return (
    ground(256, 478, 440) +
    flowerpot(372, 476) +
    person({
      x: 132,
      y: 476,
      height: isChild ? 350 : 420,
      look: who,
      face: "happy",
      pose: { lean: 4, near: { to: [228, 258] } },
      holds: { near: at(wateringCan(), { scale: isChild ? 1.05 : 1.25, turn: 12 }) },
    })
  );
};

/**
 * The emoji is centred on the origin, with -86 being half of 172, so mirroring and turning happen
 * about its middle and x stays its centre. The speed lines stand outside that transform and run
 * left, behind a dog that heads right. At x = 148 the longest ends at 148 - 96 - 34 = 18, still on
 * the canvas.
 */
const dog = (x: number): Drawing =>
  at(fluent("dog", -86, -86, 172), { x, y: 404, mirror: true, turn: -6 }) +
  line(`M${x - 100} 380h-22M${x - 96} 408h-34M${x - 100} 436h-22`, "#b9c3cc", 7);

/**
 * Keeps the arms of the shared running pose and replaces only its legs; a child who chases gets
 * both arms replaced as well, to reach forward. The as const makes each pair a fixed tuple, where
 * a plain array would widen to number[].
 */
const RUN = { ...POSES.run, nearLeg: [56, -14], farLeg: [-18, -74] } as const;

/** Both run to the right; whoever is behind chases. */
const chasing = (child: Look, chaser: "child" | "dog"): Drawing =>
  ground(256, 480, 470) +
  dog(chaser === "child" ? 408 : 148) +
  person({
    x: chaser === "child" ? 130 : 380,
    y: 476,
    height: 372,
    look: child,
    face: "happy",
    pose: chaser === "child" ? { ...RUN, near: [84, 92], far: [70, 84] } : RUN,
    hands: { near: "open", far: "open" },
  });

/**
 * Five flames stand 21 apart around x, their feet at y and their tips 36 above it. In the kitchen
 * y is 256, so the tips reach 220 while the wok's bottom comes down to 232; the wok is drawn later
 * and hides them.
 */
const flames = (x: number, y: number): Drawing =>
  [-42, -21, 0, 21, 42]
    .map((dx) =>
      at(
        shape("M0 0C-17 -8 -10 -20 0 -36C10 -20 17 -8 0 0Z", "#f0653f") +
          shape("M0 -1C-8 -6 -5 -12 0 -20C5 -12 8 -6 0 -1Z", "#ffd75e"),
        { x: x + dx, y },
      ),
    )
    .join("");

/**
 * The food comes before the pan, whose front covers its lower half. The handle ends at (-100,
 * -34), so a wok placed at (284, 222) has it at (184, 188), right by the cook's near hand. The
 * scene draws a grip over it afterwards; move the wok and the hand target and grip must follow.
 */
const wok = (x: number, y: number): Drawing =>
  at(
    line("M-58 -22L-100 -34", "#2f3743", 11) +
      disc(-26, -30, 15, "#6cb65c", 10) +
      disc(2, -34, 16, "#e9843f", 11) +
      disc(28, -30, 14, "#f3cf62", 10) +
      shape("M-62 -28L62 -28Q52 10 0 10Q-52 10 -62 -28Z", "#4a5563") +
      box(-64, -32, 128, 8, "#39424e", 4),
    { x, y },
  );

/** Says: mother, child, cooking, eating, wok, dishes, table, kitchen, running water, a stove with its flames. */
const kitchenScene = (): Drawing =>
  tiledRoom("#f3ead9") +
  window(66, 190, { scale: 0.66 }) +
  // The sink, its tap running.
  kitchenUnit(70, 428, { scale: 0.86 }) +
  shape("M14 254H116L106 286Q104 292 96 292H34Q26 292 24 286Z", "#c3ccd6") +
  line("M32 254V218Q32 200 50 200H58Q72 200 72 216", "#7c8794", 11) +
  line("M20 222H44", "#7c8794", 8) +
  line("M72 224V262", "#5db4ee", 11) +
  disc(72, 264, 24, "#8fd0f2", 6) +
  drops(
    [
      [50, 250],
      [96, 250],
    ],
    0.55,
  ) +
  // The stove under its hood.
  box(262, 0, 40, 62, "#aebac6", 0) +
  shape("M206 106H358L336 58H228Z", "#8a97a5") +
  stove(282, 428, { scale: 0.86 }) +
  flames(282, 256) +
  steam(284, 176, 0.42) +
  person({
    x: 154,
    y: 462,
    height: 376,
    look: WOMAN,
    face: "happy",
    pose: { lean: 3, near: { to: [190, 192] }, far: { to: [262, 154] } },
    holds: { far: line("M-4 -16L16 44", "#9a5b34", 7) },
  }) +
  wok(284, 222) +
  grip(192, 190, 0.95) +
  // The table, and a child who eats there.
  person({
    x: 424,
    y: 500,
    height: 268,
    facing: "front",
    look: GIRL,
    face: "eating",
    pose: { near: { to: [450, 300] }, far: { to: [388, 356] } },
    holds: { near: at(held("dumpling", 40), { x: -14, y: -8 }) },
  }) +
  table(414, 504, { scale: 0.8 }) +
  shape("M426 358H500L486 373H440Z", "#fff") +
  box(424, 354, 78, 6, "#d5dfe8", 3) +
  fluent("dumpling", 434, 330, 30) +
  fluent("dumpling", 460, 329, 30) +
  at(bowl(), { x: 372, y: 356, scale: 0.9 });

/**
 * Every scene is built once, at load. The boy is SON throughout, never the plain BOY, so his shirt
 * stays the same in all his pictures. In the chases the child is always the first argument, and
 * the second says who is behind: "child" puts the child at 130 and the dog at 408, "dog" puts them
 * at 380 and 148.
 */
const assessment: Drawings = {
  kitchen_scene: kitchenScene(),
  girl_photographs_boy: photographing(GIRL, SON),
  boy_photographs_girl: photographing(SON, GIRL),
  girl_gives_boy_flowers: givingFlowers(GIRL, SON),
  boy_gives_girl_flowers: givingFlowers(SON, GIRL),
  grandmother_waters_flowers: watering(OLD_WOMAN),
  grandfather_waters_flowers: watering(OLD_MAN),
  girl_waters_flowers: watering(GIRL),
  boy_waters_flowers: watering(SON),
  girl_chases_dog: chasing(GIRL, "child"),
  dog_chases_girl: chasing(GIRL, "dog"),
  boy_chases_dog: chasing(SON, "child"),
  dog_chases_boy: chasing(SON, "dog"),
};

export default assessment;
