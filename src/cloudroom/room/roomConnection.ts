import type { CloudRoomEvent } from "@/engine";
import { type CloudEventReceiver, catchUpCloudEvents } from "../receiver";
import type { CloudRoomState, CloudRoomSubscribeOptions, CloudTrainingRoomPort } from "../types";

const CATCH_UP_MS = 1_500;
/** So long nothing was heard from the backend when the room admits that the connection is lost. */
const SILENCE_MS = 5_000;

const NOT_CONNECTED = "未连接";
const CONNECTED = { withNews: "已同步", withoutNews: "已连接" };
export const SIGNED_OUT = "登录状态已失效，请返回后重新登录。";

export const isRoomConnected = ({ statusText }: Pick<CloudRoomState, "statusText">): boolean =>
  Object.values(CONNECTED).includes(statusText);

type Trigger = "initial" | "poll" | "focus" | "visibility" | "room.join" | "post-send";

interface ConnectionOptions {
  getPort: () => CloudTrainingRoomPort;
  member: Omit<CloudRoomSubscribeOptions, "onEvent" | "onPresenceChange">;
  receiver: CloudEventReceiver;
  /** Calls back whenever the user comes back to the page; returns how to stop that. */
  watchReturn: (onReturn: (trigger: "focus" | "visibility") => void) => () => void;
  buildCloudEvent: (type: "room.join" | "room.leave") => CloudRoomEvent;
  /** False once the member has signed out, in another tab, or the backend has ended the session. */
  isSignedIn: () => boolean;
  now: () => number;
  show: (changes: Partial<Pick<CloudRoomState, "statusText" | "presence">>) => void;
  showFailure: (message: string) => void;
  clearFailure: () => void;
  /** The receiver has taken events. */
  onEvents: () => void;
}

/** Joins the room's live channel, and reads from the stored events whatever that misses. */
export function createRoomConnection(options: ConnectionOptions) {
  const { getPort, member, receiver, now, show, showFailure, clearFailure, onEvents } = options;
  let port: CloudTrainingRoomPort | undefined;
  let send: ((event: CloudRoomEvent) => Promise<void>) | undefined;
  let visit = 0;
  let heardAt = 0;
  /** How long the last answer took: on a slow line silence is no sign. */
  let answerMs = 0;

  function admitSilence(): void {
    if (now() - heardAt > SILENCE_MS + answerMs) show({ statusText: NOT_CONNECTED });
  }

  async function catchUp(trigger: Trigger, startedIn = visit): Promise<void> {
    if (!port) return;
    const isOver = () => startedIn !== visit;
    if (!options.isSignedIn()) {
      // To anybody else the backend answers that nothing has happened.
      if (isOver()) return;
      show({ statusText: NOT_CONNECTED });
      return showFailure(SIGNED_OUT);
    }
    const askedAt = now();
    try {
      const count = await catchUpCloudEvents(port, member.roomId, receiver);
      onEvents();
      if (isOver()) return;
      heardAt = now();
      answerMs = heardAt - askedAt;
      clearFailure();
      // What was read behind an own event is no news.
      if (trigger !== "post-send")
        show({ statusText: count > 0 ? CONNECTED.withNews : CONNECTED.withoutNews });
    } catch (error) {
      console.warn(`[cloud-room] ${trigger} event catch-up failed`, error);
      if (isOver()) return;
      if (trigger !== "initial") return admitSilence();
      show({ statusText: "历史事件拉取失败" });
      showFailure("同步房间事件失败。");
    }
  }

  let isReading = false;
  /** One reading at a time: on a dead line each waits for long, and they would hold up one another. */
  async function poll(): Promise<void> {
    if (isReading) return admitSilence();
    isReading = true;
    await catchUp("poll");
    isReading = false;
  }

  function join(): () => void {
    visit += 1;
    const current = visit;
    heardAt = now();
    show({ statusText: "正在连接房间..." });
    const isHere = () => current === visit;
    try {
      port = getPort();
      const subscription = port.subscribeRoom({
        ...member,
        onEvent(event) {
          receiver.receive(event);
          onEvents();
          if (receiver.getLastSeq() > receiver.getSeqBeforeGap()) void poll();
        },
        onPresenceChange: (presence) => isHere() && show({ presence }),
      });
      send = (event) => subscription.send(event);

      void catchUp("initial");
      const timer = setInterval(poll, CATCH_UP_MS);
      const stopWatching = options.watchReturn((trigger) => void catchUp(trigger));
      subscription
        .send(options.buildCloudEvent("room.join"))
        .then(() => catchUp("room.join", current))
        .catch((error) => console.warn("[cloud-room] room.join event failed", error));

      return () => {
        if (isHere()) visit += 1;
        clearInterval(timer);
        stopWatching();
        subscription.send(options.buildCloudEvent("room.leave")).catch(() => {});
        subscription.unsubscribe();
      };
    } catch (error) {
      console.error("[cloud-room] joining failed", error);
      show({ statusText: NOT_CONNECTED });
      showFailure("云训练室端口未配置。");
      return () => {};
    }
  }

  return {
    join,
    catchUp,
    hasJoined: () => send !== undefined,
    /** Also stores what was still waiting when the room was left. */
    send: async (event: CloudRoomEvent) => send?.(event),
  };
}
