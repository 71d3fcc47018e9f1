/*
 * Follows one spoken answer through the speech folder and a real test server: recorded in a page,
 * judged by a scripted service, stored in the browser, uploaded, and mirrored into a database row.
 * The speech code is bundled as a plain script and added to blank pages on the server's own
 * origin, so storage and requests behave as they do in the application. Tabs of one browser
 * context share that storage, which lets the test run two uploads against each other. The same
 * learner is signed in twice over, as a client in the test and through a copied session in the
 * pages.
 */
import type { Browser } from "playwright-core";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { bundlePlainScript } from "../scripts/plainScript";
import { startTestServer, type TestServer } from "../server/testing";
import { AUTH_SESSION_KEY, createBackendClient, createMemoryStore } from "../src/core";
import type * as Speech from "../src/speech";
import { launchChromium } from "./support/browser";
import { type ScriptedServices, startScriptedServices } from "./support/services";

declare global {
  var speech: typeof Speech;
}

/** The application's speech folder, built for the backend of the test server. */
function bundleSpeech(publicKey: string): Promise<string> {
  // The key has to be stubbed before bundling, and it is known once the test server runs, so the
  // bundle is made inside the test.
  vi.stubEnv("VITE_SUPABASE_ANON_KEY", publicKey);
  return bundlePlainScript("src/speech/index.ts", "speech");
}

let services: ScriptedServices;
let server: TestServer;
let browser: Browser;

beforeAll(async () => {
  // The services come first because the server is told their origin when it starts. The server and
  // the browser don't depend on each other.
  services = await startScriptedServices();
  [server, browser] = await Promise.all([
    startTestServer({ env: { SERVICES_ORIGIN: services.origin } }),
    launchChromium(),
  ]);
});

afterAll(async () => {
  // The optional calls cover a setup that failed halfway, so that what did start is still stopped.
  await browser?.close();
  await server?.stop();
  await services?.stop();
});

async function signIn() {
  const { id, username, password } = server.accounts.learner;
  const store = createMemoryStore();
  const client = createBackendClient(server.origin, server.publicKey, store);
  const { error } = await client.auth.signInWithPassword({
    email: `${username}@accounts.example`,
    password,
  });
  if (error) throw error;
  // Signing in left the session in the memory store. It is returned as stored text, ready for the
  // `localStorage` of a page.
  return { client, learnerId: id, session: store.getItem(AUTH_SESSION_KEY)! };
}

test("a spoken answer is recorded, judged, uploaded by one of two tabs and mirrored to the backend", async () => {
  services.hear("苹果", 90);
  const { client, learnerId, session } = await signIn();
  const assessment = { user_id: learnerId, assessment_id: "a1", assessment_data: { totalScore: 80 } };
  // The second row has no assessment id and no data. It has to be left out of the results and of
  // the count at the end.
  await client.from("aphasia_assessment_records").insert([assessment, { user_id: learnerId }]);

  const context = await browser.newContext();
  const page = await context.newPage();
  page.on("dialog", (dialog) => dialog.accept());
  // Answers just the root address with an empty page; the requests below it still reach the
  // server.
  await context.route(`${server.origin}/`, (route) =>
    route.fulfill({ contentType: "text/html", body: "<!doctype html><title>Samples</title>" }),
  );
  const uploads: (string | number | undefined)[][] = [];
  context.on("response", (response) => {
    const request = response.request();
    // Notes the type and status of each upload, so that one made twice would show as an extra
    // entry.
    if (request.method() === "PUT") uploads.push([request.headers()["content-type"], response.status()]);
  });
  await page.goto(server.origin);
  const signedIn = {
    [AUTH_SESSION_KEY]: session,
    aphasia_current_user_cache: JSON.stringify({ id: learnerId }),
  };
  // The session has to be in place before the script is added, so that the speech code finds a
  // signed-in learner from the start.
  await page.evaluate((entries) => Object.assign(localStorage, entries), signedIn);
  const application = await bundleSpeech(server.publicKey);
  await page.addScriptTag({ content: application });

  const { id, type } = await page.evaluate(async (patientId) => {
    const recorder = await speech.createAudioRecorder({ onStop() {} });
    await recorder.start();
    await new Promise((done) => setTimeout(done, 600));
    const recording = await recorder.stop();
    const audioBase64 = speech.bytesToBase64(new Uint8Array(await recording.arrayBuffer()));
    const { errorAnalysis } = await speech.evaluateSpeechDetailed("苹果", audioBase64, recording.type);
    const id = await speech.saveStandaloneRecording(recording, recording.type, {
      ...{ sessionId: "gef_1", patientId, module: "aac_scenario", difficulty: 2 },
      ...{ targetResponse: "苹果", asrTranscript: errorAnalysis.actualOutput, asrEngine: "cloud_asr_v1" },
    });
    return { id, type: recording.type };
  }, learnerId);

  const otherTab = await context.newPage();
  await otherTab.goto(server.origin);
  await otherTab.addScriptTag({ content: application });
  await context.route("**/api/uploads/sign", async (route) => {
    // Long enough for the other tab to see a sample that waits.
    await new Promise((done) => setTimeout(done, 300));
    await route.continue();
  });
  const runs = await Promise.all(
    [page, otherTab].map((tab) => tab.evaluate(() => speech.syncPendingRecords())),
  );
  // Either tab may win, so the results are sorted: one tab completed the sample, the other found
  // nothing to do, and neither failed.
  expect(runs.map(({ completed, failed }) => [completed, failed]).sort()).toEqual([
    [0, 0],
    [1, 0],
  ]);
  const kept = await page.evaluate(() => speech.getAllSpeechRecords());

  // One sample makes two uploads, first the sound under its recorded type and then a JSON
  // document.
  expect(uploads).toEqual([
    [type, 200],
    ["application/json", 200],
  ]);
  // `single` gives no data unless there is exactly one row, so the poll goes on until the row
  // arrives and would not accept two.
  const readRow = async () => (await client.from("aphasia_speech_records").select("*").single()).data;
  const address = expect.stringContaining(`/aphasia/speech/user/${learnerId}/`);
  await expect.poll(readRow).toMatchObject({ raw_audio_url: address });
  // As a former version left it.
  await client
    .from("aphasia_speech_records")
    .update({ raw_audio_url: `idb://${id}` })
    .eq("id", id);
  // A newly opened page has to replace the local address in the row during its own run.
  const laterPage = await context.newPage();
  await laterPage.goto(server.origin);
  await laterPage.addScriptTag({ content: application });
  await laterPage.evaluate(() => speech.syncPendingRecords());
  const row = await readRow();
  expect(row).toMatchObject({
    ...{ id, patient_id: learnerId, asr_transcript: "苹果", response_status: "correct", difficulty_level: 2 },
    raw_audio_url: address,
  });
  // `kept` was read before the row was changed, so the address that comes back has to be that of
  // the first upload.
  expect(kept).toMatchObject([{ sync_status: "synced", raw_audio_url: row.raw_audio_url }]);
  expect(kept[0]!.audio_quality.bitrate).toBeGreaterThan(0);

  const remote = await page.evaluate(async () => ({
    samples: await speech.fetchRemoteSpeechRecords(),
    assessments: await speech.getAssessmentResults(),
    count: await speech.countAssessmentResults(),
  }));
  // The time of collection is left out of the comparison; the other fields of the local record
  // have to match the remote one.
  const { collected_at, ...sample } = kept[0]!;
  expect(remote.samples).toMatchObject([sample]);
  expect(remote.assessments).toEqual([{ assessmentId: "a1", totalScore: 80, _source: "supabase" }]);
  expect(remote.count).toBe(1);
});
