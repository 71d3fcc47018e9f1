/*
 * Runs a session on written word forms. The builder returns items for the engine and tasks for the
 * view; the items go into the session, while the tasks travel beside it to
 * `VisualWordFormTaskView`, which receives them with the props of the current item.
 */
import {
  GuidedTraining,
  getItemTimeoutMs,
  type TrainingPageProps,
  useSession,
  useTrainingRun,
} from "@/modules/shared";
import {
  buildVisualWordFormItems,
  VISUAL_WORD_FORM_LEVEL_INSTRUCTIONS,
  VISUAL_WORD_FORM_SESSION_SIZE,
  VISUAL_WORD_FORM_TEXTS,
  VisualWordFormTaskView,
} from "./wordform";

/** Tell written forms from marks, pictures and look-alikes, and know what they mean. */
export default function VisualWordForm(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("READING_WORD_FORM", cloudSession);
  const { level, language, isCantonese } = run;
  const texts = VISUAL_WORD_FORM_TEXTS[language];
  const { instruction, instructionHant } = VISUAL_WORD_FORM_LEVEL_INSTRUCTIONS[level];
  // Items and tasks must come from the same build, or the view could be given tasks that do not
  // belong to its items. That is why the callback returns both.
  const { session, tasks } = useSession(run, () => {
    // This builder takes the `isCantonese` flag where the page's texts are looked up by
    // `language`.
    const { items, tasks } = buildVisualWordFormItems(
      level,
      isCantonese,
      VISUAL_WORD_FORM_SESSION_SIZE,
      cloudSession?.itemIds,
      cloudSession?.randomSeed,
    );
    const session = {
      module: "reading_word_form" as const,
      items,
      itemTimeoutMs: getItemTimeoutMs(level),
      welcomeConfig: { title: texts.welcomeTitle, instruction: texts.welcome },
      adapter: { taskType: "reading" as const },
    };
    return { session, tasks };
  });

  // A new item id mounts a new view, while every view gets the full `tasks`.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={isCantonese ? instructionHant : instruction}
      emptyText="noContent"
      renderAnswer={(props) => <VisualWordFormTaskView key={props.item.id} {...props} rawTasks={tasks} />}
    />
  );
}
