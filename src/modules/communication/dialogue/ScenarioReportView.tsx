/*
 * Draws the report of a judged dialogue: score and verdict, duration, advice with tips that can be
 * played, three percentages and a badge for each kind of error that occurred. All of it is worked
 * out from the props on each render. The confirm button and the close icon both call onClose. When
 * needsCare is set, the confetti stays off and the verdict is chosen with that in mind.
 */
import { Check, X } from "lucide-react";
import { formatDuration, type TrainingLanguage } from "@/core";
import { Badge, Button, Card, IconButton } from "@/core/ui";
import { Confetti, getVerdict, SpeakButton, SummaryFigures, SummaryFrame } from "@/engine";
import type { ScenarioReport } from "./report";
import type { DialogueTexts } from "./texts";
import { getImprovementTips } from "./tips";

const TIP_RATE = 0.9;

type ScenarioReportViewProps = {
  report: ScenarioReport;
  /** Somebody has cried for help: then nothing cheers. */
  needsCare?: boolean;
  language: TrainingLanguage;
  texts: DialogueTexts;
  onClose: () => void;
};

export function ScenarioReportView({
  report,
  needsCare = false,
  language,
  texts,
  onClose,
}: ScenarioReportViewProps) {
  const { score, accuracy, fluency, completeness } = report;
  // The voice for the tips, which are fetched in the same language just below.
  const lang = language === "cantonese" ? "zh-HK" : "zh-CN";
  // The tips also serve as React keys, so no two in the list may be equal.
  const tips = getImprovementTips(report, language);
  // Kinds without an error are dropped: counts of 1, 3 and 0 leave two badges, ×1 and ×3, and
  // three zeros leave out the whole paragraph. The const assertion keeps each entry a pair, so the
  // count is known to be a number.
  const errors = (
    [
      [texts.pronunciation, report.pronunciationErrors],
      [texts.lexical, report.lexicalErrors],
      ["注意偏差", report.attentionErrors],
    ] as const
  ).filter(([, count]) => count > 0);
  // The advice card is hidden only when feedback and tips are both missing; an empty feedback with
  // one tip still shows it.
  return (
    <SummaryFrame
      score={score}
      scoreLabel={texts.score}
      sentence={getVerdict(score, undefined, language === "cantonese", needsCare)}
      note={
        <>
          {texts.duration} <span>{formatDuration(report.durationSeconds)}</span>
        </>
      }
      buttons={
        <Button wide icon={Check} onClick={onClose}>
          {texts.confirm}
        </Button>
      }
    >
      <Confetti active={!needsCare} />
      <div className="flex items-center gap-2">
        <h2 className="min-w-0 flex-1 text-lead">{texts.report}</h2>
        <IconButton icon={X} label={texts.close} onClick={onClose} className="text-muted" />
      </div>
      <Card hidden={!report.feedback && tips.length === 0} className="grid gap-3">
        <h3 className="text-lead">{texts.advice}</h3>
        {report.feedback && <p>{texts.quote(report.feedback)}</p>}
        {tips.map((tip) => (
          <div key={tip} className="flex items-start gap-3 rounded-control bg-paper p-3">
            <p className="min-w-0 flex-1">{tip}</p>
            <SpeakButton text={tip} lang={lang} rate={TIP_RATE} />
          </div>
        ))}
      </Card>
      <SummaryFigures
        figures={[
          [texts.accuracy, `${accuracy}%`],
          [texts.fluency, `${fluency}%`],
          ["完整度", `${completeness}%`],
        ]}
      />
      {errors.length > 0 && (
        <p className="flex flex-wrap gap-2">
          {errors.map(([label, count]) => (
            <Badge key={label} meaning="almost">
              {label} ×{count}
            </Badge>
          ))}
        </p>
      )}
    </SummaryFrame>
  );
}
