import { useCallback, useEffect, useRef } from "react";
import { useIsItemHeard, useOwnSpeech } from "@/engine";

const AUTO_SPEECH_DELAY_MS = 500;
const DEFAULT_RATE = 0.85;

/** The voice of one item. It keeps silent while the learner records, or it would end up in the answer. */
export function usePromptVoice(isCantonese: boolean) {
  const lang = isCantonese ? "zh-HK" : "zh-CN";
  const { speaking, start } = useOwnSpeech();
  const isRecording = useRef(false);
  const say = useCallback(
    (text: string, rate = DEFAULT_RATE) => {
      if (text && !isRecording.current) start(text, lang, rate);
    },
    [start, lang],
  );
  const setRecording = useCallback((recording: boolean) => {
    isRecording.current = recording;
  }, []);
  return { say, speaking, setRecording };
}

/** Says a text soon after its item has come up; an empty one not at all. */
export function useAutoSpeech(
  say: (text: string, rate?: number) => void,
  text: string,
  rate?: number,
  delayMs = AUTO_SPEECH_DELAY_MS,
): void {
  const isHeard = useIsItemHeard();
  useEffect(() => {
    if (isHeard) return;
    const timer = setTimeout(() => say(text, rate), delayMs);
    return () => clearTimeout(timer);
  }, [isHeard, say, text, rate, delayMs]);
}
