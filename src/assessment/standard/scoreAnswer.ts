import type { AssessmentAnswer } from "./judging";
import type { AssessmentProtocolItem } from "./protocol";
import {
  scoreComprehensionResponse,
  scoreDescriptionKius,
  scoreNamingResponse,
  scoreRepetitionResponse,
} from "./scoring";
import type { AssessmentItemResult } from "./types";

function getScore(item: AssessmentProtocolItem, answer: AssessmentAnswer, isCantonese: boolean): number {
  const { responseStatus, errorType, transcript, extras } = answer;
  switch (item.subtest) {
    case "naming":
      return scoreNamingResponse(responseStatus, errorType);
    case "repetition":
      return scoreRepetitionResponse(responseStatus, errorType, answer.share);
    case "comprehension":
      return scoreComprehensionResponse(responseStatus);
    case "description":
      return (extras?.descriptionKIU ?? scoreDescriptionKius(transcript, isCantonese)).score;
  }
}

export function scoreAnswer(
  item: AssessmentProtocolItem,
  answer: AssessmentAnswer,
  responseTimeMs: number,
  isCantonese: boolean,
): AssessmentItemResult {
  const { responseStatus, errorType, transcript, extras } = answer;
  return {
    protocolItemId: item.id,
    subtest: item.subtest,
    level: item.level,
    responseStatus,
    errorType,
    asrTranscript: transcript,
    responseTimeMs,
    score: getScore(item, answer, isCantonese),
    maxScore: item.maxScore,
    skippedByRule: false,
    ...extras,
  };
}
