/*
 * Lays out a finished practice report for screen, paper and sharing. The raw report first goes
 * through readReport, which fills in each field, and then through one of two rewordings, depending
 * on whether the reader is the learner or a relative. Everything below, the shared text included,
 * draws on that reworded result and not on the raw one. Sections without content are dropped,
 * either by a condition around the card or by the small helpers at the end, which return null.
 * Nothing is fetched or kept here: making, caching and renewing a report lie with the caller.
 */
import { Check, Circle, type LucideIcon, Printer, RotateCcw, Sparkles } from "lucide-react";
import type { ReactNode } from "react";
import { useLanguage } from "@/core";
import {
  Badge,
  Button,
  Card,
  humanizeAiReport,
  Notice,
  PaperCard,
  ShareButton,
  tellRelative,
} from "@/core/ui";
import type { MadeReport } from "./practiceReports";
import type { getPracticeAssistantCopy } from "./practiceTexts";
import { printPracticeReport } from "./printPracticeReport";
import { readReport } from "./readReport";
import "../reports/print.css";

/**
 * The report arrives raw, so its fields may be missing or of the wrong kind until readReport has
 * gone over them. createdAt is an ISO time that is shown as a date in the browser's own time zone:
 * 2026-03-02T20:00:00Z reads as 3 March in Hong Kong.
 */
type PracticeReportViewProps = MadeReport & {
  /**
   * Comes ready in the reader's wording, whereas the general labels are taken from useLanguage.
   */
  copy: ReturnType<typeof getPracticeAssistantCopy>;
  /** It is about somebody else then. */
  isRelative: boolean;
  /**
   * Shown under the buttons and left off the paper. Undefined or an empty text shows no box.
   */
  notice?: string;
  /**
   * Called by the second quiet button; what a click leads to is decided by the caller.
   */
  onUpdate: () => void;
};

export function PracticeReportView(props: PracticeReportViewProps) {
  const { report, createdAt, copy, isRelative, notice, onUpdate } = props;
  const { strings, uiLanguage } = useLanguage();
  // Has to come before the rewording and the layout: the conditions below read
  // goals.shortTerm.length and plan.modules.length directly, which would throw on a raw report
  // without goals or plan.
  const read = readReport(report);
  // Both branches return the same fields, so the layout needs no second check of who is reading.
  // Only the wording for relatives is told whether the interface is in zh-HK.
  const { evaluation, strengths, weaknesses, goals, plan, suggestion } = isRelative
    ? tellRelative(read, uiLanguage === "zh-HK")
    : humanizeAiReport(read);
  // Plain text for the share button: a title in brackets, a line break, then the text, with an
  // empty line between the two blocks. Without a suggestion the spread adds nothing, so the
  // evaluation stands alone and no bare title is sent. Strengths, goals and plan are not part of
  // it.
  const shared = [
    `【${copy.performanceReviewTitle}】\n${evaluation}`,
    ...(suggestion ? [`【${copy.suggestionTitle}】\n${suggestion}`] : []),
  ].join("\n\n");
  return (
    <div className="ai-assistant-print-content grid grid-cols-1 gap-4 md:gap-6 lg:grid-cols-3 print:block print:space-y-3">
      <Card className="grid gap-4 lg:col-span-full">
        <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
          <Sparkles aria-hidden className="size-9 shrink-0 text-accent" />
          <h1 className="grow text-prompt md:text-title">{copy.reportTitle}</h1>
          <Badge plain>
            {strings.generatedDate} {new Date(createdAt).toLocaleDateString()}
          </Badge>
          <Badge meaning="correct">{strings.reportStatusDone}</Badge>
        </div>
        <div className="flex flex-wrap gap-3 print:hidden">
          <ShareButton title={copy.reportTitle} text={shared} className="ring-2 ring-edge ring-inset" />
          <Button look="quiet" size="compact" icon={Printer} onClick={printPracticeReport}>
            {strings.printLabel}
          </Button>
          <Button look="quiet" size="compact" icon={RotateCcw} onClick={onUpdate}>
            {copy.weeklyLockedButton}
          </Button>
        </div>
        {notice && (
          <Notice meaning="info" className="print:hidden">
            {notice}
          </Notice>
        )}
      </Card>

      <div className="grid content-start gap-4 md:gap-6 lg:col-span-2 print:block print:space-y-3">
        <Card>
          <h2 className="text-lead">{copy.performanceReviewTitle}</h2>
          <p className="mt-2 whitespace-pre-line">{evaluation}</p>
        </Card>
        {(strengths.length > 0 || weaknesses.length > 0) && (
          <div className="grid gap-4 md:auto-cols-fr md:grid-flow-col md:gap-6 print:auto-cols-fr print:grid-flow-col">
            <PointsCard title={strings.strengthsLabel} points={strengths} sign={Check} />
            <PointsCard title={strings.weaknessesLabel} points={weaknesses} sign={Circle} />
          </div>
        )}
        {(goals.shortTerm.length > 0 || goals.longTerm) && (
          <Card className="grid gap-2">
            <h2 className="text-lead">{copy.goalTitle}</h2>
            {goals.shortTerm.length > 0 && (
              <div>
                <h3 className="text-base text-muted">{strings.shortTermGoals}</h3>
                <ol className="mt-2 grid gap-3 print:gap-1">
                  {goals.shortTerm.map((goal, index) => (
                    <li key={index} className="flex gap-3 rounded-control bg-paper px-4 py-3 print:py-1">
                      <strong className="text-brand">{index + 1}</strong>
                      {goal}
                    </li>
                  ))}
                </ol>
              </div>
            )}
            {goals.longTerm && (
              <div>
                <h3 className="text-base text-muted">{strings.longTermVision}</h3>
                <p>{goals.longTerm}</p>
              </div>
            )}
          </Card>
        )}
      </div>

      <div className="grid content-start gap-4 md:gap-6 print:block print:space-y-3">
        {(plan.focus || plan.modules.length > 0 || plan.frequency) && (
          <Card>
            <h2 className="text-lead">{strings.recommendedPlan}</h2>
            <dl className="mt-2 grid gap-3 print:grid-cols-3">
              <Fact name={strings.stageFocus}>{plan.focus}</Fact>
              <Fact name={strings.dailyModules}>
                {plan.modules.length > 0 && (
                  <ul>
                    {plan.modules.map((module, index) => (
                      <li key={index}>{module}</li>
                    ))}
                  </ul>
                )}
              </Fact>
              <Fact name={strings.suggestedFrequency}>{plan.frequency}</Fact>
            </dl>
          </Card>
        )}
        {suggestion && (
          <PaperCard
            paper="orange"
            className="break-inside-avoid p-4 md:p-7 print:px-[5mm] print:py-[3mm] print:border print:border-edge print:bg-white print:bg-none print:shadow-none"
          >
            <h2 className="text-lead">{strings.assistantMessage}</h2>
            <p className="mt-2 text-ink">{suggestion}</p>
          </PaperCard>
        )}
      </div>
    </div>
  );
}

/** One without content is left out. */
function Fact({ name, children }: { name: string; children: ReactNode }) {
  // An empty text and the false that comes from "length > 0 &&" both end here, so the caller can
  // pass each plan field without a check of its own and no term is left without a description.
  if (!children) return null;
  return (
    <div>
      <dt className="font-bold text-muted">{name}</dt>
      <dd>{children}</dd>
    </div>
  );
}

type PointsCardProps = { title: string; points: readonly string[]; sign: LucideIcon };

/**
 * The icon is renamed to a capital letter because JSX takes a lower-case tag for an HTML element.
 */
function PointsCard({ title, points, sign: Sign }: PointsCardProps) {
  // The caller shows the pair as soon as one list has an entry, so the other may be empty. Its
  // card then vanishes and, as the columns are made by the cards themselves, the remaining one
  // takes the full width.
  if (points.length === 0) return null;
  return (
    <Card>
      <h2 className="text-lead">{title}</h2>
      <ul className="mt-2 grid gap-2 print:gap-0">
        {points.map((point, index) => (
          <li key={index} className="flex gap-3">
            <Sign aria-hidden className="mt-1.5 size-5 shrink-0 text-brand" />
            {point}
          </li>
        ))}
      </ul>
    </Card>
  );
}
