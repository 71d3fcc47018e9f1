import { getApiAuthHeaders } from "@/core";
import type { ServiceState } from "../serviceState";
import { fetchWhere } from "../services";
import { createCloudAsr, type ServiceAccess } from "./cloudAsr";
import { createHandIn } from "./handIn";
import { createPronunciationScoring } from "./pronunciation";
import { createSpeechRecognition } from "./recognizeSpeech";

export { convertAudioToPcm16k, decodeRecording, pcmToBase64 } from "./pcm";
export { toPronunciationLanguage } from "./pronunciation";
export type * from "./types";
export { UNPLAYABLE, wasAnswered } from "./wasAnswered";

const reach = (isThere: (services: ServiceState) => boolean): ServiceAccess => ({
  fetch: fetchWhere(isThere),
  getHeaders: (headers) => getApiAuthHeaders(headers),
});

const cloudAsr = createCloudAsr(reach(({ speech }) => speech === "ready"));

export const recognizeSpeech = createSpeechRecognition(cloudAsr);
export const handInRecording = createHandIn(cloudAsr);
export const scorePronunciation = createPronunciationScoring(reach(({ scores }) => scores));
