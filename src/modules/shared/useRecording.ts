import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { useIsPaused } from "@/engine";
import { stopBlobAudio } from "@/speech";
import { createRecording, type Recording, type RecordingEvents, type RecordingState } from "./recording";

/**
 * A view's recording; however the view closes, it lets the microphone go and plays no more. A pause of the session does
 * so too, but keeps what was said.
 */
export function useRecording(events: RecordingEvents): [Recording, RecordingState] {
  const latestEvents = useRef(events);
  useLayoutEffect(() => {
    latestEvents.current = events;
  });
  const [recording] = useState(() => createRecording(() => latestEvents.current));
  const isPaused = useIsPaused();
  useEffect(() => {
    if (!isPaused) return;
    recording.pause();
    stopBlobAudio();
  }, [recording, isPaused]);
  useEffect(
    () => () => {
      recording.close();
      stopBlobAudio();
    },
    [recording],
  );
  return [recording, useSyncExternalStore(recording.subscribe, recording.getState)];
}
