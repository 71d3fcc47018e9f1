import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { createRecognition } from "./recognition";

/**
 * The recognition of one pad, which writes on at the end of an answer; what comes after the pad's exercise is over is
 * dropped. The whole pad is read each time: as long as it wasn't emptied, a new reading takes the last one's place.
 */
export function useRecognition(text: string, onChange: (text: string) => void) {
  const latest = useRef({ text, onChange });
  useLayoutEffect(() => {
    latest.current = { text, onChange };
  });
  /** The answer before anything was read off the pad. */
  const textBefore = useRef<string>(null);
  const [recognition] = useState(() => {
    const { changeInk, ...others } = createRecognition((recognized) => {
      const { text, onChange } = latest.current;
      if (textBefore.current === null || !text.startsWith(textBefore.current)) textBefore.current = text;
      onChange(textBefore.current + recognized);
    });
    return {
      ...others,
      changeInk: (isThere: boolean) => {
        if (!isThere) textBefore.current = null;
        changeInk(isThere);
      },
    };
  });
  useEffect(() => recognition.drop, [recognition]);
  return { ...recognition, ...useSyncExternalStore(recognition.subscribe, recognition.getState) };
}
