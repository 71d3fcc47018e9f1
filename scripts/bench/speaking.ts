/*
 * Measures how quickly speech is recognized when many send a clip at once, and how much longer
 * other requests take meanwhile. One clip is recorded in a browser and sent again and again. First
 * come single clips and the other requests on a quiet server; then rounds of clips sent together,
 * with the other requests going on beside them. The reported delays are the difference between the
 * two phases, so both have to use the same server and the same requests.
 */
import { randomUUID } from "node:crypto";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { sayInTones, TOY_WORDS, writeToyModel } from "../../server/recogniser/toyModel";
import { PUBLIC_KEY } from "../../server/settings";
import { launchChromium, openPage } from "../../tests/support/browser";
import type { BenchLine } from "./line";
import { startInFolder } from "./server";

const AT_ONCE = 20;
const ROUNDS = 10;
const CLIP_MS = 3000;
const SOON_MS = 500;

/** A recording as a browser makes it. */
async function record(origin: string): Promise<string> {
  const browser = await launchChromium(await sayInTones(TOY_WORDS.zh.slice(0, 8)));
  const page = await openPage(browser, origin);
  // The function runs in the page and sees nothing of this module, so the length is passed in as
  // an argument.
  const clip = await page.evaluate(async (ms) => {
    const recorder = new MediaRecorder(await navigator.mediaDevices.getUserMedia({ audio: true }));
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.start();
    await new Promise((done) => setTimeout(done, ms));
    // The listener is set before stop() is called. The recorder hands out its last data before the
    // "stop" event, so the parts are complete after this wait.
    const stopped = new Promise((done) => recorder.addEventListener("stop", done));
    recorder.stop();
    await stopped;
    const bytes = new Uint8Array(await new Blob(parts).arrayBuffer());
    // The clip leaves the page as text. btoa takes characters up to 255, so each byte becomes one
    // character first.
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(""));
  }, CLIP_MS);
  await browser.close();
  return clip;
}

/**
 * Takes the value at a share of the sorted times: of 200 times, 0.95 gives index 189, and of 10
 * times, 0.5 gives index 4, the lower middle. Empty lists have no such value.
 */
const at = (part: number, times: readonly number[]) =>
  [...times].sort((a, b) => a - b)[Math.floor(part * (times.length - 1))]!;

/** Many who speak at the same moment, and what everybody else waits meanwhile. The model is the toy one. */
export async function benchSpeaking(): Promise<BenchLine[]> {
  const folder = await mkdtemp(join(tmpdir(), "bench-speaking-"));
  await writeToyModel(join(folder, "recogniser"));
  const { origin, stop } = await startInFolder(folder);
  const audioBase64 = await record(origin);

  // Posts when there is a body and gets otherwise. The time runs until the whole answer is read,
  // and a failed request throws, so that a quick refusal never counts as a quick answer.
  async function time(path: string, body?: object, token?: string) {
    const started = performance.now();
    const answer = await fetch(origin + path, {
      method: body ? "POST" : "GET",
      headers: {
        apikey: PUBLIC_KEY,
        "Content-Type": "application/json",
        ...(token && { Authorization: `Bearer ${token}` }),
      },
      body: body && JSON.stringify(body),
    });
    const content = await answer.text();
    if (!answer.ok) throw new Error(`${path}: ${answer.status} ${content}`);
    return { ms: performance.now() - started, content };
  }
  const speak = async () => {
    const { ms, content } = await time("/api/ai/asr", {
      audioBase64,
      mimeType: "audio/webm",
      lang: "mandarin",
    });
    // An empty text would mean that the time says nothing about recognizing, so it ends the run.
    if (!JSON.parse(content).text) throw new Error("nothing was heard");
    return ms;
  };

  const account = { email: "speaker@accounts.example", password: "speaker-secret" };
  const signedUp = JSON.parse((await time("/auth/v1/signup", account)).content);
  const [id, token] = [signedUp.user.id, signedUp.access_token];
  // The profile is made with the new account's token, before any record is stored for that user.
  await time(
    "/rest/v1/profiles",
    { id, username: "speaker", name: "speaker", id_number: "codespeaker" },
    token,
  );
  // These are functions, so each call sends a new request and each stored record gets an id of its
  // own. The order of the keys ties the times in waits to the names in the report.
  const others = {
    "a page": () => time("/"),
    "a prompt": () => time("/api/ai/tts", { text: "苹果", languageHint: "zh" }),
    "storing a record": () =>
      time(
        "/rest/v1/aphasia_training_history",
        { id: randomUUID(), user_id: id, module: "图片命名", total_score: 80, details: [] },
        token,
      ),
  };
  // Asks one after the other with a pause of 20 ms after each, so it adds little load itself. The
  // end is checked between rounds, so a round that has begun is finished.
  const waits = async (isOver: () => boolean) => {
    const times = Object.keys(others).map((): number[] => []);
    while (!isOver()) {
      for (const [place, ask] of Object.values(others).entries()) times[place]!.push((await ask()).ms);
      await wait(20);
    }
    return times;
  };

  // One clip and one of each other request go first without being counted, so that what happens
  // only once doesn't distort the quiet times.
  await speak();
  const alone: number[] = [];
  for (let round = 0; round < ROUNDS; round++) alone.push(await speak());
  for (const ask of Object.values(others)) await ask();
  const quietUntil = Date.now() + 5000;
  const quiet = await waits(() => Date.now() > quietUntil);
  const together: number[] = [];
  let isOver = false;
  // Not awaited here: it has to run beside the rounds below, and it ends only after isOver is set.
  // Awaiting it any earlier would wait forever.
  const busy = waits(() => isOver);
  for (let round = 0; round < ROUNDS; round++) {
    // A round is over when its slowest clip is, so at most 20 clips are under way at a time. Ten
    // rounds give 200 times.
    together.push(...(await Promise.all(Array.from({ length: AT_ONCE }, speak))));
  }
  isOver = true;
  const meanwhile = await busy;
  await stop();
  await rm(folder, { recursive: true, force: true });

  // With 190 of 200 clips within 500 ms this is 0.95, shown as 95.0 %.
  const share = together.filter((ms) => ms <= SOON_MS).length / together.length;
  return [
    {
      name: `${AT_ONCE} speak at once`,
      value: `${(100 * share).toFixed(1)} % heard within 0.5 s (95 % in ${at(0.95, together).toFixed(0)} ms, one alone in ${at(0.5, alone).toFixed(0)} ms)`,
      goal: "95 %",
    },
    ...Object.keys(others).map((name, place) => {
      const [before, then] = [quiet[place]!, meanwhile[place]!];
      // Subtracts the same percentile of both phases, not single requests from each other. The
      // result can be negative if the quiet phase happened to be slower.
      const more = (part: number) => `${(at(part, then) - at(part, before)).toFixed(0)} ms`;
      return {
        name: `${name}, meanwhile`,
        value: `${more(0.5)} longer (95 %: ${more(0.95)})`,
        goal: "50 ms",
      };
    }),
  ];
}
