import { getCurrentUser, type TrainingLanguage, type TrainingRecordItem } from "@/core";
import { isResearchMode } from "@/engine";
import { type PracticeScores, saysNotKnown, weighPracticeScores } from "@/language";
import {
  evaluateSpeechDetailed,
  getErrorDimensions,
  type HybridSpeechEvaluation,
  handInRecording,
  saveStandaloneRecording,
} from "@/speech";
import { readAccount } from "./ideas";
import type { DescriptionPromptKey } from "./scenes";

/** The score of one scene. A guide's judgement counts no errors. */
export interface DescriptionEvaluation extends PracticeScores {
  score: number;
  pronunciationErrors?: number;
  lexicalErrors?: number;
  attentionErrors?: number;
  feedback: string;
  /** Everything that matters in the picture was told. */
  isWhole?: true;
  isWellPronounced?: true;
}

/** One finished scene; `word` is its title. */
export interface DescriptionItemResult extends TrainingRecordItem {
  score: number;
  evaluation: DescriptionEvaluation;
  isFirstPass: boolean;
}

export const weighScores = (scores: PracticeScores): number => Math.round(weighPracticeScores(scores));

/** Kept with the scene as it was said; no figure counts it. */
export interface UnscoredDescription {
  said: string;
  /** A cry for help. Otherwise nobody could tell whether it was right. */
  needsCare: boolean;
}

export interface SpokenDescription {
  recording: Blob;
  sceneId: number;
  /** What the scene's author says about it. */
  target: string;
  /** The learner has had it read aloud, and perhaps answers that. */
  question?: DescriptionPromptKey;
  language: TrainingLanguage;
  level: number;
  sessionId: string;
}

/** From this share of the ideas on a description is whole. */
const WHOLE = 0.8;

const OWN_WORDS_FEEDBACK = {
  mandarin: {
    whole: "图里主要的都说到了，继续保持。",
    part: "已经听到你的尝试。再看看图，多说一点。",
    none: "听到你说的了。说说图里有谁、在做什么。",
    other: "听到你说的了。再看看图，是在做什么呢？",
  },
  cantonese: {
    whole: "幅圖主要嘅都講到喇，繼續保持。",
    part: "聽到你講喇。再睇下幅圖，講多啲。",
    none: "聽到你講喇。講下幅圖有邊個、做緊咩。",
    other: "聽到你講喇。再睇下幅圖，係做緊咩呢？",
  },
};

/**
 * The author's sentence is only one way to put it: whoever says it otherwise is judged by how much is told. How it was
 * pronounced then, nobody knows: the services compare with that sentence. Nothing where nobody can judge it.
 */
function judgeOwnWords(
  heard: HybridSpeechEvaluation,
  { sceneId, language, question }: SpokenDescription,
): (HybridSpeechEvaluation & Pick<DescriptionEvaluation, "isWhole">) | undefined {
  const { primaryType, actualOutput = "" } = heard.errorAnalysis ?? {};
  if (!actualOutput.trim()) return heard;
  const { told, isOther } = readAccount(sceneId, actualOutput, language);
  // "He has been running" may answer a question well, and tells nothing of the picture.
  const mayAnswer = question && primaryType !== "correct" && !saysNotKnown(actualOutput, language);
  if (mayAnswer && (isOther ? question !== "action" : told === 0)) return undefined;
  // "I don't know" tells nothing, in whatever words.
  if (primaryType === "no_response" && told === 0) return heard;
  const isWhole = told >= WHOLE;
  if (primaryType === "correct") return { ...heard, ...(isWhole && { isWhole }) };
  const { isWellPronounced: _ofOtherWords, ...others } = heard;
  return {
    ...others,
    accuracy: told && Math.round((isOther ? 0 : 45) + 55 * told),
    completeness: told && Math.round((isOther ? 0 : 40) + 45 * told),
    ...getErrorDimensions(isWhole ? "correct" : isOther ? "semantic" : "partial_response"),
    feedback: OWN_WORDS_FEEDBACK[language][isWhole ? "whole" : isOther ? "other" : told ? "part" : "none"],
    ...(isWhole && { isWhole }),
  };
}

/** One that is handed in again, because nobody could judge it, is the same sample. */
const keptRecordings = new WeakSet<Blob>();

const services = { evaluateSpeechDetailed, saveStandaloneRecording, isResearchMode, getCurrentUser };

export async function evaluateDescription(
  description: SpokenDescription,
  deps = services,
): Promise<DescriptionEvaluation | UnscoredDescription> {
  const { recording, target, language, level, sessionId } = description;
  const mimeType = recording.type || "audio/webm";
  if (deps.isResearchMode() && !keptRecordings.has(recording)) {
    keptRecordings.add(recording);
    deps
      .saveStandaloneRecording(recording, mimeType, {
        sessionId,
        patientId: deps.getCurrentUser()?.id ?? "anonymous",
        module: "expression_intent",
        targetResponse: target,
        asrTranscript: "",
        asrEngine: "gemini_v1",
        difficulty: level,
      })
      .catch((error) => console.warn("[PictureDescription] Audio save failed:", error));
  }
  const audio = await handInRecording(recording);
  const heard = await deps.evaluateSpeechDetailed(target, audio, mimeType, { lang: language });
  if (heard.cry) return { said: heard.cry, needsCare: true };
  if (heard.isUnjudged) throw new Error("no service could judge the description");
  const judged = judgeOwnWords(heard, description);
  if (!judged) return { said: heard.errorAnalysis.actualOutput, needsCare: false };
  const { accuracy = 0, fluency = 0, completeness = 0 } = judged;
  const { pronunciationErrors = 0, lexicalErrors = 0, attentionErrors = 0, feedback } = judged;
  return {
    score: weighScores({ accuracy, fluency, completeness }),
    ...{ accuracy, fluency, completeness },
    ...{ pronunciationErrors, lexicalErrors, attentionErrors },
    feedback,
    ...(judged.isWhole && { isWhole: true }),
    ...(judged.isWellPronounced && { isWellPronounced: true }),
  };
}

const GUIDE_VERDICTS = [
  { from: 80, feedback: "指导者判定通过" },
  { from: 60, feedback: "指导者判定基本完成" },
  { from: 0, feedback: "指导者判定需继续练习" },
];

/** What the guide of a cloud room thinks of a description, from 0 to 100. */
export function judgeByGuide(score: number): DescriptionEvaluation {
  const { feedback } = GUIDE_VERDICTS.find(({ from }) => score >= from)!;
  // A 0 is a judgement, too.
  return { score, accuracy: score, fluency: score || 1, completeness: score, feedback };
}
