/*
 * Turns one recording into a judged answer. The clip is handed in and saved as a sample; then a
 * description is recognized and its ideas are counted, while other items go to the evaluator,
 * whose verdict judgeAgain revises. The sample is completed with the outcome, and the words are
 * checked for despair. Storing is never waited for and its failures only warn, but a failure to
 * judge rejects before the sample is completed.
 */
import { createId, type TrainingLanguage } from "@/core";
import { evaluateSpeechResponse, type GEFErrorType, type GEFEvaluationResult } from "@/engine";
import { saysNotKnown, speaksOfDespair } from "@/language";
import { retypeError } from "@/modules/shared";
import {
  completeSpeechRecording,
  handInRecording,
  recognizeSpeech,
  type SpeechOutcome,
  saveSpeechRecording,
  wasAnswered,
} from "@/speech";
import { type AssessmentProtocolItem, getItemTexts } from "./protocol";
import { compareRepetition } from "./repeatedPhrase";
import { toPercentage } from "./results";
import { scoreDescriptionKius } from "./scoring";
import type { AssessmentItemResult, AssessmentResponseStatus } from "./types";
import { findNameError } from "./wrongName";

export interface AssessmentAnswer {
  responseStatus: AssessmentResponseStatus;
  errorType: GEFErrorType;
  /**
   * Empty when no words were recognized, even where the sound alone made the answer correct.
   */
  transcript: string;
  /** How much of a phrase was said, from 0 to 1; all of it where missing. */
  share?: number;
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

/**
 * The lookup in saveSample casts its key, so a subtest missing here would be saved with an
 * undefined module and no type error.
 */
const SAMPLE_MODULES = {
  naming: "expression_naming",
  repetition: "expression_repetition",
  description: "expression_intent",
} as const;

const SERVICES = { recognizeSpeech, evaluateSpeechResponse, saveSpeechRecording, completeSpeechRecording };

export type AssessmentJudgeServices = typeof SERVICES;

type SoundingAnswer = RecordedAnswer & { audio: string; mimeType: string };
/**
 * `sample` is meant for the stored recording only, and is split off before the answer is returned.
 */
type Judged = AssessmentAnswer & { sample: Pick<SpeechOutcome, "asrEngine" | "isCorrect" | "isNoResponse"> };

/** Only what the result keeps: the evaluator tells more. */
function toExtras(judged: GEFEvaluationResult): Partial<AssessmentItemResult> {
  const { aiScores, matchType, confidence, pronunciationDetail, embeddingScore, errorDimensions } = judged;
  const extras = { aiScores, matchType, confidence, embeddingScore, errorDimensions };
  const { errorAnalysis } = judged;
  // Undefined values are dropped together with their keys, so that spreading the extras over
  // another object can't wipe out a value there.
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
  // Missing scores become 0 and a missing list becomes empty, so the stored detail has all of its
  // fields.
  const { toneScore = 0, initialScore = 0, finalScore = 0, perCharScores = [] } = detail;
  return {
    ...{ toneScore, initialScore, finalScore },
    perCharScores: perCharScores.map(({ char, score, isCorrect }) => ({ char, score, isCorrect })),
  };
}

/**
 * The evaluator says whether an answer is right. What was wrong is found here, since points depend on it: a training may take
 * nonsense for another word, and lets pass what is nearly whole.
 */
function judgeAgain(
  target: string,
  { subtest, conceptId = "", otherWords }: AssessmentProtocolItem,
  judged: GEFEvaluationResult,
  language: TrainingLanguage,
): GEFEvaluationResult & Pick<AssessmentAnswer, "share"> {
  const { isCorrect, actual: heard, errorType, aiScores } = judged;
  // Where both sides say "correct" the verdict stays untouched, with its own matchType. Otherwise
  // the new error decides: "correct" turns a failed answer into an exact match, and anything else
  // turns a pass into no_match.
  const retype = (error: GEFErrorType) => {
    const isRight = error === "correct";
    if (isRight && isCorrect) return judged;
    return {
      ...retypeError(judged, error),
      isCorrect: isRight,
      matchType: isRight ? "exact" : "no_match",
    } as const;
  };
  const isSilent = errorType === "no_response";
  const count = (share: number, error: GEFErrorType) => {
    // A training lets pass what is nearly whole. Here every part that was said has its points.
    const isWhole = isCorrect && share > 0.94;
    // A pass with a share of 0.95 stays as it is, without a share, which means all of it. A pass
    // with 0.7 becomes partial_response with share 0.7, unless the error is semantic, which is
    // kept.
    return isWhole
      ? judged
      : { ...retype(isCorrect && error !== "semantic" ? "partial_response" : error), share };
  };
  // Nobody heard the words: how they were pronounced is all that is known.
  if (!heard) {
    // Silence stands, and so does a name that passed by its sound. For the rest completeness
    // serves as the share: 70 gives 0.7, and a missing score gives 0.
    if (isSilent || (isCorrect && subtest === "naming")) return judged;
    return count((aiScores?.completeness ?? 0) / 100, "unclassified");
  }
  if (subtest === "naming") return retype(findNameError(conceptId, target, { ...judged, heard }, language));
  if (isSilent || saysNotKnown(heard, language)) return retype("no_response");
  const { share, errorType: error } = compareRepetition(target, heard, language, otherWords);
  // Saying an earlier answer again counts as perseveration only if nothing of the phrase was said.
  // With any share above 0 the comparison's own error holds.
  return count(share, errorType === "perseveration" && share === 0 ? errorType : error);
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
    const judged = judgeAgain(target, item, heard, language);
    const { isCorrect = false, actual: transcript = "", errorType = "unclassified", share } = judged;
    const isSilent = errorType === "no_response";
    // Being correct goes first; an answer that isn't is split into silent and wrong.
    return {
      responseStatus: isCorrect ? "correct" : isSilent ? "no_response" : "incorrect",
      errorType,
      transcript,
      ...(share !== undefined && { share }),
      extras: toExtras(judged),
      sample: { asrEngine: "hybrid", isCorrect, isNoResponse: isSilent },
    };
  }

  async function judgeDescription(answer: SoundingAnswer): Promise<Judged> {
    const { audio, mimeType, language } = answer;
    const recognition = await services.recognizeSpeech(audio, mimeType, { lang: language });
    // Thrown before anything is scored, so a failed service can't turn into a description with 0
    // ideas. A silent learner gets past this with an empty transcript.
    if (!wasAnswered(recognition)) throw new Error(`No service heard it: ${recognition.tierErrors.iflytek}`);
    const { text: transcript = "", tier = "unknown" } = recognition;
    const descriptionKIU = scoreDescriptionKius(transcript, language === "cantonese");
    // 3 ideas of 10 make 30. This stands for both accuracy and completeness below.
    const told = toPercentage(descriptionKIU.score, descriptionKIU.maxScore);
    // How clearly it was said; without that the description counts all the same.
    const speech =
      transcript.length < 2 ? undefined : await evaluate(answer, transcript, false).catch(() => undefined);
    // The transcript served as its own target, so the evaluator's accuracy tells nothing about the
    // picture. Only fluency, pronunciation and error dimensions are taken from it.
    const { pronunciationDetail, errorDimensions } = speech ?? {};
    // A description is never wrong as such: even silence is "correct" here, with its worth in
    // descriptionKIU. Only the sample notes that nothing was said.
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
      sample: { asrEngine: tier, isCorrect: true, isNoResponse: !transcript },
    };
  }

  // Starts the save and returns the new id at once, so that judging doesn't wait for storage. The
  // same id later completes the record.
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

  return async function judgeSpokenAnswer(answer: RecordedAnswer): Promise<AssessmentAnswer> {
    const { clip, responseTimeMs } = answer;
    const audio = await handInRecording(clip);
    // A clip that doesn't know its type is taken for WebM.
    const sounding = { ...answer, audio, mimeType: clip.type || "audio/webm" };
    const recordId = saveSample(sounding);
    const { sample, ...judged } = await (answer.item.subtest === "description"
      ? judgeDescription
      : judgeWords)(sounding);
    const { transcript, errorType } = judged;
    services
      .completeSpeechRecording(recordId, {
        ...sample,
        asrTranscript: transcript,
        errorType,
        responseTimeMs,
        hintUsed: false,
      })
      .catch((error) => console.warn("[Assessment] Audio result save failed:", error));
    const { target } = getItemTexts(answer.item, answer.language === "cantonese");
    // A phrase to repeat may itself sound like despair; saying it back is no cry for help. The
    // flag is added to the judged answer, which otherwise stays the same.
    const isCry = speaksOfDespair(transcript) && !speaksOfDespair(target);
    return isCry ? { ...judged, isCare: true } : judged;
  };
}

/**
 * The judge with the real services, for callers that replace none of them.
 */
export const judgeSpokenAnswer = createAssessmentJudge();
