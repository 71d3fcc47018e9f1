import type { TrainingLanguage } from "@/core";
import { TONE_CONTOUR_PATHS, TONE_HINTS } from "./display";

const PITCHES = [15, 30, 45, 60, 75];
const START_X = 10;

type ToneContourProps = { tone: number; language: TrainingLanguage; className?: string };

/** The way of the voice from its start, the dot, over lines of equal pitch. */
export function ToneContour({ tone, language, className }: ToneContourProps) {
  const contour = TONE_CONTOUR_PATHS[language][tone];
  return (
    <div className={`overflow-hidden rounded-tile bg-tint-red ${className}`}>
      <svg
        viewBox="0 0 100 90"
        role="img"
        aria-label={TONE_HINTS[language][tone]}
        className="mx-auto block h-full max-w-full overflow-visible"
      >
        {/* Beyond the drawing, as far as the paper goes. */}
        {PITCHES.map((y) => (
          <line key={y} x1={-500} x2={600} y1={y} y2={y} className="stroke-white" />
        ))}
        {contour && (
          <>
            <path
              d={contour.path}
              className="fill-none stroke-accent stroke-6"
              strokeLinecap="round"
              strokeLinejoin="round"
            />
            <circle cx={START_X} cy={contour.startY} r={4} className="fill-help" />
          </>
        )}
      </svg>
    </div>
  );
}
