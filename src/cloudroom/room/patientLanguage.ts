import { getLanguagePreference, type TrainingLanguage, wait } from "@/core";
import type { CloudTrainingRoomPort } from "../types";

/** The learner may have changed the language since it was read. */
const NEWS_PATIENCE_MS = 2_000;
/** Exercises in the wrong language are worse than a wait. */
const FIRST_PATIENCE_MS = 15_000;

type Port = Pick<CloudTrainingRoomPort, "findPatientLanguage">;

/** Tells a guide's device in which language the room's exercises are: the learner's, or else the guide's own. */
export function createPatientLanguage(getPort: () => Port, roomId: string) {
  let isRead = false;
  let language: TrainingLanguage | undefined;

  async function read(): Promise<void> {
    try {
      language = await getPort().findPatientLanguage(roomId);
      isRead = true;
    } catch (error) {
      console.warn("[cloud-room] reading the learner's language failed:", error);
    }
  }

  return async function findLanguage(): Promise<TrainingLanguage> {
    await Promise.race([read(), wait(isRead ? NEWS_PATIENCE_MS : FIRST_PATIENCE_MS)]);
    return language ?? getLanguagePreference().trainingLanguage;
  };
}
