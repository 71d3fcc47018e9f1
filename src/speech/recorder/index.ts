export { createAudioRecorder } from "./createAudioRecorder";
export { AudioRecorderCompatError, getRecorderErrorMessage } from "./errors";
export { RECORDER_ERROR_CODES, type RecorderErrorCode } from "./messages";
export type { AudioRecorder, RecorderCallbacks } from "./types";
export { encodeWav } from "./wav";
