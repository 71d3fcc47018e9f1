import {
  sendUnsentAssessments,
  sendUnsentBackgrounds,
  sendUnsentTrainings,
  syncVoiceConsentAudit,
} from "@/core";

/** What waits on the device for a connection, or for its owner's session. The first screen comes without this file. */
export async function sendWhatWaits(): Promise<void> {
  await Promise.all([sendUnsentTrainings(), sendUnsentAssessments(), sendUnsentBackgrounds()]);
}

export { syncVoiceConsentAudit };
