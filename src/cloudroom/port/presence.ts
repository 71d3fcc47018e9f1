/*
 * Flattens the presence state, in which one key may hold several tabs, into a list of participants
 * and derives from it who is online and how many tabs each role has beyond the first.
 */
import type { CloudPresenceParticipant, CloudPresenceSummary } from "../types";

const asText = (value: unknown): string => (typeof value === "string" ? value : "");

/** Who is in the room, from what each tab has announced of itself. */
export function summarizeCloudPresence(
  state: Record<string, readonly Partial<CloudPresenceParticipant>[]>,
): CloudPresenceSummary {
  const participants = Object.values(state)
    .flat()
    .map(({ userId, role, deviceSessionId, onlineAt }) => ({
      userId: asText(userId),
      role: role as CloudPresenceParticipant["role"],
      deviceSessionId: asText(deviceSessionId),
      onlineAt: asText(onlineAt),
    }))
    .filter(({ userId, deviceSessionId }) => userId && deviceSessionId);
  // Counts after the filter, so a tab without a userId or deviceSessionId makes nobody online.
  const count = (wanted: string) => participants.filter(({ role }) => role === wanted).length;
  const guides = count("therapist");
  const learners = count("patient");
  return {
    therapistOnline: guides > 0,
    patientOnline: learners > 0,
    duplicateTherapistSessions: Math.max(0, guides - 1),
    duplicatePatientSessions: Math.max(0, learners - 1),
    participants,
  };
}
