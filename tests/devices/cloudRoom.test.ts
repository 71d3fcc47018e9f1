/*
 * Plays guides' and learners' devices against a real test server and checks that rooms, scores and
 * training history agree between them. `signIn` gives a device a backend port and a way to enter
 * rooms; entering creates a room store, joins, and hands back the store with the function that
 * leaves. The guide's store then drives the training, while the learner's side is polled until the
 * news has arrived. Scores given in a room end up as records in the learner's history. The server
 * and the guide's account are shared by the tests, so three of the four sign up a learner of their
 * own.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { createBackendCloudRoomPort } from "@/cloudroom/port/backendPort";
import { createRoomResults } from "@/cloudroom/room/roomResults";
import { createCloudRoomStore } from "@/cloudroom/roomStore";
import type { CloudRoomStore, ScoreDialogMode } from "@/cloudroom/types";
import type { CloudRole } from "@/engine";
import type { SeedAccounts } from "../../server/seeds";
import { startTestServer, type TestServer } from "../../server/testing";
import { newcomer, openDevice } from "./device";

let server: TestServer;

beforeAll(async () => {
  // The stubs are set before the server starts and before any room is joined, so nothing runs with
  // the former values.
  vi.stubGlobal("WebSocket", WebSocket);
  vi.stubEnv("CLOUD_ROOM_BROADCAST_ENABLED", "false");
  for (const method of ["warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
  server = await startTestServer();
});
afterAll(async () => {
  await server?.stop();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/**
 * A check is tried every 10 ms and the wait ends as soon as it passes. The minute is only the
 * limit for one that keeps failing.
 */
const WAIT = { timeout: 60_000, interval: 10 };
const until = (check: () => void) => vi.waitFor(check, WAIT);

/** A new learner of the guide, with no room and no score yet. */
async function addLearner() {
  // The device that signs up is dropped afterwards. The result keeps username and password beside
  // the id because `signIn` needs all three.
  const learner = newcomer("learner");
  const choice = { therapistUserId: server.accounts.guide.id };
  const { user } = await openDevice(server).registerUser(learner, undefined, choice);
  return { ...learner, id: user!.id };
}

/** Somebody's device, signed in, which can enter rooms. */
async function signIn(
  role: CloudRole,
  { id, username, password }: SeedAccounts["guide"],
  device = openDevice(server),
) {
  // The port made next works through this device's client, so the session has to exist first.
  await device.loginUser(username, password);
  const port = createBackendCloudRoomPort(device.client, { backendUrl: server.origin });
  const keepRoomResults = createRoomResults({ ...device, getPort: () => port });
  // Each call makes a store of its own. Entering again after leaving therefore acts as a reload,
  // and entering twice as two tabs, which share the device's session, storage and connection.
  function enter(roomId: string) {
    const room = createCloudRoomStore(
      { roomId, role, userId: id },
      {
        getPort: () => port,
        keepRoomResults,
        keepRoomScore: device.keepRoomScore,
        forgetRoomScore: device.forgetRoomScore,
        deviceSessionId: `device-${role}`,
        // Takes a watcher but never calls it, so no room here hears of a return to the page.
        watchReturn: () => () => {},
        holdPage() {},
        getUserId: () => id,
      },
    );
    // Joins at once; what `join` returns is the function that leaves.
    return { room, leave: room.join() };
  }
  return { ...device, id, port, enter, keepRoomResults };
}

/**
 * Asks for the event as well as the index, because the index alone wouldn't show that it came from
 * the other side. The first item comes with a start event, later ones with `next_item`.
 */
const showsItem = ({ getState }: CloudRoomStore, itemIndex: number) =>
  expect(getState()).toMatchObject({
    itemIndex,
    latestRemoteEvent: { payload: { itemIndex }, type: expect.stringMatching(/next_item|start/) },
  });

test("a guide and a learner practise together, also with a cut in the middle and after a reload", async () => {
  const guide = await signIn("therapist", server.accounts.guide);
  const learner = await signIn("patient", await addLearner());
  const roomId = await guide.port.createRoom("aphasia", learner.id);
  expect(await learner.port.listPatientRooms("aphasia", learner.id)).toMatchObject([
    { id: roomId, status: "waiting", therapistUsername: server.accounts.guide.username },
  ]);

  const DAY_MS = 24 * 60 * 60 * 1000;
  // The learner's clock is a day slow, then a day fast. The waiting room must be listed both
  // times, so the list can't depend on the device's own time.
  for (const difference of [-DAY_MS, DAY_MS]) {
    const port = createBackendCloudRoomPort(learner.client, { now: () => Date.now() + difference });
    expect(await port.listPatientRooms("aphasia", learner.id), "with a wrong clock").toHaveLength(1);
  }

  // The learner comes first.
  let { room: learnersRoom, leave: leaveAsLearner } = learner.enter(roomId);
  const { room, leave } = guide.enter(roomId);
  // Both sides must see each other before the training opens, so that what follows tests a room
  // with two people in it.
  await until(() => {
    expect(room.getState().presence.patientOnline).toBe(true);
    expect(learnersRoom.getState().presence.therapistOnline).toBe(true);
  });
  room.chooseModule("NamingTraining");
  await room.openCloudTraining();
  await until(() => showsItem(learnersRoom, 0));
  expect(learnersRoom.getState().selection).toEqual(room.getState().selection);
  await room.stepCloudItem("training.next_item");
  await until(() => showsItem(learnersRoom, 1));

  const sound = new Blob(["a word"], { type: "audio/webm;codecs=opus" });
  await learnersRoom.uploadCloudRecording(sound, sound.type, 2600);
  // The newest event stands first: the recording is at place 0 now, and the input sent further
  // below takes that place from it.
  await until(() => expect(room.getState().interactionEvents[0]?.type).toBe("recording.uploaded"));
  const played = await fetch(String(room.getState().interactionEvents[0]!.payload.playableUrl));
  // The recording comes back without the codec parameter that it was uploaded with.
  expect([played.headers.get("content-type"), await played.text()]).toEqual(["audio/webm", "a word"]);

  // Cuts off the guide only. The step from item 1 to item 2 fails with a message, and the learner,
  // still connected, stays on item 1. Once the line is back, the test makes no further step: item
  // 2 must reach the learner by itself, the learner's input must reach the guide, and the error
  // must go.
  guide.connection.state = "down";
  await room.stepCloudItem("training.next_item");
  expect(room.getState().roomError).toBe("发送云训练室事件失败。");
  await learnersRoom.emitCloudEvent("patient.input_submitted", { choiceLabels: ["苹果"] });
  expect(learnersRoom.getState().itemIndex).toBe(1);
  guide.connection.state = "up";
  await until(() => showsItem(learnersRoom, 2));
  await until(() => {
    expect(room.getState().interactionEvents[0]?.type).toBe("patient.input_submitted");
    expect(room.getState().roomError).toBe("");
  });

  // The learner isn't there when the training ends.
  leaveAsLearner();
  await until(() => expect(room.getState().presence.patientOnline).toBe(false));
  room.openScoreDialog("complete");
  room.editScore({ scoreText: "85" });
  await room.submitCloudGroupScore();
  expect(await guide.port.getRoom(roomId)).toMatchObject({ status: "ended", currentSession: { level: 1 } });
  // The first visit has to bring the missed score into the history, and the second must not add it
  // again: the length is 1 both times.
  for (const _visit of ["the first after the end", "another"]) {
    // Assigns to the outer variables, so that the code after the loop works with the latest visit.
    // The parentheses keep the line from being read as a block.
    ({ room: learnersRoom, leave: leaveAsLearner } = learner.enter(roomId));
    await until(() => expect(learnersRoom.getState().latestRemoteEvent?.type).toBe("training.end"));
    await vi.waitFor(async () => expect(await learner.getHistory()).toHaveLength(1), WAIT);
    leaveAsLearner();
  }
  expect(await learner.getHistory()).toMatchObject([
    { module: "图片命名", totalScore: 85, metadata: { roomId } },
  ]);

  // Between two trainings the learner finds the way back, for as long as the guide is there.
  const listRooms = async () =>
    (await learner.port.listPatientRooms("aphasia", learner.id)).map(({ id, status }) => [id, status]);
  // The training has ended, but the guide hasn't left, so the room is offered as waiting again.
  await expect.poll(listRooms).toEqual([[roomId, "waiting"]]);
  ({ room: learnersRoom, leave: leaveAsLearner } = learner.enter(roomId));
  await until(() => expect(room.getState().presence.patientOnline).toBe(true));
  // A learner who is already in the room isn't called to it. The wait for presence above lets this
  // list be asked just once.
  expect(await listRooms()).toEqual([]);
  leaveAsLearner();
  await expect.poll(listRooms).toEqual([[roomId, "waiting"]]);
  // Changes the relation directly in the database, behind the back of both devices.
  const guides = (status: string) =>
    server.sql("update patient_therapist_relations set status = $1 where patient_id = $2", [
      status,
      learner.id,
    ]);
  await guides("removed");
  // Asked once and not polled, so the end of the relation has to count at the very next request.
  expect(await listRooms(), "a former guide waits there").toEqual([]);
  await guides("active");
  await expect.poll(listRooms).toEqual([[roomId, "waiting"]]);
  leave();
  await expect.poll(listRooms).toEqual([]);
});

test("every score comes into the history once, whichever device looks first, for the day it was given", async () => {
  const guide = await signIn("therapist", server.accounts.guide);
  const learner = await addLearner();
  // Two devices of one account, each with its own storage and its own `ticks`.
  const [tablet, phone] = [await signIn("patient", learner), await signIn("patient", learner)];
  const { room, leave } = guide.enter(await guide.port.createRoom("aphasia", tablet.id));
  async function practise(scoreText: string) {
    await room.openCloudTraining();
    room.openScoreDialog("complete");
    room.editScore({ scoreText });
    await room.submitCloudGroupScore();
  }
  // Both devices look at the same moment and so compete to write the same records.
  const lookOnAll = () => Promise.all([tablet, phone].map((device) => device.keepRoomResults()));
  const readScores = async () => (await tablet.getHistory()).map(({ totalScore }) => totalScore);

  await practise("70");
  // The guide has made a new room before the learner looks again, and that was the day before yesterday.
  await guide.port.createRoom("aphasia", tablet.id);
  // Has no condition, so it moves every event stored so far, those of other tests too. The 70 is
  // two days old after this, and the 85 scored next keeps today's date.
  await server.sql("update cloud_room_events set stored_at = now() - interval '2 days'");
  await practise("85");
  phone.connection.state = "down";
  // The failed look must not count as done: the phone looks again below, with the connection back.
  await expect(phone.keepRoomResults()).rejects.toThrow();
  phone.connection.state = "up";
  await lookOnAll();
  // The second look must find nothing left to add.
  await lookOnAll();
  expect(await readScores()).toEqual([85, 70]);
  const [newer, older] = await phone.getHistory();
  // The scores lie at least 48 hours apart; the check leaves an hour to spare.
  expect(Date.parse(newer!.date) - Date.parse(older!.date)).toBeGreaterThan(47 * 60 * 60 * 1000);
  // The maps are keyed by record id. If the two devices gave one training different ids, the
  // merged map would hold more than the two entries expected below.
  const ticks = new Map([...tablet.ticks, ...phone.ticks]);
  expect(new Set(ticks.values())).toEqual(
    new Set([older, newer].map((record) => new Date(record!.date).toDateString())),
  );
  expect(ticks.size).toBe(2);

  await tablet.clearHistory();
  // The results are still in the room after the history was cleared. Looking again must not bring
  // them back, while the 90 given afterwards must come in.
  await lookOnAll();
  expect(await readScores()).toEqual([]);
  await practise("90");
  await lookOnAll();
  expect(await readScores()).toEqual([90]);
  leave();
});

test("a training that is finished again keeps its one record, which gets the new scores on the same day", async () => {
  const guide = await signIn("therapist", server.accounts.guide);
  const learner = await signIn("patient", server.accounts.learner);
  const roomId = await guide.port.createRoom("aphasia", learner.id);
  const { room, leave } = guide.enter(roomId);
  // Two tabs of one device hear of each score together, and still only one record may come of it.
  const tabs = [learner.enter(roomId), learner.enter(roomId)];
  // The seeded learner may bring a history along, and the lists below are compared as a whole.
  await learner.clearHistory();
  async function score(mode: ScoreDialogMode, scoreText: string) {
    room.openScoreDialog(mode);
    room.editScore({ scoreText });
    await room.submitCloudGroupScore();
  }
  const readRecords = async () =>
    (await learner.getHistory()).map(({ id, date, totalScore, items }) => {
      return { id, date, totalScore, groups: items.length };
    });
  // Compares the full list, newest first, so a record too many fails as surely as a wrong score.
  const shows = (records: object[]) =>
    vi.waitFor(async () => expect(await readRecords()).toEqual(records), WAIT);
  const shown = (totalScore: number, groups = 1) => expect.objectContaining({ totalScore, groups });

  await room.openCloudTraining();
  await score("complete", "80");
  await shows([shown(80)]);
  // Holds the real id and date. Spreading it into the later expectations demands that both stay as
  // they are.
  const [first] = await readRecords();
  await score("complete", "60");
  // Completing again corrects the same group: the 60 replaces the 80 and isn't averaged with it.
  await shows([{ ...first, totalScore: 60 }]);
  await score("restart", "50");
  await score("complete", "100");
  // The 50 replaced the 60 for the first group and opened a second, which got 100: (50 + 100) / 2
  // = 75. Had the 60 stayed as a group of its own, there would be three groups with a mean of 70.
  await shows([{ ...first, totalScore: 75, groups: 2 }]);

  await room.openCloudTraining();
  await score("complete", "90");
  // Opening the training anew, and not just scoring again, is what starts a new record.
  await shows([shown(90), shown(75, 2)]);
  // A group of another exercise is the first of a training of its own.
  room.chooseModule("NamingTraining");
  await score("restart", "95");
  await score("complete", "70");
  // The 95 corrected the 90, which belongs to the former exercise. The 70 is for the new exercise
  // and stands alone, where a shared record would show 82.5.
  await shows([shown(70), shown(95), shown(75, 2)]);
  // One tick for each record, however often its score was corrected.
  await until(() => expect(learner.ticks.size).toBe(3));

  // Before scores could be corrected, each end had a record of its own. Those stay, and only the newest is corrected.
  await server.sql("update cloud_room_events set record_id = null");
  await server.sql("delete from aphasia_training_history");
  // The device has its own copy of the history, which must go as well for the records to be built
  // from the room's events alone.
  learner.writeLocalHistory([]);
  await learner.keepRoomResults();
  const early = await readRecords();
  // Six records where there were three: the 60 no longer replaces the 80, nor the 95 the 90. The
  // 50 has no record of its own and shows only in the mean of 75.
  expect(early.map(({ totalScore }) => totalScore)).toEqual([70, 95, 90, 75, 60, 80]);
  await score("complete", "40");
  // Only the 70 turns into 40; the other five must keep id, date and score.
  await shows([{ ...early[0], totalScore: 40 }, ...early.slice(1)]);
  for (const tab of tabs) tab.leave();
  leave();
});

test("a group counts when it is scored, whatever then becomes of the guide's device", async () => {
  const { guide: account } = server.accounts;
  const learner = await signIn("patient", await addLearner());
  const laptop = await signIn("therapist", account);
  const roomId = await laptop.port.createRoom("aphasia", learner.id);
  const { room: learnersRoom, leave: leaveAsLearner } = learner.enter(roomId);
  const score = (room: CloudRoomStore, mode: ScoreDialogMode, scoreText: string) => {
    room.openScoreDialog(mode);
    room.editScore({ scoreText });
    return room.submitCloudGroupScore();
  };
  // Takes one list for each record, with the scores of its groups in order, so a mean can't hide a
  // wrong group.
  const shows = (...scores: number[][]) =>
    vi.waitFor(async () => {
      const records = await learner.getHistory();
      expect(records.map(({ items }) => items.map((group) => group.score))).toEqual(scores);
    }, WAIT);

  const { room } = laptop.enter(roomId);
  await room.openCloudTraining();
  await score(room, "restart", "80");
  // The group counts although the training goes on: `restart` has scored it and opened the next,
  // and nothing has been completed.
  await shows([80]);
  await until(() => expect(learnersRoom.getState().groupIndex).toBe(2));
  // The next score finds no line, and the laptop is switched off. For the application that is a new start.
  laptop.connection.state = "down";
  await score(room, "restart", "50");
  const tablet = await signIn("therapist", account);
  const [newest] = await tablet.port.listTherapistRooms("aphasia", account.id);
  expect(newest).toMatchObject({ id: roomId, patientId: learner.id });
  // A new device on the laptop's old storage: what was only in memory is gone, and the connection
  // is up again.
  const restart = () => signIn("therapist", account, openDevice(server, laptop.store));
  // The 50 was left in storage when the line was down, and it is sent without entering the room.
  await (await restart()).sendUnsentRoomScores();
  await shows([80, 50]);

  const { room: goesOn, leave } = tablet.enter(roomId);
  // The late 50 was recorded, but the room never moved on to a third group. The tablet therefore
  // finds group 2 still open, and its 60 replaces the 50.
  await until(() => expect(goesOn.getState()).toMatchObject({ groupIndex: 2, selection: { level: 1 } }));
  await score(goesOn, "restart", "60");
  await shows([80, 60]);
  tablet.connection.state = "down";
  // This 30 for the third group stays on the tablet, while the restarted laptop gives the same
  // group 100.
  await score(goesOn, "complete", "30");
  const { room: third, leave: leaveThird } = (await restart()).enter(roomId);
  await until(() => expect(third.getState().groupIndex).toBe(3));
  await score(third, "complete", "100");
  await shows([80, 60, 100]);
  // What was scored here since counts, not what the tablet still has.
  const kept = openDevice(server, tablet.store);
  await kept.sendUnsentRoomScores();
  // The history already shows the expected scores, and `shows` would pass at once. Looking again
  // first gives a wrongly accepted 30 the chance to appear.
  await learner.keepRoomResults();
  await shows([80, 60, 100]);
  for (const leaveRoom of [leave, leaveThird, leaveAsLearner]) leaveRoom();
});
