import type { CSSProperties, ReactNode } from "react";
import type { GEFAmbientMode, GEFBreathingPhase, GEFTimerState } from "../types";
import "./effects.css";

const TEAL = "0 150 136";
const AMBER = "245 158 11";

type Glow = { blur: number; spread: number; opacity: number };

/** The more help is on its way, the warmer and quicker the glow. */
export const BREATHING_STYLES: Readonly<
  Record<GEFBreathingPhase, { colour: string; outer: Glow; inner: Glow; periodS: number }>
> = {
  calm: {
    colour: TEAL,
    outer: { blur: 16, spread: 4, opacity: 0.1 },
    inner: { blur: 16, spread: 2, opacity: 0.06 },
    periodS: 4,
  },
  warm: {
    colour: TEAL,
    outer: { blur: 24, spread: 6, opacity: 0.18 },
    inner: { blur: 20, spread: 4, opacity: 0.1 },
    periodS: 3.5,
  },
  gentle_prompt: {
    colour: AMBER,
    outer: { blur: 28, spread: 8, opacity: 0.16 },
    inner: { blur: 20, spread: 4, opacity: 0.08 },
    periodS: 3,
  },
  assist: {
    colour: AMBER,
    outer: { blur: 32, spread: 10, opacity: 0.22 },
    inner: { blur: 24, spread: 6, opacity: 0.12 },
    periodS: 2.5,
  },
};

function glowStyle(phase: GEFBreathingPhase): CSSProperties {
  const { colour, outer, inner, periodS } = BREATHING_STYLES[phase];
  const shadow = ({ blur, spread, opacity }: Glow, beyond = 0) =>
    `0 0 ${blur}px ${spread + beyond}px rgb(${colour} / ${opacity})`;
  return {
    // Begins 4 px beyond the card; a larger box instead could make the page scroll sideways.
    "--glow": shadow(outer, 4),
    "--glow-inside": `inset ${shadow(inner)}`,
    "--glow-period": `${periodS}s`,
    // The words have a place of their own under the dock: controls never move while a hand is on its way to them.
    "--dock-foot": "var(--foot, calc(var(--spacing) * 8))",
    "--dock-end": "0.5rem",
  } as CSSProperties;
}

type GEFBreathingFrameProps = {
  timerState: GEFTimerState;
  ambientMode: GEFAmbientMode;
  children: ReactNode;
};

/**
 * Lets what is asked glow softly, and says a quiet word under the answer area while the learner thinks. The class
 * `answer-glow` marks the white card, or the group of answers, that glows.
 */
export function GEFBreathingFrame({ timerState, ambientMode, children }: GEFBreathingFrameProps) {
  if (ambientMode === "none") return children;
  return (
    <div className="relative isolate flex flex-1 flex-col" style={glowStyle(timerState.breathingPhase)}>
      {children}
      <div
        data-foot
        role="status"
        className="sticky bottom-0 z-10 grid h-8 shrink-0 place-items-center bg-paper"
      >
        {timerState.companionText && (
          <p
            key={timerState.companionText}
            className="max-w-full truncate rounded-full bg-white px-4 text-[min(1.25rem,5.5vw)] leading-8 text-muted shadow-card [--rise:6px]"
            style={{ animation: "rise 0.8s var(--ease-calm)" }}
          >
            {timerState.companionText}
          </p>
        )}
      </div>
    </div>
  );
}
