import type { Drawing } from "./kit";

export type Point = readonly [x: number, y: number];
export type Disc = readonly [x: number, y: number, radius: number];

const round = (n: number) => Math.round(n * 10) / 10;

/** The outline that a rubber band makes around discs: limbs, bodies, skirts and soft boxes are all drawn so. */
export function band(discs: readonly Disc[], fill: string): Drawing {
  const points = discs
    .flatMap(([x, y, r]) =>
      Array.from({ length: 28 }, (_, i): Point => {
        const a = (i / 28) * 2 * Math.PI;
        return [x + r * Math.cos(a), y + r * Math.sin(a)];
      }),
    )
    .sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const half = (ordered: Point[]) => {
    const line: Point[] = [];
    for (const p of ordered) {
      while (line.length > 1) {
        const [a, b] = [line.at(-2)!, line.at(-1)!];
        if ((b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0]) > 0) break;
        line.pop();
      }
      line.push(p);
    }
    return line.slice(0, -1);
  };
  const outline = [...half(points), ...half(points.reverse())];
  return `<path d="M${outline.map(([x, y]) => `${round(x)} ${round(y)}`).join("L")}Z" fill="${fill}"/>`;
}

/** A darker (or, below zero, lighter) tone of a colour, for what lies further back or in front. */
export function shade(colour: string, by: number): string {
  const towards = by > 0 ? 20 : 255;
  const part = Math.abs(by);
  const digits = colour.length === 4 ? colour.replace(/\w/g, "$&$&") : colour;
  const channels = [1, 3, 5].map((i) => {
    const own = Number.parseInt(digits.slice(i, i + 2), 16);
    return Math.round(own + (towards - own) * part)
      .toString(16)
      .padStart(2, "0");
  });
  return `#${channels.join("")}`;
}

export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 6): Drawing =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

export const disc = (x: number, y: number, r: number, fill: string, ry = r): Drawing =>
  `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${ry}" fill="${fill}"/>`;

/** A filled shape from SVG path data. */
export const shape = (d: string, fill: string): Drawing => `<path d="${d}" fill="${fill}"/>`;

/** A line with round ends from SVG path data. */
export const line = (d: string, colour: string, width = 4): Drawing =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A soft line through the points; a closed one goes round. */
export function smooth(points: readonly Point[], closed = false): string {
  const last = points.length - 1;
  const point = (i: number) =>
    closed ? points[(i + points.length) % points.length]! : points[Math.max(0, Math.min(last, i))]!;
  const curves = Array.from({ length: closed ? last + 1 : last }, (_, i) => {
    const [before, from, to, after] = [point(i - 1), point(i), point(i + 1), point(i + 2)];
    const bend = (k: 0 | 1) => [from[k] + (to[k] - before[k]) / 6, to[k] - (after[k] - from[k]) / 6] as const;
    const [[x1, x2], [y1, y2]] = [bend(0), bend(1)];
    return `C${[x1, y1, x2, y2, ...to].map(round).join(" ")}`;
  });
  return `M${point(0).map(round).join(" ")}${curves.join("")}${closed ? "Z" : ""}`;
}
