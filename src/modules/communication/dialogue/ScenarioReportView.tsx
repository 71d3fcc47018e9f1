import { Check, X } from "lucide-react";
import { formatDuration, type TrainingLanguage } from "@/core";
import { Badge, Button, Card, IconButton, PaperCard, ScoreRing } from "@/core/ui";
import { Confetti, SpeakButton } from "@/engine";
import type { ScenarioReport } from "./report";
import type { DialogueTexts } from "./texts";
import { getImprovementTips } from "./tips";

const TIP_RATE = 0.9;

type ScenarioReportViewProps = {
  report: ScenarioReport;
  language: TrainingLanguage;
  texts: DialogueTexts;
  onClose: () => void;
};

export function ScenarioReportView({ report, language, texts, onClose }: ScenarioReportViewProps) {
  const { score, accuracy, fluency, completeness } = report;
  const lang = language === "cantonese" ? "zh-HK" : "zh-CN";
  const figures = [
    [texts.accuracy, accuracy],
    [texts.fluency, fluency],
    ["完整度", completeness],
  ] as const;
  const errors = (
    [
      [texts.pronunciation, report.pronunciationErrors],
      [texts.lexical, report.lexicalErrors],
      ["注意偏差", report.attentionErrors],
    ] as const
  ).filter(([, count]) => count > 0);
  return (
    <div className="mx-auto grid w-full max-w-3xl content-start gap-4 px-4 pt-2 pb-6 md:pb-24">
      <Confetti active />
      <div className="flex items-center gap-2">
        <h2 className="min-w-0 flex-1 text-prompt">{texts.report}</h2>
        <IconButton icon={X} label={texts.close} onClick={onClose} className="text-muted" />
      </div>
      <PaperCard paper="teal" className="grid justify-items-center gap-3 px-4 py-5 text-center">
        <ScoreRing
          score={score}
          label={texts.score}
          colour={score >= 80 ? "teal" : score >= 50 ? "amber" : "grey"}
        />
        <p>
          {texts.duration} <strong className="tabular-nums">{formatDuration(report.durationSeconds)}</strong>
        </p>
        <dl className="grid w-full max-w-md grid-cols-[repeat(auto-fit,minmax(5.5rem,1fr))] gap-2">
          {figures.map(([label, figure]) => (
            <div key={label} className="flex flex-col-reverse rounded-control bg-white p-3 text-ink">
              <dt className="text-note font-bold text-muted">{label}</dt>
              <dd className="text-lead font-bold tabular-nums">{figure}%</dd>
            </div>
          ))}
        </dl>
        {errors.length > 0 && (
          <p className="flex flex-wrap justify-center gap-2">
            {errors.map(([label, count]) => (
              <Badge key={label} meaning="almost">
                {label} ×{count}
              </Badge>
            ))}
          </p>
        )}
      </PaperCard>
      <Card className="grid gap-3">
        <h3 className="text-lead">{texts.advice}</h3>
        <p>{texts.quote(report.feedback)}</p>
        {getImprovementTips(report, language).map((tip) => (
          <div key={tip} className="flex items-start gap-3 rounded-control bg-paper p-3">
            <p className="min-w-0 flex-1">{tip}</p>
            <SpeakButton text={tip} lang={lang} rate={TIP_RATE} size={26} />
          </div>
        ))}
      </Card>
      <Button wide icon={Check} onClick={onClose}>
        {texts.confirm}
      </Button>
    </div>
  );
}
