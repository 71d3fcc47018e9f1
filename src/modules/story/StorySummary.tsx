import { Award } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { Button, classes, PaperCard, Phrases } from "@/core/ui";
import { getMean, isScored } from "./sentences";
import type { StoryState } from "./session";
import { STORY_TEXTS } from "./texts";

type StorySummaryProps = {
  state: StoryState;
  language: TrainingLanguage;
  onBack: () => void;
  onAnother: () => void;
};

export function StorySummary({ state, language, onBack, onAnother }: StorySummaryProps) {
  const texts = STORY_TEXTS[language];
  const scored = state.sentences.filter(isScored);
  const figures = [
    [texts.average, getMean(scored.map(({ score }) => score))],
    [texts.duration, `${state.seconds}s`],
  ];
  return (
    <div className="mx-auto grid w-full max-w-3xl gap-4 px-3.5 pt-4 pb-6 md:gap-6 md:px-7">
      <PaperCard paper="lime" className="grid justify-items-center gap-3 px-4 py-6 text-center">
        <span className="grid size-28 place-items-center rounded-full bg-white text-brand">
          <Award aria-hidden className="size-15" />
        </span>
        <h2 className="phrases text-prompt text-ink">
          <Phrases text={texts.praise} />
        </h2>
        <p className="text-ink">{texts.goOn}</p>
        <dl className="paired grid w-full max-w-md gap-2">
          {figures.map(([label, figure]) => (
            <div key={label} className="flex flex-col-reverse rounded-control bg-white p-3 text-ink">
              <dt className="text-note font-bold text-muted">{label}</dt>
              <dd className="text-prompt font-bold tabular-nums">{figure}</dd>
            </div>
          ))}
        </dl>
      </PaperCard>
      <ol className="grid gap-2.5">
        {scored.map(({ id, text, feedback, score }) => (
          <li
            key={id}
            className="flex items-center gap-4 rounded-tile bg-white p-4 ring-2 ring-line ring-inset"
          >
            <div className="min-w-0 flex-1">
              <p className="font-bold">{text}</p>
              <p lang="zh-CN" className="text-muted">
                {feedback}
              </p>
            </div>
            <span
              className={classes(
                "text-lead font-bold tabular-nums",
                score >= 60 ? "text-brand" : "text-help",
              )}
            >
              {score}分
            </span>
          </li>
        ))}
      </ol>
      <div className="grid gap-3.5 md:mx-auto md:w-full md:max-w-xl">
        <Button wide onClick={onBack}>
          {texts.leave}
        </Button>
        <Button wide look="quiet" onClick={onAnother}>
          {texts.another}
        </Button>
      </div>
    </div>
  );
}
