/*
 * Turns a training run into a session of questions about everyday texts. The run gives level and
 * language; these pick the wording and the level's settings, from which the session is built and
 * handed to `GuidedTraining`, which calls back here to draw each answer.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import {
  buildFunctionalReadingItems,
  FUNCTIONAL_READING_LEVEL_CONFIG,
  FUNCTIONAL_READING_SESSION_SIZE,
  FUNCTIONAL_READING_TEXTS,
  FunctionalReadingAnswerView,
  findEntry,
} from "./functional";

/** Read a sign, a menu, a message, a letter, a notice or a bill, and answer a question about it. */
export default function FunctionalReading(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("READING_FUNCTIONAL_LIFE", cloudSession);
  const { level, language, isCantonese } = run;
  const texts = FUNCTIONAL_READING_TEXTS[language];
  const config = FUNCTIONAL_READING_LEVEL_CONFIG[level];
  // Item ids and seed come from the cloud session; without one both are undefined.
  const session = useSession(run, () => {
    const items = buildFunctionalReadingItems(
      language,
      level,
      FUNCTIONAL_READING_SESSION_SIZE,
      cloudSession?.itemIds,
      cloudSession?.randomSeed,
    );
    // An item with no entry or no image adds nothing to `pictures`, because `flatMap` drops the
    // empty array. The time limit is multiplied by 1000, so 60 becomes 60000 ms.
    return {
      module: "reading_functional" as const,
      items,
      pictures: items.flatMap(({ id }) => findEntry(id)?.image ?? []),
      itemTimeoutMs: config.timeLimit * 1000,
      welcomeConfig: { title: texts.welcomeTitle, instruction: texts.welcome },
      adapter: { taskType: "reading" as const },
    };
  });

  // The key on the item's id mounts a new answer view for each item, so no state of the last
  // question remains.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={isCantonese ? config.instructionHant : config.instruction}
      emptyText="noContent"
      renderAnswer={(props) => (
        <FunctionalReadingAnswerView key={props.item.id} {...props} difficultyConfig={config} />
      )}
    />
  );
}
