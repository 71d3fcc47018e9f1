import { Button, Card } from "@/core/ui";
import { formatAssessmentSummaryText } from "./summaryText";
import type { AssessmentResult } from "./types";

type ReportProps = { result: AssessmentResult; isCantonese: boolean; onBack: () => void };

/** Stands in for both reports until they are there: the figures of the result, as the learner's records have them. */
function PlainReport({ result, isCantonese, onBack }: ReportProps) {
  return (
    <Card className="mx-auto my-4 grid w-[calc(100%-1.75rem)] max-w-xl gap-4">
      <h2 className="text-prompt">{isCantonese ? "練習評估完成！" : "练习评估完成！"}</h2>
      <p className="whitespace-pre-line">{formatAssessmentSummaryText(result, isCantonese)}</p>
      <Button wide onClick={onBack}>
        返回
      </Button>
    </Card>
  );
}

export { PlainReport as LearnerAssessmentReport, PlainReport as TherapistAssessmentReport };
