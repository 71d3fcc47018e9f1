/*
 * Puts the guide's report together from its sections and connects it with printing. The result and
 * the chosen wording are handed down unchanged, and each section takes from them what it needs or
 * stays away. The page's title for printing is worked out here from the name and the day, then
 * given to useReportPrinting, whose print function serves both print buttons. The only state kept
 * here is which tables of answers are open.
 */
import { ArrowLeft, Printer } from "lucide-react";
import { useState } from "react";
import { getCurrentUser, getLocaleForTrainingLanguage } from "@/core";
import { Button } from "@/core/ui";
import { ASSESSMENT_SUBTEST_ORDER, type AssessmentResult, type AssessmentSubtest } from "../standard/types";
import { buildAssessmentRecommendations } from "./guideAdvice";
import { getReportTexts, type ReportTexts } from "./guideTexts";
import { ItemTable } from "./ItemTable";
import { buildReportPrintTitle } from "./printTitle";
import { ReportSection } from "./ReportSection";
import { ScoreTable } from "./ScoreTable";
import { DescriptionAnalysis, ErrorPatterns, PronunciationAnalysis, SpeechScores } from "./SpeechFigures";
import { useReportPrinting } from "./useReportPrinting";
import "./print.css";

type TherapistAssessmentReportProps = {
  result: AssessmentResult;
  /**
   * Chooses the wording and the date format of the report. It may differ from result.language, the
   * language in which the assessment was taken, which goes to the item tables and is named in the
   * header.
   */
  isCantonese: boolean;
  onBack: () => void;
  /** Whose assessment it is; missing when it is the reader's own. */
  learnerName?: string;
};

/** A finished assessment for the guide: every figure, every answer, and what to practise; made to be printed. */
export function TherapistAssessmentReport(props: TherapistAssessmentReportProps) {
  const { result, isCantonese, onBack, learnerName } = props;
  const texts = getReportTexts(isCantonese);
  const { label } = texts;
  // Serves twice: for the date in the header and as the lang of the whole report.
  const locale = getLocaleForTrainingLanguage(isCantonese ? "cantonese" : "mandarin");
  // The header and the printed title both read this date in the reader's own time zone, so they
  // name the same day.
  const completedAt = new Date(result.completedAt);
  const day = completedAt.toLocaleDateString(locale, { year: "numeric", month: "long", day: "numeric" });
  const reader = getCurrentUser();
  // With || an empty name counts as missing too and the next one is tried: the learner, then the
  // reader's name, then the reader's username. If all are missing, buildReportPrintTitle puts in a
  // word of its own. Only learnerName appears in the header; the reader's name goes no further
  // than the title.
  const name = learnerName || reader?.name || reader?.username;
  const { print } = useReportPrinting(buildReportPrintTitle(name, completedAt));
  // Only the first description item is looked at. Without one, or without a KIU score on it,
  // DescriptionAnalysis gets undefined and shows nothing.
  const description = result.itemResults.find(({ subtest }) => subtest === "description");
  // The two cards side by side can both return null; empty:hidden then takes their grid out, so
  // that no double gap is left. The lines of advice serve as their own keys, so no two of them may
  // be the same.
  return (
    <div
      lang={locale}
      className="print-report-content mx-auto grid w-full max-w-5xl grid-cols-1 gap-4 px-4 pt-4 pb-6 text-guide md:gap-6 md:px-7 print:block print:space-y-3"
    >
      <header className="flex flex-wrap items-center gap-x-4 gap-y-1 print:items-baseline print:border-b-2 print:border-ink print:pb-1.5">
        <h2 className="grow text-prompt md:text-title print:text-lead">{label("title")}</h2>
        <Button look="quiet" size="guide" icon={Printer} onClick={print}>
          {label("print")}
        </Button>
        <p className="text-muted not-print:w-full print:text-note print:text-ink">
          {learnerName && `${learnerName} · `}
          {day} · Protocol {result.protocolVersion} · {texts.language(result.language)}
        </p>
      </header>

      <ReportSection>
        <ScoreTable result={result} texts={texts} />
      </ReportSection>
      <div className="grid grid-cols-1 items-start gap-4 empty:hidden md:gap-6 lg:grid-cols-2 print:grid-cols-2">
        <ErrorPatterns result={result} texts={texts} />
        <SpeechScores result={result} texts={texts} />
      </div>
      <ItemDetails result={result} texts={texts} />
      <PronunciationAnalysis result={result} texts={texts} />
      <DescriptionAnalysis score={description?.descriptionKIU} texts={texts} />
      <ReportSection title={label("recommendations")}>
        <ul className="grid gap-1.5 print:gap-0 print:text-note">
          {buildAssessmentRecommendations(result, isCantonese).map((line) => (
            <li key={line} className="flex gap-2">
              <span aria-hidden>•</span>
              {line}
            </li>
          ))}
        </ul>
        <p className="mt-3 text-note text-grey print:mt-1">{label("reviewHint")}</p>
      </ReportSection>

      <div className="flex flex-wrap justify-center gap-3 print:hidden">
        <Button look="quiet" size="guide" icon={ArrowLeft} onClick={onBack}>
          {label("back")}
        </Button>
        <Button size="guide" icon={Printer} onClick={print}>
          {label("printReport")}
        </Button>
      </div>
    </div>
  );
}

/** Every answer, part by part. */
function ItemDetails({ result, texts }: { result: AssessmentResult; texts: ReportTexts }) {
  // Holds the names of the open parts; at first only naming is open. "Expand all" stores the
  // shared order list itself, not a copy, so this array must be replaced and never changed in
  // place.
  const [open, setOpen] = useState<readonly AssessmentSubtest[]>(["naming"]);
  // Builds a new list each time: from ["naming"], a click on repetition gives ["naming",
  // "repetition"], and a click on naming gives []. The order of the names has no effect, since the
  // list is only asked whether it includes a part.
  const toggle = (subtest: AssessmentSubtest) =>
    setOpen(open.includes(subtest) ? open.filter((one) => one !== subtest) : [...open, subtest]);
  // The parts follow the fixed order of the assessment, whatever the order of the results, while
  // the items within a part stay as they came. Parts without an item are dropped, so no empty
  // table appears.
  const parts = ASSESSMENT_SUBTEST_ORDER.map((subtest) => ({
    subtest,
    items: result.itemResults.filter((item) => item.subtest === subtest),
  })).filter(({ items }) => items.length > 0);
  const actions = (
    <div className="flex flex-wrap gap-2">
      <Button look="quiet" size="guide" onClick={() => setOpen(ASSESSMENT_SUBTEST_ORDER)}>
        {texts.label("expandAll")}
      </Button>
      <Button look="quiet" size="guide" onClick={() => setOpen([])}>
        {texts.label("collapseAll")}
      </Button>
    </div>
  );
  // With every table in it this card can outgrow a page, so it alone is allowed to break across
  // two.
  return (
    <ReportSection title={texts.label("itemDetails")} actions={actions} isLong>
      <div className="grid gap-3 print:block print:space-y-2.5">
        {parts.map(({ subtest, items }) => (
          <ItemTable
            key={subtest}
            subtest={subtest}
            items={items}
            language={result.language}
            texts={texts}
            isOpen={open.includes(subtest)}
            onToggle={() => toggle(subtest)}
          />
        ))}
      </div>
    </ReportSection>
  );
}
