import { useMemo } from "react";
import { useApprovedContent } from "@/content";
import { StateCard } from "@/core/ui";
import type { GEFAdapter } from "@/engine";
import { GuidedTraining, type TrainingPageProps, useTrainingRun } from "@/modules/shared";
import { readApprovedSentences } from "./sentence/approvedSentences";
import { buildSentenceComprehensionItems, evaluateSentenceComprehension } from "./sentence/items";
import { SentenceComprehensionAnswerView } from "./sentence/SentenceComprehensionAnswerView";
import { getSentenceComprehensionItems } from "./sentence/sentences";
import { SENTENCE_COMPREHENSION_INSTRUCTIONS, SENTENCE_TEXTS } from "./sentence/texts";

/** The level is remembered and the record saved under it, in both languages. */
const NAME = "句子理解";

/** From this level on an item ends by itself; before it, it waits for as long as the learner needs. */
const FIRST_TIMED_LEVEL = 3;
const ITEM_TIMEOUT_MS = 30_000;

const adapter: GEFAdapter = {
  taskType: "selection",
  evaluation: { evaluate: evaluateSentenceComprehension },
};

/** Hear a sentence; tap its word, its steps in their order, or whether it is true. */
export default function SentenceComprehension(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun(NAME, cloudSession);
  const { level, language, sessionKey } = run;
  const texts = SENTENCE_TEXTS[language];
  const approved = useApprovedContent("sentenceComprehension").items;
  // biome-ignore lint/correctness/useExhaustiveDependencies: approved items join the next session, not a running one
  const { session, sourceMap } = useMemo(() => {
    const { gefItems, sourceMap } = buildSentenceComprehensionItems({
      pool: [...getSentenceComprehensionItems(), ...readApprovedSentences(approved)],
      language,
      level,
      cloudItemIds: cloudSession?.itemIds,
      randomSeed: cloudSession?.randomSeed,
    });
    const session = {
      module: "listening_sentence" as const,
      items: gefItems,
      itemTimeoutMs: level < FIRST_TIMED_LEVEL ? 0 : ITEM_TIMEOUT_MS,
      welcomeConfig: { title: texts.title, instruction: texts.welcome },
      adapter,
    };
    return { session, sourceMap };
  }, [sessionKey, cloudSession?.randomSeed]);

  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      recordName={NAME}
      instruction={SENTENCE_COMPREHENSION_INSTRUCTIONS[language][level - 1] ?? ""}
      renderAnswer={(props) => (
        <SentenceComprehensionAnswerView key={props.item.id} {...props} sourceMap={sourceMap} />
      )}
      empty={<StateCard state="loading" title={texts.loading} className="m-auto w-full max-w-xl" />}
    />
  );
}
