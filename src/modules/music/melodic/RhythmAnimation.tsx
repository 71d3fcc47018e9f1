/*
 * Draws one of ten figures and moves it with CSS animations whose length is a custom property,
 * --beat. The figures are built once, when the module loads, and refer to that property by name;
 * each mounted component sets its own value on the svg around them. So the tempo can change
 * without building the shapes again.
 */
import type { CSSProperties, ReactNode } from "react";
import { classes, PaperCard } from "@/core/ui";
import "./rhythm.css";

/** A motion of `rhythm.css`, which repeats with every beat. `offset`: how much later than the beat it begins. */
const move = (motion: string, offset = "0s"): CSSProperties => ({
  // Going back by a whole beat, parts that begin later are in the middle of their motion at once.
  animation: `rhythm-${motion} var(--beat) calc(${offset} - var(--beat)) infinite`,
});
/**
 * A bare product, valid only inside the calc of move. The last of three rings gets two thirds of a
 * beat, less the whole beat: at one second that is a delay of -0.33s, so it starts a third of the
 * way through its motion. The five bars use fixed tenths of a second instead.
 */
const share = (part: number, parts: number) => `var(--beat) * ${part / parts}`;

/** Drawn around the middle of a frame of 240 by 190. */
const FIGURES: readonly { colour: string; parts: ReactNode }[] = [
  {
    colour: "text-teal",
    parts: (
      <>
        <circle r="42" style={move("halo")} />
        <circle r="30" className="stroke-white" strokeWidth="5" />
      </>
    ),
  },
  {
    colour: "text-accent",
    parts: (
      <>
        {[0, 1, 2].map((ring) => (
          <circle
            key={ring}
            r="52"
            className="outline-only"
            strokeWidth="5"
            style={move("ripple", share(ring, 3))}
          />
        ))}
        <circle r="14" />
      </>
    ),
  },
  {
    colour: "text-correct-mark",
    parts: [0, 1, 2, 3, 4].map((bar) => (
      <rect
        key={bar}
        {...{ x: 36 * bar - 84, y: -75, width: 24, height: 150, rx: 8 }}
        style={move("bar", `${bar / 10}s`)}
      />
    )),
  },
  {
    colour: "text-brand",
    parts: (
      <>
        <rect x="-90" y="-9" width="180" height="18" rx="9" />
        <svg aria-hidden x="-86" y="-5" width="172" height="10">
          <rect width="60" height="10" rx="5" className="fill-white" style={move("sweep")} />
        </svg>
      </>
    ),
  },
  {
    colour: "text-deep-violet",
    parts: (
      <g style={move("orbit")}>
        <circle cx="-30" r="14" />
        <circle cx="30" r="14" />
      </g>
    ),
  },
  {
    colour: "text-help-mark",
    parts: [0, 1, 2].map((square) => (
      <rect
        key={square}
        {...{ x: 66 * square - 92, y: -26, width: 52, height: 52, rx: 10 }}
        style={move("run", share(square, 3))}
      />
    )),
  },
  {
    colour: "text-deep-cyan",
    parts: (
      <circle
        r="50"
        className="outline-only"
        strokeWidth="12"
        pathLength="1"
        strokeDasharray="1"
        style={move("draw")}
      />
    ),
  },
  {
    colour: "text-almost-mark",
    parts: [
      [-54, -54],
      [6, -54],
      [6, 6],
      [-54, 6],
    ].map(([x, y], square) => (
      <rect
        key={square}
        {...{ x, y, width: 48, height: 48, rx: 10 }}
        style={move("glow", share(square, 4))}
      />
    )),
  },
  {
    colour: "text-info-mark",
    parts: (
      <>
        <rect x="-97" y="66" width="194" height="7" rx="3.5" className="fill-deep-indigo" />
        <circle cy="-17" r="33" style={move("bounce")} />
      </>
    ),
  },
  {
    colour: "text-deep-purple",
    parts: <rect x="-42" y="-42" width="84" height="84" rx="25" style={move("turn")} />,
  },
];

type RhythmAnimationProps = {
  /** Counted around: 10 looks like 0. */
  animationId: number;
  isPlaying: boolean;
  /** A motion takes 2 / tempo seconds. */
  tempo?: number;
  /**
   * Has to give the card its height, because the svg fills whatever height there is.
   */
  className?: string;
};

/** A figure that moves in time with the beat, and rests until there is one. */
export function RhythmAnimation({ animationId, isPlaying, tempo = 1, className = "" }: RhythmAnimationProps) {
  // The remainder brings 12 back to the third figure. The id must be a whole number from 0 up: -1
  // would stay -1 and find nothing.
  const { colour, parts } = FIGURES[animationId % FIGURES.length]!;
  // The viewBox puts 0,0 in the middle, so a circle without cx and cy is centred. tempo must be
  // above 0, as it divides. At rest the animations are switched off with !important, which is
  // needed to win over the inline styles of move; when play resumes they begin again from their
  // start.
  return (
    <PaperCard paper="indigo" className={classes("grid place-items-center overflow-hidden", className)}>
      <svg
        aria-hidden
        viewBox="-120 -95 240 190"
        className={classes("rhythm h-full fill-current", colour, !isPlaying && "**:animate-none!")}
        style={{ "--beat": `${2 / tempo}s` } as CSSProperties}
      >
        {parts}
      </svg>
    </PaperCard>
  );
}
