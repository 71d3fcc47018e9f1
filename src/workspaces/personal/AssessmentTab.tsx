/*
 * Shows a learner's earlier assessments below an upload panel: either the list of records or one
 * open report. The center's `report` decides which, so the component keeps no view state of its
 * own. A record that has a report hands itself to `openAssessmentReport`, and closing sets
 * `report` back to null.
 */
import { ChevronLeft } from "lucide-react";
import { lazy, Suspense } from "react";
import { renewSummary } from "@/assessment";
import { useLanguage } from "@/core";
import { Badge, Button, StateCard, useStep } from "@/core/ui";
import { centerText } from "./centerTexts";
import type { PersonalCenter } from "./personalCenter";
import { RecordCard, RecordList } from "./RecordCard";
import { UploadPanel } from "./UploadPanel";
import { useFocusWhenNew } from "./useFocusWhenNew";

/**
 * Loaded when a report is first rendered, with the Suspense fallback standing in until then.
 * `lazy` expects a default export, so the named component is wrapped as one.
 */
const Report = lazy(() =>
  import("@/assessment/reports").then((reports) => ({ default: reports.LearnerAssessmentReport })),
);

/** Earlier results: those of this application open as a report, others are summed up out of a document. */
export function AssessmentTab({ center }: { center: PersonalCenter }) {
  const { strings, uiLanguage } = useLanguage();
  const { report, assessmentRecords } = center.getState();
  // The ref sits on the wrapper around both views, which stays mounted when they swap. Its
  // tabIndex of -1 lets code focus it without adding it to the Tab order.
  const shown = useFocusWhenNew<HTMLDivElement>(report);
  // Shared by the back button, the report's own `onBack` and `useStep`, so they all end in the
  // same state.
  const closeReport = () => center.set({ report: null });
  useStep(report !== null, closeReport);
  return (
    <>
      <UploadPanel center={center} target="ASSESSMENT" />
      <div ref={shown} tabIndex={-1} className="scroll-mt-4 outline-none">
        {report ? (
          <section>
            <Button look="quiet" size="compact" icon={ChevronLeft} onClick={closeReport}>
              {centerText("backToList")}
            </Button>
            <Suspense fallback={<StateCard state="loading" title={strings.loading} className="mt-4" />}>
              <Report result={report} isCantonese={uiLanguage === "zh-HK"} onBack={closeReport} />
            </Suspense>
          </section>
        ) : (
          <RecordList
            center={center}
            title={strings.historyAssessmentRecords}
            records={assessmentRecords}
            emptyText={strings.noAssessmentRecords}
          >
            {(record) => {
              // Either the data or the id alone is enough. Such a record gets a badge and a button
              // whose `after:` layer stretches over its nearest positioned ancestor, so a click
              // there counts too. With neither, the same summary is plain text that can't be
              // clicked.
              const hasReport = Boolean(record.assessmentData || record.assessmentId);
              return (
                <RecordCard
                  key={record.id}
                  date={record.date}
                  badge={hasReport && <Badge meaning="info">{centerText("reportBadge")}</Badge>}
                  question={strings.confirmDeleteAssessment}
                  onDelete={() => center.deleteRecord("assessmentRecords", record.id)}
                >
                  {hasReport ? (
                    <button
                      type="button"
                      onClick={() => center.openAssessmentReport(record)}
                      className="text-left wrap-anywhere whitespace-pre-line after:absolute after:inset-0 after:rounded-card"
                    >
                      {renewSummary(record.content, record.assessmentData)}
                    </button>
                  ) : (
                    <p className="wrap-anywhere whitespace-pre-line">
                      {renewSummary(record.content, record.assessmentData)}
                    </p>
                  )}
                </RecordCard>
              );
            }}
          </RecordList>
        )}
      </div>
    </>
  );
}
