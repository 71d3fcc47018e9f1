import { createListeners } from "@/core";
import { type AudioRecorder, createAudioRecorder } from "@/speech";

export interface RecordingState {
  /** "opening": the learner is being asked for the microphone. */
  phase: "idle" | "opening" | "recording";
  /** The finished recording. */
  clip: Blob | null;
}

export interface RecordingEvents {
  onStart?: () => void;
  onEnd?: () => void;
  /** True from the press that asks for the microphone: whatever still sounded when it opens would be recorded too. */
  onQuietChange?: (needsQuiet: boolean) => void;
  /** Nothing was recorded; `getRecorderErrorMessage` tells the learner why. */
  onFailure: (error: unknown) => void;
}

export interface Recording {
  getState: () => RecordingState;
  subscribe: (listener: () => void) => () => void;
  start: () => Promise<void>;
  stop: () => void;
  /** Keeps what has been said so far; a microphone that isn't open yet stays closed. */
  pause: () => void;
  discard: () => void;
  /** Lets the microphone go at once and drops what is still being recorded. */
  close: () => void;
}

interface Attempt {
  abort: AbortController;
  /** Missing until the learner has let us use the microphone. */
  recorder?: AudioRecorder;
}

/** Stopped sooner, a recorder may not have written down a single sound, and what it hands over can't be played. */
const SHORTEST_MS = 250;

/** Two would take down the same words: the one that starts ends the other, which keeps what was said. */
let lastStarted: Recording | undefined;

/**
 * The one recording that a view holds at a time. Behind a call or in a pocket it ends, and keeps what was said until then:
 * the rest isn't meant for us.
 */
export function createRecording(
  getEvents: () => RecordingEvents,
  openRecorder: typeof createAudioRecorder = createAudioRecorder,
  now = () => performance.now(),
): Recording {
  const { subscribe, tellListeners } = createListeners();
  let state: RecordingState = { phase: "idle", clip: null };
  let current: Attempt | undefined;

  function update(next: RecordingState): void {
    const { phase } = state;
    state = next;
    if (phase === "recording" && next.phase !== "recording") getEvents().onEnd?.();
    const needsQuiet = next.phase !== "idle";
    if (needsQuiet !== (phase !== "idle")) getEvents().onQuietChange?.(needsQuiet);
    tellListeners();
  }

  function end(clip: Blob | null): void {
    current?.abort.abort();
    current = undefined;
    update({ phase: "idle", clip });
  }

  async function start(): Promise<void> {
    if (current) return;
    if (lastStarted !== recording) lastStarted?.pause();
    lastStarted = recording;
    const abort = new AbortController();
    const { signal } = abort;
    const attempt: Attempt = { abort };
    let startedAt = 0;
    current = attempt;
    update({ phase: "opening", clip: null });
    const fail = (error: unknown) => {
      if (signal.aborted) return;
      end(null);
      getEvents().onFailure(error);
    };
    try {
      attempt.recorder = await openRecorder({
        signal,
        onStop: (clip) =>
          !signal.aborted && end(now() - startedAt < SHORTEST_MS ? new Blob([], { type: clip.type }) : clip),
        onError: fail,
      });
      if (signal.aborted) return;
      await attempt.recorder.start();
      startedAt = now();
      if (signal.aborted) return;
      document.addEventListener("visibilitychange", () => document.hidden && stop(), { signal });
      update({ phase: "recording", clip: null });
      getEvents().onStart?.();
    } catch (error) {
      fail(error);
    }
  }

  /** Before it has started a recorder has nothing to hand over, so its end would never be heard of. */
  function stop(): void {
    if (state.phase === "recording") void current?.recorder?.stop();
  }

  const recording: Recording = {
    getState: () => state,
    subscribe,
    start,
    stop,
    pause: () => {
      if (state.phase === "opening") end(null);
      else stop();
    },
    discard: () => update({ ...state, clip: null }),
    close: () => {
      if (current) end(null);
    },
  };
  return recording;
}
