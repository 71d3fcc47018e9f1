import { createListeners } from "@/core";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "@/engine";
import { getDefaultCloudSelection } from "./catalogue";
import { CLOUD_APP_ID, toCloudEventRow } from "./events";
import { isAccessRefused } from "./port";
import { createCloudEventReceiver } from "./receiver";
import { createEventQueue, type SendOutcome } from "./room/eventQueue";
import { type Followed, findCurrentItemId, followEvents, isPanelIdle } from "./room/followEvents";
import { createGuideControls } from "./room/guideControls";
import { createPatientLanguage } from "./room/patientLanguage";
import { createRoomConnection, SIGNED_OUT } from "./room/roomConnection";
import { addToLog, isOvertaken, type RoomLog, removeFromLog } from "./room/roomLog";
import { isScored } from "./room/roomTrainings";
import { type CloudRoomServices, getRealServices } from "./room/services";
import type { CloudRoomState, CloudRoomStore } from "./types";

/** Who is in which room. */
export interface CloudRoomStoreOptions {
  roomId: string;
  role: CloudRole;
  /** Empty for a guest, who can't record. */
  userId: string;
}

const getInitialState = (): CloudRoomState => ({
  statusText: "正在连接房间...",
  roomError: "",
  presence: {
    therapistOnline: false,
    patientOnline: false,
    duplicateTherapistSessions: 0,
    duplicatePatientSessions: 0,
    participants: [],
  },
  selection: getDefaultCloudSelection(),
  choice: getDefaultCloudSelection(),
  itemIndex: 0,
  openCount: 0,
  latestRemoteEvent: null,
  interactionEvents: [],
  isPanelOpen: true,
  isPanelBrief: false,
  hint: null,
  isRecordingRequested: false,
  isRecordingHeld: false,
  chatText: "",
  groupIndex: 1,
  isResultWaiting: false,
  hasEnded: false,
  scoreDialog: null,
  scoreText: "100",
  groupComment: "",
  sessionComment: "",
  dialogError: "",
});

const RESULT_WAITING = "这一组还没有评分，练习者的记录里不会有它的成绩。";
/** Only to them the backend refuses a room in which they were. */
const NO_LONGER_GUIDE = "你已不是这位练习者的指导者，这里的操作不会再发送。请点“返回”。";
const SEND_FAILED = "发送云训练室事件失败。";
/** An answer may take so much longer than the last one. Then the user is told that an event hasn't arrived. */
const SEND_PATIENCE_MS = 3_000;
/** What takes longer was cut off rather than slow. */
const SLOW_ANSWER_MS = 10_000;

/** Where the error on screen comes from: one that has passed is taken away, any other stays. */
type ErrorSource = "connection" | "sending" | "result" | "other";

export function createCloudRoomStore(
  { roomId, role, userId }: CloudRoomStoreOptions,
  given: Partial<CloudRoomServices> = {},
): CloudRoomStore {
  const services = { ...getRealServices(), ...given };
  const { now, newId, deviceSessionId } = services;
  const sessionId = newId("cloud-session");

  let state = getInitialState();
  const { subscribe, tellListeners } = createListeners();
  function set(changes: Partial<CloudRoomState>): void {
    const keys = Object.keys(changes) as (keyof CloudRoomState)[];
    if (keys.every((key) => changes[key] === state[key])) return;
    state = { ...state, ...changes };
    if (isPanelIdle(state)) state.isPanelOpen = false;
    tellListeners();
  }

  let errorSource: ErrorSource = "other";
  function showError(roomError: string, source: ErrorSource = "other"): void {
    errorSource = source;
    set({ roomError });
  }
  const clearError = (source: ErrorSource) => source === errorSource && set({ roomError: "" });

  let log: RoomLog = [];
  let followedLog = log;
  let followed: Followed = {};
  let arrived: CloudRoomEvent[] = [];
  const take = (event: CloudRoomEvent) => void arrived.push(event);
  const receiver = createCloudEventReceiver(take, { onRepeated: take });

  /**
   * Many events may have come at once: the screen only follows the last state. One that came before its predecessor
   * waits for it, so that every device does the same in the same order.
   */
  function follow(): void {
    const completeUpTo = receiver.getSeqBeforeGap();
    const isNext = ({ seq = 0 }: CloudRoomEvent) => seq <= completeUpTo;
    log = arrived.filter(isNext).reduce(addToLog, log);
    arrived = arrived.filter((event) => !isNext(event));
    if (log !== followedLog) {
      followedLog = log;
      const next = followEvents(state, followed, log, role);
      followed = next.followed;
      set(next.changes);
    }
    if (role === "patient") void keepResult();
  }

  /** What the guide had scored last when the learner's history was completed. */
  let keptId: string | undefined;

  async function keepResult(): Promise<void> {
    const scored = log.find((event) => isScored(event) && event.seq !== undefined);
    if (!scored || scored.clientEventId === keptId) return;
    keptId = scored.clientEventId;
    try {
      await services.keepRoomResults();
      clearError("result");
    } catch (error) {
      console.warn("[cloud-room] save cloud training history failed:", error);
      showError("保存云训练记录失败。", "result");
      // Tried again with the next news from the backend.
      keptId = undefined;
    }
  }

  const buildCloudEvent = (type: CloudRoomEventType, payload: Record<string, unknown>): CloudRoomEvent => ({
    roomId,
    sessionId,
    clientEventId: newId("client-event"),
    deviceSessionId,
    senderId: userId || "local-user",
    senderRole: role,
    type,
    eventType: type,
    payload,
    createdAt: new Date(now()).toISOString(),
  });

  const isSignedIn = () => services.getUserId() === userId;

  const connection = createRoomConnection({
    getPort: services.getPort,
    member: { roomId, userId, role, deviceSessionId },
    receiver,
    watchReturn: services.watchReturn,
    buildCloudEvent: (type) => buildCloudEvent(type, { role, deviceSessionId }),
    isSignedIn,
    now,
    show: set,
    showFailure: (message) => showError(message, "connection"),
    clearFailure: () => clearError("connection"),
    onEvents: follow,
  });

  /** What the backend itself says is in English, and for developers. */
  function describeSendFailure(error: unknown, outcome: SendOutcome): string {
    if (outcome === "waiting") return SEND_FAILED;
    if (!isSignedIn()) return SIGNED_OUT;
    return isAccessRefused(error) ? NO_LONGER_GUIDE : SEND_FAILED;
  }

  const settle = ({ type, clientEventId }: CloudRoomEvent) =>
    type === "therapist.score" && services.forgetRoomScore(clientEventId);

  /** The other device will never get it, so this one takes it back. */
  function takeBack(event: CloudRoomEvent): void {
    log = removeFromLog(log, event);
    follow();
  }

  let hasWaited = false;
  const queue = createEventQueue({
    async send(event) {
      if (hasWaited) await connection.catchUp("post-send");
      if (hasWaited && isOvertaken(log, event)) return takeBack(event);
      await connection.send(event);
      settle(event);
    },
    onFailure(event, error, outcome) {
      console.error("[cloud-room] send event failed", event.type, error);
      showError(describeSendFailure(error, outcome), outcome === "waiting" ? "sending" : "other");
      // The learner's history is made from what the guide has sent.
      if (role === "therapist" && outcome === "waiting") services.holdPage(true);
      if (outcome === "waiting") hasWaited = true;
      if (outcome !== "refused") return;
      settle(event);
      takeBack(event);
    },
    onEmpty() {
      hasWaited = false;
      services.holdPage(false);
      clearError("sending");
    },
  });

  let answerMs = 0;

  /** Shows an event here at once, and sends it. */
  async function send(type: CloudRoomEventType, payload: Record<string, unknown> = {}): Promise<SendOutcome> {
    if (queue.isEmpty() && connection.hasJoined()) set({ roomError: "" });
    const event = buildCloudEvent(type, payload);
    receiver.receive(event);
    follow();
    if (!connection.hasJoined()) return "waiting";
    if (type === "therapist.score") services.keepRoomScore(toCloudEventRow(event));
    const sentAt = now();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const patience = new Promise<SendOutcome>((giveUp) => {
      timer = setTimeout(() => {
        showError(SEND_FAILED, "sending");
        giveUp("waiting");
      }, SEND_PATIENCE_MS + answerMs);
    });
    const sending = queue.add(event);
    void sending.then((outcome) => {
      if (outcome !== "stored") return;
      answerMs = Math.min(SLOW_ANSWER_MS, now() - sentAt);
      clearError("sending");
    });
    const outcome = await Promise.race([sending, patience]);
    clearTimeout(timer);
    return outcome;
  }

  async function emitCloudEvent(type: CloudRoomEventType, payload?: Record<string, unknown>): Promise<void> {
    if ((await send(type, payload)) === "stored") await connection.catchUp("post-send");
  }

  const findLanguage = createPatientLanguage(services.getPort, roomId);
  const getCurrentItemId = () => findCurrentItemId(state, log);
  const getItemOnScreen = () => ({ moduleOrGameId: state.selection.moduleId, itemId: getCurrentItemId() });
  /** What was on screen when the learner began to speak: the guide may have gone on since. */
  let recordedFor: ReturnType<typeof getItemOnScreen> | undefined;

  const mayGiveUpResult = (question: string): boolean =>
    !state.isResultWaiting || services.confirm(`${RESULT_WAITING}\n${question}`);

  return {
    getState: () => state,
    subscribe,
    join() {
      set({ roomError: "" });
      const leave = connection.join();
      // On a slow line it is known by the time a training is opened.
      if (role === "therapist") void findLanguage();
      return leave;
    },
    mayLeave: () => mayGiveUpResult("仍要离开吗？"),
    emitCloudEvent,
    setChatText: (chatText) => set({ chatText }),
    async sendCloudChatMessage() {
      const text = state.chatText.trim();
      if (!text) return;
      // Emptied at once: a second press sends nothing, and what is typed meanwhile stays.
      set({ chatText: "" });
      if ((await send("chat.message", { text })) === "refused" && !state.chatText) set({ chatText: text });
    },
    togglePanel: () => set({ isPanelOpen: !state.isPanelOpen || state.isPanelBrief, isPanelBrief: false }),
    followRecording({ phase, clip }) {
      const isRecordingHeld = phase !== "idle" || clip !== null;
      if (phase === "recording") recordedFor ??= getItemOnScreen();
      else if (!isRecordingHeld) recordedFor = undefined;
      set({ isRecordingHeld });
    },
    async uploadCloudRecording(blob, mimeType, durationMs) {
      const item = recordedFor ?? getItemOnScreen();
      const target = { roomId, patientId: userId, appId: CLOUD_APP_ID, ...item };
      const uploaded = await services.getPort().uploadAudio({ ...target, blob, mimeType, durationMs });
      set({ isRecordingHeld: false });
      await emitCloudEvent("recording.uploaded", { ...uploaded, mimeType, durationMs, itemId: item.itemId });
    },
    showError,
    ...createGuideControls({
      ...{ roomId, userId, now, newId, set, getCurrentItemId, showError, mayGiveUpResult, findLanguage },
      getState: () => state,
      getLog: () => log,
      emit: emitCloudEvent,
    }),
  };
}
