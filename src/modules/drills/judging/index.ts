export {
  applyAcceptableSpeechVariant,
  applyPhrasePracticeSemanticTolerance,
  judgeSpokenNumbers,
} from "./speech";
export { evaluateWritingResponse } from "./writing";
