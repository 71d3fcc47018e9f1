import { at, type Drawing } from "./kit";
import { order } from "./motion";
import { within } from "./parts";
import { box, type Point } from "./shapes";

/** How close we look, and at which point of the drawing. */
interface View {
  zoom: number;
  middle: Point;
}

/** The whole head, or what else is to be seen. */
export const whole = (drawing: Drawing, zoom = 0.84, [x, y]: Point = [256, 262]): Drawing =>
  at(drawing, { x: 256 - x * zoom, y: 256 - y * zoom, scale: zoom });

const WIDTH = 250;

function frame(drawing: Drawing, [x, y]: Point, height: number, { zoom, middle }: View): Drawing {
  const [across, down] = [WIDTH - 44, height - 44];
  const edge = `M${x + 22} ${y}h${across}q22 0 22 22v${down}q0 22 -22 22h${-across}q-22 0 -22 -22v${-down}q0 -22 22 -22Z`;
  const shown = at(drawing, {
    x: x + WIDTH / 2 - middle[0] * zoom,
    y: y + height / 2 - middle[1] * zoom,
    scale: zoom,
  });
  return within(edge, box(x, y, WIDTH, height, "#e6f0f7", 0) + shown);
}

interface Layout {
  height: number;
  /** Shows whole heads. */
  view: View;
  places: readonly Point[];
  arrows: Drawing;
}

const TALL = { height: 400, view: { zoom: 0.61, middle: [256, 270] } } as const;
const SQUARE = { height: 250, view: { zoom: 0.48, middle: [256, 228] } } as const;

/** Where each frame stands, and the arrows between them. */
// biome-ignore format: a layout a line
const LAYOUTS: Readonly<Record<number, Layout>> = {
  2: { ...TALL, places: [[2, 56], [260, 56]], arrows: order(256, 116, 0) },
  3: { ...SQUARE, places: [[2, 2], [260, 2], [131, 260]], arrows: order(256, 127, 0) + order(340, 256, 120) },
  4: { ...SQUARE, places: [[2, 2], [260, 2], [260, 260], [2, 260]], arrows: order(256, 127, 0) + order(385, 256, 90) + order(256, 385, 180) },
};

/** Two to four movements that follow one another, clockwise from the top left. */
export function steps(drawings: readonly Drawing[], view: Partial<View> = {}, arrows?: Drawing): Drawing {
  const layout = LAYOUTS[drawings.length]!;
  const frames = drawings.map((drawing, i) =>
    frame(drawing, layout.places[i]!, layout.height, { ...layout.view, ...view }),
  );
  return frames.join("") + (arrows ?? layout.arrows);
}

/** Two movements that take turns. */
export const inTurn = (one: Drawing, other: Drawing, view: Partial<View> = {}): Drawing =>
  steps([one, other], view, order(256, 116, 0, true));
