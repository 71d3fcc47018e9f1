export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

const INK_COLOUR = "#1a1a1a";
const LINE_WIDTH = 4;
/** The picture has twice the pad's own pixels, so that fine strokes stay apart. */
export const PIXEL_RATIO = 2;

/**
 * What has been written on a pad. It is kept as the points of its strokes: a sentence has hundreds, too many for a
 * picture of each. Points count from the middle of the pad, where its guides cross, so that a phone may be turned.
 */
export function createInk() {
  let strokes: Point[][] = [];
  let pad: Size = { width: 0, height: 0 };
  /** The room that the strokes were written in. */
  let paper: Size = pad;

  /** On a pad that has become too small, all of the ink shrinks alike. */
  const getScale = () =>
    strokes.length > 0 ? Math.min(1, pad.width / paper.width, pad.height / paper.height) : 1;

  function toInk({ x, y }: Point): Point {
    const scale = getScale();
    return { x: (x - pad.width / 2) / scale, y: (y - pad.height / 2) / scale };
  }

  function startDrawing(context: CanvasRenderingContext2D): void {
    const scale = PIXEL_RATIO * getScale();
    context.setTransform(scale, 0, 0, scale, (PIXEL_RATIO * pad.width) / 2, (PIXEL_RATIO * pad.height) / 2);
    context.strokeStyle = INK_COLOUR;
    context.lineWidth = LINE_WIDTH;
    context.lineCap = "round";
    context.lineJoin = "round";
  }

  function drawLine(context: CanvasRenderingContext2D, [first, ...others]: readonly Point[]): void {
    if (!first) return;
    context.beginPath();
    context.moveTo(first.x, first.y);
    // A line without any length isn't drawn, but a tap is a dot.
    context.lineTo(first.x + 0.01, first.y);
    for (const { x, y } of others) context.lineTo(x, y);
    context.stroke();
  }

  return {
    isEmpty: () => strokes.length === 0,

    resize(size: Size): void {
      pad = size;
    },

    /** Begins a stroke at a point of the pad, counted from its top left corner like all that follow. */
    start(at: Point): void {
      const begun = [toInk(at)];
      paper = strokes.length > 0 ? largest(paper, pad) : pad;
      strokes.push(begun);
    },

    extend(points: readonly Point[]): void {
      strokes.at(-1)?.push(...points.map(toInk));
    },

    undo(): void {
      strokes.pop();
    },

    clear(): void {
      strokes = [];
    },

    draw(context: CanvasRenderingContext2D): void {
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.fillStyle = "#ffffff";
      context.fillRect(0, 0, context.canvas.width, context.canvas.height);
      startDrawing(context);
      for (const stroke of strokes) drawLine(context, stroke);
    },

    /** Draws only the last points of the newest stroke: a quick hand must not wait for all the others. */
    drawEnd(context: CanvasRenderingContext2D, newPoints: number): void {
      startDrawing(context);
      drawLine(context, strokes.at(-1)?.slice(-newPoints - 1) ?? []);
    },
  };
}

const largest = (a: Size, b: Size): Size => ({
  width: Math.max(a.width, b.width),
  height: Math.max(a.height, b.height),
});
