/*
 * Loads a running server with several hundred simulated learners and reports how quickly it
 * answers them. Accounts, roles and spoken prompts are prepared first, without being timed. Then
 * each learner arrives at a random moment, signs in, opens the page and either trains alone or
 * shares a cloud room with a guide until a common end. Requests go through one helper, which
 * collects durations and failures in two maps by kind, and these maps become the report lines once
 * everyone has finished.
 */
import { randomUUID } from "node:crypto";
import { setTimeout as wait } from "node:timers/promises";
import { PUBLIC_KEY } from "../../server/settings";
import { CONCEPT_BANK } from "../../src/content";
import { getLexicon } from "../../src/language";
import type { BenchLine } from "./line";

const LEARNERS = 400;
/** So many of them practise in a cloud room, each with a guide who looks on. */
const IN_ROOMS = 40;
/**
 * Arrivals are spread over the first minute, but the end is the same for everyone: who arrives
 * after 60 s has 90 s left.
 */
const ARRIVAL_MS = 60_000;
const DURATION_MS = 150_000;
/** From a question to the tap on its answer, and on to the next one. */
const ITEM_MS = [5000, 9000] as const;
/**
 * With 5 to 9 s of waiting after each prompt, five items make a training last at least 25 s.
 */
const ITEMS = 5;
const POLL_MS = 1500;
/**
 * The report line spells this limit out as 0.5 s, so the two have to be changed together.
 */
const SOON_MS = 500;
/**
 * Limits the preparation alone. The learners themselves run side by side without such a limit.
 */
const AT_ONCE = 8;

const within = ([least, most]: readonly [number, number]) => least + Math.random() * (most - least);
const WORDS = getLexicon("mandarin").map(({ word }) => word);
/**
 * Without the leading folder the names fit behind the storage path that train asks for.
 */
const PICTURES = CONCEPT_BANK.map(({ imageUrl }) => imageUrl.replace("/images/", ""));
const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)]!;

const PROMPT = {
  provider: "dashscope",
  format: "mp3",
  sample_rate: 24000,
  volume: 80,
  rate: 0.86,
  languageHint: "zh",
};

/**
 * Eight workers take from one queue until it is empty. Checking the length and shifting happen
 * with no await between them, so no item is taken twice. Results stand in the order in which they
 * were finished, not in that of the list, and a rejected piece of work rejects the whole.
 */
async function inParallel<From, To>(list: readonly From[], work: (one: From) => Promise<To>): Promise<To[]> {
  const [queue, done]: [From[], To[]] = [[...list], []];
  const takeNext = async () => {
    while (queue.length > 0) done.push(await work(queue.shift()!));
  };
  await Promise.all(Array.from({ length: AT_ONCE }, takeNext));
  return done;
}

/** What a learner's page asks of the server, from signing in to the end of a training: written down from a browser. */
export async function measureLearners(origin: string, secretKey: string): Promise<BenchLine[]> {
  const times = new Map<string, number[]>();
  const failures = new Map<string, number>();

  // Sends a POST when there is a body and a GET otherwise, and returns the parsed JSON or null. A
  // kind of null marks preparation: its duration isn't kept, though its failures are still
  // counted. Callers have to cope with null, since failures, empty bodies and audio or pictures
  // all give it.
  async function call(kind: string | null, path: string, body?: object, token?: string) {
    const started = performance.now();
    const answer = await fetch(origin + path, {
      method: body ? "POST" : "GET",
      headers: {
        apikey: token === secretKey ? secretKey : PUBLIC_KEY,
        "Content-Type": "application/json",
        ...(token && { Authorization: `Bearer ${token}` }),
      },
      body: body && JSON.stringify(body),
    }).catch(() => null);
    // Reading the whole body here makes the measured time run to the last byte and not just to the
    // headers.
    const content = await answer?.arrayBuffer().catch(() => null);
    const isAnswered = answer?.ok && content;
    // A request that got no response at all has no status and is counted under "undefined".
    if (!isAnswered)
      failures.set(`${kind} ${answer?.status}`, (failures.get(`${kind} ${answer?.status}`) ?? 0) + 1);
    if (kind && !times.has(kind)) times.set(kind, []);
    // A failure counts as endlessly slow. It stays in the total, lies beyond the limit and sorts
    // to the end, so failing quickly can't improve the figures.
    if (kind) times.get(kind)!.push(isAnswered ? performance.now() - started : Infinity);
    const isJson = answer?.headers.get("content-type")?.includes("json");
    return isAnswered && isJson && content.byteLength ? JSON.parse(Buffer.from(content).toString()) : null;
  }

  type Account = { name: string; id: string; token: string };
  // Address and password are built from the name alone, and signIn builds them the same way, so
  // the two have to stay alike. The profile is stored with the new account's own token.
  async function signUp(name: string): Promise<Account> {
    const account = { email: `${name}@accounts.example`, password: `${name}-secret` };
    const { user, access_token: token } = await call(null, "/auth/v1/signup", account);
    await call(
      null,
      "/rest/v1/profiles",
      { id: user.id, username: name, name, id_number: `code${name}` },
      token,
    );
    return { name, id: user.id, token };
  }
  async function signIn({ name }: Account): Promise<string> {
    const account = { email: `${name}@accounts.example`, password: `${name}-secret` };
    // Gives undefined when the server refuses, and practise then leaves this learner out.
    return (await call("signing in", "/auth/v1/token?grant_type=password", account))?.access_token;
  }

  async function openPage({ id }: Account, token: string) {
    const ask = (path: string, body?: object) => call("opening the page", `/rest/v1/${path}`, body, token);
    // The profile comes first and alone; the other four requests start together once it has been
    // answered. All five are timed under one kind.
    await ask(
      `profiles?select=*,account_codes(id_number),medical_records(*),aphasia_assessment_records(id,date,content,images)&id=eq.${id}`,
    );
    await Promise.all([
      ask(
        `aphasia_training_history?select=*&user_id=eq.${id}&date=gte.2027-01-01T00:00:00Z&order=date.desc&offset=0&limit=100`,
      ),
      ask(`aphasia_training_plans?select=*&user_id=eq.${id}&order=created_at.desc&limit=1`),
      ask("rpc/find_missing_room_results", { p_patient_user_id: id }),
      ask(
        `aphasia_speech_records?select=id&patient_id=eq.${id}&raw_audio_url=like.idb:%25&order=id.asc&offset=0&limit=5000`,
      ),
    ]);
  }

  async function train({ id }: Account, token: string) {
    // Words and pictures are drawn with repetition, so one training may ask for the same one
    // twice.
    const words = Array.from({ length: ITEMS }, () => pick(WORDS));
    const pictures = words.map(() => pick(PICTURES));
    // The pictures are fetched together before the first question, while the prompts below come
    // one by one with the learner's thinking time between them.
    await Promise.all(
      pictures.map((name) => call("a picture", `/storage/v1/object/public/app-assets/${name}`)),
    );
    for (const text of words) {
      await call("a spoken prompt", "/api/ai/tts", { ...PROMPT, text }, token);
      await wait(within(ITEM_MS));
    }
    const details = words.map((word) => ({ word, score: 80, errorType: "correct", duration: 4 }));
    const record = {
      id: randomUUID(),
      user_id: id,
      module: "词汇理解",
      total_score: 80,
      accuracy: 80,
      details,
    };
    // The record is stored before the plans are read, and the three requests share one kind in the
    // report.
    await call("storing a training", "/rest/v1/aphasia_training_history", record, token);
    const plans = `/rest/v1/aphasia_training_plans?select=*&user_id=eq.${id}`;
    await call("storing a training", `${plans}&order=created_at.desc&limit=1`, undefined, token);
    await call("storing a training", plans, undefined, token);
  }

  // Polls for events after the last one seen until the common end. Learner and guide both run
  // this, each with their own token and position.
  async function stayInRoom(roomId: string, { id }: Account, token: string, isGuide: boolean, until: number) {
    let seq = 0;
    // The end is looked at between rounds, so a round that has begun is still completed.
    for (let count = 1; Date.now() < until; count++) {
      const query = `select=*&room_id=eq.${roomId}&seq=gt.${seq}&order=seq.asc&limit=200`;
      const events = await call("a room's poll", `/rest/v1/cloud_room_events?${query}`, undefined, token);
      // Events 4, 5 and 6 move the position to 6, and the next poll asks for what comes after. An
      // empty or failed poll leaves it where it was, so nothing is skipped.
      seq = events?.at(-1)?.seq ?? seq;
      const event = {
        room_id: roomId,
        client_event_id: randomUUID(),
        sender_id: id,
        event_type: "training.next_item",
      };
      const sender_role = isGuide ? "therapist" : "patient";
      // Every fifth round also sends an event, which makes one about every 7.5 s plus the time the
      // requests take.
      if (count % 5 === 0)
        await call("an event in a room", "/rest/v1/cloud_room_events", { ...event, sender_role }, token);
      await wait(POLL_MS);
    }
  }

  const makeAccounts = (name: string, count: number) =>
    inParallel(
      Array.from({ length: count }, (_, index) => `${name}-${index}`),
      signUp,
    );
  // The accounts are made group by group and before the clock starts, so that signing up doesn't
  // disturb the measurement.
  const learners = await makeAccounts("learner", LEARNERS);
  const guides = await makeAccounts("guide", IN_ROOMS);
  const asOperator = { p_role: "therapist" };
  // Roles are set one at a time with the operator's key, before the guides open their rooms.
  for (const { id } of guides)
    await call(null, "/rest/v1/rpc/set_account_role", { ...asOperator, p_user_id: id }, secretKey);

  // As after the first days: every word has been spoken before.
  await inParallel(WORDS, (text) => call(null, "/api/ai/tts", { ...PROMPT, text }));

  // Set after the preparation, however long that took, so the learners get the full time.
  const until = Date.now() + DURATION_MS;
  const practise = async (learner: Account, index: number) => {
    await wait(Math.random() * ARRIVAL_MS);
    const token = await signIn(learner);
    // The failed sign-in has already been counted, so the learner just leaves.
    if (!token) return;
    await openPage(learner, token);
    // The first 40 learners find a guide at their index and go to a room; from index 40 on this is
    // undefined and they train alone.
    const guide = guides[index];
    if (guide) {
      const link = { patient_id: learner.id, therapist_id: guide.id };
      // The learner creates the link to the guide first, and the guide then opens the room with
      // the same two ids. The room exists before either of them polls it.
      await call(null, "/rest/v1/patient_therapist_relations", link, token);
      const id = randomUUID();
      await call(null, "/rest/v1/cloud_rooms", { ...link, id }, guide.token);
      await Promise.all([
        stayInRoom(id, learner, token, false, until),
        stayInRoom(id, guide, guide.token, true, until),
      ]);
    } else while (Date.now() < until) await train(learner, token);
  };
  await Promise.all(learners.map(practise));
  if (failures.size > 0) console.log("not answered:", Object.fromEntries(failures));

  return [...times].map(([kind, all]) => {
    // Comparing as numbers matters: the default order would put 1000 before 200. Failures, being
    // Infinity, come last.
    const sorted = all.sort((a, b) => a - b);
    // With 380 of 400 requests within the limit this is 0.95, which just meets the goal.
    const share = sorted.filter((ms) => ms <= SOON_MS).length / sorted.length;
    // Takes the value at a rank without interpolation: of 400 values, 0.95 gives index 379. It
    // reads "Infinity" when failures reach down to that rank.
    const at = (part: number) => sorted[Math.floor(part * (sorted.length - 1))]!.toFixed(0);
    return {
      name: `${LEARNERS} learners: ${kind}`,
      value: `${(100 * share).toFixed(1)} % of ${sorted.length} within 0.5 s (half in ${at(0.5)}, 95 % in ${at(0.95)} ms)`,
      goal: "95 %",
    };
  });
}
