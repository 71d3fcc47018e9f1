/*
 * Builds the speech AI's functions once, at import, and hands them out beside the types and small
 * helpers of its neighbours. The AI service and the content model share one access object for
 * requests and headers, while speech evaluation gets the recognition functions instead.
 */
import { getApiAuthHeaders, getLanguagePreference } from "@/core";
import { convertAudioToPcm16k, recognizeSpeech, scorePronunciation } from "../recognition";
import type { ServiceAccess } from "../recognition/cloudAsr";
import { fetchWhere } from "../services";
import { createAiService } from "./aiService";
import { createContentModel } from "./contentModel";
import { createSpeechEvaluation } from "./speechEvaluation";

export type { AiChatMessage } from "./aiClient";
export { findRecords, mayCountToTen, readNumber } from "./aiJson";
export type {
  ConversationEvaluation,
  ConversationTurn,
  WritingEvaluation,
} from "./answerJudging";
export { readChinese } from "./answerText";
export { getCareNotice, getUnreadNotice } from "./care";
export { isFableFailure, isStandingLyrics } from "./creativeTexts";
export { isDocumentCut, type MedicalRecordExtract, type PracticeBackgroundExtract } from "./documentReading";
export type {
  AiPlanTask,
  AiWeeklyPlan,
  PracticeReport,
  PracticeReportRequest,
} from "./practicePlans";
export { isFallbackReport, type WeeklyPlanRequest } from "./practicePlans";
export { isPartnerAway, type ScenarioChat } from "./scenarioChat";
export type {
  HybridSpeechEvaluation,
  HybridSpeechOptions,
  ProsodyEvaluation,
  SpeechEvaluation,
} from "./speechEvaluation";

const access: ServiceAccess = {
  fetch: fetchWhere(({ texts }) => texts),
  // Headers are asked for at each call, so they aren't fixed at import.
  getHeaders: (headers) => getApiAuthHeaders(headers),
};

/**
 * The language goes in as a function: a plain value would stay what it was at import, even after
 * the user switches.
 */
const aiService = createAiService(access, () => getLanguagePreference().uiLanguage);

export const callContentGenerationModel = createContentModel(access);

/**
 * These are taken off the service object and called without it, so none may rely on `this`. A new
 * method of the service can't be imported from here until it is listed.
 */
export const {
  analyzeErrorWithAI,
  analyzeLyricsEmotion,
  checkNamingAnswer,
  createScenarioChat,
  evaluateConversation,
  evaluateWriting,
  extractAssessmentInfo,
  extractAssessmentInfoFromText,
  extractMedicalRecord,
  extractMedicalRecordFromPdf,
  extractMedicalRecordFromText,
  generateFable,
  generatePersonalizedWeeklyPlan,
  generateTherapistReport,
  isStandingAnswer,
  recognizeHandwriting,
  suggestLyrics,
} = aiService;

export const { evaluateSpeech, evaluateSpeechDetailed, evaluateSpeechWithProsody } = createSpeechEvaluation({
  recognizeSpeech,
  scorePronunciation,
  convertAudioToPcm16k,
});
