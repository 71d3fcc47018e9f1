/*
 * Connects sentence building to the shared guided training; at level 5 a model answer is also
 * shown while an answer is being evaluated.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { createSentenceSession, ModelAnswer, SentenceAnswerView, STRUCTURE_LEVELS } from "./sentence";

/** The learner builds a sentence, then says it. */
export default function SentenceTraining(page: TrainingPageProps) {
  const { cloudRoom, cloudSession } = page;
  const run = useTrainingRun("EXPRESSION_STRUCTURE", cloudSession);
  const { level, language, isCantonese } = run;
  const session = useSession(run, () => createSentenceSession(level, language, cloudSession));
  const { instruction, instructionHant } = STRUCTURE_LEVELS[level];
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={isCantonese ? instructionHant : instruction}
      renderEvaluating={level === 5 ? (item) => <ModelAnswer item={item} lang={language} /> : undefined}
      renderAnswer={(answer) => {
        // What the answer view needs beyond the item is kept in the session under the item's id.
        // An item without such an entry renders nothing instead of failing.
        const meta = session.metas.get(answer.item.id);
        return (
          meta && (
            <SentenceAnswerView answer={answer} meta={meta} inCloudRoom={!!(cloudRoom && cloudSession)} />
          )
        );
      }}
    />
  );
}
