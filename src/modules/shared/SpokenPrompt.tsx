import { useEffect } from "react";
import { useIsItemHeard } from "@/engine";
import { ListenButton } from "./ListenButton";
import { usePromptVoice } from "./usePromptVoice";

const REPLAY_RATE = 0.9;

type SpokenPromptProps = {
  text: string;
  isCantonese: boolean;
  /** Of the first reading; the replay has a pace of its own. */
  rate?: number;
  /** On the button. */
  replay: string;
  /** On a small phone too many answers stand below the button. */
  givesWay?: boolean;
};

/** Says a text as soon as it is shown, and again at every press. */
export function SpokenPrompt({ text, isCantonese, rate, replay, givesWay }: SpokenPromptProps) {
  const { say, speaking } = usePromptVoice(isCantonese);
  const isHeard = useIsItemHeard();
  useEffect(() => {
    if (!isHeard) say(text, rate);
  }, [isHeard, say, text, rate]);
  return (
    <ListenButton
      givesWay={givesWay}
      speaking={speaking}
      label={replay}
      onClick={() => say(text, REPLAY_RATE)}
    />
  );
}
