/*
 * Holds the detailed figures of a session behind a button that opens and closes them. Opening
 * mounts the figures, which combine the rollup's scores, the error counts handed in, a row for
 * each result and averages over the pronunciation details. Every text exists in two scripts, and a
 * single key chosen from `isCantonese` picks between them throughout. Parts without data are left
 * out, apart from accuracy and completeness, which fall back to 0.
 */
import { ChevronDown } from "lucide-react";
import { useId, useState } from "react";
import { useLanguage } from "@/core";
import { Badge, classes, PAPERS } from "@/core/ui";
import { getShownTarget } from "../rules/phrases";
import type {
  GEFErrorType,
  GEFItemResult,
  GEFPronunciationDetail,
  GEFScores,
  GEFSessionRollup,
} from "../types";
import { scoreBand } from "./scoreBands";
import { getErrorLabel } from "./summaryTexts";

type GEFStatCellProps = {
  label: string;
  value: number;
  color: "teal" | "blue" | "indigo";
  description?: string;
};

/**
 * The value is printed as it comes, with a percent sign after it, so callers pass it already
 * scaled to 100 and rounded.
 */
export function GEFStatCell({ label, value, color, description }: GEFStatCellProps) {
  return (
    <div className={classes("rounded-control p-3 text-center", PAPERS[color])}>
      <p className="text-lead font-bold tabular-nums">
        {value}
        <span className="text-note">%</span>
      </p>
      <p className="text-note font-bold">{label}</p>
      {description && <p className="text-note">{description}</p>}
    </div>
  );
}

/**
 * Used without a rollup: accuracy and completeness then read 0%, and the fluency cell disappears
 * because it needs a value above 0.
 */
const NO_SCORES: GEFScores = { accuracy: 0, fluency: 0, completeness: 0 };

/**
 * Ties a score field of the pronunciation details to its cell. The two text fields are named after
 * the script keys, so `part[script]` finds the right pair directly.
 */
type SoundPart = {
  key: "toneScore" | "initialScore" | "finalScore";
  color: GEFStatCellProps["color"];
  zh: [label: string, description: string];
  zhHant: [label: string, description: string];
};

const SOUND_PARTS: readonly SoundPart[] = [
  { key: "toneScore", color: "teal", zh: ["声调", "四声准确度"], zhHant: ["聲調", "四聲準確度"] },
  { key: "initialScore", color: "blue", zh: ["声母", "辅音清晰度"], zhHant: ["聲母", "輔音清晰度"] },
  { key: "finalScore", color: "indigo", zh: ["韵母", "元音准确度"], zhHant: ["韻母", "元音準確度"] },
];

/**
 * Averages one score over all details. A missing score adds 0 but still counts in the divisor: 80,
 * none and 70 give 150 / 3 = 50. An empty list would give NaN, so the caller checks the length
 * first.
 */
function meanScore(details: readonly GEFPronunciationDetail[], key: SoundPart["key"]): number {
  const sum = details.reduce((total, detail) => total + (detail[key] || 0), 0);
  return Math.round(sum / details.length);
}

type GuideDataProps = {
  rollup?: GEFSessionRollup | null;
  results: readonly GEFItemResult[];
  errors: readonly { type: GEFErrorType; count: number }[];
  isCantonese: boolean;
};

/** The figures behind the summary, for the guide: closed until asked for. */
export function GuideData({ rollup, results, errors, isCantonese }: GuideDataProps) {
  const [open, setOpen] = useState(false);
  // A generated id keeps `aria-controls` unique if the panel occurs twice on a page. The div that
  // carries it stays mounted while closed, so the reference holds; only its content comes and
  // goes.
  const panel = useId();
  return (
    <section>
      <button
        type="button"
        aria-expanded={open}
        aria-controls={panel}
        onClick={() => setOpen(!open)}
        className="flex min-h-touch w-full items-center justify-between gap-3 rounded-control bg-sunk px-4 py-2.5 text-left text-note font-bold text-muted"
      >
        {isCantonese ? "詳細評估數據（指導者參考）" : "详细评估数据（指导者参考）"}
        <ChevronDown aria-hidden className={classes("size-5 transition-[rotate]", open && "rotate-180")} />
      </button>
      <div id={panel}>
        {open && <Figures rollup={rollup} results={results} errors={errors} isCantonese={isCantonese} />}
      </div>
    </section>
  );
}

function Figures({ rollup, results, errors, isCantonese }: GuideDataProps) {
  const { strings } = useLanguage();
  const script = isCantonese ? "zhHant" : "zh";
  const { accuracy, fluency, completeness } = rollup?.aiScores ?? NO_SCORES;
  // Results without a pronunciation detail contribute an empty list and vanish here, so the
  // averages below cover only items that have one.
  const details = results.flatMap(({ pronunciationDetail }) => pronunciationDetail ?? []);
  return (
    <div className="mt-3 grid gap-4 text-guide">
      <div className="grid grid-cols-[repeat(auto-fit,minmax(5rem,1fr))] gap-2">
        <GEFStatCell label={strings.accuracy} value={accuracy} color="teal" />
        {fluency > 0 && <GEFStatCell label={strings.fluency} value={fluency} color="blue" />}
        <GEFStatCell label={strings.completeness} value={completeness} color="indigo" />
      </div>
      {errors.length > 0 && (
        <div className="flex flex-wrap gap-2">
          {errors.map(({ type, count }) => {
            // The label carries both scripts and perhaps a paper colour; an error type without a
            // colour gets the plain badge.
            const label = getErrorLabel(type);
            const text = `${label[script]}×${count}`;
            return label.paper ? (
              <Badge key={type} paper={label.paper}>
                {text}
              </Badge>
            ) : (
              <Badge key={type} plain>
                {text}
              </Badge>
            );
          })}
        </div>
      )}
      <ul className="grid gap-2 md:grid-cols-2 lg:grid-cols-3">
        {results.map((result, index) => (
          <ResultRow key={index} result={result} script={script} />
        ))}
      </ul>
      {details.length > 0 && (
        <div className="grid grid-cols-[repeat(auto-fit,minmax(5rem,1fr))] gap-2">
          {SOUND_PARTS.map((part) => {
            // Each pair is the label first, then its description.
            const [label, description] = part[script];
            const value = meanScore(details, part.key);
            return <GEFStatCell key={part.key} {...{ label, description, value }} color={part.color} />;
          })}
        </div>
      )}
    </div>
  );
}

/**
 * One result in the guide's list: its target, then whatever else is known of it. The error
 * "correct" is not worth a word and is skipped.
 */
function ResultRow({ result, script }: { result: GEFItemResult; script: "zh" | "zhHant" }) {
  // The embedding score is compared with undefined further down, not tested for truth, so a real
  // score of 0 still shows as 0.00.
  const { target, errorType, embeddingScore, pronunciationDetail } = result;
  // Without scores for single characters the list is empty, and the coloured spelling is left out.
  const characters = pronunciationDetail?.perCharScores ?? [];
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-1 rounded-control bg-white px-4 py-2.5">
      <span className="font-bold">{getShownTarget(target)}</span>
      {errorType && errorType !== "correct" && (
        <span className="text-note text-muted">{getErrorLabel(errorType)[script]}</span>
      )}
      {embeddingScore !== undefined && (
        <span className="text-note tabular-nums text-muted">emb:{embeddingScore.toFixed(2)}</span>
      )}
      {characters.length > 0 && (
        <span className="font-bold">
          {characters.map(({ char, score }, index) => (
            <span key={index} className={scoreBand(score).text}>
              {char}
            </span>
          ))}
        </span>
      )}
    </li>
  );
}
