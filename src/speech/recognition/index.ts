import type { TrainingLanguage } from "@/core";
import type {
  PronunciationLanguage,
  PronunciationOptions,
  PronunciationScore,
  RecognizeSpeechOptions,
  SpeechRecognitionResult,
} from "./types";

export type * from "./types";

const landing = (name: string): never => {
  throw new Error(`${name} is being built`);
};
export const recognizeSpeech = async (
  _audioBase64: string,
  _mimeType: string,
  _options?: RecognizeSpeechOptions,
): Promise<SpeechRecognitionResult> => landing("recognizeSpeech");
export const scorePronunciation = async (
  _targetText: string,
  _pcmBase64: string,
  _options?: PronunciationOptions,
): Promise<PronunciationScore> => landing("scorePronunciation");
export const convertAudioToPcm16k = async (_recording: Blob): Promise<ArrayBuffer> =>
  landing("convertAudioToPcm16k");
export const pcmToBase64 = (_pcm: ArrayBuffer): string => landing("pcmToBase64");
export const toPronunciationLanguage = (language: TrainingLanguage): PronunciationLanguage =>
  language === "cantonese" ? "zh_hk" : "zh_cn";
