import { classes } from "@/core/ui";

type ScoreBarProps = { share: number; colour: string; track?: string };

/** Always stands beside its figure, so it says nothing to a screen reader. */
export function ScoreBar({ share, colour, track = "bg-sunk" }: ScoreBarProps) {
  return (
    <div aria-hidden className={classes("h-3.5 flex-1 print:h-2.5 overflow-hidden rounded-full", track)}>
      <div className={classes("h-full rounded-full", colour)} style={{ width: `${share}%` }} />
    </div>
  );
}
