/*
 * Hands out a getter for one lazily opened IndexedDB connection with three object stores. The
 * getter keeps the promise, not the opened database, so calls made while the opening is under way
 * wait for the same one. A failed opening or a terminated connection clears that promise, and the
 * next call opens anew.
 */
import { type DBSchema, type IDBPDatabase, openDB } from "idb";
import type { AudioBlobRecord, SpeechRecord, StoredAssessmentResult } from "./types";

interface SpeechDataSchema extends DBSchema {
  audio_blobs: {
    key: string;
    value: AudioBlobRecord;
    indexes: Record<"session_id" | "patient_id" | "created_at", string>;
  };
  speech_records: {
    key: string;
    value: SpeechRecord;
    indexes: Record<
      "session_id" | "patient_id" | "stimulus_id" | "data_tier" | "sync_status" | "collected_at",
      string
    >;
  };
  assessment_results: {
    key: string;
    value: StoredAssessmentResult;
    indexes: Record<"completedAt" | "language", string>;
  };
}

export type SpeechDatabase = IDBPDatabase<SpeechDataSchema>;

const NAME = "aphasia-speech-data";
/**
 * The upgrade runs only when this exceeds the version on the device, so a new store or index needs
 * a higher number.
 */
const VERSION = 2;

/** Opens the database when it is first needed; all later operations share the connection. */
export function createSpeechDatabase(): () => Promise<SpeechDatabase> {
  let connection: Promise<SpeechDatabase> | undefined;

  const forget = () => {
    connection = undefined;
  };

  const open = () =>
    openDB<SpeechDataSchema>(NAME, VERSION, {
      upgrade(database, oldVersion) {
        // A new database starts from 0 and gets both stores here. One at version 1 has them
        // already, and creating a store twice throws.
        if (oldVersion < 1) {
          const audio = database.createObjectStore("audio_blobs", { keyPath: "record_id" });
          for (const field of ["session_id", "patient_id", "created_at"] as const) {
            audio.createIndex(field, field);
          }
          const records = database.createObjectStore("speech_records", { keyPath: "record_id" });
          for (const field of [
            "session_id",
            "patient_id",
            "stimulus_id",
            "data_tier",
            "sync_status",
            "collected_at",
          ] as const) {
            records.createIndex(field, field);
          }
        }
        if (!database.objectStoreNames.contains("assessment_results")) {
          const results = database.createObjectStore("assessment_results", { keyPath: "assessmentId" });
          results.createIndex("completedAt", "completedAt");
          results.createIndex("language", "language");
        }
      },
      // Safari drops connections of pages that rested in the background: the next operation opens a new one.
      terminated: forget,
    });

  return () => {
    // Without the reset, one rejected opening would be handed to every later caller.
    connection ??= open().catch((error) => {
      forget();
      throw error;
    });
    return connection;
  };
}
