export interface RecorderCallbacks {
  /** Receives the same recording that `stop()` resolves with, and receives it first. */
  onStop: (recording: Blob) => void;
  onError?: (event: Event) => void;
  /** Abort it when the view that records closes: the microphone is let go, even while permission is pending. */
  signal?: AbortSignal;
}

/** Used once: start, stop, and a new one for the next recording. Stopping without a start releases the microphone too. */
export interface AudioRecorder {
  /** "inactive" before the start and after the stop, "recording" in between. */
  readonly state: string;
  /** The base type of the recording, such as "audio/webm". */
  readonly mimeType: string;
  start(): void | Promise<void>;
  stop(): Promise<Blob>;
}
