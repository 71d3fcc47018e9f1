/*
 * Runs the tone training: level and language come from the run, the session is made from them, and
 * GuidedTraining shows each item through the tone view. A cloud session may bring the ids of its
 * items along.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { createToneSession } from "./tones/session";
import { ToneAnswerView } from "./tones/ToneAnswerView";

const INSTRUCTION = {
  mandarin: "聆听标准发音，模仿声调曲线练习",
  cantonese: "聆聽標準發音，模仿聲調曲線練習",
};

/** The learner hears a syllable, sees how its voice moves and says it again. */
export default function ToneTraining(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("SPEECH_TONE", cloudSession);
  const { level, language } = run;
  // Besides its items the session keeps `entries`, keyed by item id. The view is given the entry
  // without a check, so each item needs one.
  const session = useSession(run, () => createToneSession(level, language, cloudSession?.itemIds));
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={INSTRUCTION[language]}
      renderAnswer={(answer) => (
        <ToneAnswerView key={answer.item.id} answer={answer} entry={session.entries.get(answer.item.id)!} />
      )}
    />
  );
}
