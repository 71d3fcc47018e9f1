import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { createRecognition } from "./recognition";

/** The recognition of one pad; what comes after the pad's exercise is over is dropped. */
export function useRecognition(onText: (text: string) => void) {
  const latestOnText = useRef(onText);
  useLayoutEffect(() => {
    latestOnText.current = onText;
  });
  const [recognition] = useState(() => createRecognition((text) => latestOnText.current(text)));
  useEffect(() => recognition.drop, [recognition]);
  return { ...recognition, ...useSyncExternalStore(recognition.subscribe, recognition.getState) };
}
