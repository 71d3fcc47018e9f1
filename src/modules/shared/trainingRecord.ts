import { saveRecord } from "@/core";
import { type GEFSessionRecord, gefSessionToTrainingResult } from "@/engine";

/** Puts a finished session into the learner's history. By `module`, its name there, the weekly plan knows it too. */
export function saveTrainingSession(module: string, record: GEFSessionRecord): void {
  saveRecord({ module, ...gefSessionToTrainingResult(record) }).catch((error) =>
    console.error(`[Training] Saving a session of ${module} failed:`, error),
  );
}
