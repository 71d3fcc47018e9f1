/*
 * Runs a session of short passages with questions. Level and language are read from the run first,
 * because the wording, the settings and the items all depend on them; `GuidedTraining` then
 * receives the run and the session and draws each item through `renderAnswer`.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import {
  buildParagraphReadingItems,
  PARAGRAPH_LEVEL_CONFIG,
  PARAGRAPH_READING_SESSION_SIZE,
  PARAGRAPH_TEXTS,
  ParagraphReadingAnswerView,
} from "./paragraph";

/** Read a short passage, answer a question about it. */
export default function ParagraphReadingTraining(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("READING_PARAGRAPH", cloudSession);
  const { level, language, isCantonese } = run;
  const texts = PARAGRAPH_TEXTS[language];
  const config = PARAGRAPH_LEVEL_CONFIG[level];
  // The session's module is `reading_sentence`, while the run is opened as `READING_PARAGRAPH`:
  // neither name can be derived from the other.
  const session = useSession(run, () => ({
    module: "reading_sentence" as const,
    items: buildParagraphReadingItems(
      language,
      level,
      PARAGRAPH_READING_SESSION_SIZE,
      cloudSession?.itemIds,
      cloudSession?.randomSeed,
    ),
    itemTimeoutMs: config.timeLimit * 1000,
    welcomeConfig: { title: texts.title, instruction: texts.welcome },
    adapter: { taskType: "reading" as const },
  }));

  // The title is passed here as well as in the welcome. Keying by item id gives each passage a
  // fresh view.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={isCantonese ? config.instructionHant : config.instruction}
      emptyText="noContent"
      renderAnswer={(props) => (
        <ParagraphReadingAnswerView key={props.item.id} {...props} difficultyConfig={config} />
      )}
    />
  );
}
