import { useMemo } from "react";
import { StateCard } from "@/core/ui";
import { GuidedTraining, type TrainingPageProps, useTrainingRun } from "@/modules/shared";
import { buildSemanticItems } from "./semantic/items";
import { SemanticAnswerView } from "./semantic/SemanticAnswerView";
import { SEMANTIC_TEXTS } from "./semantic/texts";

const LEVEL_KEY = "语义辨析";

/** From this level on an item ends by itself; before it, it waits for as long as the learner needs. */
const FIRST_TIMED_LEVEL = 3;
const ITEM_TIMEOUT_MS = 30_000;

/** Hear a word; tap what it means, what it belongs to or what it is for. */
export default function SemanticDistinction(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun(LEVEL_KEY, cloudSession);
  const { level, language, sessionKey } = run;
  const texts = SEMANTIC_TEXTS[language];
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key changes with the level, the language and the room's items
  const session = useMemo(
    () => ({
      module: "listening_semantic" as const,
      items: buildSemanticItems({
        language,
        level,
        cloudItemIds: cloudSession?.itemIds,
        randomSeed: cloudSession?.randomSeed,
      }),
      itemTimeoutMs: level < FIRST_TIMED_LEVEL ? 0 : ITEM_TIMEOUT_MS,
      welcomeConfig: { title: texts.title, instruction: texts.welcome },
      adapter: { taskType: "selection" as const },
    }),
    [sessionKey, cloudSession?.randomSeed],
  );

  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      recordName={texts.recordName}
      instruction={texts.instruction}
      renderAnswer={(props) => <SemanticAnswerView key={props.item.id} {...props} />}
      empty={<StateCard state="loading" title={texts.loading} className="m-auto w-full max-w-xl" />}
    />
  );
}
