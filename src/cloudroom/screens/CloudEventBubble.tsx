/*
 * Renders one room event as a list item: the sender's role, the time in the device's own time
 * zone, the wording that describeCloudEvent gives for it, and a player for an uploaded recording.
 * Text and player are each left out when there is nothing for them, so an item may be just its
 * heading line.
 */
import { classes } from "@/core/ui";
import type { CloudRole, CloudRoomEvent } from "@/engine";
import { describeCloudEvent } from "../eventTexts";

type CloudEventBubbleProps = { event: CloudRoomEvent; localRole: CloudRole };

/** One message between the guide and the learner; the local side's own are tinted. */
export function CloudEventBubble({ event, localRole }: CloudEventBubbleProps) {
  const { senderRole, createdAt, type, payload } = event;
  const text = describeCloudEvent(event);
  const { playableUrl } = payload;
  // An address counts only on an upload event and only as a string. Otherwise there is no player,
  // and data-recorded is false, so the panel's narrow layout, which hides texts marked true, keeps
  // the words in sight.
  const recording = type === "recording.uploaded" && typeof playableUrl === "string" ? playableUrl : "";
  return (
    <li
      className={classes(
        "rounded-control px-3.5 py-1.5 leading-snug",
        senderRole === localRole ? "bg-brand-soft" : "bg-paper",
      )}
    >
      <div className="flex items-baseline justify-between gap-3">
        <strong>{senderRole === "therapist" ? "指导者" : "练习者"}</strong>
        <time dateTime={createdAt} className="text-muted tabular-nums">
          {new Date(createdAt).toLocaleTimeString([], { hour: "2-digit", minute: "2-digit" })}
        </time>
      </div>
      {text && (
        <p data-recorded={recording !== ""} className="whitespace-pre-line wrap-anywhere">
          {text}
        </p>
      )}
      {recording && (
        // biome-ignore lint/a11y/useMediaCaption: what the learner says is what the guide listens for
        <audio controls src={recording} className="mt-1 h-10 w-full" />
      )}
    </li>
  );
}
