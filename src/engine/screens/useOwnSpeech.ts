import { useCallback, useEffect, useRef, useState } from "react";
import { speakText, stopSpeech } from "@/speech";

let askedFor: symbol | undefined;

/** Whether speech that a control has started still sounds. */
export const isListening = (): boolean => askedFor !== undefined;

/**
 * The speech that one control starts. There is only one voice, so a control must know whether what is heard is still
 * its own: it then stops it at a second press, and when its screen closes.
 */
export function useOwnSpeech() {
  const [speaking, setSpeaking] = useState(false);
  const running = useRef<symbol | null>(null);

  const stop = useCallback(() => {
    running.current = null;
    setSpeaking(false);
    stopSpeech();
  }, []);

  const start = useCallback(
    (text: string, lang: string, rate: number, recording?: string) => {
      stop();
      // A stopped speech may report its end late, when the next one is already running.
      const speech = Symbol("speech");
      running.current = speech;
      askedFor = speech;
      speakText(text, {
        lang,
        rate,
        recording,
        onStart: () => {
          if (running.current === speech) setSpeaking(true);
        },
        onEnd: () => {
          if (askedFor === speech) askedFor = undefined;
          if (running.current !== speech) return;
          running.current = null;
          setSpeaking(false);
        },
      }).catch((error) => console.warn("[useOwnSpeech] Nothing could say the text:", error));
    },
    [stop],
  );

  useEffect(
    () => () => {
      if (running.current) stopSpeech();
    },
    [],
  );

  return { speaking, start, stop, isRunning: () => running.current !== null };
}
