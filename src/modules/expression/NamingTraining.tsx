import { useEffect } from "react";
import { preloadService } from "@/content";
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { createNamingSession, NAMING_LEVELS, NAMING_TITLE, NamingAnswerView } from "./naming";

/** The learner sees a picture and says its name. */
export default function NamingTraining(page: TrainingPageProps) {
  const run = useTrainingRun("命名训练", page.cloudSession);
  const { level, language, isCantonese } = run;
  const session = useSession(run, () => createNamingSession(level, language, page.cloudSession?.itemIds));
  useEffect(() => {
    preloadService.preloadImages([...session.entries.values()].map(({ concept }) => concept.imageUrl));
  }, [session]);
  const settings = NAMING_LEVELS[level];
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={NAMING_TITLE[language]}
      instruction={isCantonese ? settings.instructionHant : settings.instruction}
      emptyText="preparingNow"
      renderAnswer={(answer) => (
        <NamingAnswerView {...answer} namingCfg={settings} resolvedMap={session.entries} />
      )}
    />
  );
}
