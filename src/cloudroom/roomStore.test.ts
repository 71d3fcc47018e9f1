/*
 * Drives guide and learner rooms through their public methods against one shared backend, and
 * checks what each side shows, what was stored and what reaches the learner's history. A test
 * usually lets both sides join with `meet`, then presses buttons with `open` and `score`, which
 * also move the fake clock on. Troubles are set while a test runs, as fields of a device's line,
 * account or answers. Since a room shows its own events before they are stored, many checks come
 * in pairs: one right after the call, one after `pass`.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { getLanguagePreference, setTrainingLanguage } from "@/core";
import { mapRemoteTrainingCommand } from "@/engine";
import { createTestBackend, enter } from "./testRoom";
import type { CloudModuleId, CloudRoomStore, ScoreDialogMode } from "./types";

const NOT_SENT = "发送云训练室事件失败。";
const START = "2027-03-01T09:00:00.000Z";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(START) });
  // Cut lines make the rooms warn and report errors as a matter of course; the spies keep that out
  // of the test output.
  for (const method of ["warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Calls to a room are mostly started with `void` and then given time here. Awaiting one that waits
 * for a timer would hang, as nobody would move the clock meanwhile. The async variant also lets
 * promise callbacks run between the timers.
 */
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** What both sides must agree on. */
function view({ getState }: CloudRoomStore) {
  // Events are compared by `clientEventId`, not as objects: the sender's own copy may still lack
  // the id and number that the backend has given to the stored one.
  const { selection, itemIndex, interactionEvents, latestRemoteEvent } = getState();
  return {
    ...{ itemIds: selection.itemIds, moduleId: selection.moduleId, seed: selection.randomSeed, itemIndex },
    command: latestRemoteEvent?.clientEventId,
    messages: interactionEvents.map(({ clientEventId }) => clientEventId),
  };
}

/**
 * The second at the end lets both joins and the first reading of stored events finish, so that
 * tests begin with two people who see each other online.
 */
async function meet() {
  const backend = createTestBackend();
  const { history } = backend;
  const guide = enter("therapist", backend);
  const learner = enter("patient", backend);
  await pass(1);
  return { backend, history, guide, learner };
}

/**
 * Choosing opens nothing yet; the second call does. The first short wait brings it as far as
 * loading the content, the last one carries the events to the other side. It doesn't tell whether
 * a training was opened: when the backend refuses or the guide says no, it returns just the same.
 */
async function open(room: CloudRoomStore, moduleId: CloudModuleId = "NamingTraining") {
  room.chooseModule(moduleId);
  void room.openCloudTraining();
  await pass(0.1);
  // The content is loaded in real time, everything else runs on the test's clock.
  await vi.dynamicImportSettled();
  await pass(1);
}

/**
 * With `restart` the group is scored and the next one opened, which loads content again; hence the
 * same three waits as in `open`. With `complete` the training ends. A score that isn't accepted
 * raises no error here, so tests of that look at the state afterwards.
 */
async function score(room: CloudRoomStore, mode: ScoreDialogMode, scoreText: string, remark = "") {
  room.openScoreDialog(mode);
  room.editScore({ scoreText, groupComment: remark });
  void room.submitCloudGroupScore();
  await pass(0.2);
  await vi.dynamicImportSettled();
  await pass(1);
}

test("the learner follows the guide from item to item", async () => {
  const { guide, learner } = await meet();
  expect(learner.room.getState()).toMatchObject({
    statusText: expect.stringMatching(/已连接|已同步/),
    presence: { therapistOnline: true, patientOnline: true },
    selection: { itemIds: [] },
  });
  await open(guide.room);
  expect(guide.room.getState().selection).toMatchObject({
    moduleId: "NamingTraining",
    moduleName: "图片命名",
  });
  // Five items give the indices 0 to 4, so the steps below, 0 to 1 to 2 and back to 1, never touch
  // an end of the list.
  expect(guide.room.getState().selection.itemIds).toHaveLength(5);
  expect(view(learner.room)).toEqual(view(guide.room));
  expect(learner.room.getState()).toMatchObject({
    latestRemoteEvent: { type: "training.start" },
    isPanelOpen: false,
  });

  for (const [step, itemIndex] of [
    ["next", 1],
    ["next", 2],
    ["previous", 1],
  ] as const) {
    void guide.room.stepCloudItem(`training.${step}_item`);
    // Checked before the clock moves: the guide's own screen goes on at once and doesn't wait for
    // the backend.
    expect(guide.room.getState().itemIndex).toBe(itemIndex);
    await pass(0.1);
    expect(learner.room.getState().latestRemoteEvent?.payload).toMatchObject({
      itemIndex,
      itemId: guide.room.getState().selection.itemIds[itemIndex],
    });
    expect(view(learner.room)).toEqual(view(guide.room));
  }
});

// The learner's language wins over the guide's. In the third row none is known for the learner, so
// the guide's `cantonese` steps in.
test.each([
  { learner: "cantonese", guide: "mandarin", exercises: "cantonese" },
  { learner: "mandarin", guide: "cantonese", exercises: "mandarin" },
  { learner: undefined, guide: "cantonese", exercises: "cantonese" },
] as const)("$learner for the learner, $guide for the guide: exercises in $exercises", async (languages) => {
  setTrainingLanguage(languages.guide);
  // The preference outlives the room and would otherwise decide the exercises of later tests.
  onTestFinished(() => setTrainingLanguage("mandarin"));
  const { backend, guide, learner } = await meet();
  // Set after both have joined: the language has to be read when the training is opened, not just
  // on entering.
  backend.patient.language = languages.learner;
  await open(guide.room);
  expect(learner.room.getState().selection.lang).toBe(languages.exercises);
  expect(getLanguagePreference().trainingLanguage).toBe(languages.guide);
});

type Devices = Awaited<ReturnType<typeof meet>>;

/** What goes wrong between the first group and the second; returns the learner's device as it is afterwards. */
const TROUBLES: Record<string, (devices: Devices) => Promise<Devices["learner"]>> = {
  "nothing goes wrong": async ({ learner }) => learner,
  "events come twice and out of order": async ({ guide, learner }) => {
    // Copies are recognised by `clientEventId`, and the backend's numbers restore the order, so
    // neither repeats nor late arrivals may change the outcome.
    guide.line.feed = "wild";
    learner.line.feed = "wild";
    return learner;
  },
  "the live feed is dead": async ({ guide, learner }) => {
    // With no broadcasts, the regular reading of stored events, every 1.5 s, has to bring
    // everything.
    guide.line.feed = "lost";
    learner.line.feed = "lost";
    return learner;
  },
  "the backend's answers get lost": async ({ guide, learner }) => {
    // The sender can't tell a lost answer from a lost event and has to send again. The exact list
    // of stored events below shows that such a repeat isn't stored as a second event.
    guide.line.losesAnswers = true;
    setTimeout(() => {
      guide.line.losesAnswers = false;
    }, 4000);
    return learner;
  },
  "the learner's line is cut for 30 s": async ({ learner }) => {
    learner.line.isCut = true;
    setTimeout(() => {
      learner.line.isCut = false;
    }, 30_000);
    return learner;
  },
  "the guide's line is cut for 30 s": async ({ guide, learner }) => {
    guide.line.isCut = true;
    setTimeout(() => {
      guide.line.isCut = false;
    }, 30_000);
    return learner;
  },
  "the learner reloads the page": async ({ backend, learner }) => {
    learner.leave();
    // A fresh room that remembers nothing of the first group and must rebuild it from the stored
    // events.
    return enter("patient", backend);
  },
};

test.each(Object.entries(TROUBLES))("both sides agree in the end when %s", async (_, makeTrouble) => {
  const devices = await meet();
  const { guide, history, backend } = devices;
  await open(guide.room);
  await score(guide.room, "restart", "80", "提示后能完成");
  const learner = await makeTrouble(devices);

  void guide.room.stepCloudItem("training.next_item");
  // The learner answers item 0 just as the guide goes on to item 1, so both sides have an event
  // under way at the same time.
  void learner.room.emitCloudEvent("patient.input_submitted", { itemIndex: 0, choiceLabels: ["苹果"] });
  await pass(1);
  void guide.room.stepCloudItem("training.next_item");
  void guide.room.requestRecording();
  await pass(1);
  await score(guide.room, "complete", "55");
  // A cut of 30 s began about 3.2 s of test time ago. It ends some 27 s into this wait, which
  // leaves about 13 s to send what was held back and to read what was missed.
  await pass(40);

  expect(view(learner.room)).toEqual(view(guide.room));
  expect(guide.room.getState()).toMatchObject({ itemIndex: 2, roomError: "", groupIndex: 2 });
  expect(learner.room.getState()).toMatchObject({ roomError: "", isRecordingRequested: true });
  // Only the guide's events are listed: where the learner's fall between them depends on the
  // trouble.
  const types = backend.events.filter(({ senderRole }) => senderRole === "therapist").map(({ type }) => type);
  expect(types).toEqual([
    ...["room.join", "training.open", "training.start", "therapist.score", "training.restart"],
    ...["training.open", "training.start", "training.next_item", "training.next_item", "recording.request"],
    ...["therapist.score", "training.end"],
  ]);
  // The two groups were scored 80 and 55; their mean of 67.5 is rounded to 68. There is one record
  // for the whole training, not one for each group.
  expect(history).toMatchObject([
    {
      totalScore: 68,
      module: "图片命名",
      items: [{ word: "第 1 组", score: 80, errorType: "correct" }, { errorType: "needs_attention" }],
    },
  ]);
});

test("during a cut the guide is told that nothing arrives, and when the connection is back", async () => {
  const { guide, learner } = await meet();
  // `dispatchEvent` returns false when a listener has cancelled the event, and cancelling
  // `beforeunload` is what makes a browser ask.
  const isAskedBeforeClosing = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));
  await open(guide.room);
  guide.line.isCut = true;
  void guide.room.stepCloudItem("training.next_item");
  // A failed event is reported at once, while the status waits: a single failure doesn't prove
  // that the connection is gone.
  await pass(0.1);
  expect(guide.room.getState()).toMatchObject({ itemIndex: 1, roomError: NOT_SENT });
  expect(isAskedBeforeClosing()).toBe(true);
  // The room admits a lost connection after more than 5 s of silence, plus the time that the last
  // answer took, and looks at that whenever a reading fails. Eight seconds leave room for both.
  await pass(8);
  expect(guide.room.getState()).toMatchObject({ statusText: "未连接", roomError: NOT_SENT });
  expect(learner.room.getState().itemIndex).toBe(0);
  guide.line.isCut = false;
  // Enough for the next reading to succeed and for the waiting step to be sent again. The learner
  // sees item 1 though the guide pressed nothing a second time.
  await pass(4);
  expect(guide.room.getState()).toMatchObject({ statusText: "已连接", roomError: "" });
  expect(isAskedBeforeClosing()).toBe(false);
  expect(learner.room.getState().itemIndex).toBe(1);
});

test("a learner who has signed out in another tab is told that the room has gone silent", async () => {
  const { learner } = await meet();
  const signedOut = { statusText: "未连接", roomError: "登录状态已失效，请返回后重新登录。" };
  learner.account.id = "";
  // Readings come every 1.5 s, so at least one falls into these two seconds and notices that
  // nobody is signed in. After signing in again the next one clears the message, without joining
  // anew.
  await pass(2);
  expect(learner.room.getState()).toMatchObject(signedOut);
  learner.account.id = "patient-user";
  await pass(2);
  expect(learner.room.getState()).toMatchObject({ statusText: "已连接", roomError: "" });
});

test("an event that takes long is said to be missing until it has arrived, and holds nobody up", async () => {
  const { learner } = await meet();
  learner.line.delayMs = 4000;
  const emitted = vi.fn();
  void learner.room.emitCloudEvent("patient.input_submitted").then(emitted);
  await pass(2);
  expect(learner.room.getState().roomError).toBe("");
  // Now 3.5 s have passed, while delivery takes 4. The caller has already been let go and the
  // delay is reported, though nothing has failed; at 4.5 s the event has arrived and the message
  // goes.
  await pass(1.5);
  expect(learner.room.getState().roomError).toBe(NOT_SENT);
  expect(emitted).toHaveBeenCalled();
  await pass(1);
  expect(learner.room.getState().roomError).toBe("");
});

test("what was said during a cut is stored even when the guide leaves before the line is back", async () => {
  const { guide, backend } = await meet();
  await open(guide.room);
  guide.line.isCut = true;
  await score(guide.room, "complete", "90");
  // Leaving ends the visit but must not drop what still waits to be sent. The line comes back only
  // 30 s later, and the end of the training has to be stored then.
  guide.leave();
  await pass(30);
  guide.line.isCut = false;
  await pass(2);
  expect(backend.events.map(({ type }) => type)).toContain("training.end");
});

test("a training on the guide's screen comes back from a step that was refused", async () => {
  const { guide, learner } = await meet();
  await open(guide.room);
  const tellItem = (itemIndex: number) => void guide.room.emitCloudEvent("training.next_item", { itemIndex });
  let obeyed = "";
  let shown = 0;
  // Plays a training screen that obeys commands and tells the room where it stands. `obeyed` keeps
  // it from following one command twice, and the comparison with `shown` ends the echo: told to go
  // to 1, it reports 1, and that report asks for nothing new. Both are set before `tellItem`,
  // because the room may call this listener again before that returns.
  guide.room.subscribe(() => {
    const { latestRemoteEvent: event } = guide.room.getState();
    const command = mapRemoteTrainingCommand(event, "therapist");
    if (!event || event.clientEventId === obeyed || command.kind !== "go_to_item") return;
    obeyed = event.clientEventId;
    if (command.itemIndex === shown) return;
    shown = command.itemIndex;
    tellItem(shown);
  });
  void guide.room.stepCloudItem("training.next_item");
  await pass(1);
  // After an answer given there, it goes on by itself.
  shown = 2;
  tellItem(shown);
  await pass(1);
  // This hits the guide's step and the screen's own report of it alike, as both have the same
  // type.
  guide.line.refuses = "training.next_item";
  void guide.room.stepCloudItem("training.next_item");
  // The screen has moved to item 3 already, before the refusal can be known.
  expect(shown).toBe(3);
  await pass(2);
  // With the refused events gone from the log, the newest command is again the one for item 2. Its
  // id differs from the one obeyed last, so the screen follows it back.
  expect([shown, guide.room.getState().itemIndex, learner.room.getState().itemIndex]).toEqual([2, 2, 2]);
});

test("what the backend refuses is taken back, and said", async () => {
  const { guide, learner } = await meet();
  // Nothing was open before, so taking this opening back leaves an empty selection. The second
  // refusal, further down, has to bring back the naming training instead.
  guide.line.refuses = "training.open";
  await open(guide.room);
  expect(guide.room.getState().selection.itemIds).toEqual([]);
  guide.line.refuses = undefined;
  await open(guide.room);
  guide.line.refuses = "training.open";
  await open(guide.room, "PictureDescription");
  expect(guide.room.getState().selection.moduleId).toBe("NamingTraining");
  guide.line.refuses = "chat.message";
  guide.room.setChatText("慢慢说");
  void guide.room.sendCloudChatMessage();
  // The refused message leaves the list on the guide's side and its text returns to the input,
  // where it can be used again.
  await pass(1);
  expect(guide.room.getState()).toMatchObject({
    chatText: "慢慢说",
    roomError: "你已不是这位练习者的指导者，这里的操作不会再发送。请点“返回”。",
    interactionEvents: [],
  });
  expect(view(learner.room)).toEqual(view(guide.room));

  // Signed out in another tab.
  guide.account.id = "";
  // The line still refuses chat messages, and the text is back in the input, so this sends the
  // same thing again. With nobody signed in, the reason given has to be the sign-out.
  void guide.room.sendCloudChatMessage();
  await pass(1);
  expect(guide.room.getState().roomError).toBe("登录状态已失效，请返回后重新登录。");
});

describe("the learner's record", () => {
  test("is made once, however often and on however many devices the room is read", async () => {
    const { guide, learner, backend, history } = await meet();
    await open(guide.room);
    // A second device of the same learner, present when the last score comes. A third one enters
    // after both have left and reads the same stored events once more.
    const second = enter("patient", backend);
    await score(guide.room, "complete", "90");
    expect(learner.room.getState().presence.duplicatePatientSessions).toBe(1);
    learner.leave();
    second.leave();
    enter("patient", backend);
    await pass(10);
    expect(history).toHaveLength(1);
    expect(history[0]).toMatchObject({ totalScore: 90, trainingMode: "cloud_room" });
  });

  test("belongs to the training that ended, for a learner who was away meanwhile", async () => {
    const { guide, learner, backend, history } = await meet();
    learner.leave();
    await open(guide.room);
    await pass(60);
    await score(guide.room, "restart", "40");
    // So many messages put a long stretch of log between the two scores. The first one must still
    // be found when the learner comes in afterwards and reads everything in one go.
    for (let i = 0; i < 130; i++) {
      void guide.room.emitCloudEvent("chat.message", { text: `第 ${i} 句` });
      await pass(0.1);
    }
    await score(guide.room, "complete", "60");
    await open(guide.room, "PictureDescription");
    await score(guide.room, "complete", "100");
    // The next one is still open.
    await open(guide.room);
    enter("patient", backend);
    await pass(3);
    // The groups scored 40 and 60 make a mean of 50, and the later training keeps its 100 to
    // itself. The third training is open and unscored, so it gives no record.
    expect(history).toMatchObject([
      { module: "图片命名", totalScore: 50, metadata: { groupCount: 2, therapistId: "therapist-user" } },
      { module: "功能性叙述", totalScore: 100, metadata: { groupCount: 1 } },
    ]);
    // The guide waited 60 s before scoring the first group, so the duration has to count from the
    // start of the training, not of its last group.
    expect(history[0]!.durationSeconds).toBeGreaterThan(60);
  });

  test("waits for the score when a training ends by itself", async () => {
    const { guide, history } = await meet();
    const endByItself = async () => {
      // An end without `groupScores` brings no scores, so by itself it must not make a record.
      void guide.room.emitCloudEvent("training.end", { source: "picture-description-cloud" });
      await pass(2);
    };
    await open(guide.room, "PictureDescription");
    await endByItself();
    expect(history).toEqual([]);
    await score(guide.room, "restart", "80");
    await endByItself();
    expect(history).toMatchObject([{ totalScore: 80 }]);
    await score(guide.room, "complete", "100");
    // The mean of 80 and 100. The list still holds one record: the new result takes the place of
    // the earlier one.
    expect(history).toMatchObject([{ totalScore: 90 }]);
  });
});

// A question is due only while something would be lost: here, scenes that were judged in a group
// which has no score yet. After a score, or with nothing judged, the guide may go without being
// asked.
test.each<{ name: string; practise: (room: CloudRoomStore) => Promise<void>; isAsked: boolean }>([
  { name: "nothing is scored yet", practise: async () => {}, isAsked: false },
  { name: "a group is scored", practise: (room) => score(room, "restart", "80"), isAsked: false },
  {
    name: "a training has ended by itself",
    async practise(room) {
      // Stands for a picture description that has run to its end. The event is newer than the
      // opening and no score follows it, which is the state that `isResultWaiting` looks for.
      void room.emitCloudEvent("training.end", { source: "picture-description-cloud" });
      await pass(1);
    },
    isAsked: true,
  },
  {
    name: "the training is completed",
    async practise(room) {
      await score(room, "restart", "80");
      await score(room, "complete", "60");
    },
    isAsked: false,
  },
])("a guide is asked before scores are given up: $name", async ({ practise, isAsked }) => {
  const { guide, learner, backend } = await meet();
  await open(guide.room, "PictureDescription");
  await practise(guide.room);
  // The guide says no at first, so a question that is asked must also stop what it was asked
  // about.
  guide.answers.confirm = false;
  const countOpenings = () => backend.events.filter(({ type }) => type === "training.open").length;
  // Counted from here, because scoring a group with `restart` has stored an opening of its own.
  const before = countOpenings();
  expect(guide.room.mayLeave()).toBe(!isAsked);
  expect(learner.room.mayLeave()).toBe(true);
  await open(guide.room);
  expect(countOpenings() - before).toBe(isAsked ? 0 : 1);
  // One question comes from `mayLeave`, the other from trying to open a training.
  expect(guide.questions).toHaveLength(isAsked ? 2 : 0);
  guide.answers.confirm = true;
  await open(guide.room);
  // Once she agrees, the opening goes through: it is the first in the asked cases, and the second
  // in the others.
  expect(countOpenings() - before).toBe(isAsked ? 1 : 2);
});

describe("with another training chosen, but not opened yet", () => {
  // The 60 always goes to the training that is open, never to the one chosen. After `restart`,
  // another module or another level begins a training of its own: 80 and 60 make 70, and the 100
  // stands alone. The same module at the same level goes on as a third group, so 80, 60 and 100
  // make 80. With `complete` the chosen training isn't opened at all.
  test.each<{ mode: ScoreDialogMode; chosen: CloudModuleId; level?: number; records: object[] }>([
    {
      mode: "restart",
      chosen: "PictureDescription",
      records: [
        { module: "图片命名", totalScore: 70, items: [{ score: 80 }, { score: 60 }] },
        { module: "功能性叙述", totalScore: 100, items: [{ word: "第 1 组", score: 100 }] },
      ],
    },
    {
      mode: "restart",
      chosen: "NamingTraining",
      records: [
        { module: "图片命名", totalScore: 80, items: [{ score: 80 }, { score: 60 }, { score: 100 }] },
      ],
    },
    {
      mode: "restart",
      chosen: "NamingTraining",
      level: 5,
      records: [
        { module: "图片命名", difficultyLevel: 1, totalScore: 70, items: [{ score: 80 }, { score: 60 }] },
        { module: "图片命名", difficultyLevel: 5, totalScore: 100 },
      ],
    },
    { mode: "complete", chosen: "PictureDescription", records: [{ module: "图片命名", totalScore: 70 }] },
  ])(
    "a score belongs to the open one: $mode, $chosen, $level",
    async ({ mode, chosen, level = 1, records }) => {
      const { guide, history } = await meet();
      await open(guide.room);
      await score(guide.room, "restart", "80");
      await pass(60);
      guide.room.chooseModule("PictureDescription");
      // Where `chosen` is the naming training, the guide has gone to another module and come back,
      // which must count as no change.
      guide.room.chooseModule(chosen);
      guide.room.chooseLevel(level);
      await score(guide.room, mode, "60");
      if (mode === "restart") {
        // One expected record means that the training went on, now with its third group; two mean
        // that the count began anew.
        expect(guide.room.getState().groupIndex).toBe(records.length === 1 ? 3 : 1);
        // Shorter than the 60 s spent in the first training, so a second record that counted from
        // the first start would last too long for the check below.
        await pass(30);
        await score(guide.room, "complete", "100");
      }
      expect(history).toMatchObject(records);
      // Each has its own time.
      if (records.length > 1) expect(history[1]!.durationSeconds).toBeLessThan(60);
      // Every group had its score before the next opening, so there was nothing to ask about.
      expect(guide.questions).toEqual([]);
    },
  );

  test("the guide still leads through the open one", async () => {
    const { guide, learner } = await meet();
    await open(guide.room);
    void guide.room.stepCloudItem("training.next_item");
    const { selection: shown } = guide.room.getState();
    guide.room.chooseModule("PictureDescription");
    guide.room.chooseLevel(3);
    // The very same object, not an equal one: choosing must leave the shown training untouched
    // until it is opened.
    expect(guide.room.getState().selection).toBe(shown);
    for (const itemIndex of [2, 3]) {
      void guide.room.stepCloudItem("training.next_item");
      await pass(1);
      const { selection, latestRemoteEvent } = learner.room.getState();
      expect(latestRemoteEvent?.payload).toMatchObject({
        moduleOrGameId: "NamingTraining",
        itemIndex,
        itemId: selection.itemIds[itemIndex],
      });
    }
  });
});

test("on a slow line, too, the score goes to the training that was completed, not to the next one", async () => {
  const { guide, history } = await meet();
  await open(guide.room, "PictureDescription");
  // Longer than `open` waits in all, so the next training is opened on the guide's screen while
  // the score is still under way.
  guide.line.delayMs = 2000;
  guide.room.openScoreDialog("complete");
  // Nothing was typed into the dialog, so the 100 expected below is the score that it starts with.
  void guide.room.submitCloudGroupScore();
  await open(guide.room, "NamingTraining");
  await pass(20);
  expect(history).toMatchObject([{ module: "功能性叙述", totalScore: 100, metadata: { groupCount: 1 } }]);
  expect(guide.questions).toEqual([]);
});

test("a guide who reloads goes on with the same group, at the same item", async () => {
  const { guide, backend, history } = await meet();
  await open(guide.room);
  await score(guide.room, "restart", "80");
  // It counts already: she may not come back.
  expect(history).toMatchObject([{ totalScore: 80, metadata: { groupCount: 1 } }]);
  // The guide has shown two answers, after which the training went on by itself.
  void guide.room.emitCloudEvent("training.next_item", { itemIndex: 2 });
  await pass(1);
  guide.leave();
  // The new room knows nothing of the old page. Group, item and scores all have to come from the
  // stored events.
  const { room } = enter("therapist", backend);
  await pass(2);
  const { groupIndex, latestRemoteEvent } = room.getState();
  expect(groupIndex).toBe(2);
  expect(mapRemoteTrainingCommand(latestRemoteEvent!, "therapist")).toEqual({
    kind: "go_to_item",
    itemIndex: 2,
  });
  await score(room, "complete", "60");
  // The mean of 80, given before the reload, and 60. The record that was already there is brought
  // up to date rather than joined by another.
  expect(history).toMatchObject([{ totalScore: 70 }]);
});

test("what was opened starts on all devices even if the guide's page is gone before the start is sent", async () => {
  const { guide, learner, backend } = await meet();
  // Refusing the start has the same effect as a page that vanishes in between: the opening is
  // stored, the start is not.
  guide.line.refuses = "training.start";
  await open(guide.room);
  const tablet = enter("therapist", backend);
  await pass(2);
  // A later event that is no command must not hide the start from either device.
  void tablet.room.emitCloudEvent("chat.message", { text: "你好" });
  await pass(1);
  for (const { room } of [learner, tablet]) {
    const { latestRemoteEvent } = room.getState();
    expect(mapRemoteTrainingCommand(latestRemoteEvent, "therapist")).toEqual({ kind: "start" });
  }
});

test("a last score ends the training even if the guide's page is gone before the end is sent", async () => {
  const { guide, learner, backend } = await meet();
  await open(guide.room);
  // Leaves an older command in the log. If the last score didn't count as an end, the devices
  // would be sent to item 1 instead.
  void guide.room.stepCloudItem("training.next_item");
  await pass(1);
  // Only this line refuses the end, so the score is stored without it. The tablet has a line of
  // its own and isn't affected.
  guide.line.refuses = "training.end";
  await score(guide.room, "complete", "60");
  const tablet = enter("therapist", backend);
  await pass(2);
  for (const { room } of [learner, tablet]) {
    const { latestRemoteEvent, hasEnded } = room.getState();
    expect(mapRemoteTrainingCommand(latestRemoteEvent, "therapist")).toEqual({ kind: "end" });
    expect(hasEnded).toBe(true);
  }
  // A new opening has to lift the end again, or the learner would be kept out of the next
  // training.
  await open(tablet.room);
  expect(learner.room.getState()).toMatchObject({
    latestRemoteEvent: { type: "training.start" },
    hasEnded: false,
  });
});

test("a device that was cut off doesn't call the learner back from where the guide has gone on since", async () => {
  const { guide, learner, backend, history } = await meet();
  await open(guide.room);
  guide.line.isCut = true;
  void guide.room.stepCloudItem("training.next_item");
  // Nothing of this leaves the device: the step, the score and the opening of the next group all
  // wait for the line.
  await score(guide.room, "restart", "40");
  const tablet = enter("therapist", backend);
  await pass(2);
  await open(tablet.room, "PictureDescription");
  void tablet.room.stepCloudItem("training.next_item");
  await pass(5);
  // What was held back is older than what the tablet has stored since. `isOvertaken` covers
  // training commands and recording requests, so these are given up, while a `therapist.score`
  // isn't one of them and still goes out.
  guide.line.isCut = false;
  await pass(10);
  for (const { room } of [learner, tablet, guide]) {
    expect(room.getState()).toMatchObject({ itemIndex: 1, selection: { moduleId: "PictureDescription" } });
  }
  // Events given up because the guide went on elsewhere are no failure, and nothing may be said
  // about them.
  expect(guide.room.getState().roomError).toBe("");
  // What was scored there still counts, for the training that it was given for.
  expect(history).toMatchObject([{ module: "图片命名", totalScore: 40 }]);
});

test("a score that is none keeps the dialog open", async () => {
  const { guide, backend } = await meet();
  await open(guide.room);
  // The blank score must be stopped before anything is sent, neither the score nor the end that
  // would follow it.
  const count = backend.events.length;
  await score(guide.room, "complete", " ");
  expect(guide.room.getState()).toMatchObject({
    scoreDialog: "complete",
    dialogError: "请输入 0-100 的本组评分。",
    roomError: "请输入 0-100 的本组评分。",
  });
  expect(backend.events).toHaveLength(count);
});

test("pressed twice, a button does its work once", async () => {
  const { guide, backend } = await meet();
  const sent = (type: string) => backend.events.filter((event) => event.type === type);
  void guide.room.openCloudTraining();
  // Starts a second opening while the first is still at work, with no time passed between them.
  await open(guide.room);
  expect(sent("training.open")).toHaveLength(1);

  // The spaces around the text are there to be cut off before it is sent.
  guide.room.setChatText(" 很好 ");
  void guide.room.sendCloudChatMessage();
  void guide.room.sendCloudChatMessage();
  guide.room.openScoreDialog("complete");
  void guide.room.submitCloudGroupScore();
  void guide.room.submitCloudGroupScore();
  await pass(2);
  expect(sent("chat.message")).toMatchObject([{ payload: { text: "很好" } }]);
  expect(sent("training.end")).toHaveLength(1);
});

test("the next exercise folds the learner's panel, unless there is something to do in it", async () => {
  const { guide, learner, backend } = await meet();
  await open(guide.room);
  const say = async (text: string) => {
    guide.room.setChatText(text);
    void guide.room.sendCloudChatMessage();
    await pass(1);
  };
  // Goes one item on and tells whether the learner's panel is still open afterwards. The four
  // calls in this test take the training from item 0 to item 4.
  const goOn = async () => {
    void guide.room.stepCloudItem("training.next_item");
    await pass(1);
    return learner.room.getState().isPanelOpen;
  };
  await say("慢慢说");
  // It is read beside the exercise, and leaves with it.
  expect(learner.room.getState()).toMatchObject({
    isPanelOpen: true,
    isPanelBrief: true,
    hint: { payload: { text: "慢慢说" } },
  });
  expect(await goOn()).toBe(false);
  expect(learner.room.getState().hint).toBeNull();
  expect(guide.room.getState().isPanelOpen).toBe(true);
  await say("看看图片");
  // From here on the learner uses the panel herself. A half-written message is something to do, so
  // the next exercise must not fold it away.
  learner.room.togglePanel();
  learner.room.setChatText("我想");
  expect(await goOn()).toBe(true);
  learner.room.setChatText("");
  // The input is empty again, so now it is the guide's open request alone that keeps the panel.
  void guide.room.requestRecording();
  expect(await goOn()).toBe(true);
  // Nothing of the next exercise is covered but for what the guide still waits for.
  expect(learner.room.getState()).toMatchObject({ isRecordingRequested: true, isPanelBrief: true });
  // Enters on a further device and reports what it shows, so the answer rests on stored events and
  // not on what a panel went through before.
  const comeLate = async () => {
    const { room, leave } = enter("patient", backend);
    await pass(2);
    leave();
    return room.getState();
  };
  expect(await comeLate()).toMatchObject({ isPanelOpen: true, isPanelBrief: true });
  await say("先录音");
  expect(learner.room.getState()).toMatchObject({
    isPanelBrief: true,
    hint: { payload: { text: "先录音" } },
  });
  // Once the learner has opened the panel in full, a new message must not shrink it to the brief
  // form.
  learner.room.togglePanel();
  await say("慢慢来");
  expect(learner.room.getState()).toMatchObject({ isPanelOpen: true, isPanelBrief: false });
  // The recording answers the request, and with that the last reason for the panel to stay is
  // gone.
  void learner.room.uploadCloudRecording(new Blob(["sound"]), "audio/webm", 2600);
  await pass(1);
  // It would cover the exercise's own record button.
  expect(learner.room.getState().isPanelOpen).toBe(false);
  expect(await goOn()).toBe(false);
  expect(await comeLate()).toMatchObject({ itemIndex: 4, isPanelOpen: false });
  // Nobody waits any more for a recording of what another training showed.
  await open(guide.room);
  expect(learner.room.getState()).toMatchObject({ isRecordingRequested: false, isPanelOpen: false });
});

describe("what the learner records for the guide", () => {
  const clip = new Blob(["sound"], { type: "audio/webm" });
  // Plays the learner's recorder as the room hears of it through `followRecording`. A finished
  // recording that is still held is `idle` with a clip. The clip is let go only after the upload,
  // so the room counts it as held until then.
  const record = {
    begin: (room: CloudRoomStore) => {
      room.followRecording({ phase: "opening", clip: null });
      room.followRecording({ phase: "recording", clip: null });
    },
    end: (room: CloudRoomStore) => room.followRecording({ phase: "idle", clip }),
    async send(room: CloudRoomStore) {
      await room.uploadCloudRecording(clip, clip.type, 2600);
      room.followRecording({ phase: "idle", clip: null });
    },
  };

  type Move = (devices: Devices) => unknown;
  const goOn: Move = ({ guide }) => guide.room.stepCloudItem("training.next_item");
  const goBack: Move = ({ guide }) => guide.room.stepCloudItem("training.previous_item");
  const ask: Move = ({ guide }) => guide.room.requestRecording();
  const begin: Move = ({ learner }) => record.begin(learner.room);
  const stop: Move = ({ learner }) => record.end(learner.room);
  const openNext: Move = ({ guide }) => open(guide.room, "PictureDescription");
  const arriveTwiceAndLate: Move = ({ guide, learner }) => {
    guide.line.feed = "wild";
    learner.line.feed = "wild";
  };

  // A recording belongs to the item shown when it began, not to the one asked about or shown at
  // its end: asked at 0 but begun at 1, it is filed under 1. It answers requests made up to its
  // beginning. A request that comes later, at the next item, stays open even after the upload. The
  // moves run in the order of their keys, so a repeated one needs a name of its own.
  test.each<{ moves: Record<string, Move>; item: number; stillAsked?: boolean }>([
    { moves: { ask, begin, goOn, stop }, item: 0 },
    { moves: { ask, begin, stop, goOn, goOn2: goOn }, item: 0 },
    { moves: { ask, goOn, begin, stop }, item: 1 },
    { moves: { goOn, ask, begin, goBack, stop }, item: 1 },
    { moves: { begin, goOn, ask, stop }, item: 0, stillAsked: true },
    { moves: { arriveTwiceAndLate, ask, begin, goOn, ask2: ask, stop }, item: 0, stillAsked: true },
    { moves: { begin, stop, openNext }, item: 0 },
  ])(
    "$moves: it keeps its panel, and stands under item $item",
    async ({ moves, item, stillAsked = false }) => {
      const devices = await meet();
      const { guide, learner, backend } = devices;
      await open(guide.room);
      // Read before the moves, as the last row opens another training and the recording must still
      // be filed under this one.
      const { itemIds, moduleId } = guide.room.getState().selection;
      // The message opens the panel, then leaves with the next exercise. From then on the
      // recording itself has to keep the panel open.
      guide.room.setChatText("慢慢说");
      void guide.room.sendCloudChatMessage();
      await pass(1);
      for (const move of Object.values(moves)) {
        void move(devices);
        await pass(3);
      }
      expect(learner.room.getState()).toMatchObject({ isPanelOpen: true, isRecordingHeld: true });
      void record.send(learner.room);
      await pass(3);
      expect(backend.uploads).toMatchObject([{ moduleOrGameId: moduleId, itemId: itemIds[item] }]);
      const sent = backend.events.find(({ type }) => type === "recording.uploaded");
      expect(sent?.payload.itemId).toBe(itemIds[item]);
      // It only stays for what is still to be done.
      expect(learner.room.getState()).toMatchObject({
        isPanelOpen: stillAsked,
        isRecordingRequested: stillAsked,
        isRecordingHeld: false,
      });
    },
  );

  test("a microphone that doesn't open leaves no empty panel behind", async () => {
    const { guide, learner } = await meet();
    await open(guide.room);
    learner.room.togglePanel();
    // While the microphone is opening, the panel has to outlast the change of exercise, as a
    // recording may be about to begin.
    learner.room.followRecording({ phase: "opening", clip: null });
    void guide.room.stepCloudItem("training.next_item");
    await pass(1);
    expect(learner.room.getState()).toMatchObject({ isPanelOpen: true, isPanelBrief: true });
    // Back to `idle` without a clip and without ever having recorded: there is nothing left to
    // keep, and the panel folds at once.
    learner.room.followRecording({ phase: "idle", clip: null });
    expect(learner.room.getState().isPanelOpen).toBe(false);
  });
});

test("the panel opens for what others say, and not over the next exercise for the learner's own answer", async () => {
  const { guide, learner, backend } = await meet();
  await open(guide.room);
  void learner.room.emitCloudEvent("patient.input_submitted", { choiceLabels: ["苹果"] });
  await pass(1);
  expect(guide.room.getState().isPanelOpen).toBe(true);
  expect(learner.room.getState().isPanelOpen).toBe(false);
  // The same kind of answer, this time sent from the guide's device. It is still the learner's
  // answer, and her panel stays shut.
  void guide.room.emitCloudEvent("patient.input_submitted", { choiceLabels: ["苹果"] });
  await pass(1);
  expect(learner.room.getState().isPanelOpen).toBe(false);
  // The request is stored while the next answer is still on its way.
  learner.line.delayMs = 500;
  void learner.room.emitCloudEvent("patient.input_submitted", { choiceLabels: ["香蕉"] });
  void guide.room.requestRecording();
  await pass(2);
  expect(learner.room.getState()).toMatchObject({ isPanelOpen: true, isRecordingRequested: true });

  learner.line.delayMs = 20;
  learner.line.isCut = true;
  const upload = () => learner.room.uploadCloudRecording(new Blob(["sound"]), "audio/webm", 2600);
  // The expectation is attached before the clock moves, since the upload fails during `pass` and
  // the rejection would otherwise have no handler.
  const failed = expect(upload()).rejects.toThrow("Failed to fetch");
  await pass(1);
  await failed;
  // A failed upload answers nothing, so the request stands and the learner can try again.
  expect(learner.room.getState().isRecordingRequested).toBe(true);
  learner.line.isCut = false;
  void upload();
  await pass(1);
  expect(learner.room.getState().isRecordingRequested).toBe(false);
  const itemId = guide.room.getState().selection.itemIds[0];
  // One entry: the failed attempt has left nothing behind.
  expect(backend.uploads).toMatchObject([
    { moduleOrGameId: "NamingTraining", itemId, patientId: "patient-user" },
  ]);
  // The newest event comes first in the list, so the guide finds the recording on top, under the
  // item for which it was made.
  expect(guide.room.getState().interactionEvents[0]).toMatchObject({
    type: "recording.uploaded",
    payload: { playableUrl: "https://files.example/b.webm", durationMs: 2600, itemId },
  });
});
