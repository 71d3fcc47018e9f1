/*
 * Imitates the browser's MediaRecorder on top of a phone plugin, so that code written for
 * MediaRecorder can use it. start() and stop() check the state and note the request; the plugin
 * works asynchronously and the outcome arrives as events: "start", one "dataavailable" with the
 * whole recording, then "stop", or an "error" before the "stop" on failure. Normal and failed
 * recordings both finish in #end, which frees the recorder for another start().
 */
import { base64ToBytes } from "../output/audioBytes";

export interface NativeRecording {
  dataBase64?: string;
  mimeType?: string;
  durationMs?: number;
  sizeBytes?: number;
}

/** What the phone shell's recording plugin offers. */
export interface RecorderPlugin {
  requestPermissions(request: { permissions: string[] }): Promise<{ microphone?: string }>;
  start(): Promise<unknown>;
  stop(): Promise<NativeRecording>;
}

type EventType = "start" | "dataavailable" | "error" | "stop";
type Listener = ((event: Event) => void) | { handleEvent(event: Event): void };

export const NATIVE_MIME_TYPE = "audio/mp4";

/** Older web views cannot construct a DOMException: the name is what callers go by. */
export function platformError(name: string, message: string): Error {
  try {
    return new DOMException(message, name);
  } catch {
    return Object.assign(new Error(message), { name });
  }
}

/** Makes the stand-in for the browser's MediaRecorder; `onRecorded` hears of each finished recording. */
export function createNativeMediaRecorder(
  plugin: RecorderPlugin,
  onRecorded: (recording: NativeRecording, blob: Blob) => void,
) {
  return class NativeMediaRecorder {
    mimeType: string = NATIVE_MIME_TYPE;
    state: "inactive" | "recording" = "inactive";
    readonly audioBitsPerSecond = 64000;
    readonly videoBitsPerSecond = 0;
    ondataavailable: ((event: Event) => void) | null = null;
    onerror: ((event: Event) => void) | null = null;
    onstart: ((event: Event) => void) | null = null;
    onstop: ((event: Event) => void) | null = null;
    readonly #listeners: Record<string, Listener[]> = {};
    _startPromise: Promise<void> | null = null;
    /**
     * Set by stop() and read once the plugin has started, so an early stop is not lost.
     */
    _stopRequested = false;
    /**
     * True from the plugin's confirmed start until #end; while it is false, a stop has to wait.
     */
    _nativeStarted = false;
    _stopPromise: Promise<void> | null = null;

    constructor(
      readonly stream: MediaStream,
      options: { mimeType?: string } = {},
    ) {
      if (typeof stream?.getTracks !== "function") {
        throw new TypeError("Failed to construct 'MediaRecorder': parameter 1 is not of type 'MediaStream'.");
      }
      if (options.mimeType && !NativeMediaRecorder.isTypeSupported(options.mimeType)) {
        throw platformError("NotSupportedError", `Unsupported MIME type: ${options.mimeType}`);
      }
    }

    static isTypeSupported(type: string): boolean {
      // An empty type leaves the choice to the recorder. "audio/mp4;codecs=mp4a.40.2" passes,
      // while "audio/mp4a" and "audio/webm" don't.
      return !type || /^audio\/(mp4|aac)\s*(;.*)?$/i.test(type);
    }

    start(): void {
      if (this.state !== "inactive") {
        throw platformError("InvalidStateError", "The recorder is not inactive.");
      }
      this.state = "recording";
      this._stopRequested = false;
      // A promise left from the last recording would make #stopNative return it and not stop the
      // plugin.
      this._stopPromise = null;
      this._startPromise = Promise.resolve().then(() => this.#startNative());
    }

    /** Asked for before the plugin has confirmed the start, the stop follows right after that. */
    stop(): void {
      if (this.state === "inactive") {
        throw platformError("InvalidStateError", "The recorder is inactive.");
      }
      this._stopRequested = true;
      if (this._nativeStarted) void this.#stopNative();
    }

    pause(): never {
      throw platformError("NotSupportedError", "Pause is not supported by the native recorder bridge.");
    }

    resume(): never {
      throw platformError("NotSupportedError", "Resume is not supported by the native recorder bridge.");
    }

    requestData(): void {
      // Only the state is checked: the plugin hands over its sound in one piece at the stop.
      if (this.state === "inactive") {
        throw platformError("InvalidStateError", "The recorder is inactive.");
      }
    }

    addEventListener(type: string, listener: Listener | null): void {
      if (!listener) return;
      this.#listeners[type] ??= [];
      this.#listeners[type].push(listener);
    }

    removeEventListener(type: string, listener: Listener | null): void {
      this.#listeners[type] = (this.#listeners[type] ?? []).filter((known) => known !== listener);
    }

    dispatchEvent(event: Event): boolean {
      const handler = (this as unknown as Record<string, unknown>)[`on${event.type}`];
      if (typeof handler === "function") handler.call(this, event);
      // A copy, so a listener added during the dispatch waits for the next event. An exception
      // from a handler ends the loop and reaches the emitter, unlike in a browser's EventTarget.
      for (const listener of [...(this.#listeners[event.type] ?? [])]) {
        if (typeof listener === "function") listener.call(this, event);
        else listener.handleEvent(event);
      }
      return !event.defaultPrevented;
    }

    #emit(type: EventType, fields: { data?: Blob; error?: unknown } = {}): void {
      this.dispatchEvent(Object.assign(new Event(type), fields));
    }

    async #startNative(): Promise<void> {
      try {
        await plugin.start();
        this._nativeStarted = true;
        this.#emit("start");
      } catch (error) {
        // A fault in a "start" handler must not leave the microphone open.
        if (this._nativeStarted) await plugin.stop().catch(() => {});
        this.#end(error);
        return;
      }
      // Serves a stop() that came while the plugin was starting. If a "start" handler has already
      // called stop(), #stopNative hands back the same promise and the plugin is stopped once.
      if (this._stopRequested) void this.#stopNative();
    }

    #stopNative(): Promise<void> {
      // Both handlers go into one then, so an exception from #end itself does not lead to a second
      // #end.
      this._stopPromise ??= this.#fetchRecording().then(
        () => this.#end(),
        (error) => this.#end(error),
      );
      return this._stopPromise;
    }

    async #fetchRecording(): Promise<void> {
      const recording = await plugin.stop();
      const type = recording.mimeType || NATIVE_MIME_TYPE;
      const blob = new Blob([base64ToBytes(recording.dataBase64 ?? "")], { type });
      // Set before the event, so that a listener reading mimeType sees the type of the actual
      // data.
      this.mimeType = type;
      onRecorded(recording, blob);
      this.#emit("dataavailable", { data: blob });
    }

    #end(error?: unknown): void {
      try {
        if (error !== undefined) this.#emit("error", { error });
      } finally {
        // The state changes before "stop" is sent, so a handler may call start() at once. The
        // finally makes this happen even if an "error" handler throws.
        this.state = "inactive";
        this._nativeStarted = false;
        this.#emit("stop");
      }
    }
  };
}
