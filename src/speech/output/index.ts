import type { TrainingLanguage } from "@/core";
import type { SpeakOptions } from "./types";

export type { SpeakOptions } from "./types";

const landing = (name: string): never => {
  throw new Error(`${name} is being built`);
};
export const speakText = async (_text: string, _options?: SpeakOptions): Promise<void> =>
  landing("speakText");
export const speakWithSpeed = async (
  _text: string,
  _options?: { lang?: string; speed?: number },
): Promise<void> => landing("speakWithSpeed");
export const stopSpeech = (): void => landing("stopSpeech");
export const playBlobAudio = (_blob: Blob): void => landing("playBlobAudio");
export const generateSpeech = async (_text: string, _language: TrainingLanguage): Promise<string | null> =>
  landing("generateSpeech");
