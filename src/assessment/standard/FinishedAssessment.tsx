/*
 * Shows the finished result in one of two reports and lets the reader switch between them. Both
 * get the same props, so switching changes only the view and never the result.
 */
import { useEffect, useState } from "react";
import { useFocusOnward } from "@/core/ui";
import { LearnerAssessmentReport, TherapistAssessmentReport } from "../reports";
import { ASSESSMENT_TEXTS } from "./texts";
import type { AssessmentResult } from "./types";

type FinishedAssessmentProps = { result: AssessmentResult; isCantonese: boolean; onBack: () => void };

/** The learner's report, and behind a small link the guide's. */
export function FinishedAssessment(props: FinishedAssessmentProps) {
  const [view, setView] = useState<"learner" | "guide">("learner");
  const texts = ASSESSMENT_TEXTS[props.isCantonese ? "cantonese" : "mandarin"];
  const Report = view === "learner" ? LearnerAssessmentReport : TherapistAssessmentReport;
  const top = useFocusOnward(view, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: each report is read from its beginning
  useEffect(() => {
    // Runs on the first showing too, not just after a switch.
    top.current?.scrollIntoView({ block: "start" });
  }, [view]);
  // The tabIndex of -1 lets code put the focus on the wrapper without making it a stop for the Tab
  // key. The link is left out in print.
  return (
    <div ref={top} tabIndex={-1} className="grid outline-none">
      <Report {...props} />
      <button
        type="button"
        onClick={() => setView(view === "learner" ? "guide" : "learner")}
        className="mx-auto mb-6 min-h-touch px-4 text-note text-muted underline print:hidden"
      >
        {view === "learner" ? texts.toGuideReport : texts.toLearnerReport}
      </button>
    </div>
  );
}
