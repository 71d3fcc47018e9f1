/*
 * Draws the cards of the guide's report that explain the scores: errors, speech, single sounds and
 * the ideas told about the picture. Each card takes the finished result, or its own part of it,
 * and returns null when it has nothing to show, so the report can place them all without asking
 * first. Averages come ready from the result or from the helpers for figures and unjudged speech,
 * and getScoreBand turns a score into colours. Nothing here keeps state.
 */
import { classes } from "@/core/ui";
import type { AssessmentResult, DescriptionKiuScore } from "../standard/types";
import { analysePronunciation } from "./figures";
import type { ReportTexts } from "./guideTexts";
import { ReportSection } from "./ReportSection";
import { ScoreBar } from "./ScoreBar";
import { getScoreBand } from "./scoreBands";
import { getSpeechScores } from "./unjudged";

/**
 * A grid, because the name of each figure comes first in the markup and is moved below it with
 * order-1. A screen reader thus hears the name before the number, while the eye meets the number
 * first.
 */
const TILE =
  "grid content-start justify-items-center rounded-control bg-paper px-2 py-3 text-center text-note leading-snug print:border print:border-edge print:bg-white print:py-1";
/**
 * Shape only; each use adds its own colours.
 */
const CHIP = "rounded-chip px-2.5 py-0.5 text-note font-bold";

/** Which kinds of errors there were, the most frequent first. */
export function ErrorPatterns({ result, texts }: { result: AssessmentResult; texts: ReportTexts }) {
  const { errorPatterns, totalErrorDimensions } = result;
  // The first count is the measure for all bars, so the list must arrive with the most frequent
  // kind first; otherwise a share could pass 100. Counts of 8, 4 and 1 give bars of 100, 50 and 13
  // percent. An empty list and a first count of 0 both end in null, which also keeps the division
  // below from meeting a zero.
  const most = errorPatterns[0]?.count;
  if (!most) return null;
  return (
    <ReportSection title={texts.label("errorAnalysis")}>
      <ul className="grid gap-2 text-guide print:gap-0 print:text-note print:leading-snug">
        {errorPatterns.map(({ type, count }) => (
          <li key={type} className="flex items-center gap-3">
            <span className="w-20 shrink-0">{texts.error(type)}</span>
            <ScoreBar share={Math.round((count / most) * 100)} colour="bg-muted" />
            <strong className="min-w-9 text-right tabular-nums">
              {count}
              {texts.label("count")}
            </strong>
          </li>
        ))}
      </ul>
      <dl className="mt-4 grid grid-cols-3 gap-2 print:mt-2">
        {(["pronunciationErrors", "lexicalErrors", "attentionErrors"] as const).map((kind) => (
          <div key={kind} className={TILE}>
            <dt className="order-1">{texts.label(kind)}</dt>
            <dd className="text-prompt leading-tight font-bold print:text-lead">
              {totalErrorDimensions[kind]}
            </dd>
          </div>
        ))}
      </dl>
    </ReportSection>
  );
}

/** How clearly the learner spoke, on average. */
export function SpeechScores({ result, texts }: { result: AssessmentResult; texts: ReportTexts }) {
  // The advice on fluency asks the same helper, so the card and the advice agree on whether there
  // is any speech to speak of.
  const scores = getSpeechScores(result);
  if (!scores) return null;
  return (
    <ReportSection title={texts.label("speechScores")}>
      <dl className="grid gap-3 print:gap-1">
        {(["accuracy", "fluency", "completeness"] as const).map((kind) => {
          // Used unchanged as the figure, as the bar's width in percent and for the choice of
          // colours, so it has to lie on a scale of 0 to 100.
          const score = scores[kind];
          const band = getScoreBand(score);
          // Name and figure share the first row; the second dd spans both columns and puts the bar
          // under them.
          return (
            <div key={kind} className="grid grid-cols-[1fr_auto] items-baseline gap-y-1">
              <dt className="text-guide print:text-note">{texts.label(kind)}</dt>
              <dd
                className={classes(
                  "text-prompt leading-none font-bold tabular-nums print:text-lead print:leading-none",
                  band.text,
                )}
              >
                {score}
              </dd>
              <dd className="col-span-2 flex">
                <ScoreBar share={score} colour={band.bar} />
              </dd>
            </div>
          );
        })}
      </dl>
    </ReportSection>
  );
}

/**
 * Shows the averages for initials, finals and tones, and below them the characters that came out
 * worst, at most five. The order and the limit come from analysePronunciation. When no character
 * was marked as wrong, the lower row is left out and the averages stand alone.
 */
export function PronunciationAnalysis({ result, texts }: { result: AssessmentResult; texts: ReportTexts }) {
  const analysis = analysePronunciation(result);
  if (!analysis) return null;
  const { lowestChars } = analysis;
  // The characters are keyed by their place because the same one can be among the worst several
  // times, once for each answer it occurred in.
  return (
    <ReportSection title={texts.label("pronunciationAnalysis")}>
      <dl className="grid grid-cols-3 gap-2">
        {(["initials", "finals", "tones"] as const).map((part) => (
          <div key={part} className={TILE}>
            <dt className="order-1">{texts.label(part)}</dt>
            <dd
              className={classes(
                "text-title font-bold print:text-lead",
                getScoreBand(analysis[part], 50).text,
              )}
            >
              {analysis[part]}
            </dd>
          </div>
        ))}
      </dl>
      {lowestChars.length > 0 && (
        <div className="mt-3 flex flex-wrap items-center gap-2 text-guide print:text-note">
          <span>{texts.label("lowestChars")}:</span>
          {lowestChars.map(({ char, score }, index) => (
            <span key={index} className={classes(CHIP, "bg-wrong-soft text-wrong")}>
              "{char}" {score}
            </span>
          ))}
        </div>
      )}
    </ReportSection>
  );
}

/**
 * The score may be undefined but can't be left out, so a caller has to say that there is none.
 */
type DescriptionProps = { score: DescriptionKiuScore | undefined; texts: ReportTexts };

/** Which ideas of the picture the learner told. */
export function DescriptionAnalysis({ score, texts }: DescriptionProps) {
  if (!score) return null;
  // Told ideas come before missed ones, each group in its own order: two told and one missed read
  // ✓ ✓ ✗. The sign repeats what the colour says, so the chips can be told apart on paper without
  // colour. The idea itself is the key in the list, so it should occur only once across both
  // groups.
  const units = [
    ...score.matchedKIUs.map((unit) => ({ unit, sign: "✓", look: "bg-correct-soft text-correct" })),
    ...score.missedKIUs.map((unit) => ({ unit, sign: "✗", look: "bg-wrong-soft text-wrong" })),
  ];
  return (
    <ReportSection title={texts.label("kiuAnalysis")}>
      <p className="text-guide print:text-note">
        {texts.label("hit")}: {score.score}/{score.maxScore} KIU
      </p>
      {/* Kept in simplified script, whatever the language of the assessment. */}
      <ul lang="zh-CN" className="mt-2 flex flex-wrap gap-2">
        {units.map(({ unit, sign, look }) => (
          <li key={unit} className={classes(CHIP, look)}>
            {sign} {unit}
          </li>
        ))}
      </ul>
    </ReportSection>
  );
}
