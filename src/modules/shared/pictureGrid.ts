/** Columns and rows. */
const GRIDS = [
  { upTo: 2, className: "[--columns:2] [--rows:1]" },
  {
    upTo: 3,
    className: "[--columns:2] [--rows:2] *:last:max-sm:col-span-full sm:[--columns:3] sm:[--rows:1]",
  },
  { upTo: 4, className: "[--columns:2] [--rows:2]" },
  { upTo: 6, className: "[--columns:3] [--rows:2]" },
  { upTo: 9, className: "[--columns:3] [--rows:3]" },
];

/**
 * The tiles of so many pictures take the room that is left, up to squares: so all of them are seen at once, as large as
 * may be. For that no picture may have a size of its own.
 */
export function getPictureGrid({ count, named = false }: { count: number; named?: boolean }): string {
  return [
    "flex-1 auto-rows-[minmax(--spacing(16),1fr)] grid-cols-[repeat(var(--columns),minmax(0,1fr))]",
    // Older engines know the width of the screen alone. Beside a variable they don't notice a unit that they can't read.
    "[--frame:min(100vw,48rem)] supports-[width:1cqw]:[--frame:100cqw]",
    "max-h-[calc(((var(--frame)-2rem)*var(--share)/var(--columns)+var(--name))*var(--rows))]",
    "[--share:1] sideways:h-full sideways:[--share:0.6]",
    GRIDS.find(({ upTo }) => count <= upTo)?.className,
    named ? "[--name:3.5rem] enlarged:[--columns:2] enlarged:[--rows:3]" : "[--name:0px]",
  ].join(" ");
}
