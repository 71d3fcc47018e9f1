import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { createRecognition } from "./recognition";

/**
 * The recognition of one pad, which writes on at the end of an answer; what comes after the pad's exercise is over is
 * dropped. The whole drawing is read each time: another reading of it takes the last one's place.
 */
export function useRecognition(text: string, onChange: (text: string) => void) {
  const latest = useRef({ text, onChange });
  useLayoutEffect(() => {
    latest.current = { text, onChange };
  });
  /** The answer before anything was read off this drawing. */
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
  /** Takes back what was read off this drawing. */
  const clear = () => {
    recognition.drop();
    const before = textBefore.current;
    if (before !== null && text.startsWith(before)) onChange(before);
  };
  return { ...recognition, clear, ...useSyncExternalStore(recognition.subscribe, recognition.getState) };
}
