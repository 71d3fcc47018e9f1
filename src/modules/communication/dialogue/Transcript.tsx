/*
 * Shows the talk as a list of bubbles: the learner's on the right with their picture, the
 * partner's on the left with a portrait, and the screen's own notices with an info sign. Until the
 * first message it tells how to begin instead. The lines, the scene and the texts come in as
 * props; only the learner's picture is fetched here, through useUserPicture.
 */
import { Info } from "lucide-react";
import { useEffect, useRef } from "react";
import { classes, Notice } from "@/core/ui";
import type { DialogueMessage } from "./messages";
import { AVATAR, ScenarioAvatar } from "./ScenarioAvatar";
import type { SpokenScene } from "./scenarios";
import type { DialogueTexts } from "./texts";
import { UserAvatar, useUserPicture } from "./UserAvatar";

/**
 * Shared by all three kinds of line. Line breaks within a message are kept, and a long unbroken
 * word wraps instead of widening the list.
 */
const BUBBLE =
  "min-w-0 max-w-[80%] sideways:max-w-full rounded-control px-4 py-2 leading-snug wrap-anywhere whitespace-pre-wrap";

type TranscriptProps = {
  messages: readonly DialogueMessage[];
  /**
   * Adds a warning below the last line, which isn't one of the messages and so doesn't scroll the
   * list by itself.
   */
  isPartnerAway: boolean;
  scene: SpokenScene;
  texts: DialogueTexts;
};

/** What has been said, down to the newest line; before that, how to begin. */
export function Transcript({ messages, isPartnerAway, scene, texts }: TranscriptProps) {
  const holder = useRef<HTMLDivElement>(null);
  // Read once and handed to each UserAvatar, so that one storage listener serves the whole list.
  const picture = useUserPicture();
  // biome-ignore lint/correctness/useExhaustiveDependencies: every new line is shown
  useEffect(() => {
    // In a reversed column the scroll origin is the bottom, so 0 is the newest line and not the
    // oldest. Before the first message the box isn't drawn and the ref is null.
    holder.current?.scrollTo({ top: 0, behavior: "smooth" });
  }, [messages]);

  // Has to stay below the hooks: React needs the same hooks in each render, also when the first
  // message arrives.
  if (messages.length === 0) {
    return (
      <div className="m-auto py-4 text-center max-[17rem]:py-0 sideways:py-0">
        <p className="text-lead max-[17rem]:text-base max-[17rem]:leading-snug">
          {texts.press}
          <br />
          {texts.startWith(scene.role)}
        </p>
        <p className="mt-2 text-muted max-[17rem]:mt-0">{texts.limit}</p>
      </div>
    );
  }
  return (
    // Drawn from the bottom up, it stays at the newest line when a keyboard takes half of the screen.
    <div
      ref={holder}
      role="log"
      aria-live="off"
      aria-label={texts.talk}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
      tabIndex={0}
      className="-mx-4 flex min-h-40 flex-1 flex-col-reverse overflow-y-auto overscroll-contain px-4 py-1 -outline-offset-4"
    >
      <ol className="mb-auto grid gap-2.5">
        {messages.map((message, place) => (
          <li key={place} className="flex min-w-0 animate-[appear_300ms_var(--ease-calm)] items-end gap-2">
            {message.role === "user" ? (
              <>
                <p className={classes(BUBBLE, "ml-auto rounded-br-chip bg-tint-teal text-lead")}>
                  {message.text}
                </p>
                <UserAvatar picture={picture} />
              </>
            ) : message.isNotice ? (
              <>
                <span className={classes(AVATAR, "grid place-items-center text-info")}>
                  <Info aria-hidden className="size-7" />
                </span>
                <p
                  role="status"
                  lang={message.isCare ? undefined : "zh-CN"}
                  className={classes(BUBBLE, "bg-info-soft text-info")}
                >
                  {message.text}
                </p>
              </>
            ) : (
              <>
                <ScenarioAvatar src={scene.portrait} role={scene.role} />
                <p className={classes(BUBBLE, "rounded-bl-chip bg-white text-lead shadow-card")}>
                  {message.text}
                </p>
              </>
            )}
          </li>
        ))}
        {isPartnerAway && (
          <li>
            <Notice meaning="almost">{texts.partnerAway}</Notice>
          </li>
        )}
      </ol>
    </div>
  );
}
