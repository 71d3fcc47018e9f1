// @vitest-environment node
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { createSignedUpload } from "./signedUpload";
import { createSpeechDataSync } from "./speechDataSync";
import { answerTo, LEARNER, NOW, OUTCOME, openDevice } from "./testSamples";

// Many tests provoke failures that get logged, and this keeps them out of the test output.
beforeEach(() => {
  for (const method of ["log", "warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
// Runs after a failed test too, so faked timers can't leak into the next one.
afterEach(() => void vi.useRealTimers());

/**
 * A number is an HTTP status, and the pair adds headers to it. "no network" makes the request
 * fail, while "silence" leaves it unanswered for good.
 */
type Answer = number | "no network" | "silence" | [status: number, headers: Record<string, string>];

interface SetUp {
  /** What the signing service answers in turn before it gives in. */
  signing?: Answer[];
  /** The same for the storage. */
  storing?: Answer[];
  isOnline?: boolean;
  usagePercent?: number;
  /**
   * Runs before the storage answers each upload, which lets a test change a sample in the middle
   * of a run.
   */
  whileStoring?: () => Promise<void>;
  /** What the backend says to a sample's row. */
  write?: () => Promise<string | undefined>;
}

/**
 * Plays one scripted answer. When the script is used up, or says 200, the normal response is built
 * instead, so a list holds only the troubles that come first.
 */
async function reply(answer: Answer | undefined, otherwise: () => Response): Promise<Response> {
  if (answer === "silence") return new Promise(() => {});
  // The same kind of error that fetch throws when it can't reach a server.
  if (answer === "no network") throw new TypeError("Failed to fetch");
  if (Array.isArray(answer)) return new Response("busy", { status: answer[0], headers: answer[1] });
  return answer && answer !== 200 ? new Response("busy", { status: answer }) : otherwise();
}

/** A device whose samples go to a storage that writes down what it gets. */
function setUp({
  signing = [],
  storing = [],
  isOnline = true,
  usagePercent = 1,
  whileStoring,
  write,
}: SetUp = {}) {
  const device = openDevice({ write });
  const signed: Record<string, unknown>[] = [];
  const stored: { type: string; text: string }[] = [];
  const waits: number[] = [];
  // Notes the wait and returns at once, so retries cost no time and their delays can be compared
  // exactly.
  const wait = async (milliseconds: number) => void waits.push(milliseconds);
  const uploads = createSignedUpload({
    async fetch(url, init) {
      // Any other address is taken for the storage.
      if (url === "/api/uploads/sign") {
        signed.push(JSON.parse(String(init?.body)));
        // Numbered by request, refused ones included: after two refusals the third request gets
        // key-3. The tests read the number of attempts from this.
        const objectKey = `key-${signed.length}`;
        return reply(signing.shift(), () =>
          Response.json({ signedUrl: `https://put/${objectKey}`, objectKey, host: "https://files" }),
        );
      }
      await whileStoring?.();
      const request = new Request(url, init);
      const upload = { type: request.headers.get("Content-Type")!, text: await request.text() };
      // Only an accepted upload is written down, since a scripted failure never calls this
      // function.
      return reply(storing.shift(), () => {
        stored.push(upload);
        return new Response();
      });
    },
    getHeaders: async (headers) => headers,
    now: () => NOW,
    wait,
  });
  const sync = createSpeechDataSync({
    ...{ store: device.store, uploads, isOnline: () => isOnline, wait, getLearnerId: () => LEARNER },
    // The default of 1 percent keeps the clearing of space out of the other tests.
    getSpeechStorageEstimate: async () => ({ usedBytes: 0, quotaBytes: 1, usagePercent }),
    runInOneTab: (work) => work(),
  });
  // The sound is handed over in Base64, so the storage should receive the plain text "sound".
  const record = (id: string) => device.saveSpeechRecording(id, btoa("sound"), "audio/webm", answerTo());
  return { ...device, ...sync, signed, stored, waits, record };
}

describe("a run", () => {
  test("uploads the sound, then the record with the outcome that came in meanwhile", async () => {
    const whileStoring = vi.fn(async () => {});
    const page = setUp({ whileStoring });
    await page.record("r1");
    // Set only after the recording is saved and used just once, so the outcome arrives during the
    // first upload, that of the sound.
    whileStoring.mockImplementationOnce(() => page.completeSpeechRecording("r1", OUTCOME));
    expect(await page.syncPendingRecords()).toEqual({ total: 1, completed: 1, failed: 0, inProgress: false });
    const scope = { app: "aphasia", scopeType: "user", scopeId: LEARNER };
    // The order matters: the sound has to be stored first, because the record carries its address.
    expect(page.signed).toEqual([
      { ...scope, resourceType: "speech", contentType: "audio/webm" },
      { ...scope, resourceType: "metadata", contentType: "application/json" },
    ]);
    expect(page.stored[0]).toEqual({ type: "audio/webm", text: "sound" });
    // Checked twice, in the uploaded record and in the local one. It holds the sound's address,
    // key-1, and the outcome that arrived after the run had begun.
    const uploaded = { raw_audio_url: "https://files/key-1", sync_status: "synced", asr_transcript: "苹果" };
    expect(JSON.parse(page.stored[1]!.text)).toMatchObject(uploaded);
    expect(await page.store.getSpeechRecord("r1")).toMatchObject(uploaded);
  });

  test("tells the backend where the recordings are, also those that were uploaded before it did", async () => {
    const page = setUp();
    await page.record("old");
    await page.store.setSpeechSyncStatus("old", "synced", "https://files/old");
    // The row is sent in the background. Without this wait it could arrive after the outdated one
    // added next and hide it.
    await vi.waitFor(() => expect(page.rows.at(-1)?.raw_audio_url).toBe("https://files/old"));
    // A row as it was left when nobody told the backend the address: it still points into the
    // device.
    page.rows.push({ id: "old", raw_audio_url: "idb://old" });
    await page.record("new");
    await page.syncPendingRecords();
    // When an id occurs more than once, the last row wins, so the outdated one counts until a
    // newer one arrives.
    const addresses = () => Object.fromEntries(page.rows.map((row) => [row.id, row.raw_audio_url]));
    await vi.waitFor(() =>
      expect(addresses()).toEqual({ old: "https://files/old", new: "https://files/key-1" }),
    );
  });

  test("goes on after a sample that fails, which then waits for the next run", async () => {
    // The first sample uses up all three refusals, so the third sample meets a storage that works
    // again.
    const page = setUp({ storing: [500, 500, 500] });
    for (const id of ["r1", "r2", "r3"]) await page.record(id);
    // Nothing is left of the second sample's sound, so the storage refuses the first one three times.
    await page.store.deleteAudioBlob("r2");
    expect(await page.syncPendingRecords()).toMatchObject({ total: 3, completed: 1, failed: 2 });
    // Three attempts have two pauses between them. The sample without sound adds none.
    expect(page.waits).toEqual([2000, 4000]);
    const waiting = await page.store.getPendingSpeechRecords();
    // Both failed samples are back at "pending" instead of being left at "uploading".
    expect(waiting.map(({ record_id, sync_status }) => [record_id, sync_status])).toEqual([
      ["r1", "pending"],
      ["r2", "pending"],
    ]);
  });

  test("also sends the rows that didn't get through when their answers were judged", async () => {
    let isReachable = false;
    // The backend reports a failure by returning a message, not by throwing. Undefined means the
    // row was taken.
    const page = setUp({ write: async () => (isReachable ? undefined : "Failed to fetch") });
    await page.record("r1");
    await page.completeSpeechRecording("r1", OUTCOME);
    await page.syncPendingRecords();
    expect(page.rows).toEqual([]);
    isReachable = true;
    await page.syncPendingRecords();
    // The row that gets through carries the outcome, though its earlier sendings had all failed.
    expect(page.rows).toEqual([expect.objectContaining({ id: "r1", asr_transcript: "苹果" })]);
    await page.syncPendingRecords();
    expect(page.rows).toHaveLength(1);
  });

  test("asked for twice at once runs once; offline it doesn't run", async () => {
    const page = setUp();
    await page.record("r1");
    const [first, second] = await Promise.all([page.syncPendingRecords(), page.syncPendingRecords()]);
    // The second call returns at once and says that a run is in progress. Two uploads, one sound
    // and one record, show that the sample went out once.
    expect([first.completed, second.inProgress, page.stored.length]).toEqual([1, true, 2]);

    const offline = setUp({ isOnline: false });
    await offline.record("r1");
    expect(await offline.syncPendingRecords()).toMatchObject({ total: 0, inProgress: false });
    expect(await offline.uploadAssessmentToOSS(LEARNER, "a", {})).toBeNull();
    // Offline, not even the signing service is asked.
    expect(offline.signed).toEqual([]);
  });

  test("on a device that is nearly full deletes the uploaded sound", async () => {
    const page = setUp({ usagePercent: 81 });
    await page.record("r1");
    await page.syncPendingRecords();
    // The sample was uploaded in this same run, so its sound may already go when space is cleared.
    expect(await page.store.getAudioBlob("r1")).toBeUndefined();
  });
});

describe("signing is asked for again", () => {
  // Retry-After may hold seconds or an HTTP date, and both forms are tried below.
  const busyUntil = (value: string): Answer => [503, { "Retry-After": value }];
  // This format drops milliseconds, so a wait of exactly 3000 needs a NOW on a full second.
  const inThreeSeconds = new Date(NOW + 3000).toUTCString();
  const longAgo = new Date(NOW - 3000).toUTCString();

  // The waits double from 500 unless the service names one. Its wish is capped, so 60 seconds
  // become 5000 ms, a time already past gives 0, and an unreadable value falls back to 500.
  test.each([
    { name: "after growing waits", signing: [503, "no network"] as Answer[], waits: [500, 1000] },
    { name: "when the service says", signing: [busyUntil("2"), busyUntil("60")], waits: [2000, 5000] },
    {
      name: "at the time it names",
      signing: [busyUntil(inThreeSeconds), busyUntil(longAgo)],
      waits: [3000, 0],
    },
    { name: "soon when the time can't be read", signing: [busyUntil("soon")], waits: [500] },
  ])("$name", async ({ signing, waits }) => {
    const page = setUp({ signing });
    // Each wait is followed by one more request, so two waits end with key-3.
    expect(await page.uploadAssessmentToOSS(LEARNER, "a", {})).toBe(`https://files/key-${waits.length + 1}`);
    expect(page.waits).toEqual(waits);
  });

  // A 403 won't change by asking again, whereas a 503 may. Either way the caller gets null and no
  // error.
  test.each([
    { name: "not after a refusal", signing: [403] as Answer[], calls: 1 },
    { name: "at most three times", signing: [503, 503, 503] as Answer[], calls: 3 },
  ])("$name", async ({ signing, calls }) => {
    const page = setUp({ signing });
    expect(await page.uploadAssessmentToOSS(LEARNER, "a", {})).toBeNull();
    expect(page.signed).toHaveLength(calls);
  });
});

test("a signing service that hangs is given up, and asked again", async () => {
  // Only these two are faked, so whatever else the code waits for goes on as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const page = setUp({ signing: ["silence"] });
  const uploading = page.uploadAssessmentToOSS(LEARNER, "a", {});
  // The asynchronous form lets promises settle between timers, which the second request needs.
  // Fifteen seconds are enough for the first to be given up.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await uploading).toBe("https://files/key-2");
});

test("the first run still comes after a stop, and no other", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  const page = setUp();
  // An empty list leaves nothing to upload, and the calls to this method count the runs.
  const asked = vi.spyOn(page.store, "getPendingSpeechRecords").mockResolvedValue([]);
  page.startAutoSync(5);
  vi.advanceTimersByTime(1000);
  // Stopped one second after the start. Two seconds later the first run has still taken place.
  page.stopAutoSync();
  vi.advanceTimersByTime(2000);
  expect(asked).toHaveBeenCalledTimes(1);
  // An hour without another call shows that the repetition was really stopped.
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(asked).toHaveBeenCalledTimes(1);
});
