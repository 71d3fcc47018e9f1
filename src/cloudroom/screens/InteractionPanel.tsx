import { ChevronDown, ChevronUp, MessageCircle, SendHorizontal } from "lucide-react";
import { Badge, classes } from "@/core/ui";
import type { CloudRole } from "@/engine";
import type { CloudRoomState, CloudRoomStore } from "../types";
import { CloudEventBubble } from "./CloudEventBubble";
import { CloudRecordingPanel } from "./CloudRecordingPanel";
import { usePressDown } from "./usePressDown";

const SHOWN_EVENTS = 2;

/**
 * "beside": opened by a guide, who goes on watching the exercise. "asked": the guide waits for a recording; "said": only for
 * the guide's last words. Both show no more than that.
 */
type PanelLook = "folded" | "open" | "beside" | "asked" | "said";

export function getPanelLook(state: CloudRoomState, role: CloudRole): PanelLook {
  if (!state.isPanelOpen) return "folded";
  if (!state.isPanelBrief) return role === "therapist" ? "beside" : "open";
  return state.isRecordingRequested || state.isRecordingHeld ? "asked" : "said";
}

const isOpened = (look: PanelLook): boolean => look === "open" || look === "beside";

/** A small phone has room for the exercise or for what the learner has opened, not for both. */
export const hidesExercise = (state: CloudRoomState, role: CloudRole): boolean =>
  getPanelLook(state, role) === "open" && state.selection.itemIds.length > 0;

/** In very large letters these few words would take the exercise's place. */
const FEW_WORDS = "crowded:[&_:is(button,p,strong)]:text-[min(1em,24px)]";

/** A line or two: the exercise needs the height more. */
const BRIEF = [
  `flex-row-reverse flex-wrap items-center gap-2 p-2 sideways:py-1 ${FEW_WORDS}`,
  "[&>div]:min-h-0 [&>div]:basis-45 max-lg:[&_time]:hidden crowded:[&_li+li]:hidden",
  "sideways:[&_li]:flex sideways:[&_li]:gap-2 sideways:[&_li]:py-0 sideways:[&_li]:leading-tight sideways:[&_strong]:whitespace-nowrap",
  // Or there is no width left for its play button.
  "sideways:[&_[data-recorded=true]]:hidden",
].join(" ");

const AT_SIDE = "max-h-1/2 lg:max-h-none lg:flex-col lg:flex-nowrap lg:items-stretch";

/** Below the training, or beside it where the screen is wide: nothing of an exercise may ever lie behind it. */
const LOOKS: Readonly<Record<PanelLook, string>> = {
  folded: `justify-end px-2 ${FEW_WORDS}`,
  open: "flex-col max-h-[min(26rem,75%)] p-3 sideways:max-h-none sideways:w-[min(17rem,38vw)] lg:max-h-none lg:w-90",
  beside: `${BRIEF} ${AT_SIDE} lg:w-90 lg:p-3`,
  asked: [
    `${BRIEF} ${AT_SIDE} lg:w-72 [&>section]:flex-1 lg:[&>section]:flex-none`,
    // Held sideways, too, a phone has the width for one line, and an exercise needs its own.
    "sideways:[&>section]:py-0.5 sideways:[&>section>button]:min-h-11 sideways:[&>section>button]:grow-0 sideways:[&>section>button]:py-0",
  ].join(" "),
  said: `${BRIEF} max-h-1/3`,
};

/** On a phone held sideways the learner's bar has room for the switch. */
const IN_BAR =
  "sideways:absolute sideways:right-14 sideways:bottom-full sideways:h-12 sideways:border-0 sideways:p-0";

type InteractionPanelProps = {
  room: CloudRoomStore;
  state: CloudRoomState;
  role: CloudRole;
  userId: string;
};

/** What the guide and the learner tell each other beside the training. */
export function InteractionPanel({ room, state, role, userId }: InteractionPanelProps) {
  const { interactionEvents } = state;
  const count = interactionEvents.length;
  const look = getPanelLook(state, role);
  const isOpen = isOpened(look);
  const hint = look === "said" || look === "asked" ? state.hint : null;
  return (
    <aside
      lang="zh-CN"
      aria-label="互动消息"
      className={classes(
        "z-20 flex shrink-0 overflow-y-auto border-t border-line bg-white",
        LOOKS[look],
        role === "patient" && look === "folded" && IN_BAR,
        hidesExercise(state, role) && "crowded:max-h-none crowded:flex-1",
        state.selection.itemIds.length === 0 && "crowded:shrink",
        role === "therapist" ? "text-note" : "text-base",
      )}
    >
      <PanelSwitch count={count} look={look} onPress={room.togglePanel} />
      <div
        hidden={!isOpen && !hint}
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
          requested={state.isRecordingRequested}
          disabled={userId === ""}
          hidden={look !== "open" && look !== "asked"}
          onChange={room.followRecording}
          onUploaded={room.uploadCloudRecording}
        />
      )}
      {isOpen && <ChatInput room={room} text={state.chatText} role={role} />}
    </aside>
  );
}

type PanelSwitchProps = { count: number; look: PanelLook; onPress: () => void };

function PanelSwitch({ count, look, onPress }: PanelSwitchProps) {
  const isOpen = isOpened(look);
  const isBrief = look !== "open" && look !== "folded";
  const Mark = isOpen ? ChevronDown : ChevronUp;
  return (
    <button
      type="button"
      aria-expanded={isOpen}
      onClick={onPress}
      className="flex min-h-11 shrink-0 items-center gap-2 rounded-chip px-1 text-base leading-tight font-bold"
    >
      <MessageCircle aria-hidden className="size-6 shrink-0 text-brand" />
      {/* What the guide says or asks for needs the width more. */}
      <span className={classes("whitespace-nowrap", isBrief && "max-lg:sr-only")}>互动消息</span>
      {count > 0 && <Badge plain>{count}</Badge>}
      <Mark
        aria-hidden
        className={classes("size-6 shrink-0", isOpen ? "ml-auto" : isBrief && "phone:hidden")}
      />
    </button>
  );
}

function ChatInput({ room, text, role }: { room: CloudRoomStore; text: string; role: CloudRole }) {
  const hint = role === "therapist" ? "给练习者发文字提示" : "给指导者发消息";
  const height = role === "therapist" ? "min-h-11" : "min-h-touch";
  const send = () => void room.sendCloudChatMessage();
  return (
    <form
      className={classes(
        "flex min-w-0 gap-2",
        role === "therapist" ? "grow basis-56 lg:grow-0 lg:basis-auto" : "shrink-0 pt-2",
      )}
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
