/*
 * Builds the device, the backend and the answers from which tests of speech samples start. Its
 * first import puts an in-memory IndexedDB in place of the browser's. openDevice then wires a
 * speech data store to a fake backend client and opens a collection on it. The rows and the clock
 * it returns are the same objects the fakes work with, so a test can read what arrived and move
 * the time.
 */
import "fake-indexeddb/auto";
import { IDBFactory } from "fake-indexeddb";
import { type BackendClient, createMemoryStore } from "@/core";
import { createSpeechCollection, type SpeechRecordingContext } from "./collection";
import { createSpeechDataStore } from "./speechDataStore";
import type { AudioQualityMetrics } from "./types";

export const LEARNER = "0f8fad5b-d9cb-469f-a165-70867728950e";
export const NOW = Date.parse("2027-03-01T08:00:00Z");

type Row = Record<string, unknown>;

/** A device with an empty database, and a backend that writes down its rows in the order of their arrival. */
export function openDevice({ write = async (_row: Row): Promise<string | undefined> => undefined } = {}) {
  // A new factory knows no databases, so what an earlier test stored is out of reach.
  globalThis.indexedDB = new IDBFactory();
  const rows: Row[] = [];
  const clock = { now: NOW };
  const client = {
    from: () => ({
      async upsert(row: Row) {
        // A text returned by write refuses the row: it isn't recorded, and the text comes back as
        // the error's message.
        const message = await write(row);
        if (!message) rows.push(row);
        return { error: message ? { message } : null };
      },
      /** Only asked for rows that name a device. */
      select() {
        // rows keeps every upsert, but a table would hold only the last one for an id. A row sent
        // with an "idb:" address and later with an uploaded one is therefore no longer found.
        const latest = new Map(rows.map((row) => [row.id, row]));
        const data = [...latest.values()].filter((row) => String(row.raw_audio_url).startsWith("idb:"));
        const range = async () => ({ data, count: data.length, error: null });
        // The filters are ignored and return the same object, so they can be chained in any order;
        // only range answers.
        const request = { eq: () => request, like: () => request, order: () => request, range };
        return request;
      },
    }),
  } as unknown as BackendClient;
  const store = createSpeechDataStore({
    ...{ client, isBackendConfigured: true, now: () => clock.now },
    deviceStore: createMemoryStore(),
  });
  // Another call opens a second collection on the same store, as a reloaded page would.
  const openPage = () =>
    createSpeechCollection({
      store,
      measureAudioQuality: async () => ({ audio_codec: "webm" }) as AudioQualityMetrics,
      now: () => clock.now,
    });
  return { ...openPage(), openPage, store, rows, clock };
}

/**
 * Overrides replace whole top-level fields: a given item must bring its target and difficulty
 * along.
 */
export const answerTo = (given: Partial<SpeechRecordingContext> = {}): SpeechRecordingContext => ({
  sessionId: "gef_1",
  patientId: LEARNER,
  item: { id: "item-1", conceptId: "fruit_apple", target: { text: "苹果" }, difficulty: 2 },
  module: "expression_naming",
  attemptIndex: 1,
  difficulty: 2,
  ...given,
});

export const OUTCOME = {
  ...{ asrTranscript: "苹果", asrEngine: "local_phonetic", errorType: "correct" },
  ...{ isCorrect: true, isNoResponse: false, responseTimeMs: 830.6, hintUsed: false },
};
