import {
  createPageStore,
  getCurrentUser,
  getTherapistPatients,
  NO_MESSAGES,
  type PatientSummary,
  startViewTimer,
  withDeadline,
} from "@/core";
import type { CloudRole } from "@/engine";
import { CLOUD_APP_ID } from "../events";
import {
  ensureCloudTrainingRoomPort,
  getCloudTrainingRoomPort,
  isAccessRefused,
  isPassingFailure,
} from "../port";
import { SIGNED_OUT } from "../room/roomConnection";
import { keepRoomResults } from "../room/roomResults";
import { getSignedInUserId } from "../room/services";
import type { CloudRoom, CloudTrainingRoomPort } from "../types";

const REFRESH_MS = 5_000;
/** Whoever has pressed the button is not kept waiting for longer than this. */
const LOOK_MS = 3_000;

const NO_PORT = "云训练室端口未配置。";
const ROOM_UNREACHABLE = "加入云训练室失败，请检查网络后重试。";
const ROOM_NOT_FOUND = "找不到这个云训练室，或当前账号不能加入。请检查房间号。";
const NOT_A_MEMBER: Readonly<Record<CloudRole, string>> = {
  therapist: "当前账号不是这个云训练室的指导者，不能以指导者身份加入。",
  patient: "当前账号不是这个云训练室的练习者，不能以练习者身份加入。",
};

function explainFailure(error: unknown): string {
  if (isAccessRefused(error)) return "你已不是这位练习者的指导者。";
  return isPassingFailure(error) ? "请检查网络后重试。" : "请稍后重试。";
}

/** What the lobby stands on; tests give their own. */
const LOBBY_SERVICES = {
  getCurrentUser,
  getSignedInUserId,
  getTherapistPatients,
  getPort(): Pick<
    CloudTrainingRoomPort,
    "createRoom" | "getRoom" | "listPatientRooms" | "listTherapistRooms"
  > {
    ensureCloudTrainingRoomPort();
    return getCloudTrainingRoomPort();
  },
  startTimer: startViewTimer,
  keepRoomResults,
};

const EMPTY_STATE = {
  ...NO_MESSAGES,
  role: "patient" as CloudRole,
  /** Empty for a guest. */
  userId: "",
  /** The guide's learners, or the rooms that can be joined, couldn't be read yet: there may well be some. */
  isLoading: false,
  isCreating: false,
  patients: [] as readonly PatientSummary[],
  /** The learner for whom a room is made. */
  patientId: "",
  rooms: [] as readonly CloudRoom[],
  /** null while the learner has left the choice to us: then it is the newest room. */
  pickedRoomId: null as string | null,
  typedRoomId: "",
  /** Empty while the lobby shows; else the room that stands in its place. */
  enteredRoomId: "",
  /** That room, for a learner whom a newer one may call away. */
  enteredRoom: null as CloudRoom | null,
};

export type LobbyState = typeof EMPTY_STATE;

/** The room in the picker; none when a room id is typed instead. */
export function getChosenRoomId({ rooms, pickedRoomId }: LobbyState): string {
  if (pickedRoomId === "") return "";
  return (rooms.find(({ id }) => id === pickedRoomId) ?? rooms[0])?.id ?? "";
}

/**
 * Whoever sits in one room doesn't see that the guide has gone on to another, or that a colleague stands in. While the
 * guide is here, nobody else calls the learner away.
 */
export function findNextRoom(
  { rooms, enteredRoom }: LobbyState,
  isGuideHere: boolean,
): CloudRoom | undefined {
  if (!enteredRoom) return undefined;
  const { therapistId, createdAt } = enteredRoom;
  return rooms.find(
    (room) => room.createdAt > createdAt && (!isGuideHere || room.therapistId === therapistId),
  );
}

export const canJoin = (state: LobbyState): boolean =>
  state.role === "therapist" || Boolean(getChosenRoomId(state) || state.typedRoomId.trim());

/** From here a guide opens a room for a learner, and both enter it. */
export function createRoomLobby(given: Partial<typeof LOBBY_SERVICES> = {}) {
  const services = { ...LOBBY_SERVICES, ...given };
  const page = createPageStore<LobbyState>({ ...EMPTY_STATE, ...describeUser() }, "[cloud-room]");
  const { getState, set } = page;

  function describeUser(): Pick<LobbyState, "role" | "userId" | "typedRoomId"> {
    const user = services.getCurrentUser();
    return {
      role: user?.role === "therapist" ? "therapist" : "patient",
      userId: user?.id ?? "",
      typedRoomId: "",
    };
  }

  /** Without a session the backend answers that there is nothing. */
  const hasLostSession = () => services.getSignedInUserId() !== getState().userId;

  /** Ended when the role or the user changes: what was asked for the last one is then of no use. */
  let loading = new AbortController();

  /** The guide's rooms are among them: she may have lost the device from which she led one. */
  async function readPatients(): Promise<Partial<LobbyState>> {
    const { userId } = getState();
    const [patients, rooms] = await Promise.all([
      services.getTherapistPatients(userId),
      services.getPort().listTherapistRooms(CLOUD_APP_ID, userId),
    ]);
    const { patients: before, patientId } = getState();
    // Nobody else takes the place of a chosen learner who has another guide now.
    const isThere = before.length > 0 && patients.some(({ id }) => id === patientId);
    const [first] = before.length > 0 ? [] : patients;
    return { patients, rooms, patientId: isThere ? patientId : (first?.id ?? "") };
  }

  async function readRooms(): Promise<Partial<LobbyState>> {
    const { userId } = getState();
    const rooms = await services.getPort().listPatientRooms(CLOUD_APP_ID, userId);
    // The learner may have left a room before the guide scored the last group.
    if (!getState().enteredRoomId) {
      services
        .keepRoomResults()
        .catch((error) => console.warn("[cloud-room] save cloud training history failed:", error));
    }
    return { rooms };
  }

  /** Reads on for as long as the page is open: a guide often opens a room while the learner is looking at it. */
  async function keepReading(signal: AbortSignal): Promise<void> {
    const [read, failure] =
      getState().role === "therapist"
        ? [readPatients, "加载练习者列表失败。"]
        : [readRooms, "加载可加入云训练室失败。"];
    let fault = "";
    async function readOnce(): Promise<void> {
      try {
        const found = await read();
        if (signal.aborted) return;
        if (hasLostSession()) throw new Error(SIGNED_OUT);
        set({ ...found, isLoading: false });
        if (fault && getState().error === fault) set({ error: "" });
        fault = "";
      } catch (error) {
        const reason = hasLostSession() ? SIGNED_OUT : failure;
        // Said once, not every few seconds over what else there is to read.
        const isSaid = fault === reason || (fault !== "" && reason !== SIGNED_OUT);
        if (signal.aborted || isSaid) return;
        console.warn("[cloud-room] loading the lobby failed:", error);
        fault = reason;
        page.refuse(fault);
      }
    }
    async function readOn(): Promise<void> {
      if (signal.aborted) return;
      // In a room a guide's list is out of sight, and a learner's tells of the next room.
      if (getState().role === "patient" || !getState().enteredRoomId) await readOnce();
      services.startTimer(readOn, REFRESH_MS);
    }
    await readOn();
  }

  /** Until the answer comes, nobody can tell what there is to join. */
  async function readAnew(): Promise<void> {
    loading.abort();
    loading = new AbortController();
    const { userId } = getState();
    set({ rooms: [], isLoading: userId !== "" });
    if (userId) await keepReading(loading.signal);
  }

  async function load(): Promise<void> {
    set({ patients: [], patientId: "", pickedRoomId: null, error: "" });
    await readAnew();
  }

  /** Somebody else may sign in or out in another tab. Whoever is in a room stays there until it is left. */
  async function followUser(): Promise<void> {
    const user = describeUser();
    if (getState().enteredRoomId || user.userId === getState().userId) return;
    set(user);
    await load();
  }

  async function makeRoom(patientId: string): Promise<string | undefined> {
    const port = services.getPort();
    try {
      return await port.createRoom(CLOUD_APP_ID, patientId);
    } catch (error) {
      console.error("[cloud-room] creating a room failed:", error);
      page.refuse(hasLostSession() ? SIGNED_OUT : `创建云训练室失败。${explainFailure(error)}`);
    }
  }

  async function createRoom(): Promise<void> {
    if (getState().isBusy) return;
    set({ error: "" });
    const patientId = getState().patientId.trim();
    if (!patientId) return page.refuse("请先选择练习者。");
    set({ isCreating: true });
    await page.work(
      async () => {
        const roomId = await makeRoom(patientId);
        // The id stays in the lobby, for the way back into the room.
        if (roomId) set({ role: "therapist", typedRoomId: roomId, pickedRoomId: "", enteredRoomId: roomId });
      },
      () => NO_PORT,
    );
    set({ isCreating: false });
  }

  /**
   * The list on screen may be seconds old, and a guide waits in the room that was made since then, not in one that was
   * left open before. Without an answer the room that is shown will do.
   */
  async function findNewestRoom(): Promise<void> {
    const { signal } = loading;
    const { userId } = getState();
    const port = services.getPort();
    try {
      const rooms = await withDeadline(LOOK_MS, () => port.listPatientRooms(CLOUD_APP_ID, userId));
      if (!signal.aborted) set({ rooms });
    } catch (error) {
      console.warn("[cloud-room] looking for a newer room failed:", error);
    }
  }

  async function findRoom(roomId: string): Promise<CloudRoom | undefined> {
    const port = services.getPort();
    try {
      return await port.getRoom(roomId);
    } catch (error) {
      console.warn("[cloud-room] loading the room failed:", error);
      page.refuse(isPassingFailure(error) ? ROOM_UNREACHABLE : ROOM_NOT_FOUND);
    }
  }

  async function enterRoom(): Promise<void> {
    const { signal } = loading;
    if (hasLostSession()) return page.refuse(SIGNED_OUT);
    if (getState().role === "patient" && getState().pickedRoomId === null) await findNewestRoom();
    const { role, userId, typedRoomId, rooms } = getState();
    const chosen = getChosenRoomId(getState());
    const roomId = chosen || typedRoomId.trim();
    if (!roomId) return page.refuse("请先选择或填写云训练室。");
    let room = rooms.find(({ id }) => id === chosen);
    if (!room) {
      room = await findRoom(roomId);
      if (!room) return;
      const member = role === "therapist" ? room.therapistId : room.patientId;
      if (member !== userId) return page.refuse(NOT_A_MEMBER[role]);
    }
    // Somebody else may have signed in meanwhile.
    if (signal.aborted) return;
    set({ enteredRoomId: roomId, enteredRoom: role === "patient" ? room : null });
  }

  async function joinRoom(): Promise<void> {
    if (getState().isBusy) return;
    set({ error: "" });
    await page.work(enterRoom, () => NO_PORT);
  }

  return {
    getState,
    subscribe: page.subscribe,
    /** Loads what the role needs, until the returned function ends it. */
    open() {
      void load();
      return () => loading.abort();
    },
    followUser,
    async chooseRole(role: CloudRole): Promise<void> {
      set({ role });
      await load();
    },
    choosePatient: (patientId: string) => set({ patientId }),
    chooseRoom: (pickedRoomId: string) => set({ pickedRoomId }),
    /** A typed id takes the place of the room in the picker, so that what is shown is what will be joined. */
    typeRoomId: (typedRoomId: string) => set({ typedRoomId, pickedRoomId: typedRoomId.trim() ? "" : null }),
    createRoom,
    joinRoom,
    goToRoom: (room: CloudRoom) => set({ enteredRoomId: room.id, enteredRoom: room, pickedRoomId: null }),
    async leaveRoom(): Promise<void> {
      set({ enteredRoomId: "", enteredRoom: null });
      if (services.getCurrentUser()?.id === getState().userId) await readAnew();
      else await followUser();
    },
  };
}

export type RoomLobby = ReturnType<typeof createRoomLobby>;
