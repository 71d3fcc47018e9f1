// @vitest-environment node
import { openDB } from "idb";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { measureAudioQuality } from "./audioQuality";
import { buildStimulusId, getSpeechTaskFormat, getSpeechTaskType } from "./taskTypes";
import { answerTo, LEARNER, NOW, OUTCOME, openDevice } from "./testSamples";

beforeEach(() => {
  for (const method of ["log", "warn"] as const) vi.spyOn(console, method).mockReturnValue();
});

const DAY_MS = 24 * 60 * 60 * 1000;
/**
 * Base64, as `saveSpeechRecording` takes it; decoded it is 5 bytes long, which the eviction test
 * counts on.
 */
const sound = btoa("sound");

describe("collecting", () => {
  test("a recording is kept with its context, and an outcome that comes before it is stored", async () => {
    const { saveSpeechRecording, completeSpeechRecording, store, rows } = openDevice();
    // Not awaited on purpose: the outcome is handed in while the recording is still being saved,
    // and must wait for the record or be merged into it.
    const saving = saveSpeechRecording("r1", sound, "audio/webm", answerTo());
    await Promise.all([saving, completeSpeechRecording("r1", OUTCOME)]);
    const [record] = await store.getAllSpeechRecords();
    expect(record).toMatchObject({
      ...{ stimulus_id: "fruit_apple_naming_L2_v1", data_tier: "free", anchor_version: null },
      ...{ response_status: "correct", asr_transcript: "苹果", response_time_ms: 831 },
      ...{ raw_audio_url: "idb://r1", collected_at: "2027-03-01T08:00:00.000Z", sync_status: "pending" },
    });
    expect(await (await store.getAudioBlob("r1"))?.blob.text()).toBe("sound");
    // Saving doesn't wait for the backend, so the rows arrive later: one for the recording and one
    // more once the outcome is known.
    await vi.waitFor(() => expect(rows).toHaveLength(2));
    const { record_id, sync_status, ...columns } = record!;
    // The row is the stored record with `record_id` renamed to `id` and without `sync_status`,
    // which exists only on the device.
    expect(rows[1]).toEqual({ id: "r1", ...columns });
  });

  test("a slow first row never replaces the outcome in the backend", async () => {
    let isFirst = true;
    const device = openDevice({
      // Holds up the first write for 30 ms and answers later ones at once. If the second didn't
      // wait for the first, the row without an outcome could land last and overwrite the judged
      // one.
      async write() {
        if (isFirst) {
          isFirst = false;
          await new Promise((done) => setTimeout(done, 30));
        }
        return undefined;
      },
    });
    const context = { sessionId: "s", patientId: LEARNER, module: "music_mit", difficulty: 1 };
    const heard = { targetResponse: "你好", asrTranscript: "", asrEngine: "gemini_v1" };
    await device.saveStandaloneRecording(new Blob(["x"]), "audio/mp4", { ...context, ...heard });
    await vi.waitFor(() => expect(device.rows).toHaveLength(2));
    // A standalone recording counts as open, although `getSpeechTaskFormat` calls the same module
    // closed. Its stimulus id is made of the module, the word "standalone" and the difficulty.
    expect(device.rows.at(-1)).toMatchObject({
      ...{ response_status: "correct", stimulus_id: "music_mit_standalone_L1_v1", task_format: "open" },
    });
  });

  test("a recording that is handed in again, because nobody could judge it, stays one sample", async () => {
    const { saveStandaloneRecording, store } = openDevice();
    const context = { sessionId: "s", patientId: LEARNER, module: "expression_intent", difficulty: 1 };
    const heard = { targetResponse: "她在浇花", asrTranscript: "", asrEngine: "gemini_v1" };
    const [first, second] = [new Blob(["她在……"]), new Blob(["她在浇花"])];
    const save = (clip: Blob) => saveStandaloneRecording(clip, "audio/mp4", { ...context, ...heard });
    const full = new DOMException("The device is full", "QuotaExceededError");
    // Only the next write fails. The error must reach the caller unchanged, and the failed clip
    // must not be remembered as saved, or the attempt below would store nothing.
    vi.spyOn(IDBObjectStore.prototype, "put").mockImplementationOnce(() => {
      throw full;
    });
    await expect(save(first)).rejects.toBe(full);
    // Three saves run at once with two clips. Both calls with the first clip must share one id, so
    // two records remain, not three.
    const ids = await Promise.all([first, first, second].map(save));
    expect(ids[0]).toBe(ids[1]);
    expect(await store.getAllSpeechRecords()).toHaveLength(2);
  });

  test("samples know where the learner stood, the sample itself not counted", async () => {
    const { saveSpeechRecording, store, clock } = openDevice();
    const sessions = ["a", "a", "b"];
    // One sample a day: two in session "a", then one in session "b".
    for (const [i, sessionId] of sessions.entries()) {
      clock.now = NOW + i * DAY_MS;
      await saveSpeechRecording(`r${i}`, sound, "audio/webm", answerTo({ sessionId }));
    }
    const contexts = (await store.getAllSpeechRecords()).map(({ session_context }) => session_context);
    // Each pair holds the days since the first session and the sessions so far. The second sample
    // finds session "a" already there and gets 1. The third, two days after the start, still gets
    // 1: "a" counts once despite its two samples, and "b" is only beginning.
    expect(contexts.map(Object.values)).toEqual([
      [0, 0],
      [1, 1],
      [2, 1],
    ]);
  });

  test("a full device says so and keeps what it has", async () => {
    const { saveSpeechRecording, store } = openDevice();
    await saveSpeechRecording("r1", sound, "audio/webm", answerTo());
    const full = new DOMException("The device is full", "QuotaExceededError");
    // Fails a single write, the first that "r2" makes; "r1" is stored by then.
    vi.spyOn(IDBObjectStore.prototype, "put").mockImplementationOnce(() => {
      throw full;
    });
    await expect(saveSpeechRecording("r2", sound, "audio/webm", answerTo())).rejects.toBe(full);
    // Nothing of "r2" may show up as a record, since its recording could not be kept.
    expect(await store.getAllSpeechRecords()).toHaveLength(1);
  });
});

test.each([
  { module: "expression_intent", taskType: "naming", format: "open" },
  { module: "music_mit", taskType: "music_therapy", format: "closed" },
  { module: "expression_phrase_practice", taskType: "unknown", format: "closed" },
])("$module is a task of the type $taskType, $format", ({ module, taskType, format }) => {
  expect([getSpeechTaskType(module), getSpeechTaskFormat(module)]).toEqual([taskType, format]);
  // The id joins the stimulus, the task type and the difficulty: for the first case it is
  // "i_naming_L3_v1".
  expect(buildStimulusId({ id: "i", difficulty: 3 }, module)).toBe(`i_${taskType}_L3_v1`);
});

/** A tenth of quiet noise, then a louder voice. */
function decoded(decibels: number, length = 1000) {
  // Turns decibels into an amplitude ratio: 20 dB gives 10 ** 1, so the voice is at 0.1 against
  // noise of 0.01. The next line then overwrites the first tenth, 100 of 1000 samples, with the
  // noise.
  const samples = new Float32Array(length).fill(0.01 * 10 ** (decibels / 20));
  samples.fill(0.01, 0, length / 10);
  return async () => ({ sampleRate: 16_000, duration: 2, getChannelData: () => samples });
}

// The pairs sit on both sides of each limit: 21 dB is quiet and 20 is not, 10 dB is normal and 9
// is not. The types also show how codecs are named, with "webm" when the type is unknown.
test.each([
  { decibels: 21, environment: "quiet", mimeType: "audio/aac", codec: "mp4" },
  { decibels: 20, environment: "normal", mimeType: "audio/mpeg", codec: "mp3" },
  { decibels: 10, environment: "normal", mimeType: "audio/ogg", codec: "ogg" },
  { decibels: 9, environment: "noisy", mimeType: "", codec: "webm" },
])("$decibels dB above the noise is $environment", async ({ decibels, environment, mimeType, codec }) => {
  // Eight bytes are 64 bits, and over the 2 seconds that `decoded` reports this makes the bitrate
  // of 32 expected below.
  const recording = new Blob(["12345678"]);
  const quality = await measureAudioQuality(recording, mimeType, undefined, decoded(decibels));
  expect(quality).toMatchObject({ snr_estimate: decibels, environment, audio_codec: codec, bitrate: 32 });
});

test("a recording too short to measure, or damaged, gets middling values; the set environment holds", async () => {
  const middling = { snr_estimate: 15, environment: "normal" };
  const recording = new Blob(["x"]);
  // A tenth of 9 samples is less than one sample, so no noise can be told from the voice. The 40
  // dB must not appear in the result.
  expect(await measureAudioQuality(recording, "", undefined, decoded(40, 9))).toMatchObject(middling);
  const damaged = () => Promise.reject(new Error("Unable to decode audio data"));
  // A clip that can't be decoded doesn't make the measurement reject. An environment that was
  // passed in is kept and marked "manual", whatever the sound says.
  expect(await measureAudioQuality(recording, "", "noisy", damaged)).toMatchObject({
    ...{ snr_estimate: 15, sample_rate: 44_100, environment: "noisy", environment_source: "manual" },
  });
});

describe("the store", () => {
  test("a database of the first version gains the assessments and keeps its samples", async () => {
    const { store } = openDevice();
    // `openDevice` hasn't opened the database yet, since the store does so at its first operation.
    // That leaves room to create the older version here.
    const old = await openDB("aphasia-speech-data", 1, {
      upgrade(database) {
        database.createObjectStore("audio_blobs", { keyPath: "record_id" });
        database.createObjectStore("speech_records", { keyPath: "record_id" });
      },
    });
    await old.put("speech_records", { record_id: "old" });
    // An open connection to version 1 would block the upgrade, and the next line would wait for
    // it.
    old.close();
    await store.saveAssessmentResult({ assessmentId: "a1", completedAt: "2027-01-01", language: "mandarin" });
    // The upgrade adds only the missing store, so the old row comes back exactly as it was put.
    expect(await store.getAllSpeechRecords()).toEqual([{ record_id: "old" }]);
    expect(await store.getAssessmentResults()).toMatchObject([{ assessmentId: "a1" }]);
    expect(await store.countAssessmentResults()).toBe(1);
  });

  test("a refused row counts as failed; a guest's sample is never sent", async () => {
    // A string from `write` is the backend's refusal; undefined means that the row was accepted.
    const device = openDevice({ write: async ({ id }) => (id === "r2" ? "row-level security" : undefined) });
    for (const id of ["r1", "r2"]) await device.saveSpeechRecording(id, sound, "audio/webm", answerTo());
    await device.saveSpeechRecording("guest", sound, "audio/webm", answerTo({ patientId: "anonymous" }));
    // The guest's sample counts as synced: it is not sent, and only a refusal counts as a failure.
    // So "r1" and the guest make 2, and "r2" is the 1.
    expect(await device.store.syncAllRecordsToSupabase()).toEqual({ synced: 2, failed: 1 });
    // "r1" was written twice, first on saving and then by the full sync.
    expect(device.rows.map(({ id }) => id)).toEqual(["r1", "r1"]);
  });

  test("uploaded recordings make room, oldest first, until enough is free; their records stay", async () => {
    const { saveSpeechRecording, store, clock } = openDevice();
    // The ids run against the alphabet, so eviction in the order of keys would wrongly start with
    // "a". By time, "c" is the oldest.
    for (const id of ["c", "b", "a", "waiting"]) {
      clock.now += 1000;
      await saveSpeechRecording(id, sound, "audio/webm", answerTo());
      // "waiting" stays pending: its recording exists nowhere else, so it must not be evicted.
      if (id !== "waiting") await store.setSpeechSyncStatus(id, "synced", `https://files/${id}`);
    }
    expect(await store.evictSyncedAudioBlobs(0)).toBe(0);
    // Each recording has 5 bytes. One frees too little for 6, two free 10, so eviction stops after
    // "c" and "b" and returns the number removed.
    expect(await store.evictSyncedAudioBlobs(6)).toBe(2);
    const kept = await Promise.all(["c", "b", "a", "waiting"].map((id) => store.getAudioBlob(id)));
    expect(kept.map((audio) => !!audio)).toEqual([false, false, true, true]);
    expect(await store.getAllSpeechRecords()).toHaveLength(4);
  });

  test("an assessment is linked to the samples of later pages", async () => {
    const { saveSpeechRecording, openPage, store } = openDevice();
    const assessed = answerTo({ sessionId: "assessment-1", dataTier: "assessment" });
    await saveSpeechRecording("r1", sound, "audio/webm", assessed);
    await saveSpeechRecording("r2", sound, "audio/webm", answerTo());
    // A second page on the same device. Only its sample gets the link: "r1" is the assessment
    // itself, and "r2" was saved on the page where the assessment took place.
    await openPage().saveSpeechRecording("r3", sound, "audio/webm", answerTo());
    const links = (await store.getAllSpeechRecords()).map((record) => record.linked_assessment_id);
    expect(links).toEqual([null, null, "assessment-1"]);
  });
});
