/*
 * Connects the repetition bank, extended by approved content, to the shared guided training, which
 * shows the session with the repetition answer view and the settings of the current level.
 */
import { useApprovedContent } from "@/content";
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import {
  createRepetitionSession,
  REPETITION_BANK,
  REPETITION_LEVELS,
  RepetitionAnswerView,
  readApprovedEntries,
} from "./repetition";

/** The learner hears a word or sentence and says it again. */
export default function RepetitionTraining(page: TrainingPageProps) {
  const run = useTrainingRun("EXPRESSION_INTENT", page.cloudSession);
  const { level, language, isCantonese } = run;
  const approved = useApprovedContent("repetition").items;
  const session = useSession(run, () => {
    // Merged inside the callback, so a session takes the approved entries known when it is
    // created. The built-in bank comes first, and duplicates are not removed here.
    const entries = [...REPETITION_BANK, ...readApprovedEntries(approved)];
    return createRepetitionSession(entries, level, language, page.cloudSession?.itemIds);
  });
  const settings = REPETITION_LEVELS[level];
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={isCantonese ? settings.instructionHant : settings.instruction}
      emptyText="preparingNow"
      renderAnswer={(answer) => <RepetitionAnswerView {...answer} repCfg={settings} />}
    />
  );
}
