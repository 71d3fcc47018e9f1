import { ChevronDown, ChevronUp, MessageCircle, SendHorizontal } from "lucide-react";
import { Badge, classes } from "@/core/ui";
import type { CloudRole } from "@/engine";
import type { CloudRoomState, CloudRoomStore } from "../types";
import { CloudEventBubble } from "./CloudEventBubble";
import { CloudRecordingPanel } from "./CloudRecordingPanel";
import { usePressDown } from "./usePressDown";

const SHOWN_EVENTS = 2;

/** Over the lower part of the training; beside it on a phone held sideways, which is too low for both. */
const OPEN =
  "max-h-[min(26rem,54%)] w-[min(22.5rem,calc(100%-1rem))] overflow-y-auto p-3 sideways:static sideways:max-h-none sideways:w-[min(20rem,38vw)] sideways:shrink-0 sideways:rounded-none";

/**
 * What the guide has just said or asked for stands beside the training, on a phone held upright below it: nothing of the
 * exercise is covered.
 */
const BRIEF = [
  "w-[min(18rem,38vw)] shrink-0 overflow-y-auto p-3",
  "upright:max-h-1/3 upright:w-full upright:p-2 upright:flex-row-reverse upright:items-center upright:gap-2",
  "upright:[&>button]:w-24 upright:[&>section]:mt-0 upright:[&>section]:flex-1",
  "enlarged:max-h-1/2 enlarged:w-full enlarged:p-2",
].join(" ");

/** On a phone held sideways the learner's bar has room for a few words. */
const HINT = [
  "sideways:absolute sideways:-top-13 sideways:right-14 sideways:max-h-12 sideways:w-[44vw] sideways:p-0",
  "sideways:flex-row-reverse sideways:shadow-none sideways:[&>button>span]:sr-only",
  "sideways:[&_li]:py-0 sideways:[&_li>div]:hidden sideways:[&_ul]:text-guide sideways:[&_ul]:leading-tight",
].join(" ");

type InteractionPanelProps = {
  room: CloudRoomStore;
  state: CloudRoomState;
  role: CloudRole;
  userId: string;
};

/** What the guide and the learner tell each other beside the training. */
export function InteractionPanel({ room, state, role, userId }: InteractionPanelProps) {
  const { interactionEvents, isPanelOpen, isPanelBrief, isRecordingRequested } = state;
  const showsRecorder = isRecordingRequested || state.isRecordingHeld;
  const count = interactionEvents.length;
  const showsMessages = isPanelOpen && !isPanelBrief;
  const isBrief = isPanelOpen && isPanelBrief;
  const hint = isBrief ? state.hint : null;
  return (
    <aside
      lang="zh-CN"
      aria-label="互动消息"
      className={classes(
        "z-20 flex flex-col bg-white shadow-float",
        isBrief ? BRIEF : "absolute right-2 bottom-3 rounded-card md:right-3",
        hint && (showsRecorder ? "upright:flex-wrap upright:[&>section]:basis-full" : HINT),
        showsMessages && OPEN,
        !isPanelOpen && "p-3 phone:w-28 phone:p-2 phone:sideways:w-auto",
        // There the learner's bar has room for it, and nothing of the exercise is covered.
        !isPanelOpen &&
          role === "patient" &&
          "sideways:-top-12.5 sideways:right-14 sideways:bottom-auto sideways:p-0 sideways:shadow-none phone:sideways:p-0",
        role === "therapist" ? "text-note" : "text-base",
      )}
    >
      <PanelSwitch count={count} isOpen={showsMessages} onPress={room.togglePanel} />
      <div
        hidden={!showsMessages && !hint}
        className="grid min-h-16 min-w-0 flex-1 content-start gap-2 overflow-y-auto"
      >
        {count > 0 ? (
          <ul className="grid gap-2">
            {(hint ? [hint] : interactionEvents.slice(0, SHOWN_EVENTS)).map((event) => (
              <CloudEventBubble key={event.clientEventId} event={event} localRole={role} />
            ))}
          </ul>
        ) : (
          <p className="px-1 text-muted">暂无文字或录音消息</p>
        )}
      </div>
      {role === "patient" && (
        <CloudRecordingPanel
          requested={isRecordingRequested}
          disabled={userId === ""}
          hidden={!isPanelOpen || (isBrief && !showsRecorder)}
          onChange={room.followRecording}
          onUploaded={room.uploadCloudRecording}
        />
      )}
      {showsMessages && <ChatInput room={room} text={state.chatText} role={role} />}
    </aside>
  );
}

function PanelSwitch({ count, isOpen, onPress }: { count: number; isOpen: boolean; onPress: () => void }) {
  const Mark = isOpen ? ChevronDown : ChevronUp;
  // On a phone the folded panel must leave the record button beside it free. Held sideways, the bar has one line.
  const stacked =
    !isOpen &&
    "phone:flex-wrap phone:justify-center phone:gap-x-1.5 phone:gap-y-0 phone:sideways:flex-nowrap";
  return (
    <button
      type="button"
      aria-expanded={isOpen}
      onClick={onPress}
      className={classes(
        "flex min-h-11 shrink-0 items-center gap-2 rounded-chip px-1 text-base leading-tight font-bold",
        stacked,
      )}
    >
      <MessageCircle aria-hidden className="size-6 shrink-0 text-brand" />
      <span className={classes("whitespace-nowrap", stacked && "phone:order-last phone:sideways:order-none")}>
        互动消息
      </span>
      {count > 0 && <Badge plain>{count}</Badge>}
      <Mark aria-hidden className={classes("size-6 shrink-0", isOpen && "ml-auto")} />
    </button>
  );
}

function ChatInput({ room, text, role }: { room: CloudRoomStore; text: string; role: CloudRole }) {
  const hint = role === "therapist" ? "给练习者发文字提示" : "给指导者发消息";
  const height = role === "therapist" ? "min-h-11" : "min-h-touch";
  const send = () => void room.sendCloudChatMessage();
  return (
    <form
      className="flex shrink-0 gap-2 pt-2"
      onSubmit={(event) => {
        event.preventDefault();
        send();
      }}
    >
      <input
        aria-label={hint}
        placeholder={hint}
        value={text}
        enterKeyHint="send"
        onChange={(event) => room.setChatText(event.target.value)}
        className={classes(
          "min-w-0 flex-1 rounded-control border-2 border-edge bg-white px-3.5 text-note placeholder:text-muted",
          height,
        )}
      />
      <button
        type="button"
        aria-label="发送"
        className={classes(
          "grid aspect-square shrink-0 place-items-center rounded-control text-brand ring-2 ring-edge ring-inset",
          height,
        )}
        {...usePressDown(send)}
      >
        <SendHorizontal aria-hidden className="size-6" />
      </button>
    </form>
  );
}
