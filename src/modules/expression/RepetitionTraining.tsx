import { useMemo } from "react";
import { useApprovedContent } from "@/content";
import { GuidedTraining, type TrainingPageProps, useTrainingRun } from "@/modules/shared";
import {
  createRepetitionSession,
  REPETITION_BANK,
  REPETITION_LEVELS,
  REPETITION_TITLE,
  RepetitionAnswerView,
  readApprovedEntries,
} from "./repetition";

/** The learner hears a word or sentence and says it again. */
export default function RepetitionTraining(page: TrainingPageProps) {
  const run = useTrainingRun("词语复述", page.cloudSession);
  const { level, language, isCantonese, sessionKey } = run;
  const approved = useApprovedContent("repetition").items;
  // biome-ignore lint/correctness/useExhaustiveDependencies: approved items join the next session, not a running one
  const session = useMemo(() => {
    const entries = [...REPETITION_BANK, ...readApprovedEntries(approved)];
    return createRepetitionSession(entries, level, language, page.cloudSession?.itemIds);
  }, [sessionKey]);
  const settings = REPETITION_LEVELS[level];
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={REPETITION_TITLE[language]}
      instruction={isCantonese ? settings.instructionHant : settings.instruction}
      renderAnswer={(answer) => <RepetitionAnswerView {...answer} repCfg={settings} />}
    />
  );
}
