import type { AudioRecorder, RecorderCallbacks } from "./types";

export type { AudioRecorder, RecorderCallbacks } from "./types";

const landing = (name: string): never => {
  throw new Error(`${name} is being built`);
};
export const createAudioRecorder = async (_callbacks: RecorderCallbacks): Promise<AudioRecorder> =>
  landing("createAudioRecorder");
export const getRecorderErrorMessage = (_error: unknown, _traditional = false): string =>
  landing("getRecorderErrorMessage");
