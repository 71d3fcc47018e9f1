/*
 * Shows what came of a finished dialogue, one view for each step of the outcome: a loading card
 * during judging, a card to try again when there is no judgement, a card with words alone, or the
 * full report. It keeps no state: the buttons call the session, and the next outcome passed in
 * decides what is drawn.
 */
import { CircleHelp, HeartHandshake, RotateCcw } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { Button, StateCard } from "@/core/ui";
import { ScenarioReportView } from "./ScenarioReportView";
import type { DialogueSession, DialogueState } from "./session";
import type { DialogueTexts } from "./texts";

type ScenarioOutcomeProps = {
  session: DialogueSession;
  /**
   * Testing the step narrows this type: the words can be read only under "cared", the report and
   * needsCare only under "judged".
   */
  outcome: DialogueState["outcome"];
  language: TrainingLanguage;
  texts: DialogueTexts;
};

/**
 * The first of the three dashes is the minus sign, the other two belong to Tailwind's spacing
 * function. By default that takes off 2rem, which the auto margins share as 1rem on either side.
 */
const CARD = "m-auto w-[calc(100%---spacing(8))] max-w-xl";

/** Takes the dialogue's place while it is being judged and until the learner has seen what came of it. */
export function ScenarioOutcome({ session, outcome, language, texts }: ScenarioOutcomeProps) {
  // A step without a branch here leaves the grid empty. "tooShort" is one: DialogueControls tells
  // of it above the start button. Closing goes through closeReport even where no report was shown.
  return (
    <div className="grid flex-1">
      {outcome.step === "judging" && (
        <StateCard state="loading" title="正在分析对话质量..." className={CARD}>
          AI 正在评估您的准确度、流畅度与完整度
        </StateCard>
      )}
      {outcome.step === "unjudged" && (
        <StateCard
          state="failed"
          icon={CircleHelp}
          title={texts.unjudged}
          className={CARD}
          action={
            <>
              <Button data-next wide icon={RotateCcw} onClick={session.judgeAgain}>
                {texts.judgeAgain}
              </Button>
              <Button wide look="quiet" onClick={session.closeReport}>
                {texts.backToTalk}
              </Button>
            </>
          }
        >
          {texts.unjudgedNote}
        </StateCard>
      )}
      {outcome.step === "cared" && (
        <StateCard
          state="empty"
          icon={HeartHandshake}
          title={outcome.words}
          className={CARD}
          action={
            <Button data-next wide onClick={session.closeReport}>
              {texts.backToTalk}
            </Button>
          }
        />
      )}
      {outcome.step === "judged" && (
        <ScenarioReportView
          report={outcome.report}
          needsCare={outcome.needsCare}
          language={language}
          texts={texts}
          onClose={session.closeReport}
        />
      )}
    </div>
  );
}
