import { type DBSchema, type IDBPDatabase, openDB } from "idb";
import { sha256 } from "./sha256";
import { isValidTtsAudio, type TtsAudio } from "./ttsAudio";
import { TtsError, withTtsTimeout } from "./ttsRequest";

export interface TtsCacheEntry extends TtsAudio {
  /** Digest of the request key. */
  key: string;
  /** When it was written, in milliseconds since 1970. */
  at: number;
  /** Size as stored text. */
  bytes: number;
}

export interface TtsAudioCache {
  get(requestKey: string): Promise<TtsCacheEntry | undefined>;
  put(requestKey: string, audio: TtsAudio): Promise<void>;
}

interface CacheSchema extends DBSchema {
  audio: { key: string; value: TtsCacheEntry };
}

export const TTS_CACHE_MAX_ENTRIES = 512;
export const TTS_CACHE_MAX_BYTES = 32 * 1024 * 1024;
export const TTS_CACHE_MAX_AGE_MS = 7 * 86_400_000;
const STEP_TIMEOUT_MS = 1500;

/** What stays: valid and fresh clips, newest first, up to the first that no longer fits. */
export function pruneTtsCacheEntries(entries: readonly TtsCacheEntry[], now: number): TtsCacheEntry[] {
  const fresh = entries
    .filter((entry) => now - entry.at < TTS_CACHE_MAX_AGE_MS && isValidTtsAudio(entry))
    .sort((a, b) => b.at - a.at)
    .slice(0, TTS_CACHE_MAX_ENTRIES);
  let total = 0;
  const overflow = fresh.findIndex((entry) => {
    total += entry.bytes;
    return total > TTS_CACHE_MAX_BYTES;
  });
  return overflow === -1 ? fresh : fresh.slice(0, overflow);
}

async function openDatabase(name: string): Promise<IDBPDatabase<CacheSchema>> {
  let block = () => {};
  const blocked = new Promise<never>((_, reject) => {
    block = () => reject(new TtsError("TTS_CACHE_BLOCKED"));
  });
  const opening = openDB<CacheSchema>(name, 1, {
    upgrade: (database) => void database.createObjectStore("audio", { keyPath: "key" }),
    blocked: () => block(),
  });
  try {
    return await withTtsTimeout(() => Promise.race([opening, blocked]), STEP_TIMEOUT_MS, "TTS_CACHE_TIMEOUT");
  } catch (error) {
    // A connection that comes too late must not stay open: it would block the next version.
    opening.then(
      (database) => database.close(),
      () => {},
    );
    throw error;
  }
}

/** Clips that outlive the page. Every operation opens the database anew, so a broken one costs no later prompt. */
export function openTtsAudioCache(name: string): TtsAudioCache {
  /** Reads all entries, lets the caller decide what to add, removes what does not stay. */
  async function update(change: (entries: TtsCacheEntry[]) => TtsCacheEntry[]): Promise<TtsCacheEntry[]> {
    const database = await openDatabase(name);
    const transaction = database.transaction("audio", "readwrite");
    // Whoever awaits the work hears of an abort there.
    transaction.done.catch(() => {});
    const work = async () => {
      const stored = await transaction.store.getAll();
      const kept = pruneTtsCacheEntries(change(stored), Date.now());
      const keptKeys = new Set(kept.map((entry) => entry.key));
      for (const { key } of stored) if (!keptKeys.has(key)) void transaction.store.delete(key);
      for (const entry of kept) if (!stored.includes(entry)) void transaction.store.put(entry);
      await transaction.done;
      return kept;
    };
    try {
      return await withTtsTimeout(work, STEP_TIMEOUT_MS, "TTS_CACHE_TIMEOUT");
    } catch (error) {
      try {
        transaction.abort();
      } catch {
        // It has ended already.
      }
      throw error ?? new TtsError("TTS_CACHE_FAILED");
    } finally {
      database.close();
    }
  }

  return {
    async get(requestKey) {
      const key = await sha256(requestKey);
      return (await update((entries) => entries)).find((entry) => entry.key === key);
    },
    async put(requestKey, audio) {
      if (!isValidTtsAudio(audio)) return;
      const { audioBase64, mimeType, source, voice } = audio;
      const key = await sha256(requestKey);
      const entry = {
        ...{ audioBase64, mimeType, source, voice, key },
        at: Date.now(),
        bytes: 2 * audioBase64.length,
      };
      await update((entries) => [entry, ...entries.filter((other) => other.key !== key)]);
    },
  };
}
