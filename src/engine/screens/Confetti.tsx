/*
 * Shows a full-screen celebration made of absolutely described pieces, each a span with its own
 * inline style. One of the effects is picked at random, and its function returns the complete list
 * of pieces with their positions, colours and CSS animations. The list is computed once per mount,
 * so mounting the component is what starts a new celebration. The random source is a parameter of
 * the drawing functions, while the component passes Math.random.
 */
import { type CSSProperties, useMemo } from "react";
import { createPortal } from "react-dom";
import { between, pick, type Random } from "./celebrations";
import "./effects.css";

/**
 * Pieces without a symbol are empty spans, visible only through their size and background.
 */
type Piece = { style: CSSProperties; symbol?: string };

const COLOURS = {
  confetti: "#f59e0b #009688 #e2593f #3b7cc4 #f2c43d #1f9d60 #8b6fd8 #e26fa6",
  fireworks:
    "#f59e0b #009688 #e2593f #3b7cc4 #f2c43d #1f9d60 #8b6fd8 #e26fa6 #5cb8e4 #ee9a4d #7ac74f #ef6f6c #c77dde #46ada2 #ffd166",
  balloons: "#e2593f #3b7cc4 #f2c43d #1f9d60 #8b6fd8 #e26fa6 #ee9a4d #009688",
  ribbons: "#f59e0b #009688 #e2593f #3b7cc4 #1f9d60 #8b6fd8 #e26fa6",
} as const;

/**
 * The lists are stored as space-separated text. Confetti and balloons have 8 colours and ribbons
 * 7, and the modulo in each effect must match that length to reach every colour and stay in range.
 */
const colours = (effect: keyof typeof COLOURS) => COLOURS[effect].split(" ");
const many = (count: number, draw: (index: number) => Piece) =>
  Array.from({ length: count }, (_, i) => draw(i));
/**
 * Turns an angle in radians and a distance into horizontal and vertical offsets: direction 0 with
 * reach 100 gives 100px and 0px. Positive y points down on the screen.
 */
const along = (direction: number, reach: number) => ({
  "--x": `${Math.cos(direction) * reach}px`,
  "--y": `${Math.sin(direction) * reach}px`,
});
const FULL_TURN = 2 * Math.PI;

/** Each effect draws its pieces once; the browser animates them without further work. */
const EFFECTS = {
  confetti: (random: Random) =>
    many(80, (index) => ({
      style: {
        left: `${between(0, 100, random)}%`,
        top: -20,
        width: between(8, 14, random),
        height: between(8, 14, random),
        background: colours("confetti")[index % 8],
        "--x": `${between(20, 60, random)}px`,
        "--turn": `${between(360, 1080, random)}deg`,
        animation: `confetti-fall ${between(2.5, 4.5, random)}s ease-in-out ${between(0, 2, random)}s both`,
      } as CSSProperties,
    })),
  // Eight bursts of 24 sparks make 192 pieces. Bursts start 0.35 s apart, so the last one begins
  // after 2.45 s.
  fireworks: (random: Random) =>
    Array.from({ length: 8 }).flatMap((_, burst) => {
      // Drawn outside the inner loop so that all sparks of a burst share one origin and one
      // colour.
      const left = `${between(10, 90, random)}%`;
      const top = `${between(10, 70, random)}%`;
      const background = pick(colours("fireworks"), random);
      // Sparks sit 15 degrees apart, and each is turned by a further random part of up to 15
      // degrees, so the burst surrounds its centre without looking regular.
      return many(24, (spark) => ({
        style: {
          left,
          top,
          width: 8,
          height: 8,
          borderRadius: "50%",
          background,
          ...along(
            (spark / 24) * FULL_TURN + (between(0, 15, random) / 360) * FULL_TURN,
            between(100, 220, random),
          ),
          animation: `firework-spark 1s cubic-bezier(0, 0.9, 0.3, 1) ${burst * 0.35}s both`,
        } as CSSProperties,
      }));
    }),
  // A balloon is 64 px high and starts 150 px below the lower edge, so it is out of sight until it
  // rises.
  balloons: (random: Random) =>
    many(16, (index) => ({
      style: {
        left: `${between(5, 95, random)}%`,
        bottom: -150,
        width: 52,
        height: 64,
        borderRadius: "50% 50% 50% 50% / 45% 45% 55% 55%",
        background: `radial-gradient(circle at 32% 28%, rgb(255 255 255 / 0.6), transparent 30%), ${colours("balloons")[index % 8]}`,
        "--x": `${between(-50, 50, random)}px`,
        animation: `balloon-rise ${between(5, 8, random)}s ease-in ${between(0, 2.5, random)}s both`,
      } as CSSProperties,
    })),
  // All stars start at the centre and differ in direction, reach, size and timing.
  stars: (random: Random) =>
    many(40, () => ({
      symbol: "⭐",
      style: {
        left: "50%",
        top: "50%",
        fontSize: between(20, 40, random),
        lineHeight: 1,
        filter: "drop-shadow(0 2px 3px rgb(74 54 24 / 0.3))",
        ...along(between(0, FULL_TURN, random), between(120, 400, random)),
        animation: `star-burst ${between(1.2, 2, random)}s cubic-bezier(0.175, 0.885, 0.32, 1.275) ${between(0, 1.5, random)}s both`,
      } as CSSProperties,
    })),
  // A ribbon is 100 px high and starts 100 px above the top, just out of sight.
  ribbons: (random: Random) =>
    many(28, (index) => ({
      style: {
        left: `${between(0, 100, random)}%`,
        top: -100,
        width: 10,
        height: 100,
        borderRadius: 5,
        background: colours("ribbons")[index % 7],
        "--turn": `${between(-20, 20, random)}deg`,
        animation: `ribbon-fall ${between(3, 5, random)}s ease-in ${between(0, 1.5, random)}s both`,
      } as CSSProperties,
    })),
};

export type ConfettiEffect = keyof typeof EFFECTS;

function drawConfetti(effect: ConfettiEffect, random: Random): Piece[] {
  return EFFECTS[effect](random);
}

function Celebration() {
  // The empty dependency list keeps the pieces through re-renders; drawing again would change
  // every style and disturb the running animations.
  const pieces = useMemo(
    () => drawConfetti(pick(Object.keys(EFFECTS) as ConfettiEffect[], Math.random), Math.random),
    [],
  );
  // Rendered into the body so that an ancestor's overflow or transform cannot clip or shift the
  // fixed layer.
  return createPortal(
    <div aria-hidden className="pointer-events-none fixed inset-0 z-[60] overflow-hidden">
      {pieces.map(({ style, symbol }, index) => (
        <span key={index} className="celebration-piece" style={style}>
          {symbol}
        </span>
      ))}
    </div>,
    document.body,
  );
}

/** Plays one of five celebrations, drawn anew each time it becomes active. Taps go through it. */
export function Confetti({ active }: { active: boolean }) {
  // Going inactive unmounts the celebration and discards its pieces, which is why the next
  // activation draws new ones.
  return active ? <Celebration /> : null;
}
