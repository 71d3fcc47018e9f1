/*
 * Gives a text a button that speaks it, with a loudspeaker icon whose waves move while it does.
 * The button runs its own speech through a hook, unless the caller takes over the press, the
 * speaking state or both. The icon's waves are arcs computed from a radius and two angles.
 */
import { classes } from "@/core/ui";
import { useOwnSpeech } from "./useOwnSpeech";
import "./effects.css";

/** The path of a clockwise arc; angles count from the positive x axis. */
export function buildArcPath(cx: number, cy: number, r: number, startDeg: number, endDeg: number): string {
  // Turns an angle into a point on the circle. In SVG the y axis points down, which is why growing
  // angles run clockwise.
  const point = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${cx + r * Math.cos(angle)} ${cy + r * Math.sin(angle)}`;
  };
  // The flags 0 and 1 ask for the smaller arc in the clockwise direction, so the span must stay
  // below 180 degrees. Around 12, 12 with radius 4.5, from -45 to 45, the arc runs from about
  // 15.18 8.82 to 15.18 15.18.
  return `M ${point(startDeg)} A ${r} ${r} 0 0 1 ${point(endDeg)}`;
}

/**
 * Radii in units of the 24 by 24 view box; the outer wave reaches x = 12 + 8.5 = 20.5, which
 * leaves room for the stroke.
 */
const WAVES = [4.5, 8.5];

export function AnimatedSpeakerIcon({ size = 20, isSpeaking }: { size?: number; isSpeaking: boolean }) {
  return (
    <svg
      viewBox="0 0 24 24"
      width={size}
      height={size}
      aria-hidden="true"
      fill="none"
      stroke="currentColor"
      strokeWidth="2.25"
      strokeLinecap="round"
      strokeLinejoin="round"
      className="shrink-0"
    >
      <path
        d="M11 5 6.5 9H3a1 1 0 0 0-1 1v4a1 1 0 0 0 1 1h3.5L11 19z"
        fill={isSpeaking ? "currentColor" : "none"}
      />
      {WAVES.map((radius, index) => (
        <path
          key={radius}
          d={buildArcPath(12, 12, radius, -45, 45)}
          style={isSpeaking ? { animation: `sound-wave 0.9s ${index * 0.2}s infinite` } : undefined}
        />
      ))}
    </svg>
  );
}

type SpeakButtonProps = {
  text: string;
  lang?: string;
  rate?: number;
  /** Takes the press over: the button then never speaks by itself. */
  onClick?: () => void;
  isSpeaking?: boolean;
  size?: number;
  label?: string;
  caption?: string;
  className?: string;
};

/** Reads a text aloud, and stops it at the second press. */
export function SpeakButton({
  text,
  lang = "zh-CN",
  rate = 0.9,
  onClick,
  isSpeaking,
  size = 28,
  label = lang === "zh-CN" ? "播放语音" : "播放語音",
  caption,
  className = "",
}: SpeakButtonProps) {
  const speech = useOwnSpeech();

  // The order matters: a running speech is stopped before the text is looked at, so it can be
  // stopped even if the text has become empty meanwhile. An empty text starts nothing.
  const press = () => {
    if (onClick) onClick();
    else if (speech.isRunning()) speech.stop();
    else if (text) speech.start(text, lang, rate);
  };

  // With `??` a caller's false counts as an answer; the button's own speech decides only when
  // `isSpeaking` is not given.
  const active = isSpeaking ?? speech.speaking;
  return (
    <button
      type="button"
      aria-label={label}
      aria-pressed={active}
      onClick={press}
      className={classes(
        "inline-flex min-h-touch shrink-0 items-center justify-center rounded-control font-bold transition-[scale,background-color,color] duration-150",
        caption ? "gap-2.5 px-4" : "w-touch",
        active && !caption ? "scale-105 bg-brand text-white" : "bg-brand-soft text-brand",
        className,
      )}
    >
      <AnimatedSpeakerIcon size={size} isSpeaking={active} />
      {caption}
    </button>
  );
}
