import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { stopBlobAudio } from "@/speech";
import { createRecording, type Recording, type RecordingEvents, type RecordingState } from "./recording";

/** A view's recording; however the view closes, it lets the microphone go and plays no more. */
export function useRecording(events: RecordingEvents): [Recording, RecordingState] {
  const latestEvents = useRef(events);
  useLayoutEffect(() => {
    latestEvents.current = events;
  });
  const [recording] = useState(() => createRecording(() => latestEvents.current));
  useEffect(
    () => () => {
      recording.close();
      stopBlobAudio();
    },
    [recording],
  );
  return [recording, useSyncExternalStore(recording.subscribe, recording.getState)];
}
