import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { createRecording, type Recording, type RecordingEvents, type RecordingState } from "./recording";

/** A view's recording; however the view closes, it lets the microphone go. */
export function useRecording(events: RecordingEvents): [Recording, RecordingState] {
  const latestEvents = useRef(events);
  useLayoutEffect(() => {
    latestEvents.current = events;
  });
  const [recording] = useState(() => createRecording(() => latestEvents.current));
  useEffect(() => recording.close, [recording]);
  return [recording, useSyncExternalStore(recording.subscribe, recording.getState)];
}
