export {
  applyAcceptableSpeechVariant,
  applyPhrasePracticeSemanticTolerance,
  judgeSpokenNumbers,
  refuseOtherLine,
} from "./speech";
export { evaluateWritingResponse } from "./writing";
