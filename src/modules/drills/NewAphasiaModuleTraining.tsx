/*
 * Joins a module's descriptor, its items and a session into the shared guided training page. The
 * run supplies level and language, from which the session is made, and each answer is drawn by the
 * input area that suits its item.
 */
import { getTrainingLabel } from "@/core";
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { NewAphasiaInputArea } from "./answers";
import { getNewAphasiaModuleDescriptor, type NewAphasiaModuleId } from "./catalogue";
import { findNewAphasiaItem, getNewAphasiaSessionItems } from "./items";
import { createNewAphasiaSession } from "./session";

type NewAphasiaModuleTrainingProps = TrainingPageProps & { module: NewAphasiaModuleId };

/** The one page of ten trainings; their items tell how they are answered. */
export default function NewAphasiaModuleTraining({ module, ...page }: NewAphasiaModuleTrainingProps) {
  const { cloudSession } = page;
  const { training, welcome, welcomeHant } = getNewAphasiaModuleDescriptor(module);
  const run = useTrainingRun(training, cloudSession);
  const { level, language, isCantonese } = run;
  const title = getTrainingLabel(training, language);
  const session = useSession(run, () =>
    createNewAphasiaSession(
      module,
      getNewAphasiaSessionItems(module, level, cloudSession),
      level,
      language,
      title,
    ),
  );
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={title}
      instruction={isCantonese ? welcomeHant : welcome}
      renderAnswer={(answer) => {
        // The session's item is traced back by id to its source, which holds what the input area
        // also needs. Without a source nothing is drawn. The key gives each item a fresh input
        // area, so no state is carried over.
        const sourceItem = findNewAphasiaItem(answer.item.id);
        return sourceItem && <NewAphasiaInputArea key={answer.item.id} {...answer} sourceItem={sourceItem} />;
      }}
    />
  );
}
