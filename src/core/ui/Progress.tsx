/*
 * Two ways to show a share of 100: a bar with its words beside it, and a ring with the number
 * inside. Both clamp what they draw to the range from 0 to 100 and keep no state, so the picture
 * follows the props at each render.
 */
import { classes } from "./classes";

type ProgressBarProps = {
  /** 0 to 100. */
  value: number;
  /** The same in words, always shown beside the bar. */
  label: string;
  /**
   * Stands after the bar on wide screens; on narrow ones the bar's `order-1` moves it below both
   * texts.
   */
  figure?: string;
  className?: string;
};

export function ProgressBar({ value, label, figure, className }: ProgressBarProps) {
  // Keeps the fill inside its track: 130 gives 100, -5 gives 0. The width uses this exact share,
  // while screen readers get it rounded.
  const share = Math.min(100, Math.max(0, value));
  return (
    <div className={classes("flex flex-wrap items-center gap-x-4 gap-y-1.5 font-bold", className)}>
      <span className="flex-1 md:flex-none">{label}</span>
      <div
        role="progressbar"
        aria-label={label}
        aria-valuenow={Math.round(share)}
        className="order-1 h-3.5 w-full overflow-hidden rounded-full bg-sunk md:order-none md:w-auto md:flex-1"
      >
        <div
          className="h-full rounded-full bg-teal transition-[width] duration-300 ease-calm"
          style={{ width: `${share}%` }}
        />
      </div>
      {figure && <span className="tabular-nums">{figure}</span>}
    </div>
  );
}

const RING_COLOURS = {
  teal: "stroke-teal",
  amber: "stroke-almost-mark",
  grey: "stroke-grey",
  red: "stroke-wrong-mark",
};

const RADIUS = 45;
/**
 * The circumference, about 282.7. With a stroke of 8 the ring reaches 49 from the centre, just
 * inside the box of 100.
 */
const LENGTH = 2 * Math.PI * RADIUS;

type ScoreRingProps = {
  /** 0 to 100. */
  score: number;
  label: string;
  /** Each screen has its own bands. */
  colour?: keyof typeof RING_COLOURS;
  className?: string;
};

export function ScoreRing({ score, label, colour = "teal", className }: ScoreRingProps) {
  // As a fraction, it sets the dash: a score of 25 draws about 70.7 of 282.7, and the gap of a
  // full circumference keeps a second dash from showing. Zero draws no arc, since the round cap
  // would leave a dot. The printed score is not clamped.
  const share = Math.min(100, Math.max(0, score)) / 100;
  return (
    <svg
      viewBox="0 0 100 100"
      role="img"
      aria-label={`${label} ${score}`}
      className={classes("size-36", className)}
    >
      <g fill="none" strokeWidth="8">
        <circle cx="50" cy="50" r={RADIUS} className="stroke-white" />
        {share > 0 && (
          <circle
            cx="50"
            cy="50"
            r={RADIUS}
            strokeLinecap="round"
            strokeDasharray={`${share * LENGTH} ${LENGTH}`}
            transform="rotate(-90 50 50)"
            className={RING_COLOURS[colour]}
          />
        )}
      </g>
      <g textAnchor="middle" fontWeight="700">
        <text x="50" y="54" fontSize="32" className="fill-ink">
          {score}
        </text>
        <text x="50" y="73" fontSize="14" className="fill-muted">
          {label}
        </text>
      </g>
    </svg>
  );
}
