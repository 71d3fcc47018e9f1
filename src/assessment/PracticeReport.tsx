/*
 * Shows a report that exists already, or has one made, and moves through the states in `Shown`
 * meanwhile. Opening the page, the retry button, the update button and the automatic retries all
 * go through one loading function. It catches its own failures and turns them into a reason, from
 * which the page picks the explanation.
 */
import { RotateCcw } from "lucide-react";
import { useEffect, useState } from "react";
import { getCurrentUser, readHistory, useLanguage } from "@/core";
import { Button, StateCard, useFocusOnward, useRetries } from "@/core/ui";
import { WithoutTextsCard } from "@/engine";
import { knowServices } from "@/speech";
import { PracticeReportView } from "./practice/PracticeReportView";
import {
  explainFailure,
  findPracticeReport,
  type MadeReport,
  makePracticeReport,
  type NoReportReason,
} from "./practice/practiceReports";
import { getPracticeAssistantCopy } from "./practice/practiceTexts";

/**
 * `at` decides which card is drawn, and each state carries only what its card needs. Before the
 * first result `shown` is undefined and nothing is drawn.
 */
type Shown =
  | { at: "loading" | "nowhere" }
  | { at: "failed"; reason: NoReportReason }
  | ({ at: "report"; notice?: string } & MadeReport);

/** What the AI practice assistant makes of the latest trainings and assessment: one report a week. */
export default function PracticeReport() {
  const { strings, uiLanguage } = useLanguage();
  const [isRelative] = useState(() => getCurrentUser()?.role === "family");
  const copy = getPracticeAssistantCopy(uiLanguage === "zh-HK", isRelative);
  const [shown, setShown] = useState<Shown>();
  const top = useFocusOnward(shown?.at, "top");

  async function loadOrGeneratePracticeReport({ isManual = false } = {}) {
    try {
      // Looked up before anything else, so that an existing report appears without the loading
      // card and even where no text service is available.
      const found = findPracticeReport();
      if (found) {
        // Only somebody who asked for an update is told why the same report is back. The notice
        // stands after the spread, so it also clears one shown earlier.
        setShown({ at: "report", ...found, notice: isManual ? copy.weeklyLockedNotice : undefined });
        return;
      }
      setShown({ at: "loading" });
      if (!(await knowServices()).texts) {
        setShown({ at: "nowhere" });
        return;
      }
      // The report is made in the interface language of this moment; a later change of language
      // doesn't make it again.
      setShown({ at: "report", ...(await makePracticeReport(uiLanguage)) });
    } catch (error) {
      console.error("[PracticeReport]", error);
      setShown({ at: "failed", reason: explainFailure(error) });
    }
  }
  const isUnread = shown?.at === "failed" && shown.reason === "recordsUnread";
  // While the history still can't be read, this ends with true and no report is tried. Once it
  // can, the usual loading runs, and its outcome replaces the failure. Other reasons wait for the
  // button.
  useRetries(isUnread, async () => (await readHistory()).isUnread || loadOrGeneratePracticeReport());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another language changes the page's words, not the report.
  useEffect(() => void loadOrGeneratePracticeReport(), []);

  return (
    <div
      ref={top}
      tabIndex={-1}
      className="mx-auto grid max-w-6xl gap-4 outline-none px-4 pt-4 pb-8 md:gap-6 md:px-7 md:pt-8 lg:pt-15 print:block print:p-0"
    >
      {shown && shown.at !== "report" && <h1 className="text-prompt md:text-title">{copy.reportTitle}</h1>}
      {shown?.at === "loading" && (
        <StateCard state="loading" title={<strong className="text-lead">{copy.loadingTitle}</strong>}>
          {copy.loadingDesc}
        </StateCard>
      )}
      {shown?.at === "nowhere" && <WithoutTextsCard what="report" isCantonese={uiLanguage === "zh-HK"} />}
      {shown?.at === "failed" && (
        <StateCard
          state="failed"
          title={<span className="text-lead">{strings.cannotGenerateReport}</span>}
          action={
            <Button icon={RotateCcw} onClick={() => loadOrGeneratePracticeReport()}>
              {strings.retry}
            </Button>
          }
        >
          {{ ...strings, ...copy }[shown.reason]}
        </StateCard>
      )}
      {shown?.at === "report" && (
        <PracticeReportView
          {...shown}
          {...{ copy, isRelative }}
          onUpdate={() => loadOrGeneratePracticeReport({ isManual: true })}
        />
      )}
    </div>
  );
}
