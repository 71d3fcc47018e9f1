import { createId, type TrainingLanguage, wait } from "@/core";
import { evaluateSpeechResponse, type GEFErrorType, type GEFEvaluationResult } from "@/engine";
import { findDespair, isPartOfTarget } from "@/language";
import { retypeError } from "@/modules/shared";
import {
  ASR_COOLDOWN_MS,
  completeSpeechRecording,
  handInRecording,
  recognizeSpeech,
  type SpeechOutcome,
  saveSpeechRecording,
  wasAnswered,
} from "@/speech";
import { type AssessmentProtocolItem, getItemTexts } from "./protocol";
import { toPercentage } from "./results";
import { scoreDescriptionKius } from "./scoring";
import type { AssessmentItemResult, AssessmentResponseStatus } from "./types";

export interface AssessmentAnswer {
  responseStatus: AssessmentResponseStatus;
  errorType: GEFErrorType;
  transcript: string;
  /** What of it was judged. */
  meant?: string;
  extras?: Partial<AssessmentItemResult>;
  /** A cry for help, which is answered and not scored. */
  isCare?: true;
}

export interface RecordedAnswer {
  item: AssessmentProtocolItem;
  clip: Blob;
  language: TrainingLanguage;
  /** What was heard in the answers before, oldest first. */
  previousTranscripts: readonly string[];
  responseTimeMs: number;
  sessionId: string;
  /** "anonymous" for a guest. */
  patientId: string;
  /** 2 when nobody could judge the first try. */
  attempt: number;
}

const SAMPLE_MODULES = {
  naming: "expression_naming",
  repetition: "expression_repetition",
  description: "expression_intent",
} as const;

const SERVICES = { recognizeSpeech, evaluateSpeechResponse, saveSpeechRecording, completeSpeechRecording };

export type AssessmentJudgeServices = typeof SERVICES;

type SoundingAnswer = RecordedAnswer & { audio: string; mimeType: string };
type Judged = AssessmentAnswer & { sample: Pick<SpeechOutcome, "asrEngine" | "isCorrect"> };

/** Only what the result keeps: the evaluator tells more. */
function toExtras(judged: GEFEvaluationResult): Partial<AssessmentItemResult> {
  const { aiScores, matchType, confidence, pronunciationDetail, embeddingScore, errorDimensions } = judged;
  const extras = { aiScores, matchType, confidence, embeddingScore, errorDimensions };
  const { errorAnalysis } = judged;
  return {
    ...(Object.fromEntries(
      Object.entries(extras).filter(([, value]) => value !== undefined),
    ) as Partial<AssessmentItemResult>),
    ...(pronunciationDetail && { pronunciationDetail: toDetail(pronunciationDetail) }),
    ...(errorAnalysis && {
      errorAnalysis: {
        primaryType: errorAnalysis.primaryType,
        confidence: errorAnalysis.confidence,
        similarity: errorAnalysis.similarity,
        feedback: errorAnalysis.feedback,
      },
    }),
  };
}

function toDetail(
  detail: NonNullable<GEFEvaluationResult["pronunciationDetail"]>,
): AssessmentItemResult["pronunciationDetail"] {
  const { toneScore = 0, initialScore = 0, finalScore = 0, perCharScores = [] } = detail;
  return {
    ...{ toneScore, initialScore, finalScore },
    perCharScores: perCharScores.map(({ char, score, isCorrect }) => ({ char, score, isCorrect })),
  };
}

/** A known name of what is shown, however short, leaves nothing out. */
const WHOLE_NAMES: readonly (string | undefined)[] = ["exact", "variant", "dialect"];

/** A training lets pass what is nearly whole. Here every part that was said has its points. */
function countWhatIsMissing(
  target: string,
  { subtest }: AssessmentProtocolItem,
  judged: GEFEvaluationResult,
  language: TrainingLanguage,
): GEFEvaluationResult {
  const { isCorrect, matchType, actual, meant = actual } = judged;
  const isWhole = subtest === "naming" && WHOLE_NAMES.includes(matchType);
  if (!isCorrect || isWhole || !isPartOfTarget(target, meant, language)) return judged;
  return retypeError({ ...judged, isCorrect: false, matchType: "no_match" }, "partial_response");
}

/** Judges spoken answers. Rejects when no service could: that is no answer of the learner's. */
export function createAssessmentJudge(given: Partial<AssessmentJudgeServices> = {}) {
  const services = { ...SERVICES, ...given };

  /** Strict: no lenient mappings and no second opinion, the same for everybody. */
  const evaluate = (answer: SoundingAnswer, target: string, strict: boolean, conceptId?: string) =>
    services.evaluateSpeechResponse(
      target,
      answer.audio,
      answer.mimeType,
      answer.language,
      undefined,
      answer.previousTranscripts,
      conceptId,
      strict,
      undefined,
      undefined,
      true,
    );

  async function judgeWords(answer: SoundingAnswer): Promise<Judged> {
    const { item, language } = answer;
    const { target } = getItemTexts(item, language === "cantonese");
    const heard = await evaluate(answer, target, true, item.conceptId);
    const judged = countWhatIsMissing(target, item, heard, language);
    const { isCorrect = false, actual: transcript = "", meant, errorType = "unclassified" } = judged;
    const wrong = transcript && errorType !== "no_response" ? "incorrect" : "no_response";
    return {
      responseStatus: isCorrect ? "correct" : wrong,
      errorType,
      transcript,
      meant,
      extras: toExtras(judged),
      sample: { asrEngine: "hybrid", isCorrect },
    };
  }

  async function judgeDescription(answer: SoundingAnswer): Promise<Judged> {
    const { audio, mimeType, language } = answer;
    const recognition = await services.recognizeSpeech(audio, mimeType, { lang: language });
    if (!wasAnswered(recognition)) throw new Error(`No service heard it: ${recognition.tierErrors.iflytek}`);
    const { text: transcript = "", tier = "unknown" } = recognition;
    const descriptionKIU = scoreDescriptionKius(transcript, language === "cantonese");
    const told = toPercentage(descriptionKIU.score, descriptionKIU.maxScore);
    // How clearly it was said; without that the description counts all the same.
    const speech =
      transcript.length < 2 ? undefined : await evaluate(answer, transcript, false).catch(() => undefined);
    const { pronunciationDetail, errorDimensions } = speech ?? {};
    return {
      responseStatus: "correct",
      errorType: "correct",
      transcript,
      extras: {
        ...(speech && {
          aiScores: { accuracy: told, fluency: speech.aiScores?.fluency ?? 0, completeness: told },
        }),
        ...(pronunciationDetail && { pronunciationDetail: toDetail(pronunciationDetail) }),
        ...(errorDimensions && { errorDimensions }),
        descriptionKIU,
      },
      sample: { asrEngine: tier, isCorrect: true },
    };
  }

  function saveSample(answer: SoundingAnswer): string {
    const { item, language, sessionId, patientId, attempt, audio, mimeType } = answer;
    const recordId = createId();
    const { id, conceptId, level, subtest } = item;
    const { target } = getItemTexts(item, language === "cantonese");
    services
      .saveSpeechRecording(recordId, audio, mimeType, {
        sessionId,
        patientId,
        item: { id, conceptId, target: { text: target }, difficulty: level },
        attemptIndex: attempt,
        difficulty: level,
        dataTier: "assessment",
        module: SAMPLE_MODULES[subtest as keyof typeof SAMPLE_MODULES],
      })
      .catch((error) => console.warn("[Assessment] Audio save failed:", error));
    return recordId;
  }

  /** After a failure recognition refuses everything for a moment: a second chance would be none. */
  let resting: Promise<unknown> = Promise.resolve();

  async function judge(answer: SoundingAnswer): Promise<Judged> {
    await resting;
    try {
      return await (answer.item.subtest === "description" ? judgeDescription : judgeWords)(answer);
    } catch (error) {
      resting = wait(ASR_COOLDOWN_MS);
      throw error;
    }
  }

  return async function judgeSpokenAnswer(answer: RecordedAnswer): Promise<AssessmentAnswer> {
    const { clip, responseTimeMs } = answer;
    const audio = await handInRecording(clip);
    const sounding = { ...answer, audio, mimeType: clip.type || "audio/webm" };
    const recordId = saveSample(sounding);
    const { sample, ...judged } = await judge(sounding);
    const { transcript, errorType } = judged;
    services
      .completeSpeechRecording(recordId, {
        ...sample,
        asrTranscript: transcript,
        isNoResponse: !transcript || errorType === "no_response",
        errorType,
        responseTimeMs,
        hintUsed: false,
      })
      .catch((error) => console.warn("[Assessment] Audio result save failed:", error));
    const { target } = getItemTexts(answer.item, answer.language === "cantonese");
    return findDespair(transcript, target) === "care" ? { ...judged, isCare: true } : judged;
  };
}

export const judgeSpokenAnswer = createAssessmentJudge();
