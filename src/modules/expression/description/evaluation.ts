import { getCurrentUser, type TrainingLanguage, type TrainingRecordItem } from "@/core";
import { isResearchMode } from "@/engine";
import { bytesToBase64, evaluateSpeechDetailed, saveStandaloneRecording } from "@/speech";
import { DESCRIPTION_SCORE_WEIGHTS } from "./levels";

type SubScores = { accuracy: number; fluency: number; completeness: number };

/** The score of one scene. A guide's judgement counts no errors. */
export interface DescriptionEvaluation extends SubScores {
  score: number;
  pronunciationErrors?: number;
  lexicalErrors?: number;
  attentionErrors?: number;
  feedback: string;
}

/** One finished scene; `word` is its title. */
export interface DescriptionItemResult extends TrainingRecordItem {
  evaluation: DescriptionEvaluation;
  isFirstPass: boolean;
}

export const weighScores = ({ accuracy, fluency, completeness }: SubScores): number =>
  Math.round(
    accuracy * DESCRIPTION_SCORE_WEIGHTS.accuracy +
      fluency * DESCRIPTION_SCORE_WEIGHTS.fluency +
      completeness * DESCRIPTION_SCORE_WEIGHTS.completeness,
  );

export interface SpokenDescription {
  recording: Blob;
  /** What the scene's author says about it. */
  target: string;
  language: TrainingLanguage;
  level: number;
  sessionId: string;
}

const services = { evaluateSpeechDetailed, saveStandaloneRecording, isResearchMode, getCurrentUser };

export async function evaluateDescription(
  { recording, target, language, level, sessionId }: SpokenDescription,
  deps = services,
): Promise<DescriptionEvaluation> {
  const mimeType = recording.type || "audio/webm";
  if (deps.isResearchMode()) {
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
  const audio = bytesToBase64(new Uint8Array(await recording.arrayBuffer()));
  const heard = await deps.evaluateSpeechDetailed(target, audio, mimeType, { lang: language });
  if (heard.isUnjudged) throw new Error("no service could judge the description");
  const { accuracy = 0, fluency = 0, completeness = 0 } = heard;
  const { pronunciationErrors = 0, lexicalErrors = 0, attentionErrors = 0, feedback } = heard;
  return {
    score: weighScores({ accuracy, fluency, completeness }),
    ...{ accuracy, fluency, completeness },
    ...{ pronunciationErrors, lexicalErrors, attentionErrors },
    feedback,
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
  return { score, accuracy: score, fluency: score, completeness: score, feedback };
}
