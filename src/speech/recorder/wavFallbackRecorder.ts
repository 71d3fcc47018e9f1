import { releaseMicrophone } from "./microphone";
import type { AudioRecorder, RecorderCallbacks } from "./types";
import { encodeWav } from "./wav";

const FRAMES_PER_BLOCK = 4096;

/** For browsers without a recorder of their own: collects the raw samples. */
export class WavFallbackRecorder implements AudioRecorder {
  readonly mimeType = "audio/wav";
  #recordingState: "inactive" | "recording" = "inactive";
  #blocks: Float32Array[] = [];
  readonly #source: MediaStreamAudioSourceNode;
  readonly #processor: ScriptProcessorNode;

  constructor(
    private readonly stream: MediaStream,
    private readonly context: AudioContext,
    private readonly callbacks: Pick<RecorderCallbacks, "onStop">,
  ) {
    this.#source = context.createMediaStreamSource(stream);
    // Old browsers are the reason for this class, so the old node it must be.
    this.#processor = context.createScriptProcessor(FRAMES_PER_BLOCK, 1, 1);
    this.#processor.onaudioprocess = ({ inputBuffer }) => {
      if (this.#recordingState === "recording") this.#blocks.push(inputBuffer.getChannelData(0).slice());
    };
    this.#source.connect(this.#processor);
    // Without a way to the output the node gets no sound; it writes nothing there, so nothing is heard.
    this.#processor.connect(context.destination);
  }

  get state(): string {
    return this.#recordingState;
  }

  async start(): Promise<void> {
    try {
      if (this.context.state === "suspended") await this.context.resume();
    } catch (error) {
      this.#release();
      throw error;
    }
    this.#recordingState = "recording";
  }

  async stop(): Promise<Blob> {
    const wasRecording = this.#recordingState === "recording";
    this.#recordingState = "inactive";
    const recording = encodeWav(joinBlocks(this.#blocks), this.context.sampleRate);
    this.#blocks = [];
    try {
      if (wasRecording) this.callbacks.onStop(recording);
    } finally {
      this.#release();
    }
    return recording;
  }

  #release(): void {
    this.#processor.disconnect();
    this.#source.disconnect();
    this.context.close().catch(() => {});
    releaseMicrophone(this.stream);
  }
}

function joinBlocks(blocks: readonly Float32Array[]): Float32Array {
  const samples = new Float32Array(blocks.reduce((length, block) => length + block.length, 0));
  let offset = 0;
  for (const block of blocks) {
    samples.set(block, offset);
    offset += block.length;
  }
  return samples;
}
