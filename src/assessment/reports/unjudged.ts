import type { AssessmentRecord } from "@/core";
import { type GEFErrorType, getErrorLabel } from "@/engine";
import type { AssessmentItemResult, AssessmentResult } from "../standard/types";
import { NO_FIGURE } from "./wording";

const FIGURES = ["score", "totalScore", "maxScore", "percentage", "responseStatus"];

/** A kind of error as a learner's records tell it. */
export function getErrorWords(type: GEFErrorType, isCantonese: boolean): string {
  // A training tells what to do about it.
  if (type === "circumlocution") return "用描述代替";
  return getErrorLabel(type)[isCantonese ? "zhHant" : "zh"];
}

/** How the learner spoke; nothing where no service has scored it. */
export function getSpeechScores(result: Partial<AssessmentResult>): AssessmentResult["avgAiScores"] {
  const answers = Array.isArray(result.itemResults) ? result.itemResults : [];
  // What a service scored stands with the answers. Without that, earlier versions put in the speed of the server.
  return answers.some(({ pronunciationDetail }) => pronunciationDetail) ? result.avgAiScores : undefined;
}

const SPEECH_SCORES = /\n\n(语音评分：准确度|語音評分：準確度) .*$/;

/**
 * Summaries that were stored earlier say "0/0 (0%)" of what nobody could judge, "semantic" for a kind of error, and how somebody
 * spoke though no service had scored it. `result`: the assessment itself. Where it isn't at hand, the language tells: none
 * has ever scored Cantonese.
 */
export function renewSummary(summary: string, result?: unknown): string {
  const isCantonese = /錯誤模式|語音評分/.test(summary);
  const isSpeechScored = result ? getSpeechScores(result) : !isCantonese;
  return (isSpeechScored ? summary : summary.replace(SPEECH_SCORES, ""))
    .replaceAll("0/0 (0%)", NO_FIGURE)
    .replace(/[a-z_]+(?=: \d+次)/g, (type) => getErrorWords(type, isCantonese));
}

/** What nobody could judge has no figures, neither zeros nor a silence. */
function withoutUnjudged(record: unknown): unknown {
  if (typeof record === "string") return renewSummary(record);
  if (Array.isArray(record)) return record.map(withoutUnjudged);
  if (!record || typeof record !== "object") return record;
  const { avgAiScores, aiScores, ...fields } = record as Partial<AssessmentResult & AssessmentItemResult>;
  const isUnjudged = fields.maxScore === 0;
  const speech = { avgAiScores: getSpeechScores(record), aiScores: fields.pronunciationDetail && aiScores };
  return Object.fromEntries(
    Object.entries({ ...fields, ...speech })
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [
        name,
        isUnjudged && FIGURES.includes(name) ? NO_FIGURE : withoutUnjudged(value),
      ]),
  );
}

/** A stored assessment as others should read it. */
export const toReadableAssessment = (record: AssessmentRecord): unknown =>
  withoutUnjudged({ ...record, content: renewSummary(record.content, record.assessmentData) });
