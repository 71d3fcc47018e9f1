import { PencilLine, RotateCcw, TrendingDown, TrendingUp } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { Button, classes, Notice, PaperCard, Phrases, ScoreRing, StateCard } from "@/core/ui";
import { Confetti, getVerdict } from "@/engine";
import { getMeanScore, isPassed, type WritingResult } from "./record";
import type { WritingState } from "./session";
import { WRITING_SCREEN_TEXTS } from "./texts";

type WritingResultsProps = {
  state: WritingState;
  language: TrainingLanguage;
  onBack: () => void;
  onAgain: () => void;
};

/** How the session went, each text with its score, and at which level to go on. */
export function WritingResults({ state, language, onBack, onAgain }: WritingResultsProps) {
  const { results, type, level, suggestedLevel } = state;
  const texts = WRITING_SCREEN_TEXTS[language];
  const mean = getMeanScore(results);
  const buttons = (
    <div className="grid gap-3.5 md:mx-auto md:w-full md:max-w-xl">
      <Button wide icon={RotateCcw} onClick={onAgain}>
        {texts.again}
        {suggestedLevel !== level && <span className="text-base"> (L{suggestedLevel})</span>}
      </Button>
      <Button wide look="quiet" onClick={onBack}>
        {texts.back}
      </Button>
    </div>
  );
  if (results.length === 0) {
    return (
      <StateCard
        state="empty"
        icon={PencilLine}
        className="m-auto w-[calc(100%-2rem)] max-w-xl"
        title={texts.nothingJudged}
        action={<div className="mt-3 w-full">{buttons}</div>}
      />
    );
  }
  return (
    <div className="mx-auto grid w-full max-w-5xl grid-cols-1 gap-4 px-3.5 pt-4 pb-6 md:gap-6 md:px-7">
      <Confetti active />
      <PaperCard paper="teal" className="grid grid-cols-1 justify-items-center gap-3 px-4 py-6 text-center">
        <ScoreRing
          score={mean}
          label={texts.average}
          colour={mean >= 80 ? "teal" : mean >= 40 ? "amber" : "grey"}
        />
        <h2 className="phrases text-prompt text-ink">
          <Phrases text={getVerdict(mean, undefined, language === "cantonese")} />
        </h2>
        <dl className="grid w-full max-w-md grid-cols-[repeat(auto-fit,minmax(5rem,1fr))] gap-2">
          {[
            [texts.passed, `${results.filter(isPassed).length}/${results.length}`],
            [texts.level, `L${level}`],
            [texts.mode, texts.modes[type]],
          ].map(([label, figure]) => (
            <div
              key={label}
              className="flex flex-col-reverse rounded-control bg-tint-blue p-3 text-deep-blue"
            >
              <dt className="text-note font-bold">{label}</dt>
              <dd className="text-lead font-bold tabular-nums">{figure}</dd>
            </div>
          ))}
        </dl>
      </PaperCard>
      {suggestedLevel !== level && (
        <Notice
          meaning={suggestedLevel > level ? "correct" : "help"}
          icon={suggestedLevel > level ? TrendingUp : TrendingDown}
          title={texts.suggestion(suggestedLevel)}
        />
      )}
      <h2 className="text-lead">{texts.details}</h2>
      <ol className="grid gap-2.5 md:grid-cols-2">
        {results.map((result, place) => (
          <ResultTile key={place} place={place + 1} result={result} />
        ))}
      </ol>
      {buttons}
    </div>
  );
}

const BANDS = [
  { from: 80, text: "text-correct", bar: "bg-correct-mark" },
  { from: 40, text: "text-almost", bar: "bg-almost-mark" },
  { from: 0, text: "text-wrong", bar: "bg-wrong-mark" },
];

function ResultTile({ place, result: { target, score } }: { place: number; result: WritingResult }) {
  const { text, bar } = BANDS.find(({ from }) => score >= from) ?? BANDS[2]!;
  return (
    <li className="grid min-h-17 grid-cols-[1fr_auto] items-center gap-x-3.5 gap-y-1.5 rounded-tile bg-white px-3.5 py-3 ring-2 ring-line ring-inset">
      <span className="phrases text-lead leading-snug font-bold">
        {place}. <Phrases text={target} />
      </span>
      <span className={classes("text-lead font-bold tabular-nums", text)}>{score}</span>
      <span aria-hidden className="col-span-full h-2.5 overflow-hidden rounded-full bg-sunk">
        <span
          className={classes("block h-full rounded-full", bar)}
          style={{ width: `${Math.max(4, score)}%` }}
        />
      </span>
    </li>
  );
}
