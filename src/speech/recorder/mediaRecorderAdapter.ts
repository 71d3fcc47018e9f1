/*
 * Gathers the chunks a MediaRecorder delivers and joins them into one Blob at the end. The
 * recorder's stop event, not the call to stop(), triggers onStop, so a recorder that ends by
 * itself reports its recording too. An adapter serves one recording: neither the chunks nor the
 * promise of stop() are reset.
 */
import { releaseMicrophone } from "./microphone";
import { toBaseMimeType } from "./mimeType";
import type { AudioRecorder, RecorderCallbacks } from "./types";

/** Records with the browser's own recorder. */
export class MediaRecorderAdapter implements AudioRecorder {
  readonly #chunks: Blob[] = [];
  #stopped: Promise<Blob> | undefined;
  #resolveStopped: ((recording: Blob) => void) | undefined;

  constructor(
    private readonly stream: MediaStream,
    private readonly recorder: MediaRecorder,
    private readonly callbacks: Pick<RecorderCallbacks, "onStop" | "onError">,
    private readonly requestedType?: string,
  ) {
    recorder.addEventListener("dataavailable", ({ data }) => {
      if (data?.size) this.#chunks.push(data);
    });
    recorder.addEventListener("error", (event) => callbacks.onError?.(event));
    recorder.addEventListener("stop", () => this.#finish());
  }

  /** Safari records mp4 where Chrome records webm. The data know it best: Firefox' recorder never tells. */
  get mimeType(): string {
    return toBaseMimeType(this.#chunks[0]?.type || this.recorder.mimeType || this.requestedType);
  }

  get state(): string {
    return this.recorder.state;
  }

  start(): void {
    try {
      this.recorder.start();
    } catch (error) {
      // No stop event follows a failed start, so the microphone is released here.
      releaseMicrophone(this.stream);
      throw error;
    }
  }

  stop(): Promise<Blob> {
    this.#stopped ??= new Promise((resolve) => {
      // An inactive recorder sends no further stop event; waiting for one would leave the promise
      // pending.
      if (this.recorder.state === "inactive") {
        resolve(this.#recording());
        releaseMicrophone(this.stream);
      } else {
        this.#resolveStopped = resolve;
        this.recorder.stop();
      }
    });
    return this.#stopped;
  }

  #finish(): void {
    const recording = this.#recording();
    try {
      this.callbacks.onStop(recording);
    } finally {
      // In the finally, so that a throwing onStop neither leaves stop() waiting nor keeps the
      // microphone open.
      this.#resolveStopped?.(recording);
      releaseMicrophone(this.stream);
    }
  }

  #recording(): Blob {
    return new Blob(this.#chunks, { type: this.mimeType });
  }
}
