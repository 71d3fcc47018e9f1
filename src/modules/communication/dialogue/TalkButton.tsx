/*
 * Draws the microphone button and turns touch, mouse, keys and screen readers into three calls of
 * the session's talk button: press, release and key. A pointer goes through press and release, and
 * what counts as a hold or a tap is decided outside this component. The one state kept here,
 * isHeld, chooses the hint under the label while recording and has no say in the recording itself.
 */
import { Mic } from "lucide-react";
import { useState } from "react";
import { classes } from "@/core/ui";
import type { DialogueSession } from "./session";
import type { DialogueTexts } from "./texts";

type TalkButtonProps = {
  button: DialogueSession["talkButton"];
  isRecording: boolean;
  disabled: boolean;
  texts: DialogueTexts;
};

/** Held while speaking, or tapped before and after. */
export function TalkButton({ button, isRecording, disabled, texts }: TalkButtonProps) {
  const [isHeld, setHeld] = useState(false);
  const release = () => {
    setHeld(false);
    button.handleTalkRelease();
  };
  return (
    <button
      type="button"
      data-next
      disabled={disabled}
      onPointerDown={(event) => {
        // Only a touch or the main mouse button talks; the middle and the right one have 1 and 2
        // here.
        if (event.button !== 0) return;
        // The captured pointer reports its release here even after the finger has slid off the
        // button; without this the recording could go on.
        event.currentTarget.setPointerCapture(event.pointerId);
        setHeld(true);
        button.handleTalkPress();
      }}
      onPointerUp={release}
      onPointerCancel={release}
      onClick={(event) => {
        // From a key or a screen reader; a pointer has been dealt with.
        if (event.detail === 0) button.handleTalkKey();
      }}
      onKeyDown={(event) => {
        // Enter held down would otherwise click again with each repeat.
        if (event.repeat) event.preventDefault();
      }}
      // A long press would open it.
      onContextMenu={(event) => event.preventDefault()}
      className={classes(
        "grid min-h-27 touch-none justify-items-center gap-0.5 rounded-card px-1 py-2.5 text-white select-none disabled:bg-sunk disabled:text-muted disabled:shadow-none",
        isRecording ? "bg-wrong-mark" : "bg-brand shadow-ledge",
      )}
    >
      <Mic aria-hidden className="size-9" />
      <span className="text-lead leading-tight font-bold max-[20rem]:text-base max-[20rem]:leading-tight max-[14rem]:text-note sideways:text-base sideways:leading-tight">
        {isRecording ? texts.recording : texts.hold}
      </span>
      <span className="leading-tight max-[20rem]:hidden sideways:text-note">
        {isRecording ? (isHeld ? texts.stopRecording : texts.tapToSend) : texts.release}
      </span>
    </button>
  );
}
