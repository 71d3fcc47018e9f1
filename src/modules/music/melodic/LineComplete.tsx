/*
 * Ends a phrase with a dialog that shows its score or, where nothing could be scored, a notice
 * instead. Both cases leave through the same `onEnd`; just the button's words and icon differ.
 */
import { Check } from "lucide-react";
import { type TrainingLanguage, useLanguage } from "@/core";
import { Button, Dialog, Notice } from "@/core/ui";
import { getCareNotice } from "@/speech";
import type { MITState } from "./session";

const NOT_JUDGED = {
  mandarin: "这一句暂时没法评分，所以没有得分，也不会记入成绩。",
  cantonese: "呢句暫時評唔到分，所以冇得分，亦唔會記入成績。",
};

type LineCompleteProps = { state: MITState; language: TrainingLanguage; onEnd: () => void };

/** All steps of a phrase are done; only saving leads on. */
export function LineComplete({ state: { line, wasUnjudged, cries }, language, onEnd }: LineCompleteProps) {
  const { strings } = useLanguage();
  // One unjudged step isn't enough: if there is a line, its score is shown all the same. With
  // neither a line nor an unjudged step the score reads 0.
  const wasNeverJudged = !line && wasUnjudged;
  // In the notice, a cry for help comes before the plain explanation that there is no score.
  return (
    <Dialog
      title={strings.lineComplete}
      footer={
        <Button wide icon={wasNeverJudged ? undefined : Check} onClick={onEnd}>
          {wasNeverJudged ? strings.backToCatalog : strings.saveAndEnd}
        </Button>
      }
    >
      {wasNeverJudged ? (
        <Notice meaning="info">
          {cries.length > 0 ? getCareNotice(language === "cantonese") : NOT_JUDGED[language]}
        </Notice>
      ) : (
        <p className="text-prompt font-bold">
          {strings.lineScore}: {line?.score ?? 0}
        </p>
      )}
      <p className="mt-2 text-muted">{strings.lastLine}</p>
    </Dialog>
  );
}
