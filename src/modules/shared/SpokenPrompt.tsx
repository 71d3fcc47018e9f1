import { useEffect } from "react";
import { SpeakButton, useIsItemHeard } from "@/engine";
import { usePromptVoice } from "./usePromptVoice";

type SpokenPromptProps = {
  text: string;
  isCantonese: boolean;
  /** Of the first reading; the replay has a pace of its own. */
  rate?: number;
  /** On the button. */
  replay: string;
};

/** Says a text as soon as it is shown, and again at a press. */
export function SpokenPrompt({ text, isCantonese, rate, replay }: SpokenPromptProps) {
  const { say } = usePromptVoice(isCantonese);
  const isHeard = useIsItemHeard();
  useEffect(() => {
    if (!isHeard) say(text, rate);
  }, [isHeard, say, text, rate]);
  return <SpeakButton text={text} lang={isCantonese ? "zh-HK" : "zh-CN"} label={replay} caption={replay} />;
}
