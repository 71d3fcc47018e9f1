import {
  findMissingRoomResults,
  getCurrentUser,
  sendUnsentAssessments,
  sendUnsentBackgrounds,
  sendUnsentTrainings,
  syncVoiceConsentAudit,
} from "@/core";

/** What waits on the device for a connection, or for its owner's session. The first screen comes without this file. */
export async function sendWhatWaits(): Promise<void> {
  await Promise.all([sendUnsentTrainings(), sendUnsentAssessments(), sendUnsentBackgrounds()]);
}

/** What guides have scored in the learner's cloud rooms comes into the history. Most starts find nothing new. */
export async function completeHistory(): Promise<void> {
  const user = getCurrentUser();
  if (!user || (await findMissingRoomResults(user)).length === 0) return;
  const { keepRoomResults } = await import("../cloudroom/room/roomResults");
  await keepRoomResults();
}

export { syncVoiceConsentAudit };
