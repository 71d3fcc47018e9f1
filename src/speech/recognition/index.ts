import { fetchFromApi, getApiAuthHeaders } from "@/core";
import { createCloudAsr, type ServiceAccess } from "./cloudAsr";
import { createPronunciationScoring } from "./pronunciation";
import { createSpeechRecognition } from "./recognizeSpeech";

export { ASR_COOLDOWN_MS } from "./cloudAsr";
export { convertAudioToPcm16k, decodeRecording, pcmToBase64 } from "./pcm";
export { toPronunciationLanguage } from "./pronunciation";
export type * from "./types";
export { wasAnswered } from "./wasAnswered";

const services: ServiceAccess = {
  fetch: fetchFromApi,
  getHeaders: (headers) => getApiAuthHeaders(headers),
};

export const recognizeSpeech = createSpeechRecognition(createCloudAsr(services));
export const scorePronunciation = createPronunciationScoring(services);
