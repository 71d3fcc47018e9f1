/*
 * Checks how a training reaches the backend, the device's own copies and the weekly plan, and what
 * happens when one of them fails. Each `openPage` is a fresh page over the variables that
 * `beforeEach` resets. A page takes the table's client and the store when it opens but asks for
 * the clock, the user and the connection at each use, so a test that replaces `table` or `store`
 * has to open a new page, while the others can change under an open one. `table.inserts` tells
 * what was tried, `table.rows` what was stored.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { UserProfile } from "../accounts";
import { type BackendClient, createMemoryStore, type DeviceStore } from "../config";
import type { HistoryRow } from "./historyRows";
import { createLocalHistory } from "./localHistory";
import { createTrainingHistory } from "./trainingHistory";
import type { TrainingHistoryRecord, TrainingRecordInput } from "./types";

const START = Date.parse("2027-03-01T08:00:00Z");
const MINUTE = 60_000;
const mei = { id: "0f8fad5b-d9cb-469f-a165-70867728950e", username: "mei" } as UserProfile;
const lan = { id: "7c9e6679-7425-40de-944b-e07fc1f90ae7", username: "lan" } as UserProfile;

/**
 * The first word has 45 characters and a response, so the device's short copy, cut to 30 and
 * without the response, can be told from the whole record. The second item gives the copy an error
 * to count.
 */
const naming: TrainingRecordInput = {
  module: "命名训练",
  totalScore: 80.5,
  accuracy: 80,
  fluency: 70,
  completeness: 90,
  language: "mandarin",
  items: [
    { word: "杯".repeat(45), pinyin: "bēi", score: 90, errorType: "correct", userResponse: "杯子" },
    { word: "书", pinyin: "shū", score: 20, errorType: "phonemic" },
  ],
};

type Refusal = { code: string; message: string };

/** A history table that stores, refuses or can't be reached, as the test says. */
function createHistoryTable() {
  const rows: HistoryRow[] = [];
  const inserts: Partial<HistoryRow>[] = [];
  const state = {
    // Asked only for an id that the table doesn't have yet. Null lets the row in.
    refuse: (_row: Partial<HistoryRow>): Refusal | null => null,
    /** How many more changes arrive before the line breaks. */
    changesLeft: Number.POSITIVE_INFINITY,
  };
  // The empty code marks a request that got no answer, unlike a refusal by the database.
  const CUT = { data: null, error: { code: "", message: "TypeError: Failed to fetch" } };
  const answer = () => ({ data: [...rows].sort((a, b) => b.date.localeCompare(a.date)), error: null });
  // The filters are ignored: `range` gives the rows of all users, newest first. What a test proves
  // about owners therefore rests on the device or on `user_id`, not on this query.
  const query = Object.assign(Promise.resolve(), {
    eq: () => query,
    order: () => query,
    range: async () => answer(),
  });
  const table = {
    select: () => query,
    insert: async (row: HistoryRow) => {
      // Noted before anything can fail, so cut and refused attempts count too.
      inserts.push(row);
      // Compared before it is lowered: with 2, two changes get through and the third is cut.
      // Infinity stays as it is.
      if (state.changesLeft-- <= 0) return CUT;
      const taken = rows.some(({ id }) => id === row.id);
      // 23505 is how Postgres reports a unique key that is taken. The id is checked first, so
      // `refuse` never sees a repeated one.
      const error = taken ? { code: "23505", message: "duplicate key" } : state.refuse(row);
      if (!error) rows.push(row);
      return { error };
    },
    delete: () => ({
      eq: (_: "id", id: string) => ({
        lt: (_: "date", date: string) => ({
          select: async () => {
            if (state.changesLeft-- <= 0) return CUT;
            // Only a row with an earlier date goes. ISO dates of the same form sort as text in the
            // order of time.
            const gone = rows.filter((row) => row.id === id && row.date < date);
            for (const row of gone) rows.splice(rows.indexOf(row), 1);
            return { data: gone, error: null };
          },
        }),
      }),
    }),
  };
  return { rows, inserts, state, client: { from: () => table } as unknown as BackendClient };
}

let store: DeviceStore;
let clock: number;
let user: UserProfile | null;
let isOnline: boolean;
let table: ReturnType<typeof createHistoryTable>;
/** Answers whether the plan could be read. */
const markModuleCompleted = vi.fn(async (_userId: string, _module: string, _endedAt: Date) => true);
/** Plans go by the day. */
const findTicks = () =>
  markModuleCompleted.mock.calls.map(([userId, module, endedAt]) => [userId, module, endedAt.toDateString()]);
const TICK = [mei.id, "命名训练", new Date(START).toDateString()];

function openPage(isBackendConfigured = true) {
  return createTrainingHistory({
    client: table.client,
    isBackendConfigured,
    store,
    now: () => clock,
    accounts: {
      getCurrentUser: () => user,
      // Without a backend or a connection there is no session, and then nothing is sent.
      hasValidSession: async () => isBackendConfigured && isOnline,
    },
    loadMarkModuleCompleted: async () => markModuleCompleted,
  });
}

beforeEach(() => {
  store = createMemoryStore();
  clock = START;
  user = mei;
  isOnline = true;
  table = createHistoryTable();
  // Forgets the calls but keeps the answer `true`.
  markModuleCompleted.mockClear();
  for (const level of ["info", "warn", "error"] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});

test("a training goes whole to the backend, in short form to the device, and ticks off the plan", async () => {
  const page = openPage();
  await page.saveRecord(naming);
  expect(table.rows).toMatchObject([
    { user_id: mei.id, total_score: 80.5, details: naming.items, date: "2027-03-01T08:00:00.000Z" },
  ]);
  const [copy] = page.readLocalHistory();
  // The copy goes by the username, the backend's row by the user's id.
  expect(copy).toMatchObject({ userId: "mei", errorCounts: { phonemic: 1 } });
  expect(copy?.items[0]).toEqual({ word: "杯".repeat(30), pinyin: "bēi", score: 90, errorType: "correct" });
  expect(findTicks()).toEqual([TICK]);
  expect(await page.getHistory()).toHaveLength(1);
});

const ANSWER = { word: "书", pinyin: "", score: 90 };

// Each record comes in with a fluency of 70. It must turn to 0 where nothing in it was scored by
// sound, on the device as well as in what is read from the backend.
test.each<{ name: string; given: Partial<TrainingRecordInput>; fluency: number }>([
  { name: "no answer was scored by its sound", given: { items: [ANSWER] }, fluency: 0 },
  {
    name: "a service scored the sound of one answer",
    given: { items: [ANSWER, { ...ANSWER, pronunciationDetail: { toneScore: 80 } }] },
    fluency: 70,
  },
  {
    name: "a sentence has a fluency of its own",
    given: { items: [{ ...ANSWER, fluency: 70 }] },
    fluency: 70,
  },
  { name: "the judge of a talk gave it", given: { module: "情景對話", items: [ANSWER] }, fluency: 70 },
  { name: "a guide gave it", given: { trainingMode: "cloud_room", items: [ANSWER] }, fluency: 70 },
])("where $name, the history tells a fluency of $fluency", async ({ given, fluency }) => {
  const page = openPage();
  await page.saveRecord({ ...naming, ...given });
  const stored = await page.getPatientHistory(mei.id);
  expect([stored, page.readLocalHistory()]).toMatchObject([[{ fluency }], [{ fluency }]]);
});

test("a page that closes too early leaves the tick to the next one, for the day of the training", async () => {
  // Its request is never answered.
  const closed = openPage();
  table.client.from = (() => ({ insert: () => new Promise(() => {}) })) as unknown as BackendClient["from"];
  void closed.saveRecord(naming);
  // Here the training is written down as unsent while its request still hangs: the moment at which
  // the page closes.
  await vi.waitFor(() => expect(store.getItem("aphasia_unsent_trainings")).not.toBeNull());
  // A copy of the device as the closed page leaves it, since the page that is still running here
  // may go on changing the first store.
  const left = createMemoryStore();
  for (let index = 0; index < store.length; index++)
    left.setItem(store.key(index)!, store.getItem(store.key(index)!)!);

  table = createHistoryTable();
  await openPage().sendUnsentTrainings();
  await openPage().sendUnsentTrainings();
  // One tick in all, from the closed page and the two that came after it.
  expect(findTicks()).toEqual([TICK]);

  store = left;
  // A day later the tick must still carry the day of the training, not the present one.
  clock += 24 * 60 * MINUTE;
  await openPage().sendUnsentTrainings();
  expect(findTicks()).toEqual([TICK, TICK]);
});

test.each([
  { name: "can't be read", answer: async () => false },
  { name: "fails to load", answer: () => Promise.reject(new Error("Failed to fetch")) },
])("a plan that $name hears of the training later, on the same page, and of nobody else's", async (plan) => {
  const page = openPage();
  markModuleCompleted.mockImplementationOnce(plan.answer);
  await page.saveRecord(naming);
  user = lan;
  await page.sendUnsentTrainings();
  expect(findTicks()).toEqual([TICK]);
  user = mei;
  // The first round asks again and gets `true`; the second must find nothing left to ask, so there
  // are two calls and not three.
  for (const _ of ["the plan can be read again", "it has heard of it"]) await page.sendUnsentTrainings();
  expect(findTicks()).toEqual([TICK, TICK]);
});

test("whoever signs in between two ticks has the other learner's plan asked no more", async () => {
  const page = openPage();
  markModuleCompleted.mockResolvedValueOnce(false);
  await page.saveRecord(naming);
  // Two ticks are due by now, the one put off and that of the new training. The user changes while
  // the first is answered, so the second, for 词语复述, must not be asked.
  markModuleCompleted.mockImplementationOnce(async () => {
    user = lan;
    return true;
  });
  await page.saveRecord({ ...naming, module: "词语复述" });
  expect(findTicks()).toEqual([TICK, TICK]);
});

test("what isn't scored ticks off the plan without a record", async () => {
  const page = openPage();
  await page.tickOffUnscored("沟通卡");
  expect(findTicks()).toEqual([[mei.id, "沟通卡", new Date(START).toDateString()]]);
  expect([table.rows, page.readLocalHistory()]).toEqual([[], []]);
  user = null;
  await page.tickOffUnscored("沟通卡");
  expect(findTicks()).toHaveLength(1);
});

test("a guest's training is stored nowhere", async () => {
  user = null;
  await openPage().saveRecord(naming);
  expect(store.length).toBe(0);
  expect(markModuleCompleted).not.toHaveBeenCalled();
});

test("a training saved offline stays in the history and is sent once, by its owner, with its own date", async () => {
  isOnline = false;
  await openPage().saveRecord(naming);
  clock += 10 * MINUTE;
  expect(await openPage().getHistory()).toHaveLength(1);

  isOnline = true;
  user = lan;
  await openPage().sendUnsentTrainings();
  expect(table.rows).toHaveLength(0);

  user = mei;
  const page = openPage();
  expect(await page.getHistory()).toHaveLength(1);
  // Three calls at once on one page, with two trainings to send: one from 08:00, one from 08:10.
  // Two inserts in all show that the calls don't send the same training side by side.
  await Promise.all([page.sendUnsentTrainings(), page.sendUnsentTrainings(), page.saveRecord(naming)]);
  expect(table.rows.map(({ date }) => date)).toEqual([
    "2027-03-01T08:00:00.000Z",
    "2027-03-01T08:10:00.000Z",
  ]);
  expect(table.inserts).toHaveLength(2);
  expect(await page.getHistory()).toHaveLength(2);
});

test.each([
  { meanwhile: "nobody is signed in any more", present: null, ticked: [TICK] },
  { meanwhile: "somebody else is", present: lan, ticked: [] },
])("a training belongs to whoever started it, though $meanwhile", async ({ present, ticked }) => {
  user = present;
  const page = openPage();
  await page.saveRecord(naming, mei);
  // It waits on the device for its owner rather than being sent under the session of whoever is
  // there.
  expect(table.inserts).toHaveLength(0);
  expect(await page.getHistory()).toHaveLength(0);
  expect(findTicks()).toEqual(ticked);

  user = mei;
  await page.sendUnsentTrainings();
  expect(table.rows).toMatchObject([{ user_id: mei.id, module: "命名训练" }]);
  expect(await page.getHistory()).toHaveLength(1);
});

test("the trainings of a device's own account go to the backend with it, each once", async () => {
  const here = { id: "local-1", username: "mei" } as UserProfile;
  user = here;
  // From before such an account's trainings waited to be sent: only their copies are left.
  await openPage(false).saveRecord({ ...naming, module: "词语复述" });
  clock += MINUTE;
  const page = openPage();
  await page.saveRecord(naming);
  expect(table.inserts).toHaveLength(0);

  user = mei;
  page.handOverTrainings(here, mei);
  await page.sendUnsentTrainings();
  // The first was waiting to be sent and arrives whole. The second is rebuilt from its copy on the
  // device and keeps its own date and score.
  expect(table.rows).toMatchObject([
    { user_id: mei.id, module: "命名训练", details: naming.items },
    { user_id: mei.id, module: "词语复述", date: "2027-03-01T08:00:00.000Z", total_score: 80.5 },
  ]);
  expect(await page.getHistory()).toHaveLength(2);
  expect(store.getItem("aphasia_unsent_trainings")).toBeNull();

  // It had begun in another tab before that.
  clock += MINUTE;
  // The new page gets the old owner and must still send the training for the account that this one
  // has moved to.
  await openPage().saveRecord(naming, here);
  expect(table.rows).toHaveLength(3);
});

test("a training whose confirmation got lost isn't stored twice", async () => {
  const page = openPage();
  // The row is stored and the answer lost. The next attempt meets 23505, which has to count as
  // arrived, so the third call sends nothing and two inserts remain.
  table.state.refuse = (row) => {
    table.rows.push(row as HistoryRow);
    return { code: "", message: "TypeError: Failed to fetch" };
  };
  await page.saveRecord(naming);
  await page.sendUnsentTrainings();
  await page.sendUnsentTrainings();
  expect(table.rows).toHaveLength(1);
  expect(table.inserts).toHaveLength(2);
});

// Replacing takes three changes: an insert that is refused because the id is taken, the removal of
// the earlier row, and a second insert. With 2 the line breaks after the removal and the backend
// has nothing for a while; with 1 or 0 the record with one item still stands.
test.each([
  { changesLeft: Number.POSITIVE_INFINITY, left: 2 },
  { changesLeft: 2, left: undefined },
  { changesLeft: 1, left: 1 },
  { changesLeft: 0, left: 1 },
])(
  "a later end of a training takes the earlier one's place, if the line breaks after $changesLeft changes",
  async ({ changesLeft, left }) => {
    const id = "5b0c7a0e-4a8f-4c5e-9d0a-1f2e3d4c5b6a";
    const endAfter = (count: number) => ({ ...naming, id, items: naming.items.slice(0, count) });
    const readCounts = async () => (await openPage().getHistory()).map(({ items }) => items.length);
    await openPage().saveRecord(endAfter(1));
    // Its end is fixed before the clock moves on. Sent without one later, it would count as the
    // newest.
    const earlier = { ...endAfter(1), endedAt: new Date(clock).toISOString() };
    clock += MINUTE;
    table.state.changesLeft = changesLeft;
    await openPage().saveRecord(endAfter(2));
    expect(table.rows.map(({ details }) => (details as object[]).length)).toEqual(left ? [left] : []);
    // Whatever the backend holds at this point, the device knows the later end and the history
    // must show it.
    expect(await readCounts()).toEqual([2]);

    table.state.changesLeft = Number.POSITIVE_INFINITY;
    await openPage().sendUnsentTrainings();
    expect(table.rows).toMatchObject([{ id, details: { length: 2 } }]);
    // Another device brings what it knows.
    store = createMemoryStore();
    await openPage().saveRecord(earlier);
    // The id is taken and the stored row isn't older than this end, so nothing is removed and the
    // two items stay.
    expect(table.rows).toMatchObject([{ id, details: { length: 2 } }]);
    expect(await readCounts()).toEqual([2]);
  },
);

test("a later end that comes while the earlier one is being sent isn't lost", async () => {
  const page = openPage();
  const id = "5b0c7a0e-4a8f-4c5e-9d0a-1f2e3d4c5b6a";
  let later: Promise<boolean> | undefined;
  table.state.refuse = () => {
    clock += MINUTE;
    // Runs in the middle of the first insert. It starts a single save, since this function is
    // asked again when the later end is inserted, and would otherwise start another each time.
    later ??= page.saveRecord({ ...naming, id, totalScore: 95 });
    return null;
  };
  await page.saveRecord({ ...naming, id, totalScore: 60 });
  await later;
  expect(table.rows).toMatchObject([{ id, total_score: 95 }]);
});

test("corrected scores take the place of those that the backend hasn't taken yet", async () => {
  const page = openPage();
  const fromRoom = { ...naming, id: "5b0c7a0e-4a8f-4c5e-9d0a-1f2e3d4c5b6a" };
  table.state.refuse = () => ({ code: "53100", message: "disk full" });
  for (const totalScore of [60, 60, 95]) await page.saveRecord({ ...fromRoom, totalScore });
  // One insert for each save: a training waits once under its id. Were the refused ones to pile
  // up, it would be 1 + 2 + 3 = 6.
  expect(table.inserts).toHaveLength(3);
  table.state.refuse = () => null;
  await page.sendUnsentTrainings();
  expect(table.rows).toMatchObject([{ id: fromRoom.id, total_score: 95 }]);
});

test.each([
  { name: "an old backend gets the basic columns", message: 'column "language" does not exist', tries: 2 },
  { name: "any other refusal waits for the next session", message: "permission denied", tries: 1 },
])("$name", async ({ message, tries }) => {
  // Both cases give the same code, so the message has to decide whether it is worth trying again
  // without the newer columns.
  table.state.refuse = (row) => ("language" in row ? { code: "42703", message } : null);
  await openPage().saveRecord(naming);
  expect(table.inserts).toHaveLength(tries);
  // Two tries leave one row, a single try leaves none.
  expect(table.rows).toHaveLength(tries - 1);
});

test("once the backend has answered, older copies on the device no longer count", async () => {
  const page = openPage();
  await page.saveRecord(naming);
  table.rows.length = 0;
  clock += MINUTE;
  // The backend has answered without the record, yet a copy one minute old still counts. At three
  // minutes it no longer does.
  expect(await page.getHistory()).toHaveLength(1);
  clock += 2 * MINUTE;
  expect(await page.getHistory()).toHaveLength(0);

  // An account of the device itself, under the same username: the copy was never deleted, and here
  // it counts whatever its age.
  user = { ...mei, id: "local-1" };
  expect(await page.getHistory()).toHaveLength(1);
});

test("a full device still sends the training, and keeps it for later when it can't", async () => {
  const { writeLocalHistory } = createLocalHistory(store);
  const old = Array.from({ length: 200 }, (_, index) => copyOf(`old ${index}`));
  writeLocalHistory(old);
  // The old copies now fill the device to the last character, so the new training finds room only
  // if some of them give way.
  limitStore(store.getItem("aphasia_local_history")!.length);

  isOnline = false;
  await openPage().saveRecord(naming);
  isOnline = true;
  await openPage().sendUnsentTrainings();
  expect(table.rows).toMatchObject([{ module: "命名训练" }]);
  expect(openPage().readLocalHistory()[0]?.module).toBe("命名训练");
});

// At most 200 are kept, and fewer in steps rather than as many as would fit: room for 150 leaves
// 140, and room for 5 leaves none.
test.each([
  { room: 200, kept: 200 },
  { room: 150, kept: 140 },
  { room: 100, kept: 52 },
  { room: 30, kept: 10 },
  { room: 5, kept: 0 },
])("a device with room for $room of 200 copies keeps the newest $kept", ({ room, kept }) => {
  // Names from 1000 to 1209 make the copies equally long, so `room` is exactly the number that
  // fits. The newest stand first.
  const copies = Array.from({ length: 210 }, (_, index) => copyOf(String(1000 + index)));
  limitStore(JSON.stringify(copies.slice(0, room)).length);
  const { readLocalHistory, writeLocalHistory } = createLocalHistory(store);
  writeLocalHistory(copies);
  expect(readLocalHistory()).toEqual(copies.slice(0, kept));
});

function copyOf(module: string): TrainingHistoryRecord {
  const scores = { totalScore: 1, accuracy: 1, fluency: 0, completeness: 1 };
  return { id: "x", date: "2027-01-01T00:00:00.000Z", module, items: [], userId: "mei", ...scores };
}

/** Refuses what would bring all values together above so many characters. */
function limitStore(capacity: number) {
  const { setItem } = store;
  store.setItem = (key, value) => {
    // The value being replaced doesn't count against the limit, only those under other keys.
    const others = Array.from({ length: store.length }, (_, index) => store.key(index)!).filter(
      (other) => other !== key,
    );
    const used = others.reduce((sum, other) => sum + store.getItem(other)!.length, 0);
    // Thrown before anything is written, so the former value stays, as with a browser's full
    // storage.
    if (used + value.length > capacity) throw new Error("quota");
    setItem(key, value);
  };
}
