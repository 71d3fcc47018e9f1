/*
 * These tests drive the lobby through its public methods and read its state, with a fake backend
 * and hand-fired timers in place of the real services. A typical test opens a lobby, lets the
 * first read settle, changes what the backend answers, and then fires one refresh. They cover the
 * learner's and the guide's ways into a room, failures and lost sessions, and answers that arrive
 * too late. The last test checks the texts of the picker options.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import type { PatientSummary } from "@/core";
import type { CloudRoom } from "../types";
import { canJoin, createRoomLobby, findNextRoom, getChosenRoomId } from "./lobby";
import { formatCloudPatientOption, formatCloudRoomOption } from "./lobbyOptions";

const MEIHUA = { id: "learner-1", name: "林美华", username: "meihua" } as PatientSummary;
/**
 * Rooms get the same `createdAt` unless a test changes it, so "newest" in most lists here means
 * first in the list and not latest by date.
 */
const room = (id: string, changes: Partial<CloudRoom> = {}): CloudRoom => ({
  id,
  appId: "aphasia",
  patientId: "learner-1",
  therapistId: "guide-1",
  status: "waiting",
  createdAt: "2026-04-03T08:12:05.000Z",
  ...changes,
});

/** A lobby whose backend and clock belong to the test. */
function openLobby(as: { id: string; role: "patient" | "therapist" }) {
  // Callbacks the lobby has asked to run later. Nothing runs them until `waitForRefresh` does, so
  // no test waits the real seconds.
  const timers: (() => void)[] = [];
  const backend = {
    user: as,
    hasSession: true,
    listPatientRooms: vi.fn(async () => [] as CloudRoom[]),
    listTherapistRooms: vi.fn(async () => [] as CloudRoom[]),
    createRoom: vi.fn(async () => "room-new"),
    getRoom: vi.fn(async (id: string) => room(id)),
    getTherapistPatients: vi.fn(async () => [MEIHUA]),
    keepRoomResults: vi.fn(async () => {}),
  };
  const lobby = createRoomLobby({
    // Reads `backend` at the moment of the call, so a test can change the user or end the session
    // in a lobby that is already open.
    getCurrentUser: () => backend.user as never,
    // An empty id differs from the lobby's `userId`, and that difference is how the lobby notices
    // a lost session.
    getSignedInUserId: () => (backend.hasSession ? backend.user.id : ""),
    getTherapistPatients: backend.getTherapistPatients,
    getPort: () => backend,
    keepRoomResults: backend.keepRoomResults,
    // The returned cancel function does nothing; an ended read stops because its signal is
    // aborted, which it checks when its timer fires.
    startTimer: (callback) => {
      timers.push(callback);
      return () => {};
    },
  });
  lobby.open();
  /** Lets the answers arrive. */
  const settle = () => new Promise((done) => setTimeout(done));
  // `splice(0)` empties the list before the callbacks run. The timers they set for the next round
  // stay for the next call, so one call is one refresh.
  const waitForRefresh = async () => {
    for (const timer of timers.splice(0)) timer();
    await settle();
  };
  return { lobby, backend, settle, waitForRefresh, state: lobby.getState };
}

const LEARNER = { id: "learner-1", role: "patient" } as const;
const GUIDE = { id: "guide-1", role: "therapist" } as const;

beforeEach(() => {
  // The lobby logs the failures that these tests provoke; the spies keep them out of the test
  // output.
  for (const method of ["warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});

describe("a learner", () => {
  it("sees a room as soon as the guide has made it, and joins the newest unless another is chosen", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(LEARNER);
    await settle();
    expect(canJoin(state())).toBe(false);
    backend.listPatientRooms.mockResolvedValue([room("morning")]);
    await waitForRefresh();
    expect(getChosenRoomId(state())).toBe("morning");
    // The list comes newest first, and with nothing picked the first entry counts, so the choice
    // moves from "morning" to "evening" by itself.
    backend.listPatientRooms.mockResolvedValue([room("evening"), room("morning")]);
    await waitForRefresh();
    expect(getChosenRoomId(state())).toBe("evening");
    lobby.chooseRoom("morning");
    await waitForRefresh();
    await lobby.joinRoom();
    expect(state().enteredRoomId).toBe("morning");
    // Earlier refreshes in the lobby have called this already. Clearing the calls makes the check
    // below speak only of the read after leaving.
    backend.keepRoomResults.mockClear();
    // Between two trainings the room seems to be over, until the backend is asked again.
    backend.listPatientRooms.mockResolvedValue([]);
    await waitForRefresh();
    backend.listPatientRooms.mockResolvedValue([room("morning")]);
    // Not awaited yet: the list is emptied and `isLoading` set before the first answer, and that
    // state in between is what the next line checks.
    const back = lobby.leaveRoom();
    expect(state()).toMatchObject({ isLoading: true, rooms: [] });
    await back;
    // Leaving reads the rooms anew but keeps the pick; only a change of role or user resets it.
    expect(getChosenRoomId(state())).toBe("morning");
    expect(backend.keepRoomResults).toHaveBeenCalled();
    expect(backend.getRoom).not.toHaveBeenCalled();
  });

  it("joins the room in which the guide waits, also when that was made a moment ago", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(LEARNER);
    await settle();
    backend.listPatientRooms.mockResolvedValue([room("deserted")]);
    await waitForRefresh();
    // Fails just the one look for a newer room that joining makes. The failure is logged and not
    // shown, and the listed room is entered.
    backend.listPatientRooms.mockRejectedValueOnce(new TypeError("Failed to fetch"));
    await lobby.joinRoom();
    expect(state()).toMatchObject({ enteredRoomId: "deserted", error: "" });
    await lobby.leaveRoom();
    // No refresh follows, so "new" can only be found by the read that `joinRoom` itself makes.
    backend.listPatientRooms.mockResolvedValue([room("new"), room("deserted")]);
    await lobby.joinRoom();
    expect(state().enteredRoomId).toBe("new");
  });

  it("is told once that the rooms can't be read, until they can", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(LEARNER);
    await settle();
    backend.listPatientRooms.mockRejectedValue(new Error("Failed to list patient rooms: offline"));
    await waitForRefresh();
    expect(state()).toMatchObject({ error: "加载可加入云训练室失败。", isLoading: false });
    // Joining puts its own message in place of the loading failure. The refresh after it fails for
    // the same reason, which has been said already, so the newer message must survive.
    await lobby.joinRoom();
    await waitForRefresh();
    expect(state().error).toBe("请先选择或填写云训练室。");
    backend.listPatientRooms.mockResolvedValue([room("a")]);
    await waitForRefresh();
    expect(state().rooms).toHaveLength(1);
  });

  it("is asked to sign in again, and not told that there are no rooms, once the session has ended", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(LEARNER);
    await settle();
    // Answers once with a room; later reads fall back to the empty list. That is what a backend
    // without a session would give, and the lobby must not take it for the truth.
    backend.listPatientRooms.mockResolvedValueOnce([room("a")]);
    await waitForRefresh();
    backend.hasSession = false;
    const asked = { error: "登录状态已失效，请返回后重新登录。", rooms: [room("a")], enteredRoomId: "" };
    await waitForRefresh();
    expect(state()).toMatchObject(asked);
    await lobby.joinRoom();
    expect(state()).toMatchObject(asked);
    backend.hasSession = true;
    // The same user is back, so the empty list now counts and the message about signing in is
    // taken away.
    await waitForRefresh();
    expect(state()).toMatchObject({ error: "", rooms: [] });
  });

  it("is led to the guide's next room, and to a colleague's once the guide has left", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(LEARNER);
    await settle();
    const [first, later] = [room("first"), { createdAt: "2026-04-03T09:00:00.000Z" }];
    backend.listPatientRooms.mockResolvedValue([first]);
    await lobby.joinRoom();
    const others = [room("other-guide", { ...later, therapistId: "guide-2" }), first];
    // Each row gives the listed rooms, whether the guide is still here, and the room to be
    // offered. The colleague's room is newer, 09:00 against 08:12, but is offered only in the
    // second row, when the guide is gone. The third row's room belongs to the same guide, so her
    // presence doesn't hold it back.
    for (const [rooms, isGuideHere, next] of [
      [others, true, undefined],
      [others, false, "other-guide"],
      // The first one has ended meanwhile.
      [[room("second", later)], true, "second"],
    ] as const) {
      backend.listPatientRooms.mockResolvedValue([...rooms]);
      await waitForRefresh();
      expect(findNextRoom(state(), isGuideHere)?.id).toBe(next);
    }
    lobby.goToRoom(findNextRoom(state(), true)!);
    expect(state().enteredRoomId).toBe("second");
    // The second room is now the one that was entered, and nothing in the list is newer than it,
    // even with the guide away.
    expect(findNextRoom(state(), false)).toBeUndefined();
  });

  it("joins the room whose id is typed, but nobody else's", async () => {
    const { lobby, backend, waitForRefresh, state } = openLobby(LEARNER);
    backend.listPatientRooms.mockResolvedValue([room("listed")]);
    await waitForRefresh();
    // Belongs to another learner. A room that isn't in the list is fetched by its id, and its
    // `patientId` is compared with the user before entering.
    backend.getRoom.mockResolvedValueOnce(room("typed", { patientId: "learner-2" }));
    // The spaces are trimmed before the backend is asked, and typing takes the choice away from
    // the picker.
    lobby.typeRoomId(" typed ");
    await lobby.joinRoom();
    expect(backend.getRoom).toHaveBeenCalledWith("typed");
    expect(state()).toMatchObject({ enteredRoomId: "", error: expect.stringContaining("练习者") });
    // A room that doesn't exist and a network that fails need different advice: check the number,
    // or try again.
    for (const [failure, error] of [
      [
        new Error("Cloud room typed was not found.", { cause: { code: "PGRST116", status: 404 } }),
        /^找不到这个云训练室/,
      ],
      [new TypeError("Failed to fetch"), /^加入云训练室失败，请检查网络/],
    ] as const) {
      backend.getRoom.mockRejectedValueOnce(failure);
      await lobby.joinRoom();
      expect(state()).toMatchObject({ enteredRoomId: "", error: expect.stringMatching(error) });
    }
    await lobby.joinRoom();
    expect(state().enteredRoomId).toBe("typed");
  });
});

describe("a guide", () => {
  it("makes a room for the first learner, enters it, and finds it again, on other devices too", async () => {
    const { lobby, backend, settle, state } = openLobby(GUIDE);
    await settle();
    expect(state()).toMatchObject({ role: "therapist", patientId: "learner-1", isLoading: false });
    // The second call finds the lobby busy and returns at once, so a double press makes one room.
    await Promise.all([lobby.createRoom(), lobby.createRoom()]);
    expect(backend.createRoom).toHaveBeenCalledExactlyOnceWith("aphasia", "learner-1");
    expect(state()).toMatchObject({ enteredRoomId: "room-new", isCreating: false });
    await lobby.leaveRoom();
    expect(state()).toMatchObject({ enteredRoomId: "", typedRoomId: "room-new" });
    // The list is still empty here, so the way back goes through the typed id: the room is fetched
    // and its `therapistId` compared with the guide.
    await lobby.joinRoom();
    expect(state().enteredRoomId).toBe("room-new");

    const tablet = openLobby(GUIDE);
    tablet.backend.listTherapistRooms.mockResolvedValue([room("room-new"), room("older")]);
    // The opening read asked for its rooms before the answer was changed, so this wait only lets
    // it finish and set its timer. The refresh two lines below brings the new list.
    await tablet.waitForRefresh();
    await tablet.settle();
    await tablet.waitForRefresh();
    await tablet.lobby.joinRoom();
    expect(tablet.state().enteredRoomId).toBe("room-new");
  });

  it("isn't told that there are no learners when they can't be read, and sees them once they can", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(GUIDE);
    await settle();
    backend.getTherapistPatients.mockRejectedValue(new TypeError("Failed to fetch"));
    await lobby.chooseRole("therapist");
    // `isLoading` stays true after the failure, which keeps the card from claiming that there are
    // no learners.
    expect(state()).toMatchObject({ isLoading: true, error: "加载练习者列表失败。" });
    backend.getTherapistPatients.mockResolvedValue([MEIHUA]);
    await waitForRefresh();
    expect(state()).toMatchObject({
      patients: [MEIHUA],
      patientId: "learner-1",
      isLoading: false,
      error: "",
    });
  });

  it("sees who comes to them, and makes no room for another in the place of one who has gone", async () => {
    const { lobby, backend, settle, waitForRefresh, state } = openLobby(GUIDE);
    await settle();
    const other = { ...MEIHUA, id: "learner-2" };
    backend.getTherapistPatients.mockResolvedValue([other, MEIHUA]);
    await waitForRefresh();
    // The other learner now comes first in the list, yet the chosen one stays chosen. The first
    // entry is taken only when the list was empty before.
    expect(state()).toMatchObject({ patients: [other, MEIHUA], patientId: "learner-1" });
    backend.getTherapistPatients.mockResolvedValue([other]);
    await waitForRefresh();
    // A second refresh, because the choice is empty by then and must not be filled with the
    // learner who remains.
    await waitForRefresh();
    expect(state().patientId).toBe("");
    await lobby.createRoom();
    expect(state().error).toBe("请先选择练习者。");
  });

  it("is told why no room could be made, and can try again", async () => {
    const { lobby, backend, settle, state } = openLobby(GUIDE);
    await settle();
    // Each failure leads to its own advice: status 0 is a passing fault, 42501 a refusal by the
    // backend's access rules, and the last falls through to the general text.
    for (const [cause, reason] of [
      [{ message: "Failed to fetch", status: 0 }, "请检查网络后重试。"],
      [{ code: "42501", status: 403 }, "你已不是这位练习者的指导者。"],
      [{ code: "23514", status: 400 }, "请稍后重试。"],
    ] as const) {
      backend.createRoom.mockRejectedValueOnce(new Error("Failed to create cloud room", { cause }));
      await lobby.createRoom();
      const error = `创建云训练室失败。${reason}`;
      expect(state()).toMatchObject({ error, isBusy: false, enteredRoomId: "" });
    }
    // The mock rejected only once in each round, so this call succeeds, and the old message is
    // cleared as it starts.
    await lobby.createRoom();
    expect(state()).toMatchObject({ error: "", enteredRoomId: "room-new" });
  });
});

it("an answer for the last role or the last user is dropped", async () => {
  const { lobby, backend, settle, state } = openLobby(LEARNER);
  // Holds the resolver of a pending answer, so that the test decides when it arrives.
  let answer = (_rooms: CloudRoom[]) => {};
  backend.listPatientRooms.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // Not awaited, since this read can't finish before `answer` is called.
  void lobby.chooseRole("patient");
  await settle();
  backend.user = GUIDE;
  await lobby.followUser();
  // The read it belongs to was aborted when the user changed, so the late room must not land in
  // the guide's list.
  answer([room("late")]);
  await settle();
  expect(state()).toMatchObject({ role: "therapist", userId: "guide-1", rooms: [], patients: [MEIHUA] });
});

it("what the pickers say", () => {
  // Formatted with the machine's own locale and time zone, as the expected texts must match
  // wherever the test runs.
  const createdAt = new Date("2026-04-03T08:12:05.000Z").toLocaleString();
  const named = {
    therapistName: "陈晓雯",
    currentSession: { moduleName: "图片命名" },
    status: "active",
  } as const;
  expect(formatCloudRoomOption(room("a", named))).toBe(`陈晓雯 · 图片命名 · ${createdAt} · 进行中`);
  // The guide's device named it in the guide's language.
  const elsewhere = { ...named, currentSession: { moduleName: "詞彙理解" } };
  expect(formatCloudRoomOption(room("a", elsewhere))).toContain(" · 词汇理解 · ");
  // An empty name and a missing session each fall back to a general word, so no part of the line
  // is left blank.
  expect(formatCloudRoomOption(room("a", { therapistName: "", status: "ended" }))).toBe(
    `指导者 · 云训练 · ${createdAt} · 已结束`,
  );
  expect(formatCloudPatientOption({ ...MEIHUA, name: "" })).toBe("未命名练习者 · @meihua");
  expect(formatCloudPatientOption({ ...MEIHUA, username: "" })).toBe("林美华");
});
