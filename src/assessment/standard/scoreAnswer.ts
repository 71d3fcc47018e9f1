/*
 * Gives an answer its points by the rule of the item's subtest, and wraps both in the item's
 * result. The session also passes silence through here for skipped and unjudged items, then
 * changes the fields that differ.
 */
import type { AssessmentAnswer } from "./judging";
import { withoutPauses } from "./pauses";
import { type AssessmentProtocolItem, getItemTexts } from "./protocol";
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
    case "repetition": {
      // Half of an 18-syllable text makes 9 said syllables, which caps the score at 5 of 10. An
      // answer without a share counts as said in full.
      const { length } = withoutPauses(getItemTexts(item, isCantonese).target);
      return scoreRepetitionResponse(responseStatus, errorType, length, length * (answer.share ?? 1));
    }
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
  // The extras come last, so a field of the same name in them would win.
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
