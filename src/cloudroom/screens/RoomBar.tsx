/*
 * The header of a cloud room shows the connection's status text, a dot for each of the two roles,
 * and below them what needs attention. Everything shown comes from `state`, while actions go out
 * through `room` and `onBack`. The role decides whether the guide's controls are there and how the
 * way back and the warning about several devices are laid out. Full screen is the one thing
 * handled here, and its failure is handed to the room as a message.
 */
import { ChevronLeft, Maximize, Minimize, TriangleAlert } from "lucide-react";
import { getNativePlatform } from "@/core/native";
import { classes, useFullScreen } from "@/core/ui";
import type { CloudRole } from "@/engine";
import type { CloudRoomState, CloudRoomStore } from "../types";
import { GuideControls } from "./GuideControls";

type RoomBarProps = { room: CloudRoomStore; state: CloudRoomState; role: CloudRole; onBack: () => void };

/** The room's own line across the top: the way out, who is there, and the guide's controls. */
export function RoomBar({ room, state, role, onBack }: RoomBarProps) {
  // An empty `roomError` hides its paragraph. Both messages can show at once, since neither
  // depends on the other.
  const { statusText, presence, roomError } = state;
  // The two counts are added because the warning doesn't say whose devices they are: 0 for the
  // guide and 1 for the learner give 1, and both people see it.
  const hasManyDevices = presence.duplicateTherapistSessions + presence.duplicatePatientSessions > 0;
  return (
    <header
      lang="zh-CN"
      className={classes(
        "z-10 shrink-0 border-b border-line bg-white text-note",
        "md:m-3 md:rounded-control md:border-0 md:shadow-float sideways:m-0 sideways:rounded-none sideways:shadow-none",
      )}
    >
      <div
        data-strip
        // A tablet has the height for a second line, where a phone's line is pushed along.
        className="flex min-h-14 items-center gap-2 overflow-x-auto overscroll-x-contain px-2 py-1.5 whitespace-nowrap phone:low:min-h-12 phone:low:py-0.5 md:flex-wrap sideways:flex-nowrap"
      >
        <button
          type="button"
          onClick={onBack}
          className={classes(
            "flex min-h-11 shrink-0 items-center gap-1 rounded-chip pr-2 font-bold",
            role === "patient" && "text-base text-brand",
          )}
        >
          <ChevronLeft aria-hidden className="size-6" />
          返回
        </button>
        <span role="status" className="text-muted">
          {statusText}
        </span>
        <CloudPresenceDot label="指导者" isOnline={presence.therapistOnline} />
        <CloudPresenceDot label="练习者" isOnline={presence.patientOnline} />
        {role === "therapist" && <GuideControls room={room} state={state} />}
        {!getNativePlatform() && document.fullscreenEnabled && (
          <FullScreenToggle onFailure={room.showError} />
        )}
      </div>
      {/* Below the line, which may have been pushed along: what went wrong must be seen. */}
      {hasManyDevices && (
        <p
          role="status"
          className={classes(
            "flex items-center gap-2 px-4 pb-2 font-bold text-almost",
            // The exercise needs the height more, and the learner's line has room.
            role === "patient" &&
              "sideways:absolute sideways:top-0 sideways:left-72 sideways:h-14 sideways:pb-0",
          )}
        >
          <TriangleAlert aria-hidden className="size-5 shrink-0" />
          检测到多开设备
        </p>
      )}
      {roomError && (
        <p role="alert" className="flex items-center gap-2 px-4 pb-2 font-bold wrap-anywhere text-wrong">
          <TriangleAlert aria-hidden className="size-5 shrink-0" />
          {roomError}
        </p>
      )}
    </header>
  );
}

/**
 * Being online is told in three ways, so that it doesn't rest on colour: a filled dot against a
 * hollow ring, the colour itself, and a word for screen readers, from whom the dot is hidden.
 */
function CloudPresenceDot({ label, isOnline }: { label: string; isOnline: boolean }) {
  return (
    <span className="flex shrink-0 items-center gap-1.5">
      <span
        aria-hidden
        className={classes(
          "size-3 rounded-full",
          isOnline ? "bg-correct-mark" : "border-3 border-wrong-mark",
        )}
      />
      {label}
      <span className="sr-only">{isOnline ? "在线" : "不在线"}</span>
    </span>
  );
}

/**
 * Rendered only where there is no native platform and the document allows full screen. A browser
 * may still refuse the request, so the rejected promise is caught and told through `onFailure`;
 * without that it would go unhandled and the press would seem to do nothing.
 */
function FullScreenToggle({ onFailure }: { onFailure: (message: string) => void }) {
  const [isFull, toggle] = useFullScreen();
  // Names what a press will do, not how things are now. The button holds only an icon, so this
  // text is also its accessible name.
  const label = isFull ? "退出全屏" : "全屏显示";
  const Icon = isFull ? Minimize : Maximize;
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      onClick={() => toggle().catch(() => onFailure("全屏切换失败。"))}
      className="ml-auto grid size-11 shrink-0 place-items-center rounded-chip"
    >
      <Icon aria-hidden className="size-6" />
    </button>
  );
}
