/*
 * Runs a session of reading words and choosing their pictures. The content for the run's level and
 * language is fetched first, the items are built from it, and `GuidedTraining` shows them one by
 * one through the answer view.
 */
import { getTrainingContent } from "@/content";
import {
  GuidedTraining,
  getItemTimeoutMs,
  type TrainingPageProps,
  useSession,
  useTrainingRun,
} from "@/modules/shared";
import {
  buildWordReadingItems,
  WORD_READING_SESSION_SIZE,
  WORD_READING_TEXTS,
  WordReadingAnswerView,
} from "./word";

/** Read a word, tap its picture. */
export default function WordReading(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("READING_WORD", cloudSession);
  const { level, language } = run;
  const texts = WORD_READING_TEXTS[language];
  // The content is looked up with the same level that the builder gets; the two must agree.
  const session = useSession(run, () => ({
    module: "reading_word" as const,
    items: buildWordReadingItems(
      getTrainingContent("reading_word", level, language),
      level,
      WORD_READING_SESSION_SIZE,
      cloudSession?.itemIds,
      cloudSession?.randomSeed,
    ),
    itemTimeoutMs: getItemTimeoutMs(level),
    welcomeConfig: { title: texts.welcomeTitle, instruction: texts.welcome },
    adapter: { taskType: "reading" as const },
  }));

  // The instruction depends on the language alone, not on the level.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={texts.instruction}
      emptyText="noContent"
      renderAnswer={(props) => <WordReadingAnswerView key={props.item.id} {...props} />}
    />
  );
}
