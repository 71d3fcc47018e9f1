import {
  fileInterruptedTrainings,
  findMissingRoomResults,
  getCurrentUser,
  type JudgeTalk,
  sendUnsentAssessments,
  sendUnsentBackgrounds,
  sendUnsentRoomScores,
  sendUnsentTrainings,
  syncVoiceConsentAudit,
} from "@/core";
import type { HeldTalk } from "../modules/communication/dialogue/evaluation";

/** What waits on the device for a connection, or for its owner's session. The first screen comes without this file. */
export async function sendWhatWaits(): Promise<void> {
  await Promise.all([
    fileInterruptedTrainings(judgeTalk),
    sendUnsentTrainings(),
    sendUnsentAssessments(),
    sendUnsentBackgrounds(),
    sendUnsentRoomScores(),
  ]);
}

const judgeTalk: JudgeTalk = async (talk) => {
  const { judgeInterruptedTalk } = await import("../modules/communication/dialogue/evaluation");
  return judgeInterruptedTalk(talk as HeldTalk);
};

/** What guides have scored in the learner's cloud rooms comes into the history. Most starts find nothing new. */
export async function completeHistory(): Promise<void> {
  const user = getCurrentUser();
  if (!user || (await findMissingRoomResults(user)).length === 0) return;
  const { keepRoomResults } = await import("../cloudroom/room/roomResults");
  await keepRoomResults();
}

export { syncVoiceConsentAudit };
