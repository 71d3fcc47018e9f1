/*
 * Runs the training in which a heard word is matched by its meaning. The run supplies level and
 * language, from which items, time limit and texts follow, and the guided training shows one
 * answer view per item.
 */
import type { GEFItem } from "@/engine";
import {
  GuidedTraining,
  getItemTimeoutMs,
  type TrainingPageProps,
  useSession,
  useTrainingRun,
} from "@/modules/shared";
import { buildSemanticItems } from "./semantic/items";
import { SemanticAnswerView } from "./semantic/SemanticAnswerView";
import { SEMANTIC_TEXTS } from "./semantic/texts";

/** Hear a word; tap what it means, what it belongs to or what it is for. */
export default function SemanticDistinction(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("LISTENING_SEMANTIC", cloudSession);
  const { level, language } = run;
  const texts = SEMANTIC_TEXTS[language];
  // Outside a cloud session the ids and the seed are both undefined. The adapter has no evaluation
  // of its own and only sets how an item is named in reports: by the word that was heard.
  const session = useSession(run, () => ({
    module: "listening_semantic" as const,
    items: buildSemanticItems({
      language,
      level,
      cloudItemIds: cloudSession?.itemIds,
      randomSeed: cloudSession?.randomSeed,
    }),
    itemTimeoutMs: getItemTimeoutMs(level),
    welcomeConfig: { title: texts.title, instruction: texts.welcome },
    adapter: {
      taskType: "selection" as const,
      // "For opening doors" tells nobody which word was heard.
      reporting: { nameItem: ({ stimulus }: GEFItem) => stimulus.content },
    },
  }));

  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={texts.instruction}
      renderAnswer={(props) => <SemanticAnswerView key={props.item.id} {...props} />}
    />
  );
}
