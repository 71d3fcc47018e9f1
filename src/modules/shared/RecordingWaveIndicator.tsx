/*
 * Draws five bars that share one endless animation, each starting 0.1 s after its neighbour, so
 * the last lags by 0.4 s and the row ripples instead of pulsing as one.
 */
import { classes } from "@/core/ui";
import "./recordingWave.css";

const BARS = [0, 1, 2, 3, 4];

/** Moves for as long as a recording runs. */
export function RecordingWaveIndicator({ className }: { className?: string }) {
  return (
    <span aria-hidden className={classes("flex h-8 items-center gap-1", className)}>
      {BARS.map((bar) => (
        <span
          key={bar}
          className="h-full w-1 rounded-full bg-wrong-mark"
          style={{ animation: `recording-wave 1s ${bar / 10}s ease-in-out infinite both` }}
        />
      ))}
    </span>
  );
}
