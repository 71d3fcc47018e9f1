import { useCallback, useEffect, useRef } from "react";
import { useIsItemHeard, useOwnSpeech, useSpokenHint } from "@/engine";
import { watchSpeech } from "@/speech";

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

/**
 * Says a text soon after its item has come up; an empty one not at all. A hint is said to its end first: whoever cuts it off wants
 * to speak, or to hear something else.
 */
export function useAutoSpeech(
  say: (text: string, rate?: number) => void,
  text: string,
  rate?: number,
  delayMs = AUTO_SPEECH_DELAY_MS,
): void {
  const isHeard = useIsItemHeard();
  const hint = useSpokenHint();
  useEffect(() => {
    if (isHeard) return;
    let timer: ReturnType<typeof setTimeout>;
    const begin = () => {
      timer = setTimeout(() => say(text, rate), delayMs);
    };
    const stopWatching = hint && watchSpeech((said) => said.text === hint && begin());
    if (!hint) begin();
    return () => {
      clearTimeout(timer);
      if (stopWatching) stopWatching();
    };
  }, [isHeard, hint, say, text, rate, delayMs]);
}
