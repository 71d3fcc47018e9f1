/*
 * Runs one articulation category from start to end: the run supplies level and language, the
 * session draws its items from them, and the shared GuidedTraining leads through these while the
 * answer view shows each one. The run has to come first, because the function that makes the
 * session reads its level and language.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { ArticulationAnswerView } from "./articulation/ArticulationAnswerView";
import { ARTICULATION_TEXTS, createArticulationSession } from "./articulation/session";
import type { ArticulationCategory } from "./articulation/types";

type ArticulationTrainingProps = TrainingPageProps & { category: ArticulationCategory };

/** The learner hears a sound, a word or an expression and says it again. */
export default function ArticulationTraining({ category, ...page }: ArticulationTrainingProps) {
  const isVowels = category === "VOWEL";
  // Vowels run under their own training key, the other category under the syllable one, and the
  // last argument differs with them.
  const run = useTrainingRun(
    isVowels ? "SPEECH_PHONEME" : "SPEECH_SYLLABLE",
    page.cloudSession,
    isVowels ? "none" : "of_visit",
  );
  const { level, language } = run;
  const texts = ARTICULATION_TEXTS[language];
  const session = useSession(run, () => createArticulationSession(category, language, level));
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={texts.instruction[category]}
      emptyText="preparingNow"
      renderAnswer={(answer) => <ArticulationAnswerView key={answer.item.id} {...answer} />}
    />
  );
}
