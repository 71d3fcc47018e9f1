export {
  AI_GOVERNANCE_PROMPT,
  addErrorDimensions,
  ERROR_TYPES,
  type ErrorDimensions,
  FEEDBACK_WORDING_RULES,
  getErrorDimensions,
  NO_EMOJI_RULE,
  REFUSAL_FIELD,
} from "@/language";
export { rewriteMedicalTerms, rewriteMedicalTermsDeep } from "./rewriting";
