import type { ComponentProps } from "react";
import { SpeakButton } from "@/engine";

type QuietSpeakerProps = ComponentProps<typeof SpeakButton> & { isRecording: boolean };

/** Reads a text aloud, but never into the learner's answer. */
export function QuietSpeaker({ isRecording, ...button }: QuietSpeakerProps) {
  return (
    // A new button while recording: the old one takes its voice along.
    <div key={`${isRecording}`} className={isRecording ? "invisible" : undefined}>
      <SpeakButton {...button} />
    </div>
  );
}
