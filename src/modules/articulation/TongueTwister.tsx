/*
 * Runs the tongue twisters: the run gives level and language, the session is made from them, and
 * GuidedTraining shows one item after another through the answer view.
 */
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { createTongueTwisterSession } from "./twisters/session";
import { TongueTwisterAnswerView } from "./twisters/TongueTwisterAnswerView";

const INSTRUCTION = {
  mandarin: "聆听标准音后跟读，挑战你的口齿清晰度",
  cantonese: "聆聽標準音後跟讀，挑戰你的口齒清晰度",
};

/** The learner hears a tongue twister and reads it aloud. */
export default function TongueTwister(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("SPEECH_TONGUE_TWISTER", cloudSession);
  const { level, language } = run;
  // Without a cloud session the ids are undefined. The view is keyed by item id, so the next
  // twister mounts it afresh and no state of the last one stays.
  const session = useSession(run, () => createTongueTwisterSession(level, language, cloudSession?.itemIds));
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      instruction={INSTRUCTION[language]}
      renderAnswer={(answer) => <TongueTwisterAnswerView key={answer.item.id} {...answer} />}
    />
  );
}
