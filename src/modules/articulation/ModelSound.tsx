import { useCallback, useState } from "react";
import { Button, classes } from "@/core/ui";
import { AnimatedSpeakerIcon } from "@/engine";
import { usePromptVoice } from "@/modules/shared";

/** Slow enough to follow each sound. */
export const MODEL_RATE = 0.8;

/** The voice that says the model. While the learner records, it can't be started. */
export function useModelVoice(isCantonese: boolean) {
  const { say, speaking, setRecording: silence } = usePromptVoice(isCantonese);
  const [isRecording, setIsRecording] = useState(false);
  const setRecording = useCallback(
    (recording: boolean) => {
      silence(recording);
      setIsRecording(recording);
    },
    [silence],
  );
  return { say, speaking, isRecording, setRecording };
}

type ModelSoundProps = {
  voice: ReturnType<typeof useModelVoice>;
  text: string;
  label: string;
  /** A press begins the text anew while it is still being said; otherwise the button waits for its end. */
  restarts?: boolean;
  /** Where there is little height it has no words, and the text stands beside it. */
  givesWay?: boolean;
};

/** Stands at the top left of what is to be said. */
export function ModelSound({ voice, text, label, restarts = false, givesWay = false }: ModelSoundProps) {
  const { say, speaking, isRecording } = voice;
  return (
    <Button
      look="soft"
      size="compact"
      className={classes("justify-self-start", givesWay ? "col-span-full low:col-span-1" : "")}
      disabled={isRecording}
      aria-disabled={speaking && !restarts}
      onClick={() => (restarts || !speaking) && say(text, MODEL_RATE)}
    >
      <span className="flex items-center justify-center gap-2.5">
        <AnimatedSpeakerIcon size={28} isSpeaking={speaking} />
        <span className={givesWay ? "low:sr-only" : undefined}>{speaking ? "播放中..." : label}</span>
      </span>
    </Button>
  );
}
