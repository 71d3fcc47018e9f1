/*
 * Throws a burst of coloured particles over the screen when the feedback is a success. All the
 * chance lies in one function that takes its random source as an argument and returns plain
 * styles; the component calls it once and renders an element for each style. The flight itself is
 * left to CSS animations, which read the end point from two custom properties.
 */
import { type CSSProperties, useDeferredValue, useState } from "react";
import { createPortal } from "react-dom";
import type { GEFFeedbackVisual } from "../types";
import { between, CELEBRATION_PALETTES, PARTICLE_SHAPES, pick, type Random } from "./celebrations";
import "./effects.css";

const STYLES = {
  full: { animation: "burst-full 1.2s", distance: [180, 300], size: [8, 22] },
  spiral: { animation: "burst-spiral 1.5s", distance: [180, 300], size: [8, 22] },
  bloom: { animation: "burst-bloom 2s", distance: [300, 500], size: [20, 60] },
} as const;

type BurstStyle = keyof typeof STYLES;

/** Draws the particles of one burst, each as the style of an element that flies by itself. */
export function drawBurst(random: Random): CSSProperties[] {
  // With random values from 0 up to but not including 1, this gives 16 to 27 particles.
  const count = 16 + Math.floor(random() * 12);
  const palette = pick(CELEBRATION_PALETTES, random);
  const style = pick(Object.keys(STYLES) as BurstStyle[], random);
  const { animation, distance, size } = STYLES[style];
  return Array.from({ length: count }, (_, index) => {
    // The spiral turns each particle 15 degrees further than the one before; the other styles only
    // shake the even spacing by up to 15 degrees.
    const turn = style === "spiral" ? index * 15 : between(0, 15, random);
    // Of 16 particles, number 4 sits at 4 / 16 * 360 = 90 degrees; in a spiral 4 * 15 = 60 more
    // make it 150, then turned into radians for Math.cos and Math.sin.
    const direction = (((index / count) * 360 + turn) * Math.PI) / 180;
    const reach = between(distance[0], distance[1], random);
    const width = between(size[0], size[1], random);
    const colour = palette[index % palette.length];
    // Each particle starts 0.02 s after the one before, so the last of 16 waits 0.3 s; `both`
    // holds it in its first frame until then.
    return {
      "--x": `${Math.cos(direction) * reach}px`,
      "--y": `${Math.sin(direction) * reach}px`,
      width,
      height: width,
      borderRadius: PARTICLE_SHAPES[index % PARTICLE_SHAPES.length],
      background: style === "bloom" ? `radial-gradient(${colour}, transparent 70%)` : colour,
      animation: `${animation} ease-out ${index * 0.02}s both`,
    } as CSSProperties;
  });
}

/** A burst over the whole screen, for an answer that was right at once. */
export function GEFSuccessBurst({ type }: { type: GEFFeedbackVisual }) {
  // Drawn in the initialiser, so a later render doesn't scatter the particles anew in mid-flight.
  const [particles] = useState(() => drawBurst(Math.random));
  // The card that says so is painted first.
  const isDue = useDeferredValue(type === "success_burst", false);
  // The deferred value lags behind in both directions. Testing `type` itself as well takes the
  // burst away at once when the feedback changes.
  if (type !== "success_burst" || !isDue) return null;
  return createPortal(
    <div aria-hidden className="pointer-events-none fixed inset-0 z-50 overflow-hidden">
      {particles.map((style, index) => (
        <span key={index} className="celebration-piece top-1/2 left-1/2" style={style} />
      ))}
    </div>,
    document.body,
  );
}
