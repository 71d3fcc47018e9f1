/*
 * Gathers the results, unscored answers and level decisions of each open session in memory, and
 * stores one record when the session is finished. A session has to be opened first: what is
 * recorded for one that isn't open is dropped. Finishing closes the session, measures it, logs its
 * end, makes the digest, saves the record and clears the events last, since the record takes its
 * audit trail from them. The functions exported at the end share one recorder with the real
 * services.
 */
import { type DeviceStore, getDeviceStore, readPracticeClock } from "@/core";
import { sha256 } from "@/speech";
import { buildSessionRollup, summarizeItemResult } from "../rules";
import type {
  AdaptiveAction,
  GEFAdaptiveHistoryEntry,
  GEFItemResult,
  GEFSessionConfig,
  GEFSessionProgress,
  GEFSessionRecord,
  GEFUnscoredAnswer,
} from "../types";
import { clearGEFEvents, type GEFEventLog, getGEFEvents, logGEFEvent, withoutRecordings } from "./eventLog";

export const GEF_SESSIONS_STORAGE_KEY = "aphasia_gef_sessions";
export const GEF_SESSIONS_LIMIT = 100;
/** In characters, about 30 sessions. Some phones give 2.5 million to everything, the training history included. */
const GEF_SESSIONS_MAX_LENGTH = 1_000_000;
const SCHEMA_VERSION = "1.0.0";
const HASH_UNAVAILABLE = "hash_unavailable";

interface OpenSession {
  config: GEFSessionConfig;
  startTime: string;
  /**
   * A reading of the practice clock, used only to subtract from a later one; `startTime` is the
   * calendar time.
   */
  startedAtMs: number;
  itemResults: GEFItemResult[];
  unscored: GEFUnscoredAnswer[];
  adaptiveHistory: GEFAdaptiveHistoryEntry[];
}

export interface RecordServices {
  log: GEFEventLog;
  getStore: () => DeviceStore;
  practisedMs: () => number;
  digest: (results: readonly GEFItemResult[]) => Promise<string>;
  /** Calls back when the page is left; returns the way to stop listening. */
  onPageLeft: (callback: () => void) => () => void;
}

const REAL_SERVICES: RecordServices = {
  log: { logGEFEvent, getGEFEvents, clearGEFEvents },
  getStore: getDeviceStore,
  practisedMs: readPracticeClock,
  digest: computeIntegrityHash,
  onPageLeft: (callback) => {
    window.addEventListener("pagehide", callback);
    return () => window.removeEventListener("pagehide", callback);
  },
};

export function createSessionRecorder(services: Partial<RecordServices> = {}) {
  // Services that are passed in replace the real ones one by one.
  const { log, getStore, practisedMs, digest, onPageLeft } = { ...REAL_SERVICES, ...services };
  const openSessions = new Map<string, OpenSession>();

  /** The page may be gone before the digest is ready: the record is then stored without one. */
  function digestWhilePageLasts(results: readonly GEFItemResult[]): Promise<string> {
    // A promise settles once, so whichever comes first counts: the digest or the page being left.
    // The listener goes when the digest settles. A digest has to resolve even when it fails, as
    // `computeIntegrityHash` does: a rejection isn't turned into a value here.
    return new Promise((resolve) => {
      const stopListening = onPageLeft(() => resolve(HASH_UNAVAILABLE));
      void digest(results).then(resolve).finally(stopListening);
    });
  }

  // Worked out anew from all results at each call. `itemResults` is the session's own array and
  // not a copy, so progress handed out earlier grows with later results. `unscored` is left out
  // when there is none.
  const measure = ({ config, itemResults, unscored, startedAtMs }: OpenSession): GEFSessionProgress => ({
    difficultyLevel: config.initialLevel,
    totalDurationMs: Math.round(practisedMs() - startedAtMs),
    rollup: buildSessionRollup(config.module, itemResults.map(summarizeItemResult)),
    itemResults,
    ...(unscored.length > 0 && { unscored }),
  });

  return {
    /** `config` carries the session's whole item list. */
    openGEFSession(config: GEFSessionConfig): void {
      const { sessionId, userId, module, lang, initialLevel, items, itemTimeoutMs } = config;
      // Opening an id that is still open starts it again with empty lists.
      openSessions.set(sessionId, {
        config,
        startTime: new Date().toISOString(),
        startedAtMs: practisedMs(),
        itemResults: [],
        unscored: [],
        adaptiveHistory: [],
      });
      log.logGEFEvent(
        sessionId,
        "session_start",
        { module, lang, initialLevel, itemCount: items.length, itemTimeoutMs },
        { userId },
      );
    },

    /** Answers with the session so far. */
    recordGEFItemResult(sessionId: string, result: GEFItemResult): GEFSessionProgress | undefined {
      const session = openSessions.get(sessionId);
      if (!session) return undefined;
      // `push` returns the new length, so the first result gets index 0.
      const itemIndex = session.itemResults.push(result) - 1;
      const { itemId, target, finalInput, attempts, passed, firstAttemptPass, errorType } = result;
      const { hintLevelsUsed, responseTimeMs, adaptiveScore, timing } = result;
      // Only these fields go into the event; the result in the session keeps the rest, such as the
      // scores of the judge.
      log.logGEFEvent(
        sessionId,
        "item_completed",
        {
          itemId,
          target,
          finalInput,
          attempts,
          passed,
          firstAttemptPass,
          errorType,
          hintLevelsUsed,
          responseTimeMs,
          adaptiveScore,
          timing,
        },
        { userId: session.config.userId, itemId, itemIndex },
      );
      return measure(session);
    },

    /** The same for an answer that isn't measured. */
    recordGEFUnscoredAnswer(sessionId: string, answer: GEFUnscoredAnswer): GEFSessionProgress | undefined {
      const session = openSessions.get(sessionId);
      session?.unscored.push(answer);
      // Without an open session this is undefined, as it is for a scored result.
      return session && measure(session);
    },

    recordGEFAdaptiveDecision(
      sessionId: string,
      action: AdaptiveAction,
      fromLevel: number,
      toLevel: number | undefined,
      reason: string,
    ): void {
      const session = openSessions.get(sessionId);
      if (!session) return;
      // The history and the event get the same fields. A missing level is left out, not stored as
      // undefined.
      const change = { action, fromLevel, ...(toLevel !== undefined && { toLevel }), reason };
      session.adaptiveHistory.push({ timestamp: new Date().toISOString(), ...change });
      log.logGEFEvent(sessionId, "adaptive_decision", change, { userId: session.config.userId });
    },

    /** Nothing for a session that is not open (any more): of several requests only the first gets the record. */
    async finalizeGEFSession(
      sessionId: string,
      { pageIsLeft = false } = {},
    ): Promise<GEFSessionRecord | undefined> {
      const session = openSessions.get(sessionId);
      if (!session) return undefined;
      // Stands before the first `await`, so nothing can come between the lookup and the removal. A
      // result that arrives during the digest finds no session any more.
      openSessions.delete(sessionId);

      const { config, startTime, adaptiveHistory } = session;
      const { userId, module, lang } = config;
      const endTime = new Date().toISOString();
      // Measured before the digest, so waiting for it doesn't lengthen the session.
      const { itemResults, unscored, totalDurationMs, rollup, difficultyLevel } = measure(session);
      const { passedItems, adaptiveScore } = rollup;
      // Logged before the audit trail is read below, so that the trail holds the session's end
      // too.
      log.logGEFEvent(
        sessionId,
        "session_end",
        { totalDurationMs, totalItems: itemResults.length, passedItems, adaptiveScore },
        { userId },
      );
      // With `pageIsLeft` nothing is awaited, so the record is saved before the call returns to a
      // page that may be about to go.
      const integrityHash = pageIsLeft ? HASH_UNAVAILABLE : await digestWhilePageLasts(itemResults);

      const record: GEFSessionRecord = {
        sessionId,
        ...(userId !== undefined && { userId }),
        module,
        lang,
        difficultyLevel,
        startTime,
        endTime,
        totalDurationMs,
        rollup,
        itemResults,
        ...(unscored && { unscored }),
        auditTrail: log.getGEFEvents(sessionId),
        adaptiveHistory,
        integrityHash,
        schemaVersion: SCHEMA_VERSION,
      };
      // The record that is returned still has its recordings; only the stored copy lacks them. The
      // events are cleared afterwards because that also removes their snapshot from the store.
      saveGEFSessionRecord(record, getStore());
      log.clearGEFEvents(sessionId);
      return record;
    },
  };
}

export async function computeIntegrityHash(results: readonly GEFItemResult[]): Promise<string> {
  try {
    // The names and their order are part of the digested text: renaming or moving one changes the
    // digest of the same results. No results give the digest of "[]".
    const digested = results.map((result) => ({
      id: result.itemId,
      target: result.target,
      input: result.finalInput,
      passed: result.passed,
      score: result.adaptiveScore,
      time: result.responseTimeMs,
    }));
    return await sha256(JSON.stringify(digested));
  } catch {
    // Pages served without encryption have no digest.
    return HASH_UNAVAILABLE;
  }
}

/** Keeps the newest records that the limit and the device's store allow. */
export function saveGEFSessionRecord(record: GEFSessionRecord, store = getDeviceStore()): void {
  // A copy, so the caller's record isn't changed.
  const stored = { ...record, auditTrail: withoutRecordings(record.auditTrail) };
  // Oldest first with the new one at the end, so the limit cuts from the front: with 100 stored,
  // the first one goes. Each record is turned to text once, for measuring and for every try at
  // writing.
  const texts = [...readStoredRecords(store), stored]
    .slice(-GEF_SESSIONS_LIMIT)
    .map((entry) => JSON.stringify(entry));
  let length = texts.reduce((sum, text) => sum + text.length, 0);
  // Four records of 300,000 characters make 1,200,000; dropping one leaves 900,000, which fits.
  // The last one stays even if it is too long by itself. Commas and brackets aren't counted.
  while (length > GEF_SESSIONS_MAX_LENGTH && texts.length > 1) length -= texts.shift()!.length;
  // Each failed write costs the oldest record left. If not even the newest fits alone, the loop
  // runs out and the store keeps its former list.
  for (; texts.length; texts.shift()) {
    try {
      store.setItem(GEF_SESSIONS_STORAGE_KEY, `[${texts.join(",")}]`);
      return;
    } catch {
      // The store is full: try again without the oldest.
    }
  }
}

function readStoredRecords(store: DeviceStore): unknown[] {
  try {
    // A missing entry reads as an empty list and gives no warning; broken JSON or a value that is
    // no list does.
    const records: unknown = JSON.parse(store.getItem(GEF_SESSIONS_STORAGE_KEY) ?? "[]");
    // Entries such as null or a number are dropped. The fields of the others aren't checked, hence
    // `unknown`.
    if (Array.isArray(records)) return records.filter((entry) => entry && typeof entry === "object");
  } catch {
    // Told below.
  }
  console.warn("[GEF] The stored session records can't be read: starting a new list.");
  return [];
}

export const {
  openGEFSession,
  recordGEFItemResult,
  recordGEFUnscoredAnswer,
  recordGEFAdaptiveDecision,
  finalizeGEFSession,
} = createSessionRecorder();
