/*
 * Follows trainings from a page that is killed, asleep or still busy into the history. `openPage`
 * stands for a tab: its trainings and history are its own, while the device's store, the database,
 * the user, the clock and the map of locks are shared and renewed before each test. Most tests
 * practise, kill the page, let another page file what is left, and compare who owns the records
 * and how many items they have. The last test leaves pages aside and lets the tabs ask each other
 * over storage events.
 */
import "fake-indexeddb/auto";
import { IDBFactory } from "fake-indexeddb";
import { beforeEach, expect, test, vi } from "vitest";
import { type BackendClient, createMemoryStore, type DeviceStore } from "../config";
import { createKeptTrainings } from "./keptTrainings";
import { createMovedAccounts } from "./movedAccounts";
import { createRunningTrainings, type JudgeTalk } from "./runningTraining";
import { createTrainingHistory } from "./trainingHistory";
import { createRollCall, type TrainingLocks } from "./trainingLocks";
import type { TrainingRecordInput } from "./types";

const mei = { id: "local-1", username: "mei" };
const lan = { id: "local-2", username: "lan" };
/**
 * The number of items is what tells one state of a training from another: a 3 in the history is
 * the kept state, a 5 the one that was saved at the end.
 */
const naming = (count: number): TrainingRecordInput => ({
  module: "命名训练",
  ...{ totalScore: 80, accuracy: 80, fluency: 80, completeness: 80 },
  items: Array.from({ length: count }, (_, index) => ({ word: String(index), pinyin: "", score: 80 })),
});

let store: DeviceStore;
let user: typeof mei | null;
/** The device's own time, which may be set. */
let clock: number;
/** By page: what it holds goes with it. */
let locks: Map<string, object>;

beforeEach(() => {
  globalThis.indexedDB = new IDBFactory();
  store = createMemoryStore();
  user = mei;
  clock = Date.now();
  locks = new Map();
});

/** A tab of the application on the same device. */
function openPage(ownLocks?: TrainingLocks, isBackendConfigured = false) {
  // Nothing but an identity, by which `kill` finds the locks that this page holds.
  const page = {};
  const kept = createKeptTrainings(createMovedAccounts(store));
  const history = createTrainingHistory({
    ...{ client: {} as BackendClient, isBackendConfigured, store, kept },
    accounts: { getCurrentUser: () => user as never, hasValidSession: async () => false },
    loadMarkModuleCompleted: async () => undefined,
  });
  const getLocks = (): TrainingLocks =>
    ownLocks ?? {
      hold(id) {
        locks.set(id, page);
        return () => void locks.delete(id);
      },
      // It skips a held training at once instead of waiting for it, and takes no lock of its own
      // while the work runs.
      runIfFree: async (id, work) => void (!locks.has(id) && (await work())),
    };
  const trainings = createRunningTrainings({
    ...{ kept, getLocks, save: history.saveRecord, isSaved: history.isSaved },
    getUser: () => user,
    now: () => clock,
  });
  return {
    ...trainings,
    history,
    /** How many items each training in the history has. */
    count: () => history.readLocalHistory().map(({ userId, items }) => [userId, items.length]),
    // `keep`, `save` and `drop` return before the database has changed, so a test has to wait here
    // before it kills the page or opens the next one.
    waits: async (count: number) =>
      vi.waitFor(async () => expect(await kept.read(mei.id)).toHaveLength(count)),
    // Only the locks go. The page's objects still work, which lets a test wake the page up again.
    kill() {
      for (const [id, holder] of locks) if (holder === page) locks.delete(id);
    },
  };
}

const noTalks = async () => null;

/** Three items are done, and the page stands open. */
async function practise(owner: typeof mei | null = mei) {
  const page = openPage();
  const training = page.beginTraining();
  // The three calls share one id, so a single entry is left, with three items.
  for (const count of [1, 2, 3]) training.keep({ record: naming(count) }, owner);
  if (owner) await page.waits(1);
  return { page, training };
}

test("what was finished on a killed page is filed at the next start, once", async () => {
  const { page } = await practise();
  page.kill();
  const next = openPage();
  await next.fileInterruptedTrainings(noTalks);
  // Another page remembers nothing of what the first one tried. It files nothing because the entry
  // is gone.
  await openPage().fileInterruptedTrainings(noTalks);
  expect(next.count()).toEqual([["mei", 3]]);
  await next.waits(0);
});

test("not while the practice goes on in another tab, whose end files it", async () => {
  const { training } = await practise();
  const other = openPage();
  await other.fileInterruptedTrainings(noTalks);
  expect(other.count()).toEqual([]);
  training.save(naming(5), mei);
  await other.waits(0);
  await other.fileInterruptedTrainings(noTalks);
  expect(other.count()).toEqual([["mei", 5]]);
});

test("a page that was closed right after it had filed the training files it no second time", async () => {
  const { page, training } = await practise();
  // Taken before the end, so its `endedAt` is earlier than that of the record filed below.
  // `isSaved` has to recognise the training all the same.
  const [left] = await createKeptTrainings().read(mei.id);
  training.save(naming(3), mei);
  await page.waits(0);
  // As if the page had been gone before it could remove this.
  await createKeptTrainings().put(left!);
  page.kill();
  const next = openPage();
  await next.fileInterruptedTrainings(noTalks);
  expect(next.count()).toEqual([["mei", 3]]);
  await next.waits(0);
});

test.each([
  { name: "is brought to its end", minutes: 10, items: 5 },
  { name: "is killed after another item", minutes: 10, isKilled: true, items: 4 },
  { name: "goes on after the device's clock was set back", minutes: -60, isKilled: true, items: 4 },
])(
  "what a sleeping page had finished is filed by another; then it $name, in the same record",
  async (then) => {
    const { page, training } = await practise();
    // Without locks a tab that sleeps doesn't answer, like one that is gone.
    page.kill();
    const other = openPage();
    await other.fileInterruptedTrainings(noTalks);
    expect(other.count()).toEqual([["mei", 3]]);

    // With the clock an hour back, the time alone would date the fourth item before the record
    // already filed. The three keeps ended at T, T+1 and T+2 ms, so `getEnd` gives this one T+3.
    clock += then.minutes * 60_000;
    training.keep({ record: naming(4) }, mei);
    await page.waits(1);
    // No second kill is needed: the training still has its `release`, so `keep` took no new lock
    // and the id is free.
    if (then.isKilled) await openPage().fileInterruptedTrainings(noTalks);
    else training.save(naming(5), mei);
    await page.waits(0);
    expect(page.count()).toEqual([["mei", then.items]]);
  },
);

test("a training for which the full device has no room is filed once there is some", async () => {
  const setItem = store.setItem;
  const page = openPage(undefined, true);
  const training = page.beginTraining();
  training.keep({ record: naming(3) }, mei);
  await page.waits(1);
  // Just the list of unsent trainings is refused. The database still has room, so the kept entry
  // is what the training survives in.
  store.setItem = (key, value) => {
    if (key === "aphasia_unsent_trainings") throw new Error("quota");
    setItem(key, value);
  };
  training.save(naming(3), mei);
  // Nothing should change here, so there is no state to wait for. The pause gives a wrong removal
  // the time to happen.
  await new Promise((done) => setTimeout(done, 20));
  page.kill();
  store.setItem = setItem;
  const next = openPage(undefined, true);
  await next.fileInterruptedTrainings(noTalks);
  expect(next.count()).toEqual([["mei", 3]]);
  expect(store.getItem("aphasia_unsent_trainings")).toContain("命名训练");
  await next.waits(0);
});

test("it belongs to whoever practised, and waits for them", async () => {
  const { page } = await practise();
  page.kill();
  // For lan the kept entries are read by another id; with nobody signed in, filing ends before it
  // reads anything.
  for (const present of [lan, null]) {
    user = present;
    await openPage().fileInterruptedTrainings(noTalks);
  }
  expect(page.count()).toEqual([]);
  user = mei;
  await openPage().fileInterruptedTrainings(noTalks);
  expect(page.count()).toEqual([["mei", 3]]);
});

test.each([
  { name: "a guest's practice", leave: async () => void (await practise(null)).page.kill() },
  {
    name: "what was there when the history was cleared",
    leave: async () => {
      const { page } = await practise();
      page.kill();
      // Clearing has to reach the kept trainings as well, or the next start would bring one back
      // into the empty history.
      await page.history.clearHistory();
    },
  },
  {
    name: "what the learner has given up",
    leave: async () => {
      const { page, training } = await practise();
      training.drop();
      await page.waits(0);
      page.kill();
    },
  },
])("nothing is filed of $name", async ({ leave }) => {
  await leave();
  const next = openPage();
  await next.fileInterruptedTrainings(noTalks);
  expect(next.count()).toEqual([]);
});

test("a history is cleared, too, where the browser's database never answers", async () => {
  // A request that fires neither success nor error. Saving and clearing must get by without it, in
  // real time, hence the longer limit for this test.
  globalThis.indexedDB.open = () => new IDBOpenDBRequest();
  const { history } = openPage();
  await history.saveRecord(naming(3));
  expect(await history.clearHistory()).toBe(true);
  expect(history.readLocalHistory()).toEqual([]);
}, 10_000);

test("a talk is filed once a service has judged it, and no page asks twice", async () => {
  const page = openPage();
  page.beginTraining().keep({ talk: "你好" }, mei);
  await page.waits(1);
  page.kill();
  const judge = vi.fn<JudgeTalk>(async () => "later");
  const next = openPage();
  await next.fileInterruptedTrainings(judge);
  // The entry is still there, but this page has its id among those it has tried, so the judge
  // isn't asked again. The fresh page below asks anew.
  await next.fileInterruptedTrainings(judge);
  expect(judge.mock.calls).toEqual([["你好"]]);
  judge.mockResolvedValue(naming(1));
  await openPage().fileInterruptedTrainings(judge);
  expect(next.count()).toEqual([["mei", 1]]);
});

test.each([
  { name: "was interrupted", goesOn: false },
  { name: "goes on in another tab, and is interrupted later", goesOn: true },
])("an account that moves to the backend takes along what $name", async ({ goesOn }) => {
  const { page, training } = await practise();
  if (!goesOn) page.kill();
  const moved = { id: "0f8fad5b-d9cb-469f-a165-70867728950e", username: "mei" };
  openPage().history.handOverTrainings(mei, moved);
  user = moved;
  // This tab still names the old owner after the move. The entry must be found under the new id
  // nevertheless, with four items.
  if (goesOn) training.keep({ record: naming(4) }, mei);
  page.kill();
  const next = openPage();
  await next.fileInterruptedTrainings(noTalks);
  expect(next.count()).toEqual([["mei", goesOn ? 4 : 3]]);
});

test("without locks the tabs ask each other, and a killed one doesn't answer", async () => {
  vi.useFakeTimers();
  const tabs: EventTarget[] = [];
  const openTab = () => {
    const tab = new EventTarget();
    tabs.push(tab);
    const change = (key: string, newValue: string | null) => {
      // As in a browser, the tab that writes hears no storage event of its own; only the others
      // do.
      for (const other of tabs) {
        if (other !== tab) other.dispatchEvent(Object.assign(new Event("storage"), { key, newValue }));
      }
    };
    const device = {
      ...createMemoryStore(),
      setItem: change,
      removeItem: (key: string) => change(key, null),
    };
    return { tab, locks: createRollCall(device, tab as Window) };
  };
  const practising = openTab();
  const asking = openTab();
  const release = practising.locks.hold("1");
  const work = vi.fn(async () => {});
  const ask = async () => {
    // Not awaited yet: the question waits on timers that stand still until the next line moves
    // them, so awaiting it here would never end.
    const asked = asking.locks.runIfFree("1", work);
    await vi.advanceTimersByTimeAsync(2000);
    await asked;
  };
  await ask();
  expect(work).not.toHaveBeenCalled();
  // Off the list, the tab hears no question and can't answer, though it never released its lock.
  tabs.splice(tabs.indexOf(practising.tab), 1);
  await ask();
  expect(work).toHaveBeenCalledOnce();
  release();
  vi.useRealTimers();
});
