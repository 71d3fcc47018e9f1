import { Check, RotateCcw } from "lucide-react";
import type { ReactNode } from "react";
import { classes, PaperCard, Phrases, ScoreRing } from "@/core/ui";
import "./effects.css";

type SummaryFrameProps = {
  /** 0 to 100. Left out where somebody else judges. */
  score?: number;
  scoreLabel?: string;
  /** In the place of the score's ring. */
  sign?: ReactNode;
  /** Below it the ring is grey. */
  fairFrom?: number;
  /** Says kindly how it went. */
  sentence: string;
  /** Where no header names the page, the sentence does. */
  isPageTitle?: boolean;
  /** A line under the sentence, such as how many items were passed. */
  note?: ReactNode;
  /** The ways on. */
  buttons: ReactNode;
  /** In this order: advice, what was practised, figures. */
  children: ReactNode;
};

/**
 * The summary of a session: the same for all trainings. With room for two columns the ways on stand under the score, in
 * view from the start; on a phone they follow what there is to read.
 */
export function SummaryFrame(props: SummaryFrameProps) {
  const { score, scoreLabel = "", sign, fairFrom = 50, sentence, isPageTitle = false, note } = props;
  const Heading = isPageTitle ? "h1" : "h2";
  return (
    <div className="@container mx-auto w-full max-w-5xl">
      <div
        className={classes(
          "grid grid-cols-1 gap-4 px-4 pt-4 pb-6 [--rise:12px] md:gap-6 md:px-7 sideways:gap-4 print:block print:space-y-3 print:p-0",
          "@2xl:grid-cols-[22.5rem_minmax(0,1fr)] @2xl:grid-rows-[auto_1fr] sideways:grid-cols-2 sideways:grid-rows-[auto_1fr]",
          isPageTitle && "lg:pt-15",
        )}
        style={{ animation: "rise 0.6s var(--ease-calm)" }}
      >
        <PaperCard
          paper="teal"
          className="grid grid-cols-1 justify-items-center gap-2 px-4 py-6 text-center sideways:gap-1 sideways:py-2 print:border print:border-edge print:bg-white print:bg-none print:py-2 print:shadow-none"
        >
          {sign}
          {score !== undefined && (
            <ScoreRing
              score={score}
              label={scoreLabel}
              colour={score >= 80 ? "teal" : score >= fairFrom ? "amber" : "grey"}
              className="filling-ring sideways:size-20"
            />
          )}
          <Heading className="phrases text-prompt text-ink sideways:text-lead">
            <Phrases text={sentence} />
          </Heading>
          {note && <div className="font-bold text-muted tabular-nums">{note}</div>}
        </PaperCard>
        <div className="grid grid-cols-1 content-start gap-4 md:gap-6 @2xl:col-start-2 @2xl:row-span-2 @2xl:row-start-1 sideways:col-start-2 sideways:row-span-2 sideways:row-start-1">
          {props.children}
        </div>
        <div className="grid content-start gap-3.5 print:hidden">{props.buttons}</div>
      </div>
    </div>
  );
}

const OUTCOMES = {
  first: { sign: <Check className="size-6" />, look: "bg-correct text-white" },
  again: { sign: <RotateCcw className="size-6" />, look: "bg-correct-soft text-correct" },
  not_yet: { sign: "!", look: "bg-almost-soft text-almost font-bold" },
};

export const SummaryList = ({ children }: { children: ReactNode }) => (
  <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,16rem),1fr))] gap-2.5">{children}</ul>
);

type SummaryTileProps = {
  /** What was practised. */
  text: string;
  outcome: keyof typeof OUTCOMES;
  note: ReactNode;
  /** Below the words. */
  children?: ReactNode;
};

export function SummaryTile({ text, outcome, note, children }: SummaryTileProps) {
  const { sign, look } = OUTCOMES[outcome];
  return (
    <li
      className={classes(
        "flex min-h-17 flex-wrap items-center gap-x-3.5 gap-y-1.5 rounded-tile bg-white px-3.5 py-3 ring-inset",
        outcome === "not_yet" ? "ring-3 ring-almost-mark" : "ring-2 ring-line",
      )}
    >
      <span aria-hidden className={classes("grid size-10 shrink-0 place-items-center rounded-full", look)}>
        {sign}
      </span>
      <span className="phrases min-w-0 grow basis-20 text-lead leading-snug font-bold enlarged:basis-[calc(100%---spacing(14))] enlarged:[word-break:normal]">
        <Phrases text={text} />
      </span>
      <span className="shrink-0 text-muted tabular-nums">{note}</span>
      {children}
    </li>
  );
}

/** Each figure with its name. */
export function SummaryFigures({
  figures,
  lang,
}: {
  figures: readonly (readonly [name: string, figure: ReactNode])[];
  /** Where the names keep another script than the page. */
  lang?: string;
}) {
  return (
    <dl lang={lang} className="grid grid-cols-[repeat(auto-fit,minmax(5.5rem,1fr))] gap-2">
      {figures.map(([name, figure]) => (
        <div
          key={name}
          className="flex flex-col-reverse rounded-control bg-tint-blue p-3 text-center text-deep-blue"
        >
          <dt className="text-note font-bold">{name}</dt>
          <dd className="text-lead font-bold tabular-nums">{figure}</dd>
        </div>
      ))}
    </dl>
  );
}
