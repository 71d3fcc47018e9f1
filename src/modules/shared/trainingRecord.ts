import { saveRecord, type TrainingOwner } from "@/core";
import { type GEFSessionRecord, gefSessionToTrainingResult } from "@/engine";

/** Puts a finished session into its owner's history. By `module`, its name there, the weekly plan knows it too. */
export function saveTrainingSession(
  module: string,
  record: GEFSessionRecord,
  owner: TrainingOwner | null,
): void {
  saveRecord({ module, ...gefSessionToTrainingResult(record) }, owner).catch((error) =>
    console.error(`[Training] Saving a session of ${module} failed:`, error),
  );
}
