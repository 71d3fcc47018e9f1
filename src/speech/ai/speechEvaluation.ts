/*
 * Turns a recording and its target text into scores, feedback and an error classification. The
 * recording goes to the recognizer and the pronunciation scorer at the same time; what was heard
 * selects one of four outcomes, and that row of the table supplies the feedback, the
 * classification and the formulas for accuracy and completeness. A missing pronunciation score
 * travels as null, and the formulas have to cope with it. The returned functions share this path
 * and differ in the options they take and the fields they hand on. No state is kept between calls.
 */
import type { DialectId, TrainingLanguage } from "@/core";
import { type ErrorClassification, findMeant, speaksOfDespair, weighPracticeScores } from "@/language";
import { base64ToBytes } from "../output/audioBytes";
import {
  type convertAudioToPcm16k,
  type PronunciationScore,
  pcmToBase64,
  type recognizeSpeech,
  type SpeechRecognitionResult,
  type scorePronunciation,
  toPronunciationLanguage,
  wasAnswered,
} from "../recognition";
import type { ErrorDimensions } from "../standard";

export interface HybridSpeechOptions {
  lang?: TrainingLanguage;
  /** The learner's active dialect by default. */
  dialect?: DialectId;
}

/** All scores run from 0 to 100. */
export interface SpeechEvaluation extends ErrorDimensions {
  score: number;
  accuracy: number;
  /** 0 where nothing scored the speech. */
  fluency: number;
  completeness: number;
  feedback: string;
  /** No recognizer has listened: the scores are those of silence and say nothing about the learner. */
  isUnjudged?: true;
  /** What the learner has said, where it is a cry for help: that isn't judged either. */
  cry?: string;
}

export interface HybridSpeechEvaluation extends SpeechEvaluation {
  errorAnalysis: ErrorClassification;
  evaluationSource: "hybrid";
  /** A service has listened to the pronunciation and found it good: only then it may be praised. */
  isWellPronounced?: true;
}

/**
 * Nothing measures these separately: rhythm repeats the fluency, intonation and articulation both
 * repeat the accuracy.
 */
export interface ProsodyEvaluation extends HybridSpeechEvaluation {
  rhythm: number;
  intonation: number;
  articulation: number;
}

export interface SpeechEvaluationDeps {
  recognizeSpeech: typeof recognizeSpeech;
  scorePronunciation: typeof scorePronunciation;
  convertAudioToPcm16k: typeof convertAudioToPcm16k;
}

/**
 * Inclusive. From this total on a pronunciation may be praised, and a recording without recognized
 * words gets an accuracy of 55 instead of 5.
 */
const GOOD_PRONUNCIATION = 75;

type Outcome = "matched" | "attempted" | "unanswered" | "silent";

interface OutcomeRow {
  feedback: Readonly<Record<TrainingLanguage, string>>;
  classification: Pick<ErrorClassification, "primaryType" | "confidence" | "similarity">;
  errors: ErrorDimensions;
  /**
   * The confidence is a fraction of 1, the score is null where none could be had. Results may be
   * fractions, since they are rounded and clamped afterwards.
   */
  accuracy(confidence: number | undefined, score: PronunciationScore | null): number;
  completeness(score: PronunciationScore | null): number;
}

const NOTHING_SAID: Omit<OutcomeRow, "feedback" | "accuracy"> = {
  classification: { primaryType: "no_response", confidence: 0.8, similarity: 0 },
  errors: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 1 },
  completeness: () => 5,
};

const OUTCOMES: Readonly<Record<Outcome, OutcomeRow>> = {
  matched: {
    feedback: { mandarin: "说得清楚，继续保持。", cantonese: "講得好清楚，繼續保持。" },
    classification: { primaryType: "correct", confidence: 0.85, similarity: 0.9 },
    errors: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
    // A match gets at least 75; above that the higher of confidence and pronunciation counts.
    // Confidence 0.6 without a score gives max(75, 60, 0) = 75, confidence 1 gives 100. A missing
    // or zero confidence counts as 82.
    accuracy: (confidence, score) => Math.max(75, confidence ? confidence * 100 : 82, score?.totalScore ?? 0),
    completeness: (score) => score?.completenessScore ?? 85,
  },
  attempted: {
    feedback: {
      mandarin: "已经听到你的尝试，请再贴近目标词。",
      cantonese: "已經聽到你嘅嘗試，再講得貼近目標詞啲。",
    },
    classification: { primaryType: "phonemic", confidence: 0.55, similarity: 0.35 },
    errors: { pronunciationErrors: 1, lexicalErrors: 1, attentionErrors: 0 },
    // Another word lands between 45 and 60, below any match, however well it was said: a total of
    // 80 gives 52, while 100 gives 65 and is cut to 60.
    accuracy: (_, score) => Math.max(45, Math.min(60, (score?.totalScore ?? 0) * 0.65)),
    completeness: () => 40,
  },
  unanswered: {
    ...NOTHING_SAID,
    feedback: { mandarin: "试着慢慢说，不着急", cantonese: "試下慢慢講，唔使急" },
    accuracy: () => 5,
  },
  silent: {
    ...NOTHING_SAID,
    feedback: {
      mandarin: "没有识别到清晰语音，请靠近麦克风再试。",
      cantonese: "聽唔到清楚嘅聲音，請靠近咪高峰再試。",
    },
    accuracy: (_, score) => (score && score.totalScore >= GOOD_PRONUNCIATION ? 55 : 5),
  },
};

const toScore = (value: number): number => Math.min(100, Math.max(0, Math.round(value)));

/**
 * The order decides: a reported match wins before success and text are looked at, and only text
 * from a successful recognition is searched for what the learner meant.
 */
function decideOutcome(
  { text, success, matchesTarget }: SpeechRecognitionResult,
  target: string,
  lang: TrainingLanguage,
): Outcome {
  if (matchesTarget === true) return "matched";
  if (!success || !text.trim()) return "silent";
  return findMeant(text, target, lang).kind === "nothing" ? "unanswered" : "attempted";
}

/** Judges a recording for the screens that don't run on the guided engine. Nothing here fails. */
export function createSpeechEvaluation(deps: SpeechEvaluationDeps) {
  /** Null when there is no score: a learner is not marked down for a service that didn't answer. */
  async function scorePronunciationOfRecording(
    targetText: string,
    audioBase64: string,
    mimeType: string,
    trainingLanguage: TrainingLanguage,
  ): Promise<PronunciationScore | null> {
    // Leaves before the audio is decoded, so neither the converter nor the scorer is called.
    if (trainingLanguage === "cantonese") return null;
    try {
      // Takes a data URL as well as bare base64: the part after the comma, or the whole string
      // where there is no comma.
      const bytes = base64ToBytes(audioBase64.split(",", 2).at(-1)!);
      const recording = new Blob([bytes], { type: mimeType || "audio/webm" });
      const pcm = pcmToBase64(await deps.convertAudioToPcm16k(recording));
      // Up to four characters are scored as a word: 我想喝水 is one, 我想喝热水 is read as a sentence.
      const score = await deps.scorePronunciation(targetText, pcm, {
        language: toPronunciationLanguage(trainingLanguage),
        category: targetText.length <= 4 ? "read_word" : "read_sentence",
      });
      // A failed request answers with zeros.
      return score.totalScore > 0 ? score : null;
    } catch (error) {
      console.warn("[aiService] pronunciation score unavailable; continuing with ASR scoring:", error);
      return null;
    }
  }

  async function evaluateSpeechHybrid(
    targetText: string,
    audioBase64: string,
    mimeType: string,
    { lang = "mandarin", dialect }: HybridSpeechOptions = {},
  ): Promise<HybridSpeechEvaluation> {
    // A failing score can't spoil the recognition beside it: its errors end as null within its own
    // function.
    const [heard, scored] = await Promise.all([
      deps.recognizeSpeech(audioBase64, mimeType, { lang, dialect, targetWord: targetText, hasModel: true }),
      scorePronunciationOfRecording(targetText, audioBase64, mimeType, lang),
    ]);
    const kind = decideOutcome(heard, targetText, lang);
    const outcome = OUTCOMES[kind];
    // However fluently somebody says "I don't know", nothing of the target was pronounced.
    const pronunciation = kind === "unanswered" ? null : scored;
    const accuracy = toScore(outcome.accuracy(heard.confidence, pronunciation));
    const fluency = toScore(pronunciation?.fluencyScore ?? 0);
    const completeness = toScore(outcome.completeness(pronunciation));
    // A learner who reads out a despairing target is only practising.
    const isCry = speaksOfDespair(heard.text) && !speaksOfDespair(targetText);
    const feedback = outcome.feedback[lang];
    // The flags are left out rather than set to false, so their presence is what counts. The rows
    // of the table are shared by all calls; spreading them gives each result its own copy of the
    // error counts.
    return {
      score: toScore(weighPracticeScores({ accuracy, fluency, completeness })),
      accuracy,
      fluency,
      completeness,
      ...outcome.errors,
      feedback,
      errorAnalysis: {
        ...outcome.classification,
        targetWord: targetText,
        actualOutput: heard.text,
        feedback,
        errorDimensions: { ...outcome.errors },
      },
      evaluationSource: "hybrid",
      ...(pronunciation && pronunciation.totalScore >= GOOD_PRONUNCIATION && { isWellPronounced: true }),
      ...(!wasAnswered(heard) && { isUnjudged: true }),
      ...(isCry && { isUnjudged: true, cry: heard.text }),
    };
  }

  async function evaluateSpeech(
    targetText: string,
    audioBase64: string,
    mimeType: string,
    lang: TrainingLanguage,
  ): Promise<SpeechEvaluation> {
    // Taken out by name, so that the rest passes through, including the marks for unjudged speech
    // and a cry for help.
    const { errorAnalysis, evaluationSource, isWellPronounced, ...evaluation } = await evaluateSpeechHybrid(
      targetText,
      audioBase64,
      mimeType,
      { lang },
    );
    return evaluation;
  }

  async function evaluateSpeechWithProsody(
    targetText: string,
    audioBase64: string,
    mimeType: string,
    lang: TrainingLanguage,
  ): Promise<ProsodyEvaluation> {
    const evaluation = await evaluateSpeechHybrid(targetText, audioBase64, mimeType, { lang });
    const { accuracy, fluency } = evaluation;
    return { ...evaluation, rhythm: fluency, intonation: accuracy, articulation: accuracy };
  }

  return { evaluateSpeech, evaluateSpeechDetailed: evaluateSpeechHybrid, evaluateSpeechWithProsody };
}
