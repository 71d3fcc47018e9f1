import { createRequire } from "node:module";

/** A drawing is the inside of an SVG on a square of 512 × 512, white behind it. */
export type Drawing = string;
/** File name → what it shows. A name without an ending becomes a JPEG file. */
export type Drawings = Record<string, Drawing>;

export const SIZE = 512;

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>;
  width?: number;
  height?: number;
}

const sets = new Map<string, IconSet>();

function iconSet(name: string): IconSet {
  let set = sets.get(name);
  if (!set) {
    set = createRequire(import.meta.url)(`@iconify-json/${name}/icons.json`) as IconSet;
    sets.set(name, set);
  }
  return set;
}

/** Two icons in one drawing must not share the ids of their gradients and clips. */
function withOwnIds(body: string, owner: string): string {
  const own = `${owner}-`;
  return body
    .replace(/\bid="([^"]+)"/g, `id="${own}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${own}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${own}$1"`);
}

function icon(setName: string, name: string, x: number, y: number, size: number): Drawing {
  const set = iconSet(setName);
  const found = set.icons[name];
  if (!found) throw new Error(`pictures: the set ${setName} has no icon "${name}"`);
  const width = found.width ?? set.width ?? 32;
  const height = found.height ?? set.height ?? width;
  const body = withOwnIds(found.body, name);
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
}

/** An icon of the base set; alone it fills the picture, in a scene give its place and size. */
export const fluent = (name: string, x = 46, y = 46, size = 420): Drawing =>
  icon("fluent-emoji-flat", name, x, y, size);

/** An icon of the second set, where the base set has none or a worse one. */
export const noto = (name: string, x = 46, y = 46, size = 420): Drawing => icon("noto", name, x, y, size);

/** Moves, scales, turns or mirrors a part. */
export function at(
  part: Drawing,
  {
    x = 0,
    y = 0,
    scale = 1,
    turn = 0,
    mirror = false,
  }: {
    x?: number;
    y?: number;
    scale?: number;
    turn?: number;
    mirror?: boolean;
  },
): Drawing {
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${mirror ? -scale : scale} ${scale})">${part}</g>`;
}

export function toSvg(drawing: Drawing): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}"><rect width="${SIZE}" height="${SIZE}" fill="#fff"/>${drawing}</svg>`;
}
