import type { Drawing } from "./kit";

/** The amber ring that says "this one is meant", on a part of a body or on one thing of a pair; placed by its middle. */
export function ring(x: number, y: number, width: number, height = width): Drawing {
  const oval = (colour: string, stroke: number) =>
    `<rect x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" rx="${Math.min(width / 2, height / 2, 90)}" fill="none" stroke="${colour}" stroke-width="${stroke}"/>`;
  return oval("#fff", 28) + oval("#f59e0b", 16);
}
