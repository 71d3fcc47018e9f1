import { classes } from "@/core/ui";

/** Always stands beside its figure, so it says nothing to a screen reader. */
export function ScoreBar({ share, colour }: { share: number; colour: string }) {
  return (
    <div aria-hidden className="h-3.5 flex-1 overflow-hidden rounded-full bg-sunk">
      <div className={classes("h-full rounded-full", colour)} style={{ width: `${share}%` }} />
    </div>
  );
}
