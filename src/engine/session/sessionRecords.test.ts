/*
 * Checks the event log and the session recorder by what ends up in `localStorage`: the digest, the
 * way old records give way to new ones, the snapshots, and the finishing of a session. Where a
 * full store or an endless digest is needed, the test passes in its own; elsewhere the defaults
 * run.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { GEFItemResult, GEFSessionConfig, GEFSessionRecord } from "../types";
import { createEventLog, GEF_SNAPSHOT_KEY_PREFIX } from "./eventLog";
import {
  computeIntegrityHash,
  createSessionRecorder,
  GEF_SESSIONS_STORAGE_KEY,
  saveGEFSessionRecord,
} from "./sessionRecords";

beforeEach(() => localStorage.clear());

/**
 * Read from the stored text, oldest first, so the tests see what was written and not what a
 * function returned.
 */
const storedIds = () =>
  JSON.parse(localStorage.getItem(GEF_SESSIONS_STORAGE_KEY) ?? "[]").map(
    (record: GEFSessionRecord) => record.sessionId,
  );
/**
 * Saving needs `auditTrail` to be a list, since it goes through the events to take out recordings.
 */
const record = (sessionId: string) => ({ sessionId, auditTrail: [] }) as unknown as GEFSessionRecord;
const result = {
  itemId: "fruit_apple",
  target: "苹果",
  finalInput: "苹果",
  passed: true,
  adaptiveScore: 95,
  responseTimeMs: 3200,
  timestamp: 1,
} as GEFItemResult;
const config = {
  sessionId: "s",
  module: "expression_naming",
  lang: "mandarin",
  items: [],
} as unknown as GEFSessionConfig;

test("the digest covers the six fields that make a result, in their order", async () => {
  // A second way to the same digest, so the expected value doesn't come from the code under test.
  const sha256 = async (text: string) =>
    Buffer.from(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text))).toString("hex");
  expect(await computeIntegrityHash([])).toBe(await sha256("[]"));
  const digest = await computeIntegrityHash([result]);
  expect(digest).toBe(
    await sha256(
      '[{"id":"fruit_apple","target":"苹果","input":"苹果","passed":true,"score":95,"time":3200}]',
    ),
  );
  // The timestamp isn't digested, so changing it changes nothing; one millisecond more of response
  // time does.
  expect(await computeIntegrityHash([{ ...result, timestamp: 2 }])).toBe(digest);
  expect(await computeIntegrityHash([{ ...result, responseTimeMs: 3201 }])).not.toBe(digest);
});

test("the newest 100 records are kept", () => {
  // s0 to s100 are 101 records, so s0 has to go.
  for (let i = 0; i < 101; i++) saveGEFSessionRecord(record(`s${i}`));
  expect(storedIds()).toHaveLength(100);
  expect([storedIds()[0], storedIds().at(-1)]).toEqual(["s1", "s100"]);
});

test("long records leave room for the training history", () => {
  // Each record has a little over 300,000 characters. Three stay below the limit of a million and
  // a fourth passes it, so from s4 on each new one costs the oldest.
  const long = (id: string) => ({ ...record(id), auditTrail: [{ data: "x".repeat(300_000) }] as never });
  for (const id of ["s1", "s2", "s3", "s4", "s5"]) saveGEFSessionRecord(long(id));
  expect(storedIds()).toEqual(["s3", "s4", "s5"]);
});

test("a full store gives up its oldest records; what else it holds stays", () => {
  // One of these records takes 34 characters as JSON. Three with commas and brackets make 106 and
  // fit; four make 141 and don't.
  const capacity = 120;
  const store = {
    ...{ length: 0, key: () => null, removeItem: () => {} },
    getItem: (key: string) => localStorage.getItem(key),
    setItem: (key: string, value: string) => {
      if (value.length > capacity) throw new DOMException("full", "QuotaExceededError");
      localStorage.setItem(key, value);
    },
  };
  for (const id of ["s1", "s2", "s3", "s4", "s5"]) saveGEFSessionRecord(record(id), store);
  expect(storedIds()).toEqual(["s3", "s4", "s5"]);
  // This id alone has 260 characters, so the record doesn't fit even by itself. Each write fails,
  // and the list from before stays as it was.
  saveGEFSessionRecord(record("far too long ".repeat(20)), store);
  expect(storedIds()).toEqual(["s3", "s4", "s5"]);
});

// The first isn't JSON at all; the other two are valid JSON but no list.
test.each(["{broken", '"text"', "null"])(
  "an unreadable list (%s) doesn't cost the next session",
  (stored) => {
    // The warning is expected here and kept out of the test's output.
    vi.spyOn(console, "warn").mockImplementationOnce(() => {});
    localStorage.setItem(GEF_SESSIONS_STORAGE_KEY, stored);
    saveGEFSessionRecord(record("s1"));
    expect(storedIds()).toEqual(["s1"]);
  },
);

test("every tenth event renews the session's snapshot, without recordings", () => {
  const log = createEventLog();
  const key = `${GEF_SNAPSHOT_KEY_PREFIX}s`;
  const say = () => log.logGEFEvent("s", "item_input_received", { inputType: "speech", inputValue: "AUDIO" });
  // Nine events write nothing yet; the tenth writes all ten.
  for (let i = 0; i < 9; i++) say();
  expect(localStorage.getItem(key)).toBeNull();
  say();
  expect(JSON.parse(localStorage.getItem(key)!)).toHaveLength(10);
  expect(localStorage.getItem(key)).not.toContain("AUDIO");
  // The recording is blanked in a copy, so the log in memory still has it.
  expect(log.getGEFEvents("s")[9]?.data.inputValue).toBe("AUDIO");
  log.clearGEFEvents("s");
  expect([localStorage.getItem(key), log.getGEFEvents("s")]).toEqual([null, []]);
});

test("of two requests to finish a session only the first gets its record", async () => {
  const recorder = createSessionRecorder();
  recorder.openGEFSession(config);
  recorder.recordGEFItemResult("s", result);
  // Both calls start before either is awaited. The first takes the session off the open ones
  // before it waits for the digest, so the second finds none.
  const [first, second] = await Promise.all([
    recorder.finalizeGEFSession("s"),
    recorder.finalizeGEFSession("s"),
  ]);
  expect(first?.itemResults).toEqual([result]);
  expect(first?.auditTrail.map(({ type }) => type)).toEqual([
    "session_start",
    "item_completed",
    "session_end",
  ]);
  expect(second).toBeUndefined();
  expect(storedIds()).toEqual(["s"]);
});

test("a page left while the digest is being made stores the record without it", async () => {
  // This digest never settles, so only leaving the page can finish the record. The listener is in
  // place by the time the event is sent, because `finalizeGEFSession` runs up to its first wait at
  // once.
  const recorder = createSessionRecorder({ digest: () => new Promise(() => {}) });
  recorder.openGEFSession(config);
  const finished = recorder.finalizeGEFSession("s");
  window.dispatchEvent(new Event("pagehide"));
  expect((await finished)?.integrityHash).toBe("hash_unavailable");
  expect(storedIds()).toEqual(["s"]);
});
