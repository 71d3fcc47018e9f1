/*
 * Connects the naming session to the shared guided training: the run supplies level and language,
 * the session is created from them, and GuidedTraining shows both with the naming answer view.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { createNamingSession, NAMING_LEVELS, NamingAnswerView } from "./naming";

/** The learner sees a picture and says its name. */
export default function NamingTraining(page: TrainingPageProps) {
  const run = useTrainingRun("EXPRESSION_NAMING", page.cloudSession);
  const { level, language, isCantonese } = run;
  // A cloud session brings its own item ids; without one they are undefined and only level and
  // language are given.
  const session = useSession(run, () => createNamingSession(level, language, page.cloudSession?.itemIds));
  const settings = NAMING_LEVELS[level];
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={isCantonese ? settings.instructionHant : settings.instruction}
      emptyText="preparingNow"
      renderAnswer={(answer) => (
        <NamingAnswerView {...answer} namingCfg={settings} resolvedMap={session.entries} />
      )}
    />
  );
}
