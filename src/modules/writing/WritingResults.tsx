/*
 * Closes a writing session. The results are split into those with a score and those without, and
 * this split decides the screen: with no score at all there is a single card, otherwise a summary
 * with the mean, a tile per scored text and the figures. Unscored answers are searched for signs
 * of despair; if one is found, words of care take the place of praise. Both screens share the same
 * buttons for starting again and leaving.
 */
import { PencilLine, TrendingDown, TrendingUp } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { classes, Notice, StateCard } from "@/core/ui";
import {
  Confetti,
  EndButtons,
  getVerdict,
  SummaryFigures,
  SummaryFrame,
  SummaryList,
  SummaryTile,
} from "@/engine";
import { speaksOfDespair } from "@/language";
import { getCareNotice } from "@/speech";
import { getMeanScore, isPassed, isScored } from "./record";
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
  const isCantonese = language === "cantonese";
  const scored = results.filter(isScored);
  const mean = getMeanScore(scored);
  // These have no tile and no part in the mean. They still matter for the title of the empty card
  // and for the search for despair.
  const kept = results.filter((result) => !isScored(result));
  // One such answer is enough. An answer that was never recorded counts as an empty text.
  const needsCare = kept.some(({ userResponse = "" }) => speaksOfDespair(userResponse));
  // Made before the branch, as both screens use it. The level is named on the button just when it
  // would change: at level 2 with 3 suggested, it ends in (L3).
  const buttons = (
    <EndButtons
      onRestart={onAgain}
      onBack={onBack}
      restart={
        <>
          {texts.again}
          {suggestedLevel !== level && <span className="text-base"> (L{suggestedLevel})</span>}
        </>
      }
      leave={texts.back}
    />
  );
  // The title goes by urgency: care first, then that answers were kept without a score, and last
  // that nothing was judged.
  if (scored.length === 0) {
    return (
      <StateCard
        state="empty"
        icon={PencilLine}
        className="m-auto w-[calc(100%---spacing(8))] max-w-xl"
        title={needsCare ? getCareNotice(isCantonese) : kept.length > 0 ? texts.kept : texts.nothingJudged}
        action={buttons}
      />
    );
  }
  // With a need for care, the confetti and the suggested level stay away, and the verdict is told
  // of it. In the tiles, 80 is the lowest score with the outcome "first"; 79 is "not_yet".
  return (
    <SummaryFrame
      score={mean}
      scoreLabel={texts.average}
      fairFrom={40}
      sentence={getVerdict(mean, undefined, isCantonese, needsCare)}
      buttons={buttons}
    >
      <Confetti active={!needsCare} />
      {suggestedLevel !== level && !needsCare && (
        <Notice
          meaning={suggestedLevel > level ? "correct" : "help"}
          icon={suggestedLevel > level ? TrendingUp : TrendingDown}
          title={texts.suggestion(suggestedLevel)}
        />
      )}
      <h2 className="text-lead">{texts.details}</h2>
      <SummaryList>
        {scored.map(({ target, score }, place) => (
          <SummaryTile
            key={place}
            text={`${place + 1}. ${target}`}
            outcome={score >= 80 ? "first" : "not_yet"}
            note={<span className={classes("font-bold", getColours(score).text)}>{score}</span>}
          >
            <ScoreBar score={score} />
          </SummaryTile>
        ))}
      </SummaryList>
      <SummaryFigures
        figures={[
          [texts.passed, `${scored.filter(isPassed).length}/${scored.length}`],
          [texts.level, `L${level}`],
          [texts.mode, texts.modes[type]],
        ]}
      />
    </SummaryFrame>
  );
}

/** Of a text's score and of its bar. */
const getColours = (score: number) =>
  score >= 80
    ? { text: "text-correct", bar: "bg-correct-mark" }
    : score >= 40
      ? { text: "text-almost", bar: "bg-almost-mark" }
      : { text: "text-wrong", bar: "bg-wrong-mark" };

/**
 * The bar is at least 4% wide, so that a score of 0 still shows a trace of colour; from 4 upwards
 * the width is the score. Hidden from screen readers, since the tile gives the number as text. Its
 * colour changes at 40 and at 80: 39 is "wrong", 40 "almost", 80 "correct".
 */
const ScoreBar = ({ score }: { score: number }) => (
  <span aria-hidden className="h-2.5 basis-full overflow-hidden rounded-full bg-sunk">
    <span
      className={classes("block h-full rounded-full", getColours(score).bar)}
      style={{ width: `${Math.max(4, score)}%` }}
    />
  </span>
);
