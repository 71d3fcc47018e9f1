/*
 * Runs the training in which a heard sentence is answered. Built-in and approved sentences are
 * joined into one pool, and the builder returns the engine items with a source map that the answer
 * view needs beside them. Level and language come from the run and choose items, time limit and
 * instruction.
 */
import { useApprovedContent } from "@/content";
import type { GEFAdapter } from "@/engine";
import {
  GuidedTraining,
  getItemTimeoutMs,
  type TrainingPageProps,
  useSession,
  useTrainingRun,
} from "@/modules/shared";
import { readApprovedSentences } from "./sentence/approvedSentences";
import { buildSentenceComprehensionItems, evaluateSentenceComprehension } from "./sentence/items";
import { SentenceComprehensionAnswerView } from "./sentence/SentenceComprehensionAnswerView";
import { getSentenceComprehensionItems } from "./sentence/sentences";
import { SENTENCE_COMPREHENSION_INSTRUCTIONS, SENTENCE_TEXTS } from "./sentence/texts";

/**
 * One constant serves all sessions, because the evaluation function needs neither level nor source
 * map handed to it here.
 */
const adapter: GEFAdapter = {
  taskType: "selection",
  evaluation: { evaluate: evaluateSentenceComprehension },
};

/** Hear a sentence; tap its word, its steps in their order, or whether it is true. */
export default function SentenceComprehension(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("LISTENING_SENTENCE", cloudSession);
  const { level, language } = run;
  const texts = SENTENCE_TEXTS[language];
  const approved = useApprovedContent("sentenceComprehension").items;
  // Session and source map are returned as a pair, so the view cannot get a map that belongs to
  // other items.
  const { session, sourceMap } = useSession(run, () => {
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
      itemTimeoutMs: getItemTimeoutMs(level),
      welcomeConfig: { title: texts.title, instruction: texts.welcome },
      adapter,
    };
    return { session, sourceMap };
  });

  // Levels count from 1 and the instructions from 0, so level 3 reads index 2. A level without an
  // entry shows an empty instruction.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={SENTENCE_COMPREHENSION_INSTRUCTIONS[language][level - 1] ?? ""}
      renderAnswer={(props) => (
        <SentenceComprehensionAnswerView key={props.item.id} {...props} sourceMap={sourceMap} />
      )}
    />
  );
}
