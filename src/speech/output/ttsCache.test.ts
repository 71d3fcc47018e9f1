/*
 * Checks the clip cache against an in-memory IndexedDB, which this import installs globally, and
 * the pruning rule on plain arrays. Each cache test uses a database name of its own, so no entries
 * pass between them. Where the cache's answer alone proves too little, a test opens the same
 * database directly and counts what is stored.
 */
import "fake-indexeddb/auto";
import { openDB } from "idb";
import { afterEach, describe, expect, test, vi } from "vitest";
import {
  openTtsAudioCache,
  pruneTtsCacheEntries,
  TTS_CACHE_MAX_AGE_MS,
  TTS_CACHE_MAX_BYTES,
  type TtsCacheEntry,
} from "./ttsCache";

afterEach(() => void vi.useRealTimers());

/**
 * Decodes to five bytes, the shortest MPEG clip that passes validation, which asks for more than
 * four.
 */
const clip = { audioBase64: btoa("ID3xx"), mimeType: "audio/mpeg", source: "s", voice: "v" } as const;
const NOW = 1_800_000_000_000;
const entry = (key: string, age: number, bytes = 16): TtsCacheEntry => ({
  ...clip,
  key,
  at: NOW - age,
  bytes,
});

describe("the cache", () => {
  test("gives back a clip until it is a week old", async () => {
    // Only the date is faked: the database needs real timers to finish its work.
    vi.useFakeTimers({ toFake: ["Date"], now: NOW });
    const cache = openTtsAudioCache("week");
    await cache.put("request", clip);
    expect(await cache.get("request")).toMatchObject({
      ...clip,
      at: NOW,
      bytes: 2 * clip.audioBase64.length,
    });
    expect(await cache.get("another")).toBeUndefined();
    // The age now equals the limit exactly, and a clip must be younger than that to stay.
    vi.setSystemTime(NOW + TTS_CACHE_MAX_AGE_MS);
    expect(await cache.get("request")).toBeUndefined();
    const database = await openDB("week");
    // Reading prunes too, so the expired clip is gone from the store and not merely withheld.
    expect(await database.count("audio")).toBe(0);
    database.close();
  });

  test("keeps one clip for each request and no damaged one", async () => {
    const cache = openTtsAudioCache("one");
    await cache.put("request", clip);
    await cache.put("request", { ...clip, source: "newer" });
    await cache.put("damaged", { ...clip, audioBase64: "" });
    expect(await cache.get("request")).toMatchObject({ source: "newer" });
    const database = await openDB("one");
    // The second clip replaced the first under the same digest, and the damaged one was never
    // written.
    expect(await database.count("audio")).toBe(1);
    database.close();
  });

  test("fails when the database cannot be opened", async () => {
    // The cache asks for version 1, and IndexedDB refuses to open a database at a lower version
    // than it has.
    const newer = await openDB("held", 2);
    await expect(openTtsAudioCache("held").get("request")).rejects.toBeDefined();
    newer.close();
  });
});

describe("pruning keeps", () => {
  const keys = (entries: TtsCacheEntry[]) => pruneTtsCacheEntries(entries, NOW).map(({ key }) => key);

  test("the newest 512", () => {
    // A higher number means a younger entry: 599 has age 1, and 599 down to 88 are 512 entries.
    const kept = keys(Array.from({ length: 600 }, (_, i) => entry(`${i}`, 600 - i)));
    expect([kept.length, kept[0], kept.at(-1)]).toEqual([512, "599", "88"]);
  });

  test("the newest up to the first that does not fit", () => {
    const half = TTS_CACHE_MAX_BYTES / 2;
    // Sorted by age, a and b fill the limit exactly, which still fits. The clip c goes over it,
    // and everything older than c goes with it.
    expect(keys([entry("small", 4), entry("c", 3, half), entry("b", 2, half), entry("a", 1, half)])).toEqual([
      "a",
      "b",
    ]);
  });
});
