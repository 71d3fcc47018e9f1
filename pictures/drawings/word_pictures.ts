import type { Drawings } from "../kit";
import { large } from "../parts";

/** Things that stand only beside others whose written names look alike. */
const wordPictures: Drawings = {
  beef: large("cut-of-meat"),
  chick: large("front-facing-baby-chick"),
  eagle: large("eagle"),
  gloves: large("gloves"),
  kitchen_knife: large("kitchen-knife"),
  knife_and_fork: large("fork-and-knife"),
  lock: large("locked"),
  snail: large("snail"),
};

export default wordPictures;
