import { stopBlobAudio } from "../output/ownRecording";
import { AudioRecorderCompatError, toRecorderError } from "./errors";
import { MediaRecorderAdapter } from "./mediaRecorderAdapter";
import {
  browserRecorderPlatform,
  openMicrophoneStream,
  type RecorderPlatform,
  releaseMicrophone,
} from "./microphone";
import { DEFAULT_MIME_TYPE, RECORDER_MIME_CANDIDATES } from "./mimeType";
import type { AudioRecorder, RecorderCallbacks } from "./types";
import { WavFallbackRecorder } from "./wavFallbackRecorder";

/** A microphone request that is waiting for the user's permission, and the last caller who asked for it. */
let opening: { stream: Promise<MediaStream>; owner: symbol } | undefined;

/** For a caller who came too late: it can be used like any other and records nothing. */
const releasedRecorder = (): AudioRecorder => ({
  state: "inactive",
  mimeType: DEFAULT_MIME_TYPE,
  start() {},
  stop: async () => new Blob([], { type: DEFAULT_MIME_TYPE }),
});

/** Asks for consent, opens the microphone and takes the best recorder there is. It does not start recording. */
export async function createAudioRecorder(
  callbacks: RecorderCallbacks,
  platform: RecorderPlatform = browserRecorderPlatform(),
): Promise<AudioRecorder> {
  // The last recording must not be heard in the new one.
  stopBlobAudio();
  // Two quick presses get one microphone, and the second press has it: a screen keeps only its latest recorder.
  const press = Symbol();
  opening ??= { stream: openMicrophoneStream(platform), owner: press };
  const request = opening;
  request.owner = press;
  let stream: MediaStream;
  try {
    stream = await request.stream;
  } finally {
    if (opening === request) opening = undefined;
  }
  if (request.owner !== press) return releasedRecorder();

  const { signal } = callbacks;
  if (signal?.aborted) {
    releaseMicrophone(stream);
    return releasedRecorder();
  }
  try {
    const recorder = chooseRecorder(stream, callbacks, platform);
    signal?.addEventListener("abort", () => void recorder.stop(), { once: true });
    return recorder;
  } catch (error) {
    releaseMicrophone(stream);
    throw toRecorderError(error);
  }
}

function chooseRecorder(
  stream: MediaStream,
  callbacks: RecorderCallbacks,
  platform: RecorderPlatform,
): AudioRecorder {
  const recorder = platform.MediaRecorder && createMediaRecorder(stream, callbacks, platform.MediaRecorder);
  if (recorder) return recorder;
  try {
    if (platform.AudioContext) return new WavFallbackRecorder(stream, new platform.AudioContext(), callbacks);
  } catch {
    // Neither way works: say so below.
  }
  throw new AudioRecorderCompatError(
    "missing_recorder",
    "Neither MediaRecorder nor the WAV fallback is available.",
  );
}

/** The browser's own choice of type first; some old ones refuse to choose. */
function createMediaRecorder(
  stream: MediaStream,
  callbacks: RecorderCallbacks,
  Recorder: typeof MediaRecorder,
): AudioRecorder | undefined {
  try {
    return new MediaRecorderAdapter(stream, new Recorder(stream), callbacks);
  } catch {
    const mimeType = RECORDER_MIME_CANDIDATES.find((type) => Recorder.isTypeSupported(type));
    if (!mimeType) return undefined;
    try {
      return new MediaRecorderAdapter(stream, new Recorder(stream, { mimeType }), callbacks, mimeType);
    } catch {
      return undefined;
    }
  }
}
