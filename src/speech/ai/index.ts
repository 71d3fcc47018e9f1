import { fetchFromApi, getApiAuthHeaders, getLanguagePreference } from "@/core";
import { convertAudioToPcm16k, recognizeSpeech, scorePronunciation } from "../recognition";
import { createAiService } from "./aiService";
import { createSpeechEvaluation } from "./speechEvaluation";

export type {
  ConversationEvaluation,
  ConversationTurn,
  WritingEvaluation,
} from "./answerJudging";
export { isFableFailure } from "./creativeTexts";
export type { MedicalRecordExtract, PracticeBackgroundExtract } from "./documentReading";
export type {
  AiPlanTask,
  AiWeeklyPlan,
  PracticeReport,
  PracticeReportRequest,
  WeeklyPlanRequest,
} from "./practicePlans";
export { isFallbackReport } from "./practicePlans";
export { isPartnerAway, type ScenarioChat } from "./scenarioChat";
export type {
  HybridSpeechEvaluation,
  HybridSpeechOptions,
  ProsodyEvaluation,
  SpeechEvaluation,
} from "./speechEvaluation";

const aiService = createAiService(
  {
    fetch: fetchFromApi,
    getHeaders: (headers) => getApiAuthHeaders(headers),
  },
  () => getLanguagePreference().uiLanguage,
);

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
  extractMedicalRecordFromText,
  generateFable,
  generatePersonalizedWeeklyPlan,
  generateTherapistReport,
  recognizeHandwriting,
  suggestLyrics,
} = aiService;

export const { evaluateSpeech, evaluateSpeechDetailed, evaluateSpeechWithProsody } = createSpeechEvaluation({
  recognizeSpeech,
  scorePronunciation,
  convertAudioToPcm16k,
});
